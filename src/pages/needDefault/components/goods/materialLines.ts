import type { AcceptRow, DeliverRow } from '@/records'

type Fields = DeliverRow & AcceptRow

/** A value of a material on its card: its label, where it stands, and what is shown when it is missing. */
export type Line = readonly [label: string, field: keyof Fields, missing?: string]

/** Where a material belongs; its own name and model stand above. */
export const NAMES: readonly Line[] = [
  ['项目编号', 'projectCode'],
  ['物料编码', 'deliverablesCode'],
  ['标的物统称', 'deliverablesUnifyName'],
]
