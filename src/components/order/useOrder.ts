import { shallowReactive, type Component } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import { useLatest } from '@/composables/useLatest'
import { changeStop, type SeenAnswer } from '@/composables/useSeenAnswer'
import { run } from '@/platform/livePage'
import { loadAside } from '@/platform/loading'
import { usePage } from '@/platform/page'
import { refused, type Refusal } from '@/request/refusal'
import { termsOf, versionNames, type AskedOrder, type OrderDetails, type OrderPageKind } from './order'
import type { PanelKind, Records } from './panels'
import type { OrderRecord } from './record'

/** A panel as it stands on the page. */
export interface Panel {
  readonly title: string
  /** What waits in it: how many records, or the state of the first that is not done. */
  readonly note: string
  /** Names of its lists, where there is more than one. */
  readonly tabs: readonly string[]
  /** Its records; a list that could not be read so far is left open. */
  readonly lists: readonly (Records | undefined)[]
  readonly total?: OrderRecord
  /** Some of it has been refused. */
  readonly refused: boolean
  /** The records are there, but what their buttons wait for is not. */
  readonly lacksRight: boolean
  readonly versioned?: boolean
  readonly foot?: Component
  readonly reload: () => Promise<void>
}

/**
 * The order that the page's query names, with what belongs to it. All of it is read anew whenever the page comes to the
 * front; what is refused then stays as it was.
 */
export function useOrder({ load, changes, decision, panels: kinds }: Pick<OrderPageKind, 'load' | 'changes' | 'decision' | 'panels'>) {
  const page = usePage()
  const id = page.query.id ?? ''

  let asked: AskedOrder = Promise.resolve({})
  let filling: Promise<unknown> = Promise.resolve()
  const answer = useAnswer<OrderDetails>(
    () => {
      asked = load({ id }).then((answer) => (refused(answer) ? (order.value ?? answer) : answer))
      // phones send few calls at a time, and whether the user may decide is asked first
      filling = Promise.resolve().then(() => loadAside(() => Promise.all(panels.map((panel) => panel.reload()))))
      return asked
    },
    { later: true },
  )
  const order: SeenAnswer<OrderDetails> = Object.assign(answer, { lookAgain })
  /** The order after each of its changes. */
  const versions = useAnswer(() => changes?.({ id }), { later: true })
  /** Whether it waits for this user to pass or reject it. */
  const waits = useAnswer(() => decision?.waits(id, asked), { later: true })

  const panels = kinds.map(makePanel)
  async function reloadAll() {
    await Promise.all([versions.load(), order.load(), waits.load()])
  }
  page.onShow(reloadAll)

  /** For a tap that needs the order with all that its panels hold. Gives whether the order has been read. */
  async function readWhole(): Promise<boolean> {
    const isRead = await order.ready()
    await filling
    return isRead
  }

  const stopIf = changeStop()
  /** A change concerns all that the page shows, so all of it is read anew. */
  async function lookAgain(): Promise<Refusal | undefined> {
    const now = await load({ id })
    if (refused(now)) return now
    const isChanged = !order.value || termsOf(now) !== termsOf(order.value)
    if (isChanged) await run(page.live, 'show')
    return stopIf(isChanged)
  }

  function makePanel({ title, showsCount, tabs, versioned, foot, load }: PanelKind): Panel {
    const ask = useLatest()
    const panel = shallowReactive({
      lists: [] as Panel['lists'],
      total: undefined as Panel['total'],
      refused: false,
      lacksRight: false,
      versioned,
      foot,
      get title() {
        return typeof title === 'string' ? title : title(order.value ?? {})
      },
      get note() {
        const records = (versioned ? panel.lists.slice(-1) : panel.lists).flatMap((list) => list ?? [])
        if (showsCount) return records.length ? `${records.length} 笔` : ''
        return (records.find(({ status }) => status?.kind !== 'done') ?? records[records.length - 1])?.status?.text ?? ''
      },
      get tabs() {
        return tabs ?? (versioned && panel.lists.length > 1 ? versionNames(panel.lists.length) : [])
      },
      async reload() {
        // some panels are read by what the order says. Reading the order once more fills all panels
        if (order.state === 'refused') return reloadAll()
        const isLatest = ask()
        panel.refused = false
        const answer = await load(id, asked)
        if (!isLatest()) return
        panel.refused = refused(answer) || !!answer.lacksRight || answer.lists.some(refused)
        // records whose buttons work stay as they are
        if (refused(answer) || (answer.lacksRight && panel.lists.some(Boolean) && !panel.lacksRight)) return
        panel.lacksRight = !!answer.lacksRight
        panel.lists = answer.lists.map((records, index) => (refused(records) ? panel.lists[index] : records))
        panel.total = answer.total
      },
    })
    return panel
  }

  return { order, versions, waits, panels, reloadAll, readWhole }
}
