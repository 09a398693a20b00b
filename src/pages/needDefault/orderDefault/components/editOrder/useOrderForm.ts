import { showToast } from 'vant'
import { nextTick, onScopeDispose, reactive, shallowRef, watch } from 'vue'
import { homeApi } from '@/api/homeApi'
import type { Amount, Id, OrderParty, OrderRefusals } from '@/api/records'
import { todoApi } from '@/api/todoApi'
import { refused, type Refusal } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { isEmpty } from '@/utils/common'
import type { Option } from '@/utils/options'
import { isMaterial } from '../../orderSections'
import { readTerms } from '../../paymentTerms'
import {
  blankForm,
  blankInvoice,
  isComplete,
  isProject,
  readAcceptance,
  readAddress,
  readFiles,
  readInvoice,
  readSpecial,
  readSubject,
  totalOf,
  type AttachedFile,
  type OrderForm,
  type Section,
  type WithFiles,
} from './orderForm'

/** What somebody had typed when their session ended, by person and todo, with the order as it was before. */
const drafts = new Map<string, { before: string; form: OrderForm }>()

/** Rows are numbered anew whenever an order is read. */
const written = (form: unknown) => JSON.stringify(form, (name, value: unknown) => (name === 'key' ? undefined : value))

/** Puts what differs between an earlier state of a form and a later one into its newest. */
function layOver(newest: object, later: object, earlier: object = {}) {
  for (const [name, value] of Object.entries(later)) {
    const [now, old] = [newest, earlier].map((form) => (form as Record<string, unknown>)[name])
    if (isRecord(value) && isRecord(now)) layOver(now, value, isRecord(old) ? old : {})
    else if (written(value) !== written(old)) Object.assign(newest, { [name]: value })
  }
}
const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

/** Reads a part of the order; false as long as the gateway refuses it. */
const read =
  <Answer>(ask: () => Promise<Answer | Refusal>, fill: (answer: NonNullable<Answer>) => unknown) =>
  async (): Promise<boolean> => {
    const answer = await ask()
    if (refused(answer)) return false
    if (!isEmpty(answer)) fill(answer as NonNullable<Answer>)
    return true
  }

/** An order to be changed, read section by section, and what is still missing in it. */
export function useOrderForm(id: Id, todoId: Id) {
  const form = reactive(blankForm())
  const customer = shallowRef<OrderParty>()
  const refusals = shallowRef<OrderRefusals['records']>([])
  const rates = shallowRef<Option<Amount>[]>([])

  const everything = { id, pageSize: 10_000, pageNum: 1 }
  let orderRead = Promise.resolve(false)

  async function readOrder(): Promise<boolean> {
    const order = await todoApi.needOtherInfo({ id })
    if (refused(order)) return false
    if (isEmpty(order)) {
      showToast('未查询到订单信息')
      return false
    }
    form.order = order
    form.total = order.sumMoney ?? 0
    Object.assign(form.object, { freight: order.freight ?? '', warrantyPeriod: order.warrantyPeriod ?? '' })
    Object.assign(form.invoice, {
      openBank: order.bank ?? '',
      creditCode: order.creditCode ?? '',
      openAccount: order.bankCode ?? '',
      address: order.unitAddress ?? '',
    })
    form.agreement = order.technicalTerms ?? ''
    form.other = { projectCode: order.projectCode ?? '', note: order.note ?? '' }
    return true
  }
  const readAccept = read(
    () => todoApi.needAcceptInfo({ id }),
    (answer) => (form.accept = readAcceptance(answer)),
  )

  /** What has not been read yet. */
  let unread = [
    () => (orderRead = readOrder()),
    // which terms and files an order has depends on its kind
    async () => (await orderRead) && (!isProject(form) || readAccept()),
    async () => {
      const lists = await todoApi.getFileList({ id })
      if (!(await orderRead) || refused(lists)) return false
      Object.assign(form, readFiles(form.order, lists ?? {}))
      return true
    },
    read(
      () => todoApi.needCustomerInfo({ id }),
      (answer) => (customer.value = answer),
    ),
    read(
      () => todoApi.needContractInfo({ id }),
      ({ customContractCode, contractCode, isSign }) => {
        form.contract = { customContractCode: customContractCode ?? '', contractCode: contractCode ?? '', isSign: isSign ?? null }
      },
    ),
    read(
      () => todoApi.needObjectInfo(everything),
      ({ records }) => {
        form.object.rows = (records ?? []).filter((row) => !isMaterial(row)).map(readSubject)
        form.materials = (records ?? []).filter(isMaterial)
      },
    ),
    read(
      () => todoApi.needPayInfo({ id }),
      (answer) => {
        form.payId = answer.id
        form.pay = readTerms(answer)
      },
    ),
    read(
      () => todoApi.needInvoiceInfo(everything),
      ({ records }) => (form.invoice.rows = records?.length ? records.map(readInvoice) : [blankInvoice()]),
    ),
    read(
      () => todoApi.needDeliverInfo({ id }),
      (answer) => (form.goods.main = readAddress(answer)),
    ),
    read(
      () => todoApi.getSpecialList({ id }),
      (answer) => (form.goods.specials = answer.map(readSpecial)),
    ),
    read(
      () => todoApi.needRejectInfo(everything),
      ({ records }) => (refusals.value = records ?? []),
    ),
    read(
      () => homeApi.getRateList(),
      (answer) => (rates.value = answer.map(({ rate }) => ({ label: String(rate), value: rate }))),
    ),
  ]

  /** Sections whose files say whether they are complete: the terms may stand in them. A change of the fields ends that. */
  const marks = reactive<Partial<Record<Section, boolean>>>({})
  for (const section of Object.keys(form.attached) as WithFiles[]) {
    watch(
      () => form[section],
      () => delete marks[section],
      { deep: true },
    )
  }
  const isDone = (section: Section) => marks[section] ?? isComplete[section]?.(form) ?? true

  function attach(section: WithFiles, files: AttachedFile[]) {
    form.attached[section] = files
    marks[section] = files.length > 0
  }

  const draft = `${useLoginStore().userDto?.id}/${id}/${todoId}`
  let before = written(form)
  const changed = () => written(form) !== before
  const forget = () => (before = written(form))

  /** Brings back what was typed, unless the order has changed since. */
  function restore() {
    const kept = drafts.get(draft)
    if (kept?.before === before) Object.assign(form, kept.form)
    drafts.delete(draft)
  }

  /** Fields that were filled in while their part of the order was missing stay as they are. */
  function keepTyped(typed: OrderForm) {
    const old: OrderForm = JSON.parse(before)
    layOver(form, typed, old)
    if (typed.total !== old.total) form.total = totalOf(form)
  }

  /** Reads what is missing. True when nothing is missing any more. */
  async function load(): Promise<boolean> {
    const typed: OrderForm | undefined = changed() ? JSON.parse(JSON.stringify(form)) : undefined
    const asked = unread
    const arrived = await Promise.all(asked.map((part) => part()))
    unread = asked.filter((_, index) => !arrived[index])
    if (typed) keepTyped(typed)
    else before = written(form)
    if (!unread.length) restore()
    // the fields have been filled, and with them their sections judged
    await nextTick()
    for (const section of Object.keys(form.attached) as WithFiles[]) if (form.attached[section].length) marks[section] = true
    return !unread.length
  }

  onScopeDispose(() => {
    if (changed()) drafts.set(draft, { before, form })
  })

  return {
    form,
    customer,
    refusals,
    rates,
    isDone,
    attach,
    load,
    /** Whether the whole order has been read: what is missing would be missing in what is sent. */
    isRead: () => !unread.length,
    changed,
    /** What has been typed need not be kept: it was sent, or given up. */
    forget,
  }
}
