import { computed } from 'vue'
import { orderApi } from '@/api/orderApi'
import { familyOf } from '@/components/order/record'
import { useAnswer } from '@/composables/useAnswer'
import { usePage } from '@/platform/page'

const loaders = { quick: orderApi.payDetailsById, other: orderApi.payDetailsOtherById }

/** The payment in the page's query. It is read again whenever the page comes to the front. */
export function usePaymentNode() {
  const page = usePage()
  const { id = '', type } = page.query
  const family = familyOf(type)
  const node = useAnswer(() => family && loaders[family]({ id }), { later: true })
  page.onShow(node.load)
  const name = computed(() => (family === 'quick' ? node.value?.payName : node.value?.nodeName))
  return { id, family, node, name }
}
