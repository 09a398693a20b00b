import type { FieldRule } from 'vant'
import { isEmpty } from '@/utils/common'
import { account, count, days, mobile, money, passes, required, surcharge, taxNumber } from '@/utils/rules'
import { areTermsComplete, AT_ONCE } from '../../paymentTerms'
import { SHARE_RULE, sumOfShares, type ShareRow } from '../../shares'
import { AFTER_PAYMENT, isProject, ON_DAY, type OrderForm, type SectionName, type Subject } from './orderForm'

const filled = (...values: unknown[]) => !values.some(isEmpty)

/** Whether a section is complete. Sections that are not listed always are. */
export const isComplete: Partial<Record<SectionName, (form: OrderForm) => boolean>> = {
  object: ({ object }) => object.rows.every(({ name, price }) => filled(name, price)),
  pay: ({ pay }) => areTermsComplete(pay),
  invoice: ({ invoice: { openBank, creditCode, openAccount, address, rows } }) =>
    filled(openBank, creditCode, openAccount, address) &&
    sumOfShares(rows) === 100 &&
    rows.every(
      ({ type, rate, share, condition, days, batch }) =>
        filled(type, rate, share, condition, days) && (Number(condition) !== AFTER_PAYMENT || filled(batch)),
    ),
  goods: ({ goods: { main, specials } }) =>
    filled(main.fullName, main.mobile, main.addressDetail) &&
    specials.every(
      ({ fullName, mobile, addressDetail, substituteDeliverablesDtoList: materials }) =>
        filled(fullName, mobile) && (filled(addressDetail) || materials.length > 0),
    ),
  agreement: ({ agreement }) => filled(agreement),
  accept: (form) => !isProject(form) || filled(form.accept.node, form.accept.days, form.accept.clause),
}

export const INVOICE_DAYS: FieldRule = { ...required('请输入天数'), pattern: /^0*[1-9]\d*$/ }

type Checked = [value: unknown, rule: FieldRule]

/** What the rules below the fields of an ordered item look at. A day is chosen, a number of days is typed. */
const checkedOf = ({ price, term, due }: Subject): Checked[] => [
  [price, money()],
  [Number(term) === ON_DAY ? '' : due, count()],
]

/** Also where a file holds the terms: a row without a share would become a payment, or an invoice, of nothing. */
const shareOf = ({ share }: ShareRow): Checked => [share || 0, SHARE_RULE]

/** The same for a section. */
const checked: Partial<Record<SectionName, (form: OrderForm) => Checked[]>> = {
  object: ({ object: { rows, freight, warrantyPeriod } }) => [
    ...rows.flatMap(checkedOf),
    [freight, surcharge()],
    [warrantyPeriod, count()],
  ],
  pay: ({ pay: { kind, once, batches } }) =>
    kind === AT_ONCE ? [[once.days, days()]] : batches.flatMap((batch): Checked[] => [shareOf(batch), [batch.days, days()]]),
  invoice: ({ invoice: { creditCode, openAccount, rows } }) => [
    [creditCode, taxNumber()],
    [openAccount, account()],
    ...rows.flatMap((row): Checked[] => [shareOf(row), [row.days, INVOICE_DAYS]]),
  ],
  goods: ({ goods }) => [[goods.main.mobile, mobile()]],
  accept: ({ accept }) => [[accept.days, days()]],
}

const allPass = (fields: readonly Checked[]) => fields.every(([value, rule]) => passes(value, rule))

/** Whether the rules of a section let everything pass that stands in its fields. */
export const isRight = (section: SectionName, form: OrderForm) => allPass(checked[section]?.(form) ?? [])

/** Whether an ordered item has its name and its price, and nothing that a rule refuses. */
export const isSubjectDone = (row: Subject) => filled(row.name, row.price) && allPass(checkedOf(row))
