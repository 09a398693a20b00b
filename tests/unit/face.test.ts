import { registerPlugin } from '@capacitor/core'
import { showToast } from 'vant'
import { expect, it, vi } from 'vitest'
import { device } from '@/platform/device'
import { faceMetaInfo, verifyFace } from '@/platform/face'

const plugin = vi.hoisted(() => ({ getMetaInfo: vi.fn(), verify: vi.fn() }))
vi.mock('@capacitor/core', () => ({ registerPlugin: vi.fn(() => plugin) }))
vi.mock('@/platform/device', () => ({ device: { platform: '' } }))
vi.mock('vant', () => ({ showToast: vi.fn() }))

it('asks the plugin of the native projects by its name', () => {
  expect(registerPlugin).toHaveBeenCalledWith('AP-FaceDetectModule', expect.anything())
})

it.each([
  ['ios', { bio: '3.1' }, '{"bio":"3.1"}'],
  ['android', { bio: '3.1' }, { bio: '3.1' }],
  ['android', '{"bio":"3.1"}', '{"bio":"3.1"}'],
])('on %s the gateway gets %j as %j', async (platform, metaInfo, sent) => {
  Object.assign(device, { platform })
  plugin.getMetaInfo.mockResolvedValue({ metaInfo })
  expect(await faceMetaInfo()).toEqual(sent)
})

it('tells the user when no check can run, and a check that breaks off is over', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  plugin.getMetaInfo.mockRejectedValue(new Error('not implemented'))
  expect(await faceMetaInfo()).toBeUndefined()
  expect(showToast).toHaveBeenCalledOnce()
  plugin.verify.mockRejectedValue(new Error('closed'))
  await expect(verifyFace('c-1')).resolves.toBeUndefined()
})
