// @vitest-environment jsdom
import { showToast } from 'vant'
import { beforeEach, expect, it, vi } from 'vitest'
import { savedName } from '@/platform/files'
import { getServerNo } from '@/platform/update'

vi.mock('vant', () => ({ showToast: vi.fn() }))

const version = { versionCode: 120, version: '1.2.0', note: '新功能', filePath: 'https://example.com/a.apk' }
const record = { versionCode: 120, versionName: '1.2.0', versionInfo: '新功能', downloadUrl: version.filePath }
const found = (more: object) => ({ isSuccess: true, result: { ...version, ...more } })
const none = '暂无新版本'

beforeEach(() => void vi.mocked(showToast).mockClear())

it.each<[string, unknown, object | undefined, string | undefined, string | undefined]>([
  // what the gateway answers, what is offered, what is said at launch, what is said to the user who asked
  ['a newer version', found({}), { ...record, updateType: 'solicit' }, undefined, undefined],
  ['a forced one', found({ isUpdate: 1 }), { ...record, updateType: 'forcibly' }, undefined, undefined],
  [
    'one from this machine',
    found({ filePath: 'http://localhost:5173/a.apk' }),
    { downloadUrl: 'http://localhost:5173/a.apk' },
    undefined,
    undefined,
  ],
  ['one over an open line', found({ filePath: 'http://example.com/a.apk' }), undefined, undefined, none],
  ['a script', found({ filePath: 'javascript:alert(1)' }), undefined, undefined, none],
  ['no file', found({ filePath: '' }), undefined, undefined, none],
  ['nothing', { isSuccess: true, result: null }, undefined, undefined, none],
  ['a refusal', { isSuccess: false, message: '版本错误' }, undefined, '版本错误', '版本错误'],
  ['an error page', undefined, undefined, undefined, '检查更新失败，请稍后再试'],
])('after %s', async (_, answer, offered, atLaunch, whenAsked) => {
  const ask = vi.fn(async () => new Response(answer ? JSON.stringify(answer) : '<h1>502</h1>'))
  vi.stubGlobal('fetch', ask)
  for (const [manual, said] of [
    [false, atLaunch],
    [true, whenAsked],
  ] as const) {
    const offer = vi.fn()
    await getServerNo({ versionCode: 113, versionName: '1.1.3' }, manual, offer)
    expect(offer.mock.calls).toEqual(offered ? [[expect.objectContaining(offered)]] : [])
    expect(vi.mocked(showToast).mock.calls).toEqual(said ? [[said]] : [])
    vi.mocked(showToast).mockClear()
  }
  expect(ask).toHaveBeenCalledWith(
    '/qvra-project-server/app/appVersion/iterative',
    expect.objectContaining({ body: '{"versionCode":113,"version":"1.1.3","appType":1102}' }),
  )
})

it.each([
  ['合同 & 附件.pdf', /^合同 & 附件-[\d-]+\.pdf$/],
  ['../../etc/passwd', /^etc_passwd-[\d-]+$/],
  ['..\\..\\a.exe', /^a-[\d-]+\.exe$/],
  ['发票\u202efdp.exe', /^发票_fdp-[\d-]+\.exe$/],
  [`${'长'.repeat(300)}.pdf`, /^长{50}-[\d-]+\.pdf$/],
  ['..', /^文件-[\d-]+$/],
])('keeps the file %j under a name that stays in its folder', (name, saved) => expect(savedName(name)).toMatch(saved))
