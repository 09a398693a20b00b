import { ref, watch, type Ref } from 'vue'

/**
 * The place of the open tab, for tabs that can come and go while users look at them. The open one stays open when others
 * appear before it. Once it has gone itself, the first one takes its place.
 */
export function useOpenTab(tabs: () => readonly { name: string }[] | undefined): Ref<number> {
  const current = ref(0)
  watch(
    tabs,
    (now = [], before = []) => {
      const name = before[current.value]?.name
      current.value = Math.max(
        0,
        now.findIndex((tab) => tab.name === name),
      )
    },
    // before anything reads what stands at the old place
    { flush: 'sync' },
  )
  return current
}
