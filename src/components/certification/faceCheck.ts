import { loginApi } from '@/api/loginApi'
import { orderApi } from '@/api/orderApi'
import { faceMetaInfo, verifyFace } from '@/platform/face'
import type { LivePage } from '@/platform/livePage'
import { currentPage } from '@/platform/navigation'
import { checkAndrondPermission } from '@/platform/permission'
import type { CertifyId, Id, MetaInfo } from '@/records'
import { CHECK_NOT_FINISHED, NO_SUCH_PERSON } from '@/request/http'
import { refused, type Refusal } from '@/request/refusal'
import { loginDevice } from '@/store/session'

/** The calls that start a face check, and read its result. */
export interface FaceCheck<Verdict> {
  init: (metaInfo: MetaInfo) => Promise<CertifyId | Refusal>
  result: (certifyId: CertifyId) => Promise<Verdict | Refusal>
  /** For checks whose answer also counts after a wrong face. */
  passed?: (verdict: Verdict) => boolean
}

const check = <Verdict>(row: FaceCheck<Verdict>) => row
const matches = ({ subCode }: { subCode?: number }) => [200, 210].includes(Number(subCode))

/** From this number of wrong faces on, the platform's staff looks at the right one, too. */
export const REVIEWED_FROM = 3

export const faceChecks = {
  login: (phone: string) =>
    check({
      init: (metaInfo) => loginApi.initLoginFace({ metaInfo, phone }),
      result: async (certifyId) => loginApi.loginFace({ certifyId, phone, ...(await loginDevice()) }),
    }),

  person: (consumerId: Id) =>
    check({
      init: (metaInfo) => loginApi.initPersonFace({ metaInfo, consumerId }),
      result: (certifyId) => loginApi.resultPersonFace({ certifyId, consumerId }),
      passed: matches,
    }),

  /** The owner of the old number confirms the new one. */
  phoneChange: (change: { oldMobile: string; newMobile: string; userId: Id }) =>
    check({
      init: (metaInfo) => loginApi.initPhoneFace({ metaInfo, phone: change.oldMobile }),
      result: (certifyId) => loginApi.resultPhoneFace({ certifyId, ...change }),
    }),

  /** The legal representative of a company. */
  legal: (companyId: Id, consumerId: Id) =>
    check({
      init: (metaInfo) => orderApi.initFaceLegalVerify({ metaInfo, companyId }),
      result: (certifyId) => orderApi.describeFaceLegalVerify({ certifyId, companyId, consumerId }),
      passed: matches,
    }),

  /** The principal or the agent of a company. */
  representative: (companyId: Id) =>
    check({
      init: (metaInfo) => orderApi.initFaceVerify({ metaInfo, companyId }),
      result: (certifyId) => orderApi.describeFaceVerify({ certifyId, companyId }),
      passed: matches,
    }),
}

export type FaceOutcome<Verdict> =
  | { end: 'passed'; verdict: Verdict }
  /** The face was wrong or could not be recognised. */
  | { end: 'failed' }
  /** The user has left the check. */
  | { end: 'left' }
  /** The gateway refused the check. It has told the user why, except for `unknown`: it doesn't know the person. */
  | { end: 'refused'; unknown: boolean }
  | { end: 'noPermission' }
  /** No answer came, this device has no face check, or the user has opened another page. The caller does nothing. */
  | { end: 'interrupted' }

/** Leads users who look at this page through one face check: `await runFaceCheck(page.live, faceChecks.login(phone))`. */
export async function runFaceCheck<Verdict>(page: LivePage, check: FaceCheck<Verdict>): Promise<FaceOutcome<Verdict>> {
  const stays = () => page === currentPage.value
  if (!stays()) return { end: 'interrupted' }
  const outcome = await goThrough(check, stays)
  // callers close or replace the page, which must not hit another one. A successful check counts all the same
  return outcome.end === 'passed' || stays() ? outcome : { end: 'interrupted' }
}

async function goThrough<Verdict>({ init, result, passed }: FaceCheck<Verdict>, stays: () => boolean): Promise<FaceOutcome<Verdict>> {
  if (!(await checkAndrondPermission('camera'))) return { end: 'noPermission' }
  const metaInfo = await faceMetaInfo()
  if (!metaInfo) return { end: 'interrupted' }

  const certifyId = await init(metaInfo)
  if (refused(certifyId)) {
    return certifyId.reason === 'refused' ? { end: 'refused', unknown: certifyId.message === NO_SUCH_PERSON } : { end: 'interrupted' }
  }
  if (!stays()) return { end: 'interrupted' }
  await verifyFace(certifyId)

  const verdict = await result(certifyId)
  if (!refused(verdict)) return !passed || passed(verdict) ? { end: 'passed', verdict } : { end: 'failed' }
  if (verdict.reason !== 'refused') return { end: 'interrupted' }
  return { end: CHECK_NOT_FINISHED.includes(verdict.message) ? 'left' : 'failed' }
}
