import type { SwipeInstance } from 'vant'
import { onBeforeUnmount, watch, type Ref } from 'vue'

/** Vant's swipe measures itself before a turned screen has its new layout, and not at all while its page is covered. */
export function useSwipeWidth(swipe: Readonly<Ref<SwipeInstance | null>>): void {
  const observer = new ResizeObserver(([entry]) => {
    const { width } = entry!.contentRect
    // a longer list changes the height only, maybe under the finger that swipes
    if (width && width !== swipe.value?.state.width) swipe.value?.resize()
  })
  watch(
    swipe,
    (control) => {
      observer.disconnect()
      if (control) observer.observe(control.$el)
    },
    { flush: 'post' },
  )
  onBeforeUnmount(() => observer.disconnect())
}
