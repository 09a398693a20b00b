import { computed, markRaw, nextTick, reactive, ref, type Ref } from 'vue'
import type { Answer } from '@/composables/useAnswer'
import { changeStop } from '@/composables/useSeenAnswer'
import { warn } from '@/composables/warn'
import type { Amount, Id, IdAndNum } from '@/records'
import { asUnsent, refused, type Refusal } from '@/request/refusal'
import { isBlank } from '@/utils/quantities'

export interface Material {
  id: Id
  deliverablesName?: string
  deliverablesModel?: string
  deliverablesUnit?: string
}

/** A quantity that the user enters for each row, with its limits and messages. */
export interface Quantity<Row> {
  label: string
  required?: true
  /** The most that a row allows, which is also the value at first. */
  most: (row: Row) => number
  /** The value at first, where it is not the most. */
  start?: (row: Row) => Amount | undefined
  /** Without a pattern the quantity must be more than 0. */
  pattern?: RegExp
  wrong: string
  /** The message for a zero that the pattern lets pass. */
  zero?: string
  /** The message above the limit. It may name the limit. */
  tooMuch: string | ((row: Row) => string)
  /** The message when no row is chosen. */
  none: string
  /** The message when a chosen row has no quantity. Without it the gateway checks that. */
  empty?: string
  /** Shows the messages about a quantity; otherwise the bar at the top of the page does. */
  tell?: (message: string) => unknown
}

interface Entry<Row> {
  row: Row
  /** As typed, by the key of the quantity. */
  numbers: Record<string, Amount | undefined>
}

/** More than 0, with two decimals at most. */
export const POSITIVE = /^([1-9]\d*(\.\d{1,2})?|\d\.\d{1,2})$/
/** 0 or more, with two decimals at most. */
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
    /** Leaving an empty quantity empties the others, too. */
    alwaysEmptiesOthers?: boolean
    /** Whether the rows come from a search. */
    searched?: () => boolean
  } = {},
) {
  const definitions: Readonly<Record<string, Quantity<Row>>> = quantities
  const keys = Object.keys(quantities)
  const entries = ref([]) as Ref<Entry<Row>[]>
  // these outlast a search, which shows other rows
  const chosen = ref<Id[]>([])
  const entered = new Map<Id, Entry<Row>['numbers']>()
  /** As they stood there last, whether typed or not. */
  const shown = new Map<Id, Entry<Row>['numbers']>()
  const faults = new Map<string, string>()
  const keyOf = (key: string, { id }: Row) => `${key} ${id}`
  const inWords = (fault: Quantity<Row>['tooMuch'], row: Row) => (typeof fault === 'string' ? fault : fault(row))
  /** What the user sees of the chosen rows. A search may hide others. */
  const ticked = computed(() => entries.value.filter(({ row }) => chosen.value.includes(row.id)))
  const isRead = ref(false)
  /** Whether the list has been shown, and not only what a search has found of it. */
  let isKnown = false
  /** The only row of the whole list. */
  let single: Id | undefined

  function show(rows?: readonly Row[]) {
    isRead.value = true
    single = undefined
    if (rows && !searched()) {
      if (rows.length === 1) single = rows[0]!.id
      // what a search hides stays chosen, what is gone doesn't
      chosen.value = chosen.value.filter((id) => rows.some((row) => row.id === id))
      // not one that is left alone later, because a colleague has dealt with the others
      if (single && !isKnown) chosen.value = [single]
      isKnown = true
    }
    entries.value = (rows ?? []).map((row) => {
      const numbers = entered.get(row.id) ?? startOf(row)
      shown.set(row.id, numbers)
      return { row: markRaw(row), numbers }
    })
  }

  function startOf(row: Row): Entry<Row>['numbers'] {
    // what was ticked is the number that stood there, and not what a colleague has added to it since
    const ticked = chosen.value.includes(row.id) ? shown.get(row.id) : undefined
    const start = (key: string) => {
      const number = (definitions[key]!.start ?? definitions[key]!.most)(row)
      return Number(ticked?.[key]) < Number(number) ? ticked![key] : number
    }
    return Object.fromEntries(keys.map((key) => [key, start(key)]))
  }

  const choose = (ids: Id[]) => (chosen.value = ids)
  function enter({ row, numbers }: Entry<Row>, key: string, number: Amount) {
    // Vant's field gives a number back as text as soon as it is drawn, which is no input of the user
    if (String(numbers[key] ?? '') === String(number)) return
    faults.delete(keyOf(key, row))
    numbers[key] = number
    entered.set(row.id, numbers)
    if (row.id === single) chosen.value = [single]
  }

  /** Checks a quantity when the user leaves its field. A wrong one is emptied. */
  function leave({ row, numbers }: Entry<Row>, key: string) {
    const { pattern = POSITIVE, most, wrong, zero = '', tooMuch, tell = warn } = definitions[key]!
    const number = numbers[key]
    if (!isBlank(number)) {
      const fault = !pattern.test(String(number)) ? wrong : Number(number) > most(row) ? tooMuch : number === '0' ? zero : ''
      if (fault) {
        const message = inWords(fault, row)
        faults.set(keyOf(key, row), message)
        numbers[key] = ''
        tell(message)
        return
      }
    } else if (!alwaysEmptiesOthers) return
    for (const other of keys) {
      if (other === key) continue
      numbers[other] = ''
      if (!isBlank(number)) faults.delete(keyOf(other, row))
    }
  }

  /**
   * Why the number that the user had typed was taken out. A tap on the button that sends leaves the field first, and would
   * otherwise only say that the quantity is missing.
   */
  function faultOf(key: string, { row, numbers }: Entry<Row>): string | undefined {
    const { most, tooMuch } = definitions[key]!
    // rows that have been read anew may allow less than when it was typed
    if (entered.has(row.id) && Number(numbers[key]) > most(row)) return inWords(tooMuch, row)
    return faults.get(keyOf(key, row))
  }

  /** Whether any row is chosen. If not, the user is told. */
  function hasChosen(key: Key): boolean {
    if (!ticked.value.length) warn(quantities[key].none)
    return ticked.value.length > 0
  }

  /** The chosen rows with this quantity, in the order of the list. Undefined if one is missing; the user is told then. */
  function take(key: Key): IdAndNum[] | undefined {
    if (!hasChosen(key)) return undefined
    const fault = ticked.value
      .map((entry) => faultOf(key, entry) ?? (isBlank(entry.numbers[key]) ? quantities[key].empty : ''))
      .find(Boolean)
    if (fault) {
      warn(fault)
      return undefined
    }
    // what becomes of a row concerns nobody who has taken it out again
    for (const id of seen.keys()) if (!chosen.value.includes(id)) seen.delete(id)
    seeTicked()
    return ticked.value.map(({ row: { id }, numbers }) => ({ id, num: numbers[key] as Amount }))
  }

  /**
   * What was left of each row when it was to be sent. The rows may be read anew before the user confirms that, or comes back to it
   * after a lost answer.
   */
  const seen = new Map<Id, string>()
  const leftOf = (row: Row) => JSON.stringify(keys.map((key) => definitions[key]!.most(row)))
  function seeTicked() {
    for (const { row } of ticked.value) if (!seen.has(row.id)) seen.set(row.id, leftOf(row))
  }
  const stopIf = changeStop('物料')

  /**
   * Sends a part of the rows, unless something else is left of them by now: a colleague may have sent the same part, or the user
   * themselves by a try whose answer was lost. Then nothing is sent, and the user is told.
   */
  async function sendPart<Given>({ load }: Pick<Answer<unknown>, 'load'>, send: () => Promise<Given | Refusal>): Promise<Given | Refusal> {
    seeTicked()
    const refusal = await load()
    if (refusal) return asUnsent(refusal)
    // the page shows the new rows first
    await nextTick()
    const isChanged = [...seen].some(([id, left]) => {
      const entry = entries.value.find(({ row }) => row.id === id)
      return !entry || leftOf(entry.row) !== left
    })
    const change = stopIf(isChanged)
    const answer = change ?? (await send())
    // after a lost answer it may have happened, and the user would not know
    if (change || !refused(answer) || answer.reason === 'refused') seen.clear()
    return answer
  }

  /** What the user has done, for the form that asks before it is lost. The rows may be others at each reading. */
  const toJSON = () => [chosen.value, [...entered]]

  return reactive({
    quantities: definitions,
    entries,
    isRead,
    chosen,
    ticked,
    show,
    choose,
    enter,
    leave,
    faultOf,
    hasChosen,
    take,
    sendPart,
    toJSON,
  })
}

/** The part that `<MaterialChoice>` draws. */
export interface Materials<Row extends Material> {
  readonly quantities: Readonly<Record<string, Quantity<Row>>>
  readonly entries: Entry<Row>[]
  readonly isRead: boolean
  readonly chosen: Id[]
  choose: (ids: Id[]) => void
  enter: (entry: Entry<Row>, key: string, number: Amount) => void
  leave: (entry: Entry<Row>, key: string) => void
}
