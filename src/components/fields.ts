import type { AnswerState } from '@/composables/useAnswer'
import type { Amount, FileInfo } from '@/records'
import { isEmpty } from '@/utils/common'
import { valueFilter } from '@/utils/filters'
import { fieldText, widthOf, type CardField, type Field, type FieldRow } from './display'

// Values of a record as fields of its card or rows. A missing value reads "/", a missing amount "￥0.00".

export const text = (label: string, value: unknown): Field => ({ label, value: valueFilter(value) as Field['value'] })
export const amount = (label: string, value: Amount | null | undefined): Field => ({ label, value: value || 0, money: true })
/** The main amount of a record. */
export const total = (label: string, value: Amount | null | undefined): Field => ({ ...amount(label, value), strong: true })
export const percent = (label: string, value: Amount | null | undefined): Field => unit(label, value, '%')
export const unit = (label: string, value: Amount | null | undefined, sign: string): Field => ({
  label,
  value: isEmpty(value) ? '/' : `${value}${sign}`,
})
/** The day alone, without its time. */
export const date = (label: string, value: string | null | undefined): Field => ({ label, value: String(value || '').slice(0, 10) || '/' })

export const address = (label: string, region: string | undefined, street: string | undefined): Field =>
  text(label, [region, street].filter(Boolean).join(' '))

/** The names of files, which can't be opened. */
export const files = (label: string, list: readonly FileInfo[] | undefined): FieldRow => ({ label, value: '/', files: list })

/** Chinese characters that fit into a third of a card. */
const LINE = 7

/** Shows a long value on a card uncut: on two lines, or on a row of its own. */
export function inFull<Given extends CardField>(field: Given): Given {
  const length = field.money ? 0 : widthOf(fieldText(field))
  return { ...field, wraps: length > LINE, wide: field.wide || length > 2 * LINE }
}

/**
 * Rows of a record that may not have been read yet. Their values are blank until then, since "/" would say that there
 * are none. They read "/" after a refusal, and where there is no record to ask for.
 */
export const onceKnown = <Row extends CardField | FieldRow>(
  { state, asked = true }: { readonly state: AnswerState; readonly asked?: boolean },
  rows: Row[],
): Row[] =>
  state === 'read' && asked ? rows : rows.map((row) => ({ ...row, ...NOTHING, value: state !== 'waiting' && row.label ? '/' : undefined }))

const NOTHING = { money: undefined, strong: undefined, files: undefined, photos: undefined, status: undefined, slot: undefined }
