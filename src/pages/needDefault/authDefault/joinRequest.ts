/*
 * Sends the answer to the gateway first and opens the result only when that was not refused; a
 * refusal goes back to the caller as it is.
 */
import { acceptanceTodoApi } from '@/api/acceptanceTodoApi'
import type { LivePage } from '@/platform/livePage'
import type { Id } from '@/records'
import { refused } from '@/request/refusal'
import { hideMiddle } from '@/utils/common'
import { openResult } from '../result'

/** Accepts a person's request to join the company, or refuses it for a reason. */
export async function answerJoinRequest(page: LivePage, code: number | string, id: Id, refuseReason?: string) {
  // Only a missing reason means consent: an empty text counts as a refusal too and ends with
  // status 2.
  const isConfirm = refuseReason === undefined
  const person = await acceptanceTodoApi.confirmCompany({ id, isConfirm, refuseReason: refuseReason ?? '' })
  if (refused(person)) return person
  return openResult(page, {
    code,
    successTitle: isConfirm ? '同意成功' : '已驳回',
    status: isConfirm ? 1 : 2,
    asnInfo: { fullName: person.fullName, mobile: hideMiddle(person.mobile) },
  })
}
