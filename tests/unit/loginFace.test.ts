// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { runFaceCheck, type FaceCheck } from '@/components/certification/faceCheck'
import { currentPage, open, relaunch } from '@/platform/navigation'
import { Refusal } from '@/request/refusal'

const phone = vi.hoisted(() => ({ verifyFace: vi.fn(), allowed: true }))
vi.mock('@/platform/face', () => ({ faceMetaInfo: async () => ({}), verifyFace: phone.verifyFace }))
vi.mock('@/platform/permission', () => ({ checkAndrondPermission: async () => phone.allowed }))

const NOT_FINISHED = '人脸比对失败:人脸比对失败该certifyId用户未完成认证或认证进行中'
const no = (message: string) => new Refusal('refused', 500, message)
const silence = new Refusal('unreachable')
const run = <Verdict>(check: FaceCheck<Verdict>, page = currentPage.value!) => runFaceCheck(page, check)
const isFit = ({ subCode }: { subCode: number }) => subCode !== 201

beforeEach(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  phone.verifyFace.mockReset()
  phone.allowed = true
  relaunch('pages/transaction/index')
})

test.each([
  ['a fitting face', 'c-1', { subCode: 210 }, { end: 'passed', verdict: { subCode: 210 } }],
  ['another face', 'c-1', { subCode: 201 }, { end: 'failed' }],
  ['a refused comparison', 'c-1', no('人脸比对失败'), { end: 'failed' }],
  ['a check left before its end', 'c-1', no(NOT_FINISHED), { end: 'left' }],
  ['a result that never came', 'c-1', silence, { end: 'interrupted' }],
  ['somebody unknown', no('未查询到相应用户信息'), undefined, { end: 'refused', unknown: true }],
  ['a check that is not given', no('系统繁忙'), undefined, { end: 'refused', unknown: false }],
  ['no answer to the question for a check', silence, undefined, { end: 'interrupted' }],
])('a face check ends with %s', async (_, certifyId, verdict, outcome) => {
  const check = { init: async () => certifyId, result: async () => verdict as { subCode: number }, passed: isFit }
  expect(await run(check)).toEqual(outcome)
  expect(phone.verifyFace).toHaveBeenCalledTimes(verdict ? 1 : 0)
})

test('without the camera the gateway is not asked', async () => {
  phone.allowed = false
  const init = vi.fn()
  expect(await run({ init, result: vi.fn() })).toEqual({ end: 'noPermission' })
  expect(init).not.toHaveBeenCalled()
})

test('a check that ends after another page has opened tells its page to do nothing, unless somebody was logged in', async () => {
  phone.verifyFace.mockImplementation(async () => void open('pages/login/register'))
  expect(await run({ init: async () => 'c-1', result: async () => no(NOT_FINISHED) })).toEqual({ end: 'interrupted' })
  expect(await run({ init: async () => 'c-2', result: async () => 'session' })).toMatchObject({ end: 'passed' })
})

test('a check that starts again by itself leaves users alone who have opened another page', async () => {
  const page = currentPage.value
  open('pages/login/register')
  expect(await run({ init: async () => 'c-1', result: vi.fn() }, page)).toEqual({ end: 'interrupted' })
  expect(phone.verifyFace).not.toHaveBeenCalled()
})
