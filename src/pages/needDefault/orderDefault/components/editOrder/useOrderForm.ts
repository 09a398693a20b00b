import { nextTick, onScopeDispose, reactive, shallowRef, watch } from 'vue'
import { homeApi } from '@/api/homeApi'
import type { Amount, Id, OrderParty, OrderRefusals } from '@/api/records'
import { todoApi } from '@/api/todoApi'
import { refused, type Refusal } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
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
  type AttachedFile,
  type OrderForm,
  type Section,
  type WithFiles,
} from './orderForm'

/** What somebody had typed when their session ended, by person and todo, with the order as it was before. */
const drafts = new Map<string, { before: string; form: OrderForm }>()

/** Rows are numbered anew whenever an order is read. */
const written = (form: OrderForm) => JSON.stringify(form, (name, value: unknown) => (name === 'key' ? undefined : value))

/** Reads a part of the order; false as long as the gateway refuses it. */
const read =
  <Answer>(ask: () => Promise<Answer | Refusal>, fill: (answer: NonNullable<Answer>) => unknown) =>
  async (): Promise<boolean> => {
    const answer = await ask()
    if (refused(answer)) return false
    if (answer) fill(answer as NonNullable<Answer>)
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

  const readOrder = read(
    () => todoApi.needOtherInfo({ id }),
    (order) => {
      form.order = order
      form.total = order.sumMoney ?? 0
      Object.assign(form.object, { freight: order.freight ?? '', warrantyPeriod: order.warrantyPeriod ?? '' })
      const { bank = '', creditCode = '', bankCode = '', unitAddress = '' } = order
      Object.assign(form.invoice, { openBank: bank, creditCode, openAccount: bankCode, address: unitAddress })
      form.agreement = order.technicalTerms ?? ''
      form.other = { projectCode: order.projectCode ?? '', note: order.note ?? '' }
    },
  )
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
        form.object.rows = records.filter((row) => !isMaterial(row)).map(readSubject)
        form.materials = records.filter(isMaterial)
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
      ({ records }) => (form.invoice.rows = records.length ? records.map(readInvoice) : [blankInvoice()]),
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
      ({ records }) => (refusals.value = records),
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

  /** Reads what is missing. True when nothing is missing any more. */
  async function load(): Promise<boolean> {
    const isTouched = changed()
    const arrived = await Promise.all(unread.map((part) => part()))
    unread = unread.filter((_, index) => !arrived[index])
    if (!isTouched) before = written(form)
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
