import type { AcceptRow, DeliverRow } from '@/api/records'

type Fields = DeliverRow & AcceptRow

/** A value of a material on its card: its label, where it stands, and what is shown when it is missing. */
export type Line = readonly [label: string, field: keyof Fields, missing?: string]

/** How a material is named. */
export const NAMES: readonly Line[] = [
  ['物料编码', 'deliverablesCode'],
  ['标的物统称', 'deliverablesUnifyName'],
  ['物料名称', 'deliverablesName'],
]
