import type { Option } from '@/utils/options'

type Key<Filter> = keyof Filter & string

/** One field of a filter panel, named by the key under which the gateway reads it. */
export type FilterField<Filter extends object = Record<string, unknown>> =
  | { kind: 'text' | 'search'; key: Key<Filter>; label?: string; placeholder: string }
  | {
      kind: 'picker'
      key: Key<Filter>
      label: string
      placeholder: string
      options: readonly (Option | string)[]
      /** How the value is sent: as it is, or in a list of its own. */
      as?: 'list' | 'texts'
    }
  /** Any number of these. */
  | { kind: 'chips'; key: Key<Filter>; label: string; options: readonly Option<number | string>[] }
  /** Always one of these, at first the first. */
  | { kind: 'choice'; key: Key<Filter>; label: string; options: readonly Option<number | string>[] }
  /** From one day to another, not later than today. */
  | { kind: 'dates'; keys: [start: Key<Filter>, end: Key<Filter>]; label: string }

/** "全部" narrows nothing, whatever value it has in the list. */
export const withAll = (options: readonly (Option | string)[]): Option[] =>
  options
    .map((option) => (typeof option === 'string' ? { label: option, value: option } : option))
    .map((option) => (option.label === '全部' ? { ...option, value: '' } : option))

/** Options that the gateway numbers from 1 on. */
export const counted = (...labels: string[]) => labels.map((label, index) => ({ label, value: index + 1 }))

/** What stands in the fields, by their keys. A field that the user has not touched has no entry. */
export type FilterValues = Record<string, string | number | boolean | (string | number)[] | undefined>

export type PickerOf = FilterField & { kind: 'picker' }

/** The pickers of a panel that stand above the list, too. */
export const pickersOf = <Filter extends object>(fields: readonly FilterField<Filter>[], keys: readonly Key<Filter>[]): PickerOf[] =>
  keys.flatMap((key) =>
    (fields as readonly FilterField[]).filter((field): field is PickerOf => field.kind === 'picker' && field.key === key),
  )

export const keysOf = (field: FilterField) => (field.kind === 'dates' ? field.keys : [field.key])

/**
 * The filter as the gateway takes it. Only what narrows the list is in it, unless `whole` asks for every key, those of
 * empty fields with an empty text.
 */
export function filterOf(fields: readonly FilterField[], values: FilterValues, whole = false): Record<string, unknown> {
  const entries = fields.flatMap((field) => keysOf(field).map((key) => [key, sent(field, values[key])] as const))
  return Object.fromEntries(whole ? entries : entries.filter(([, value]) => !isBlank(value)))
}

/** What a list says beside its filter icon while anything of this leaves rows out. */
export const markOf = (filter: object) => (Object.values(filter).some(narrows) ? '已筛选' : undefined)

/** Some lists send "全部" as it is. */
const narrows = (value: unknown) => !isBlank(value) && String(value) !== '全部'

function sent(field: FilterField, value: FilterValues[string]): unknown {
  if (typeof value === 'string') value = value.trim()
  if (field.kind === 'choice') return value ?? field.options[0]?.value
  // in the order of the options, not of the taps
  if (field.kind === 'chips')
    return field.options.flatMap((option) => (Array.isArray(value) && value.includes(option.value) ? option.value : []))
  if (field.kind !== 'picker' || !field.as) return value ?? ''
  if (value === undefined || value === '') return []
  return [field.as === 'texts' ? String(value) : value]
}

/** An empty list, and one that holds nothing but an empty text, narrow nothing; one that holds a 0 does. */
function isBlank(value: unknown): boolean {
  if (!Array.isArray(value)) return !value
  return value.length === 0 || (value.length === 1 && (value[0] ?? '') === '')
}
