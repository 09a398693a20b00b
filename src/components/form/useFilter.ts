import { computed, ref, type Ref } from 'vue'
import { markOf, type FilterValues } from './filter'

/** What a list is narrowed by, for a page with a `FilterPanel`. */
export function useFilter<Filter extends object>() {
  /** Whether the panel is open. */
  const filtering = ref(false)
  /** What the user has chosen, as the panel and a bar above the list show it. */
  const chosen = ref<FilterValues>({})
  /** The same as the gateway takes it. */
  const filter = ref({}) as Ref<Partial<Filter>>

  function widen() {
    chosen.value = {}
    filter.value = {}
  }

  return { filtering, chosen, filter, widen, mark: computed(() => markOf(filter.value)) }
}
