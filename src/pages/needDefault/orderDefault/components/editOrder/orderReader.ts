import { showToast } from 'vant'
import { todoApi } from '@/api/todoApi'
import { merge, snapshot } from '@/components/form/takeOver'
import { tellOfChange } from '@/composables/useSeenAnswer'
import type { FileInfo, Id, MaterialRow } from '@/records'
import { Refusal, refused } from '@/request/refusal'
import { isEmpty } from '@/utils/common'
import { inPlainWords } from '../../inPlainWords'
import { isMaterial } from '../../orderSections'
import { readPaymentTerms } from '../../paymentTerms'
import { detailsBody } from './orderBody'
import {
  blankForm,
  blankInvoice,
  isProject,
  readAcceptance,
  readAddress,
  readFiles,
  readInvoice,
  readSpecial,
  readSubject,
  totalOf,
  type OrderForm,
} from './orderForm'

/** Reads an order into a form, part by part as the answers come. Edits made meanwhile stay. */
export function orderReader(id: Id, form: OrderForm) {
  /** The order as the gateway has it. */
  const given = blankForm()

  /** Reads one part. False if the gateway has refused it. */
  const read =
    <Answer>(ask: () => Promise<Answer | Refusal>, fill: (answer: Answer) => unknown) =>
    async (): Promise<boolean> => {
      const answer = await ask()
      if (refused(answer)) return false
      if (isEmpty(answer)) return true
      const old = snapshot(given)
      fill(answer)
      follow(old)
      return true
    }

  /** Brings the form from what the order was to what it is. What the user has changed stays, also after they have `sent` it. */
  function follow(old: OrderForm, sent = old) {
    // items can't be told apart once some were added or taken away, so a colleague's list takes the place of the user's
    const own = [sent, old].find(({ object }) => inPlainWords(object.rows) === inPlainWords(given.object.rows)) ?? form
    const known = { ...old, object: { ...old.object, rows: own.object.rows } }
    Object.assign(form, merge(form, given, known))
    // the gateway's total may hold more than the prices
    form.total = totalOf(form) === totalOf(given) ? given.total : totalOf(form)
  }

  const everything = { id, pageSize: 10_000, pageNum: 1 }
  let orderRead = Promise.resolve(false)

  const readOrder = read(
    () => todoApi.needOtherInfo({ id }),
    (order) => {
      given.order = order
      given.total = order.sumMoney ?? 0
      Object.assign(given.object, { freight: order.freight ?? '', warrantyPeriod: order.warrantyPeriod ?? '' })
      Object.assign(given.invoice, {
        openBank: order.bank ?? '',
        creditCode: order.creditCode ?? '',
        openAccount: order.bankCode ?? '',
        address: order.unitAddress ?? '',
      })
      given.agreement = order.technicalTerms ?? ''
      given.other = { projectCode: order.projectCode ?? '', note: order.note ?? '' }
    },
  )
  /** The kind of the order decides what is sent. */
  async function findOrder(): Promise<boolean> {
    if (!(await readOrder())) return false
    const isKnown = !isEmpty(given.order)
    if (!isKnown) showToast('未查询到订单信息')
    return isKnown
  }
  const readAccept = read(
    () => todoApi.needAcceptInfo({ id }),
    (answer) => (given.accept = readAcceptance(answer)),
  )
  const readAttached = read(
    async () => {
      const lists = await todoApi.getFileList({ id })
      await orderRead
      return lists
    },
    (lists) => Object.assign(given, readFiles(given.order, lists)),
  )

  let unread = [
    () => (orderRead = findOrder()),
    // the kind of the order decides which terms and files it has
    async () => (await orderRead) && (!isProject(given) || readAccept()),
    async () => (await readAttached()) && orderRead,
    read(
      () => todoApi.needContractInfo({ id }),
      ({ customContractCode, contractCode, isSign }) => {
        given.contract = { customContractCode: customContractCode ?? '', contractCode: contractCode ?? '', isSign: isSign ?? null }
      },
    ),
    read(
      () => todoApi.needObjectInfo(everything),
      ({ records }) => {
        given.object.rows = records.filter((row) => !isMaterial(row)).map(readSubject)
        given.materials = records.filter(isMaterial)
      },
    ),
    read(
      () => todoApi.needPayInfo({ id }),
      (answer) => {
        given.payId = answer.id ?? ''
        given.pay = readPaymentTerms(answer)
      },
    ),
    read(
      () => todoApi.needInvoiceInfo(everything),
      ({ records }) => (given.invoice.rows = records.length ? records.map(readInvoice) : [blankInvoice()]),
    ),
    read(
      () => todoApi.needDeliverInfo({ id }),
      (answer) => (given.goods.main = readAddress(answer)),
    ),
    read(
      () => todoApi.getSpecialList({ id }),
      (answer) => (given.goods.specials = answer.map(readSpecial)),
    ),
  ]

  /** Reads the parts that are still missing. Gives true once the order is complete. */
  async function readMissing(): Promise<boolean> {
    const asked = unread
    const arrived = await Promise.all(asked.map((part) => part()))
    unread = asked.filter((_, index) => !arrived[index])
    return !unread.length
  }

  /**
   * Reads the order again, and takes in what a colleague has changed by now. Gives whether there was anything. What the user has
   * `sent` is no change: it has arrived although its answer was lost.
   */
  async function takeChanges(sent?: OrderForm): Promise<boolean | Refusal> {
    const newest = orderReader(id, blankForm())
    if (!(await newest.readMissing())) return new Refusal('refused')
    const now = wordsOf(newest.given)
    if (now === wordsOf(given)) return false
    const hasArrived = !!sent && now === wordsOf(sent)
    const old = snapshot(given)
    Object.assign(given, hasArrived ? sent : newest.given)
    if (!hasArrived) follow(old, sent)
    return !hasArrived
  }

  /** Takes up edits that were left when the order was `old`, and asks the user to check them. */
  function takeUp(edited: OrderForm, old: OrderForm) {
    // a new file of the same name has the same words: then the details count
    const textOf = wordsOf(edited) === wordsOf(old) ? detailsOf : wordsOf
    const now = textOf(given)
    // they may have arrived although their answer was lost
    if (now === textOf(edited)) return
    Object.assign(form, edited)
    follow(old)
    if (now === textOf(old)) showToast('已恢复上次未提交的修改，请核对')
    else tellOfChange()
  }

  return { given, readMissing, takeChanges, takeUp }
}

/** An order in the words and amounts that its form sends. Ids and the addresses of files may be others each time. */
const wordsOf = (form: OrderForm): string =>
  bodyText(form, (value) => {
    // the gateway lets the prices of materials follow that of the order
    if (value.isUploadFile) return [value.deliverablesName, value.deliverablesModel, value.deliverablesNum]
    return value.fileUrl ? value.fileName : value
  })

/** The same with all that it says of its materials, and which file it is that bears a name. */
const detailsOf = (form: OrderForm): string => bodyText(form, (value) => value.fileUrl ?? value)

function bodyText(form: OrderForm, shorten: (value: Partial<MaterialRow & FileInfo>) => unknown): string {
  const body = JSON.stringify(detailsBody(form, ''), (name, value) => (name === 'id' ? undefined : value && shorten(value)))
  return inPlainWords(JSON.parse(body))
}
