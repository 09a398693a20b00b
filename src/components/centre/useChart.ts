import type { ECharts, EChartsCoreOption } from 'echarts/core'
import { onBeforeUnmount, onMounted, watch, type ShallowRef } from 'vue'

/** The library is large: it is loaded by pages that have charts, not with the app. */
export const loadLibrary = () => import('./echarts')

/** Draws a chart into the box, and again whenever something that `option` reads has changed. */
export function useChart(box: Readonly<ShallowRef<HTMLElement | null>>, option: () => EChartsCoreOption): void {
  let chart: ECharts | undefined
  let gone = false
  // a page that is covered has no width
  const sized = new ResizeObserver(() => box.value?.clientWidth && chart?.resize())

  onMounted(async () => {
    const { draw } = await loadLibrary()
    if (gone || !box.value) return
    chart = draw(box.value)
    paint(option())
    sized.observe(box.value)
    // the bubble of a column doesn't move along with it
    chart.on('datazoom', closeBubble)
    document.addEventListener('pointerdown', closeFromOutside)
  })
  // newer figures that are the same leave the chart where it was swiped to
  watch(
    () => JSON.stringify(option()),
    () => paint(option()),
  )
  onBeforeUnmount(() => {
    gone = true
    sized.disconnect()
    document.removeEventListener('pointerdown', closeFromOutside)
    chart?.dispose()
  })

  const closeBubble = () => chart?.dispatchAction({ type: 'updateAxisPointer', currTrigger: 'leave' })
  const closeFromOutside = ({ target }: Event) => box.value?.contains(target as Node) || closeBubble()

  function paint(next: EChartsCoreOption) {
    const fontFamily = box.value ? getComputedStyle(box.value).fontFamily : undefined
    chart?.setOption({ animation: false, textStyle: { fontFamily }, ...next }, true)
  }
}
