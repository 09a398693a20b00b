import type { ECharts, EChartsCoreOption } from 'echarts/core'
import { onBeforeUnmount, onMounted, watch, type ShallowRef } from 'vue'

/** Draws a chart into the box, and again whenever something that `option` reads has changed. */
export function useChart(box: Readonly<ShallowRef<HTMLElement | null>>, option: () => EChartsCoreOption): void {
  let chart: ECharts | undefined
  let gone = false
  // a page that is covered has no width
  const sized = new ResizeObserver(() => box.value?.clientWidth && chart?.resize())

  onMounted(async () => {
    // the library is large, and comes with the first chart that is looked at
    const { draw } = await import('./echarts')
    if (gone || !box.value) return
    chart = draw(box.value)
    paint(option())
    sized.observe(box.value)
  })
  watch(option, paint)
  onBeforeUnmount(() => {
    gone = true
    sized.disconnect()
    chart?.dispose()
  })

  function paint(next: EChartsCoreOption) {
    const fontFamily = box.value ? getComputedStyle(box.value).fontFamily : undefined
    chart?.setOption({ animation: false, textStyle: { fontFamily }, ...next }, true)
  }
}
