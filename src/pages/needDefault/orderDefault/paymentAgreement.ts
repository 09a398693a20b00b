import { showToast } from 'vant'
import { shallowRef, watch } from 'vue'
import { todoApi } from '@/api/todoApi'
import { useTyped } from '@/components/form/useForm'
import { onceAnswered, useAnswer } from '@/composables/useAnswer'
import { useSubmit } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import type { AutoPayDetail, PayAgreeBody } from '@/records'
import { openResult } from '../result'

/** Whether another company's money pays the order. */
export const NAMED = 2
/**
 * `sign` compares with `NAMED` alone, so this value, like any other, sends an empty
 * `sourceCompanyId`.
 */
export const NOT_NAMED = 1

/** The agreement by which the platform pays an order on the buyer's behalf, for the pages that show and sign it. */
export function usePaymentAgreement() {
  const { query, record } = usePage()
  const { id = '', code = '' } = query

  // `sign` sends the first of these files along as `authorizationAgreement`, or undefined while
  // there is no answer.
  const files = useAnswer(() => todoApi.getPayAgreement({ id }))
  const given = useAnswer(() => todoApi.autoPayDetails({ id }))
  const isShown = onceAnswered(files, given)
  /** With the user's changes. */
  const details = shallowRef<AutoPayDetail>()
  // Every new answer replaces `details` as a whole, and with it whatever the user has changed. The
  // ref is shallow: a page has to assign a new object to `details.value`, as a change inside the
  // old one notifies nobody.
  watch(
    () => given.value,
    (read) => (details.value = read),
  )
  const { sending } = useTyped(() => details.value)

  const { busy, submit } = useSubmit(
    (body: PayAgreeBody) => sending(() => todoApi.payAgree(body)),
    (_, page) => openResult(page, { code, delta: 3, status: 1, orderInfo: record('orderInfo'), successTitle: '签核成功' }),
  )

  function sign(supplyChainStatus: boolean, source: number) {
    // Before the details are read, all three are undefined. The source then counts as not named,
    // and the check of the account ends the call.
    const { sourceType, sourceCompany, purchaseCompanyDto } = details.value ?? {}
    // An empty string means that no other company pays, undefined that one should pay but is not
    // chosen yet. With `sourceType` 2 and no `sourceCompany` the result is undefined and the next
    // line stops; with `sourceType` 1 it is '' and passes.
    const sourceCompanyId = sourceType === NAMED ? sourceCompany?.id : ''
    if (sourceCompanyId === undefined) return showToast('请先选择公司')
    if (!purchaseCompanyDto?.bookAccount) return showToast('请先选择付款账号')
    return submit({
      orderId: id,
      supplyChainStatus,
      source,
      sourceCompanyId,
      authorizationAgreement: files.value?.[0],
      bookAccount: purchaseCompanyDto.bookAccount,
    })
  }

  return { files, details, isShown, busy, sign }
}
