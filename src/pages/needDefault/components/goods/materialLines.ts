import type { AcceptRow, DeliverRow } from '@/records'

type Fields = DeliverRow & AcceptRow

/** One line on a material's card: its label, its field, and the text when the value is missing. */
export type Line = readonly [label: string, field: keyof Fields, missing?: string]

/** What the material is for. Its own name and model are the card's heading. */
export const NAMES: readonly Line[] = [
  ['项目编号', 'projectCode'],
  ['物料编码', 'deliverablesCode'],
  ['标的物统称', 'deliverablesUnifyName'],
]
