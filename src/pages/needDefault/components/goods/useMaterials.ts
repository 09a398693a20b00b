import { markRaw, reactive, ref, watch, type Ref } from 'vue'
import { warn } from '@/composables/warn'
import type { Amount, Id, IdAndNum } from '@/records'
import { isBlank } from '@/utils/quantities'

/** What every list of materials has. */
export interface Material {
  id: Id
  deliverablesName?: string
  deliverablesModel?: string
  deliverablesUnit?: string
}

/** A quantity that the user enters for each row, with all that is said about it. */
export interface Quantity<Row> {
  label: string
  required?: true
  /** The most that a row allows; it stands in the field at first. */
  most: (row: Row) => number
  /** Stands in the field in place of that. */
  start?: (row: Row) => Amount | undefined
  /** Without this, zero is no quantity. */
  pattern?: RegExp
  wrong: string
  /** Said of a typed zero that the pattern lets pass, but that can't be. */
  zero?: string
  /** May say how much is left. */
  tooMuch: string | ((row: Row) => string)
  /** Said when no row is chosen. */
  none: string
  /** Said when a chosen row has no quantity. Without this the gateway judges it. */
  empty?: string
  /** Says what was wrong with a quantity; without this the bar at the top of the page does. */
  tell?: (message: string) => unknown
}

interface Entry<Row> {
  row: Row
  /** As typed, by the key of the quantity. */
  numbers: Record<string, Amount | undefined>
}

/** More than nothing, with two decimals at most. */
export const POSITIVE = /^([1-9]\d*(\.\d{1,2})?|\d\.\d{1,2})$/
/** The same, and zero. */
export const NOT_NEGATIVE = /^(\d|[1-9]\d{1,15})(\.\d{1,2})?$/

/**
 * Materials out of which the user chooses, with a quantity for each; `<MaterialChoice>` draws them. Where there are
 * several quantities, a row has one of them: the one that was filled in last.
 */
export function useMaterials<Row extends Material, Key extends string>(
  quantities: Readonly<Record<Key, Quantity<Row>>>,
  {
    alwaysEmptiesOthers = false,
    searched = () => false,
  }: {
    /** Leaving a quantity empties the others also when nothing was entered. */
    alwaysEmptiesOthers?: boolean
    /** Whether the rows shown are those that a search has left. */
    searched?: () => boolean
  } = {},
) {
  const definitions: Readonly<Record<string, Quantity<Row>>> = quantities
  const keys = Object.keys(quantities)
  const entries = ref([]) as Ref<Entry<Row>[]>
  // both outlast a search, which shows other rows
  const chosen = ref<Id[]>([])
  const entered = new Map<Id, Entry<Row>['numbers']>()
  let whole = true

  // a single row needs no tap, but one that a search has left is not the only one
  watch(
    entries,
    ([first, ...others]) => {
      if (first && !others.length && whole) chosen.value = [first.row.id]
    },
    { deep: true },
  )

  function show(rows: readonly Row[] = []) {
    whole = !searched()
    entries.value = rows.map((row) => {
      const start = (key: string) => (definitions[key]!.start ?? definitions[key]!.most)(row)
      const numbers = Object.fromEntries(keys.map((key) => [key, start(key)])) as Entry<Row>['numbers']
      return { row: markRaw(row), numbers: entered.get(row.id) ?? numbers }
    })
  }

  const choose = (ids: Id[]) => (chosen.value = ids)
  function enter({ row, numbers }: Entry<Row>, key: string, number: Amount) {
    // Vant's field hands a number back as text as soon as it stands; nobody has typed that
    if (String(numbers[key] ?? '') === String(number)) return
    numbers[key] = number
    entered.set(row.id, numbers)
  }

  /** Looks at a quantity when its field is left. One that can't be is taken out again. */
  function leave({ row, numbers }: Entry<Row>, key: string) {
    const { pattern = POSITIVE, most, wrong, zero = '', tooMuch, tell = warn } = definitions[key]!
    const number = numbers[key]
    if (!isBlank(number)) {
      const fault = !pattern.test(String(number)) ? wrong : Number(number) > most(row) ? tooMuch : number === '0' ? zero : ''
      if (fault) {
        numbers[key] = ''
        tell(typeof fault === 'string' ? fault : fault(row))
        return
      }
    } else if (!alwaysEmptiesOthers) return
    for (const other of keys) if (other !== key) numbers[other] = ''
  }

  /** Whether any row is chosen; when none is, the user has been told. */
  function hasChosen(key: Key): boolean {
    const any = entries.value.some(({ row }) => chosen.value.includes(row.id))
    if (!any) warn(quantities[key].none)
    return any
  }

  /** The chosen rows with this quantity, in the order of the list. Gives nothing when one is missing; the user has been told. */
  function take(key: Key): IdAndNum[] | undefined {
    if (!hasChosen(key)) return undefined
    const { empty } = quantities[key]
    const list = entries.value
      .filter(({ row }) => chosen.value.includes(row.id))
      .map(({ row, numbers }) => ({ id: row.id, num: numbers[key] as Amount }))
    if (!empty || !list.some(({ num }) => isBlank(num))) return list
    warn(empty)
    return undefined
  }

  return reactive({ quantities: definitions, entries, chosen, show, choose, enter, leave, hasChosen, take })
}

/** The part of it that is drawn. */
export interface Materials<Row extends Material> {
  readonly quantities: Readonly<Record<string, Quantity<Row>>>
  readonly entries: Entry<Row>[]
  readonly chosen: Id[]
  choose: (ids: Id[]) => void
  enter: (entry: Entry<Row>, key: string, number: Amount) => void
  leave: (entry: Entry<Row>, key: string) => void
}
