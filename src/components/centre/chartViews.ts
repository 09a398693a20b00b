import type { OrderAmountRow, OrderNumberRow } from '@/api/records'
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
  /** Asks for what is drawn; gives nothing where there is nothing to draw. */
  load: (year: number) => Promise<Columns | Ring | undefined | Refusal>
}

type Ask<Row> = (year: number) => Promise<readonly Row[] | Refusal>

const view =
  <Row>(draw: (rows: readonly Row[], look: Look) => Columns) =>
  (name: string, look: Look, ask: Ask<Row>): ChartView => ({
    name,
    async load(year) {
      const rows = await ask(year)
      if (refused(rows)) return rows
      return rows?.length ? draw(rows, look) : undefined
    },
  })

export const amountView = view<OrderAmountRow>(amountColumns)
export const countView = view<OrderNumberRow>(countColumns)
