import { computed, shallowRef } from 'vue'
import { orderApi } from '@/api/orderApi'
import type { PayPlanNode } from '@/api/records'
import { familyOf } from '@/components/order/record'
import { usePage } from '@/platform/page'
import { refused } from '@/request/refusal'
import { useLatest } from '@/utils/useLatest'

const loaders = { quick: orderApi.payDetailsById, other: orderApi.payDetailsOtherById }

/** The payment that the page's query names. It is read anew whenever the page comes to the front. */
export function usePaymentNode() {
  const page = usePage()
  const { id = '', type } = page.query
  const family = familyOf(type)
  const node = shallowRef<PayPlanNode>()
  const name = computed(() => (family === 'quick' ? node.value?.payName : node.value?.nodeName))
  const ask = useLatest()

  async function load() {
    if (!family) return
    const isLatest = ask()
    const answer = await loaders[family]({ id })
    if (!refused(answer) && isLatest()) node.value = answer
  }
  page.onShow(load)

  return { id, family, node, name, load }
}
