/*
 * Registers the bar and pie charts, their components and the SVG renderer once on import, before
 * `draw` can start a chart.
 */
import { BarChart, PieChart } from 'echarts/charts'
import { DataZoomComponent, GridComponent, LegendComponent, TooltipComponent } from 'echarts/components'
import { init, use, type ECharts } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'

use([BarChart, PieChart, DataZoomComponent, GridComponent, LegendComponent, TooltipComponent, SVGRenderer])

export const draw = (box: HTMLElement): ECharts => init(box, undefined, { renderer: 'svg' })
