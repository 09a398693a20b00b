import { acceptanceTodoApi } from '@/api/acceptanceTodoApi'
import { open } from '@/platform/navigation'
import type { AcceptFeedback } from '@/records'
import { refused } from '@/request/refusal'
import { acceptanceFile, acceptancePapers, acceptanceRecords, contract, order, shipment, type Links } from '../links'
import { openResult } from '../result'
import { todo, type OpenTodo, type TodoRow } from '../todo'
import DecisionTodo from './components/DecisionTodo.vue'
import PapersTodo from './components/PapersTodo.vue'
import VoucherTodo from './components/VoucherTodo.vue'

/** Links in the details of todos about single goods. */
const links = (orderType: 1 | 2): Links => ({ ...order(orderType), ...shipment, ...acceptanceRecords })

const keysOf = ({ code: needCode, id: needId, businessId }: OpenTodo) => ({ needCode, needId, businessId })

/** How the seller does what the buyer asks for. */
const WAYS = {
  1: { operateType: 2, page: 'pages/needDefault/acceptDefault/needDefault88And92toSend' },
  4: { operateType: 1, page: 'pages/needDefault/acceptDefault/needDefault88And92toOther' },
} as const

/**
 * Records the seller's agreement and then leads to the page for the kind of fault. An `errType` of
 * 1 sends `operateType` 2 and leads to the page ending in `toSend`; 4 sends 1 and leads to the one
 * ending in `toOther`.
 */
async function agree(todo: OpenTodo<Partial<AcceptFeedback>>) {
  // The casts let any `errType` be looked up and put undefined back into the type, since the data
  // may be absent or have a type without an entry.
  const way = WAYS[todo.data?.errType as keyof typeof WAYS] as (typeof WAYS)[keyof typeof WAYS] | undefined
  const answer = await acceptanceTodoApi.dealtAcceptAbnormal({ id: todo.id, operateType: way?.operateType ?? '', longText: '' })
  // the gateway refuses a second agreement; the page that follows is then the only way on
  if (refused(answer) && answer.reason !== 'refused') return answer
  // Reached after a success and after a refusal with the reason `refused`; other refusals, such as
  // an unreachable gateway, have returned by now. Without a `way` no page is opened and the result
  // is undefined.
  return way && todo.page.leadTo(way.page, keysOf(todo))
}

/**
 * A refusal goes back to the caller, and the result page opens only after a success.
 */
async function confirmWay({ id, code, page }: OpenTodo) {
  const answer = await acceptanceTodoApi.confirmDealtWay({ id, isPass: true })
  return refused(answer) ? answer : openResult(page.live, { code, successTitle: '确认成功', status: 1, delta: 2 })
}

/**
 * A key may cover two codes, and the row then tells them apart by `code`, as `needDefault88And92`
 * does for the text of its first button. `satisfies` checks each row and keeps the exact keys.
 */
export default {
  needDefault81And82: {
    asListed: true,
    // some of these details name the contract like the record of the acceptance, which doesn't exist yet
    links: { ...order(2), ...contract, feedbackLevelClickHtml: contract.contractClickHtml },
    body: PapersTodo,
  },
  needDefault83And84: {
    asListed: true,
    links: { ...order(1), ...contract, ...acceptanceRecords, ...acceptancePapers },
    body: DecisionTodo,
  },
  needDefault85And86: { asListed: true, links: { ...order(2), ...contract, ...acceptanceRecords }, body: PapersTodo },
  needDefault87: {
    asListed: true,
    links: { ...order(1), ...shipment },
    buttons: (todo) => [{ text: '去处理', act: () => open('pages/needDefault/acceptDefault/needDefault87toAppeal', keysOf(todo)) }],
  },
  needDefault88And92: todo({
    asListed: true,
    links: links(2),
    // Brings both the customer's name for the notes and the `errType` by which `agree` chooses its
    // way.
    load: ({ id }) => acceptanceTodoApi.searchFeedbackInfo({ id }),
    // The buttons can be built before the data is there: the name is then empty, and the notes
    // simply read on without it.
    buttons: (todo) => {
      const customer = todo.data?.procurementCompanyName ?? ''
      return [
        {
          text: todo.code === 92 ? '再次申诉' : '申诉',
          look: 'refuse',
          note: `对于${customer}反馈的问题，如有疑问，请您说明理由并提供相关证据。`,
          act: () => open('pages/needDefault/acceptDefault/needDefault88And92toAppeal', keysOf(todo)),
        },
        {
          text: '同意处理方式',
          note: `对于客户${customer}反馈的异常没有疑问，尽快补发物料或者满足客户的“其他需求”。`,
          // Hands back the promise of `agree`, so that a refusal gets to whoever runs the action.
          act: () => agree(todo),
        },
      ]
    },
  }),
  needDefault89: { asListed: true, links: links(2), body: VoucherTodo },
  needDefault90: {
    asListed: true,
    links: links(1),
    // The pages behind these buttons get only the code and the id, without the `businessId` that
    // `keysOf` would add.
    buttons: ({ code: needCode, id: needId }) => [
      {
        text: '驳回',
        look: 'refuse',
        act: () => open('pages/needDefault/acceptDefault/needDefault90toReturn', { needCode, needId }),
      },
      {
        text: '撤销申诉',
        // the quotation marks are agreed with the web console
        note: '撤销后，此物料为“确认验收"状态，不在标记异常。',
        act: () => open('pages/needDefault/acceptDefault/needDefault90toAppeal', { needCode, needId }),
      },
    ],
  },
  needDefault91: {
    asListed: true,
    links: { ...links(1), ...acceptanceFile },
    // Rejecting opens a page of its own, whereas confirming carries a question and then calls the
    // gateway directly through `confirmWay`.
    buttons: (todo) => [
      {
        text: '驳回',
        look: 'refuse',
        act: () => open('pages/needDefault/acceptDefault/needDefault91toReturn', { needCode: todo.code, needId: todo.id }),
      },
      { text: '确认', question: { title: '确认该异常处理方式无误吗?' }, act: () => confirmWay(todo) },
    ],
  },
  needDefault93: todo({
    asListed: true,
    links: { ...links(2), ...acceptanceFile },
    load: ({ id: todoId }) => acceptanceTodoApi.successPage({ todoId }),
    // The customer is found under `companyName` here, while the data of `needDefault88And92` has
    // it under `procurementCompanyName`.
    buttons: ({ code: needCode, id: needId, data }) => {
      const customer = data?.companyName ?? ''
      return [
        {
          text: '申诉',
          look: 'refuse',
          note: `对于客户${customer}反馈的问题，如有疑问，请您说明理由并提供相关证据。`,
          act: () => open('pages/needDefault/acceptDefault/needDefault93toAppeal', { needCode, needId }),
        },
        {
          text: '补充验收材料',
          note: `对于客户${customer}反馈的异常没有疑问，尽快补充资料。`,
          act: () => open('pages/needDefault/acceptDefault/needDefault93toInfomation', { needCode, needId }),
        },
      ]
    },
  }),
} satisfies Record<string, TodoRow>
