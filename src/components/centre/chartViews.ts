import type { OrderAmountRow, OrderNumberRow } from '@/records'
import { refused, type Refusal } from '@/request/refusal'
import { amountColumns, countColumns, type Columns, type Look } from './columns'

/** Parts of a whole, drawn as a ring. */
export interface Ring {
  parts: { name: string; value: number; percentage: string | number }[]
  /** Follows each count: "人". */
  unit: string
}

/** One tab of a chart card. */
export interface ChartView {
  name: string
  /** Gives undefined where there is nothing to draw. */
  load: (year: number) => Promise<Columns | Ring | undefined | Refusal>
}

type Ask<Row> = (year: number) => Promise<readonly Row[] | Refusal>

/** A tab that draws the rows of an answer. Without rows there is nothing to draw. */
export const chartView = <Row>(name: string, ask: Ask<Row>, draw: (rows: readonly Row[]) => Columns | Ring): ChartView => ({
  name,
  async load(year) {
    const rows = await ask(year)
    if (refused(rows)) return rows
    return rows.length ? draw(rows) : undefined
  },
})

export const amountView = (name: string, look: Look, ask: Ask<OrderAmountRow>) => chartView(name, ask, (rows) => amountColumns(rows, look))
export const countView = (name: string, look: Look, ask: Ask<OrderNumberRow>) => chartView(name, ask, (rows) => countColumns(rows, look))
