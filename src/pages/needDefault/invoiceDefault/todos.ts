import { invoiceTodoApi } from '@/api/invoiceTodoApi'
import { todoApi } from '@/api/todoApi'
import { open } from '@/platform/navigation'
import { refused } from '@/request/refusal'
import ApprovalSteps from '../components/ApprovalSteps.vue'
import { storedFiles, invoicing, licenceOfOrder, order, shippedMaterials, type Links } from '../links'
import { openResult } from '../result'
import { todo, type OpenTodo, type TodoButton, type TodoRow } from '../todo'
import { readApplicationFlow, type ApplicationFlow } from './applicationFlow'
import FlowTodo from './components/FlowTodo.vue'
import VoucherTodo from './components/VoucherTodo.vue'

const NO_INVOICE = '对方未上传发票附件'

/**
 * The text `none` is shown when no file is found. An empty text shows nothing, whereas leaving it
 * undefined would bring up the default message of storedFiles.
 */
const contract = (none: string): Links => ({ contractClickHtml: storedFiles((id) => todoApi.needContractFileInfo({ id }), none) })
const invoiceFile = (none: string): Links => ({
  invoiceFileClickHtml: storedFiles((recordId) => invoiceTodoApi.queryInvoiceFile({ recordId }), none),
})

const links: Links = { ...shippedMaterials, ...invoicing }
/**
 * The seller's order link shows the customer and the buyer's shows the supplier, so the two sets
 * must not be swapped.
 */
const sellerLinks: Links = { ...order(2), ...links }
const buyerLinks: Links = { ...order(1), ...links }

/**
 * Each of these forms serves two codes: 96 and 97 apply again, 95 and 98 write again.
 */
const APPLY_AGAIN = 'needDefault73toApply96Or97'
const WRITE_AGAIN = 'needDefault74toWrite95Or98'

type Form = typeof APPLY_AGAIN | typeof WRITE_AGAIN | 'needDefault73toApply' | 'needDefault74toWrite' | 'needDefault75toSend'

/** A button that opens the form for the todo's code. */
const goOn = (text: string, { code, record }: OpenTodo, forms: Readonly<Record<number, Form>>): TodoButton => ({
  text,
  // A code without an entry in `forms` opens nothing, so a new code needs an entry in its row's
  // map. The record travels along as defaultInfo.
  act: () => forms[code] && open(`pages/needDefault/invoiceDefault/${forms[code]}`, { defaultInfo: record }),
})

/** An invoice has reached the buyer, where one person reviews it and another confirms it. */
const toReceive = (code: 76 | 77, review: string, successTitle: string) => {
  // The code is part of the page's path: 76 opens needDefault76toConfirm, so both pages must keep
  // this pattern.
  const toReview = ({ record }: OpenTodo) => open(`pages/needDefault/invoiceDefault/needDefault${code}toConfirm`, { defaultInfo: record })

  async function sign({ businessId: id, page }: OpenTodo) {
    // Signing comes first, and a refusal is returned before openResult, so no success page follows
    // a failed call.
    const answer = await invoiceTodoApi.invoiceSignInvoice({ id })
    if (refused(answer)) return answer
    return openResult(page.live, { code, title: '签收成功', successTitle, asnInfo: { isShowType: 3 } })
  }

  return todo<number>({
    asListed: true,
    links: { ...buyerLinks, ...contract(NO_INVOICE), ...invoiceFile(NO_INVOICE) },
    // Loads the sign state that picks the buttons below. A failure with a reason other than
    // 'refused' is handed on as a failure.
    async load({ businessId: id }) {
      const status = await invoiceTodoApi.electronSignStatus({ id })
      // if the gateway refuses to tell the state, the invoice can still be reviewed
      if (refused(status)) return status.reason === 'refused' ? 0 : status
      // An empty answer counts as 0, which offers only the review.
      return status ?? 0
    },
    // State 1 offers signing alone or signing with review; any other state offers only the review.
    // Missing data counts as 1, but load turns an empty or refused answer into 0, so those cases
    // end at the single button.
    buttons: (todo) =>
      (todo.data ?? 1) === 1
        ? [
            { text: '仅签收发票', look: 'second', question: { title: '确认仅签收发票吗?' }, act: () => sign(todo) },
            { text: '签收并确认发票', act: () => toReview(todo) },
          ]
        : [{ text: review, act: () => toReview(todo) }],
  })
}

async function pass({ businessId, data, page }: OpenTodo<ApplicationFlow>) {
  const answer = await invoiceTodoApi.applyInvoicePass({ businessId, isPass: true, rejectionReasons: '' })
  if (refused(answer)) return answer
  const asnInfo = { success: true, userName: data?.userName ?? '' }
  return openResult(page.live, { code: 78, title: '审批成功', successTitle: '审批通过成功', delta: 2, asnInfo })
}

export default {
  needDefault73: {
    asListed: true,
    links: sellerLinks,
    buttons: (todo) => [goOn('申请开票', todo, { 73: 'needDefault73toApply', 96: APPLY_AGAIN, 97: APPLY_AGAIN })],
  },
  needDefault74: {
    asListed: true,
    links: { ...sellerLinks, ...contract('对方未上传合同') },
    buttons: (todo) => [goOn('填写发票信息', todo, { 74: 'needDefault74toWrite', 95: WRITE_AGAIN, 98: WRITE_AGAIN })],
  },
  needDefault75: {
    asListed: true,
    links: { ...sellerLinks, ...contract(NO_INVOICE), ...invoiceFile(NO_INVOICE) },
    buttons: (todo) => [goOn('填写发票寄送方式', todo, { 75: 'needDefault75toSend' })],
  },
  needDefault76: toReceive(76, '审核发票', '确认发票成功'),
  needDefault77: toReceive(77, '确认发票', '签收成功'),
  needDefault78: todo<ApplicationFlow>({
    asListed: true,
    links: { ...links, ...contract(''), ...invoiceFile('') },
    // A refusal must be returned before readApplicationFlow, which expects a flow. What it reads
    // becomes `data` for the buttons.
    async load({ businessId: approvalRecordId }) {
      const flow = await invoiceTodoApi.queryApproveList({ approvalRecordId })
      return refused(flow) ? flow : readApplicationFlow(flow)
    },
    body: ApprovalSteps,
    // Rejecting calls nothing here: it opens a page that gets the id and the user name. Passing
    // asks a question first and then calls the gateway through pass.
    buttons: (todo) => [
      {
        text: '拒绝',
        look: 'refuse',
        act: () =>
          open('pages/needDefault/invoiceDefault/needDefault78Reject', {
            businessId: todo.businessId,
            userName: todo.data?.userName ?? '',
          }),
      },
      { text: '通过', question: { title: '确认通过审批吗?' }, act: () => pass(todo) },
    ],
  }),
  needDefault79: { asListed: true, links: { ...buyerLinks, ...invoiceFile(NO_INVOICE) }, body: VoucherTodo },
  needDefault80: todo({
    code: 80,
    links: { contractClickHtml: licenceOfOrder },
    load: () => invoiceTodoApi.salesSupervisor(),
    body: FlowTodo,
  }),
} satisfies Record<string, TodoRow>
