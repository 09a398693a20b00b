import { showToast } from 'vant'
import { nextTick, onScopeDispose, reactive, watch } from 'vue'
import type { Id } from '@/api/records'
import { todoApi } from '@/api/todoApi'
import { useTyped, written } from '@/components/form/useForm'
import { Refusal, refused } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { isEmpty } from '@/utils/common'
import { useAnswer } from '@/utils/useAnswer'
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

/** Takes a newer state over, but for the fields that have been changed since the old one. */
function takeOver(form: object, newer: object, old: object = {}) {
  for (const [name, value] of Object.entries(newer)) {
    const [now, before] = [form, old].map((state) => (state as Record<string, unknown>)[name])
    if (isRecord(value) && isRecord(now)) takeOver(now, value, isRecord(before) ? before : {})
    else if (written(now) === written(before)) Object.assign(form, { [name]: value })
  }
}
const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

/** An order to be changed, read section by section, and what is still missing in it. */
export function useOrderForm(id: Id, todoId: Id) {
  const form = reactive(blankForm())
  /** The order as the gateway has it. */
  const given = blankForm()

  /** Reads a part of the order; false as long as the gateway refuses it. What was typed meanwhile stays. */
  const read =
    <Answer>(ask: () => Promise<Answer | Refusal>, fill: (answer: Answer) => unknown) =>
    async (): Promise<boolean> => {
      const answer = await ask()
      if (refused(answer)) return false
      if (isEmpty(answer)) return true
      const old: OrderForm = JSON.parse(written(given))
      const isTotalTyped = written(form.total) !== written(old.total)
      fill(answer)
      takeOver(form, given, old)
      if (isTotalTyped) form.total = totalOf(form)
      return true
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
  /** Without its kind an order can't be sent. */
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

  /** What has not been read yet. */
  let unread = [
    () => (orderRead = findOrder()),
    // which terms and files an order has depends on its kind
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
        given.pay = readTerms(answer)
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
  const { changed, keep } = useTyped(() => written(form) !== written(given) && form)

  /** Brings back what was typed, unless the order has changed since. */
  function restore() {
    const kept = drafts.get(draft)
    if (kept?.before === written(given)) Object.assign(form, kept.form)
    drafts.delete(draft)
  }

  /** Reads what is missing. */
  async function load(): Promise<true | Refusal> {
    const asked = unread
    const arrived = await Promise.all(asked.map((part) => part()))
    unread = asked.filter((_, index) => !arrived[index])
    if (!unread.length) restore()
    // the fields have been filled, and with them their sections judged
    await nextTick()
    for (const section of Object.keys(form.attached) as WithFiles[]) if (form.attached[section].length) marks[section] = true
    return !unread.length || new Refusal('refused')
  }

  onScopeDispose(() => {
    if (changed()) drafts.set(draft, { before: written(given), form })
  })

  return {
    form,
    isDone,
    attach,
    /** The reading of the whole order: what is missing would be missing in what is sent. */
    reading: useAnswer(load),
    /** What has been typed need not be kept any more: it was sent. */
    keep,
  }
}
