import { showToast } from 'vant'
import { todoApi } from '@/api/todoApi'
import { merge, snapshot } from '@/components/form/takeOver'
import { written } from '@/components/form/useForm'
import type { FileInfo, Id, MaterialRow } from '@/records'
import { Refusal, refused } from '@/request/refusal'
import { isEmpty } from '@/utils/common'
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

  /** Brings the form from what the order was to what it is. What the user has changed stays. */
  function follow(old: OrderForm) {
    const isTotalTyped = written(form.total) !== written(old.total)
    Object.assign(form, merge(form, given, old))
    if (isTotalTyped) form.total = totalOf(form)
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

  /** What the user has been told of. */
  const told = new Set<string>()

  /** Reads the order again, and takes in what a colleague has changed by now. Gives whether there was anything. */
  async function takeChanges(): Promise<boolean | Refusal> {
    const newest = orderReader(id, blankForm())
    if (!(await newest.readMissing())) return new Refusal('refused')
    const changed = changesBetween(given, newest.given, form)
    // what changes by itself stops nobody twice
    if (!changed.some((part) => part === 'totalPrice' || !told.has(part))) return false
    changed.forEach((part) => told.add(part))
    const old = snapshot(given)
    Object.assign(given, newest.given)
    follow(old)
    return true
  }

  /** Takes up edits that were left when the order was `old`. Gives whether a colleague has changed it since. */
  function takeUp(edited: OrderForm, old: OrderForm): boolean {
    const isChanged = changesBetween(old, given, edited).length > 0
    Object.assign(form, edited)
    follow(old)
    return isChanged
  }

  return { given, readMissing, takeChanges, takeUp }
}

/** The parts of an order that somebody else has changed. */
function changesBetween(old: OrderForm, newest: OrderForm, form: OrderForm): string[] {
  const [before, now, mine] = [old, newest, form].map(partsOf)
  // what stands in the form, too, is the user's own: it has arrived though its answer was lost
  return Object.keys(now!).filter((part) => now![part] !== before![part] && now![part] !== mine![part])
}

/** An order in the words and amounts that its form sends. Ids and the addresses of files may be others each time. */
function partsOf(form: OrderForm): Record<string, string> {
  const words = (name: string, value: Partial<MaterialRow & FileInfo> | null) => {
    if (name === 'id') return undefined
    // the gateway lets the prices of materials follow that of the order
    if (value?.isUploadFile) return [value.deliverablesName, value.deliverablesModel, value.deliverablesNum]
    return value?.fileUrl ? value.fileName : value
  }
  const parts = Object.entries(detailsBody(form, ''))
  return Object.fromEntries(parts.map(([part, value]) => [part, written(JSON.parse(JSON.stringify(value ?? null, words)))]))
}
