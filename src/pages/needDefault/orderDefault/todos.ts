import { todoApi } from '@/api/todoApi'
import type { OrderInfo } from '@/api/records'
import { open } from '@/platform/navigation'
import { orderLinks } from '../links'
import { todo, type OpenTodo, type TodoRow } from '../todo'
import { placeOrder } from './placeOrder'

/** The state of the order, from which the result page chooses its words. */
const orderState = ({ businessId }: OpenTodo) => todoApi.needOrderStatus({ id: businessId })

/** The supplier's papers are in: the buyer places the order, or sends it back. */
const toPlace = (code: 31 | 32 | 33 | 40) =>
  todo<OrderInfo>({
    code,
    links: orderLinks(1),
    load: orderState,
    buttons: (todo) => [
      {
        text: '驳回',
        look: 'refuse',
        act: () => open('pages/needDefault/orderDefault/reject', { id: todo.businessId, code, orderInfo: todo.data ?? {} }),
      },
      { text: '下订单', act: () => placeOrder(todo) },
    ],
  })

export default {
  needDefault31: toPlace(31),
  needDefault32: toPlace(32),
  needDefault33: toPlace(33),
  needDefault40: toPlace(40),
} satisfies Record<string, TodoRow>
