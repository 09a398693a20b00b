import { deliverTodoApi } from '@/api/deliverTodoApi'
import { readRecord } from '@/platform/address'
import { open } from '@/platform/navigation'
import type { Id, SendInfo } from '@/records'
import { refused } from '@/request/refusal'
import { abnormalReceipt, order, shipment, shippedMaterials, type Links } from '../links'
import { openResult } from '../result'
import { todo, type OpenTodo, type TodoRow } from '../todo'
import AddressTodo from './components/AddressTodo.vue'
import StockTodo from './components/StockTodo.vue'
import VoucherTodo from './components/VoucherTodo.vue'

/**
 * The order type is 1 or 2 depending on the row: 66, 69 and 71 use 1, while 67, 68, 70 and 72 use
 * 2. Where two of the spread objects had the same key, the later one would win.
 */
const links = (orderType: 1 | 2): Links => ({ ...order(orderType), ...shipment, ...abnormalReceipt })

const sendInfo = ({ id: todoId }: OpenTodo) => deliverTodoApi.getSendInfo65({ todoId })

/** The customer has found faults in what has arrived. */
const toAnswer = (appeal: string): TodoRow => ({
  asListed: true,
  links: links(2),
  buttons: ({ id: needId, businessId, code: needCode, record }) => {
    // The type only states what the record should hold, nothing checks it. Hence the fallbacks
    // below: without a name the notes simply leave the customer out.
    const { directionalCompanyName: customer, abnormalMaterialIdList } = readRecord<{
      directionalCompanyName: string
      abnormalMaterialIdList: Id[]
    }>(record.queryInfo)
    return [
      {
        text: appeal,
        look: 'refuse',
        note: `对于${customer ?? ''}反馈问题，如有疑问，请您说明理由并提供相关证据。`,
        // An appeal is about the whole `businessId`, whereas sending again names a single
        // material.
        act: () => open('pages/needDefault/receiptAndShipmentDefault/needDefault67toAppeal', { needCode, needId, businessId }),
      },
      {
        text: '同意补发',
        note: `对于${customer ?? ''}反馈的异常没有疑问，尽快补发货物。`,
        // Only the first material is handed over: a list of ids 7 and 9 gives 7. A missing or
        // empty list gives an empty string.
        act: () =>
          open('pages/needDefault/receiptAndShipmentDefault/needDefault67toSend', {
            needCode,
            needId,
            abnormalMaterialId: abnormalMaterialIdList?.[0] ?? '',
          }),
      },
    ]
  },
})

/** 1 withdraws the mark, 2 rejects the appeal. */
const answerAppeal = ({ id: needId, code }: OpenTodo, toType: 1 | 2) =>
  open('pages/needDefault/receiptAndShipmentDefault/needDefault69toDo', { code, needId, toType })

/**
 * `data` is renamed to `sendInfo` for the query and hides the loader of that name here. It is
 * undefined if nothing has been loaded.
 */
const changeAddress = ({ id: needId, code, data: sendInfo }: OpenTodo<Partial<SendInfo>>) =>
  open('pages/needDefault/receiptAndShipmentDefault/needDefault71toModify', { needId, sendInfo, code })

/**
 * Sends back the address just as it was loaded, with `isEdit: false`, because the user has only
 * confirmed it. Changing it is left to the page that `changeAddress` opens.
 */
async function confirmAddress({ code, data = {}, page }: OpenTodo<Partial<SendInfo>>) {
  const { asnId, consigneeUserName, consigneeUserPhone, consigneeUserAddress } = data
  const address = { consigneeUserName, consigneeUserPhone, consigneeUserAddress }
  const supplier = await deliverTodoApi.confirmAdress({ asnId, isEdit: false, ...address, isSaveToClient: false })
  if (refused(supplier)) return supplier
  // The answer's `companyName` is handed over as `supplierName`, the field that the text for code
  // 71 shows. Status 1 selects the text for a confirmed address; 2 would say that it was changed.
  return openResult(page.live, { code, successTitle: '确认成功', status: 1, delta: 2, asnInfo: { supplierName: supplier.companyName } })
}

export default {
  needDefault65: {
    asListed: true,
    links: { ...order(2), ...shippedMaterials },
    buttons: ({ id: needId, businessId, code }) => [
      {
        text: '去发货',
        act: () => open('pages/needDefault/receiptAndShipmentDefault/needDefault65toSend', { businessId, needId, code }),
      },
    ],
  },
  needDefault66: {
    asListed: true,
    links: links(1),
    buttons: ({ businessId: asnId, code }) => [
      { text: '确认收货', act: () => open('pages/needDefault/receiptAndShipmentDefault/needDefault66toReceive', { code, asnId }) },
    ],
  },
  needDefault67: toAnswer('申诉'),
  needDefault72: toAnswer('继续申诉'),
  needDefault68: todo({ asListed: true, links: links(2), load: sendInfo, body: StockTodo }),
  needDefault69: {
    asListed: true,
    links: links(1),
    // Both buttons open the same page and differ only in the number given to `answerAppeal`.
    buttons: (todo) => [
      {
        text: '撤销异常',
        look: 'refuse',
        // the quotation marks are agreed with the web console
        note: '撤销后，此物料为“确认收货"状态，不在标记异常。',
        act: () => answerAppeal(todo, 1),
      },
      { text: '驳回', note: '写出驳回原因和理由。', act: () => answerAppeal(todo, 2) },
    ],
  },
  needDefault70: { asListed: true, links: links(2), body: VoucherTodo },
  needDefault71: todo({
    asListed: true,
    links: links(1),
    load: sendInfo,
    body: AddressTodo,
    // The same loaded data serves both buttons: one hands it to a page for changes, the other
    // confirms it at once.
    buttons: (todo) => [
      { text: '修改地址', look: 'second', act: () => changeAddress(todo) },
      { text: '地址正确', question: { title: '确认收货地址信息无误吗?' }, act: () => confirmAddress(todo) },
    ],
  }),
} satisfies Record<string, TodoRow>
