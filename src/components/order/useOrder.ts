import { computed, ref, shallowReactive, shallowRef, type Component } from 'vue'
import type { OrderChangeVersion } from '@/api/records'
import { usePage } from '@/platform/page'
import { listOf, refused, type Refusal } from '@/request/refusal'
import { useLatest } from '@/utils/useLatest'
import type { OrderDetails, OrderKind } from './order'
import type { PanelKind } from './panels'
import type { OrderRecord } from './record'

/** A panel as it stands on the page. */
export interface Panel {
  readonly title: string
  /** Names of its lists, where there is more than one. */
  readonly tabs: readonly string[]
  /** Its records; empty until they have arrived. */
  readonly lists: readonly (readonly OrderRecord[])[]
  readonly versioned?: boolean
  readonly foot?: Component
  readonly reload: () => Promise<void>
}

/**
 * The order that the page's query names, with what belongs to it. All of it is read anew whenever the page comes to the
 * front; what is refused then stays as it was.
 */
export function useOrder({ load, changes, decision, panels: kinds }: Pick<OrderKind, 'load' | 'changes' | 'decision' | 'panels'>) {
  const page = usePage()
  const id = page.query.id ?? ''
  const order = shallowRef<OrderDetails>({})
  /** The order after each of its changes. */
  const versions = shallowRef<readonly OrderChangeVersion[]>([])
  const versionNames = computed(() => ['变更前', ...versions.value.map((_, index) => `变更${index + 1}`)])
  /** It waits for this user to pass or reject it. */
  const waits = ref(false)

  let asked = Promise.resolve(order.value)
  const panels = kinds.map(makePanel)
  const ask = useLatest()

  async function reload() {
    const isLatest = ask()
    const accepted = <Answer>(answer: Answer | Refusal): answer is Answer => !refused(answer) && isLatest()
    asked = load({ id }).then((answer) => {
      if (accepted(answer)) order.value = answer ?? {}
      return order.value
    })
    for (const panel of panels) void panel.reload()
    const [changed, right] = await Promise.all([changes?.({ id }), decision?.waits(id, asked)])
    if (changed && accepted(changed)) versions.value = listOf(changed)
    if (accepted(right)) waits.value = Number(right) === 1
  }
  page.onShow(reload)

  function makePanel({ title, tabs, versioned, foot, load }: PanelKind): Panel {
    const ask = useLatest()
    const panel = shallowReactive({
      lists: [] as Panel['lists'],
      versioned,
      foot,
      get title() {
        return typeof title === 'string' ? title : title(order.value)
      },
      get tabs() {
        return tabs ?? (versioned && panel.lists.length > 1 ? versionNames.value : [])
      },
      async reload() {
        const isLatest = ask()
        const answer = await load(id, asked)
        if (refused(answer) || !isLatest()) return
        panel.lists = answer.map((records, index) => records ?? panel.lists[index] ?? [])
      },
    })
    return panel
  }

  return { order, versions, versionNames, waits, panels, reload }
}
