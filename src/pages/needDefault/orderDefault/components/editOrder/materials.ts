import type { MaterialRow } from '@/records'
import { amount, inFull, percent, text } from '@/components/fields'
import type { CardField } from '@/components/display'
import { refused, Refusal } from '@/request/refusal'
import { sendFile } from '@/request/upload'

/** The fields of a material in the order of the spreadsheet's columns. */
const COLUMNS = [
  'item',
  'deliverablesUnifyName',
  'deliverablesName',
  'deliverablesCode',
  'deliverablesModel',
  'deliverablesBrand',
  'deliverablesUnit',
  'deliverablesNum',
  'unitPrice',
  'totalPrice',
  'untaxedUnitPrice',
  'untaxedPrice',
  'taxRate',
  'warrantyPeriod',
  'deliveryAddressType',
  'projectCode',
  'projectName',
  'note',
] as const satisfies (keyof MaterialRow)[]

type Cells = readonly ({ value?: unknown } | null)[]

/** Ignores cells beyond the known columns, and leaves out fields without a cell. */
export const readRow = (cells: Cells): MaterialRow =>
  Object.fromEntries(COLUMNS.flatMap((field, index) => (cells[index] ? [[field, cells[index].value]] : []))) as unknown as MaterialRow

/** The gateway reads the spreadsheet. */
export async function readSpreadsheet(file: File): Promise<MaterialRow[] | Refusal> {
  const rows = await sendFile('/qvra-work-server/mobile/todo/order/parse/deliver/excel', file)
  if (refused(rows)) return rows
  // an answer without a list must not empty the one that the order has
  return Array.isArray(rows) ? (rows as Cells[]).map(readRow) : new Refusal('refused', undefined, '上传失败')
}

/** All fields of a material, as its card shows them. */
export const materialFields = (row: MaterialRow): CardField[] =>
  [
    text('项次', row.item),
    text('物料名称', row.deliverablesName),
    text('物料编码', row.deliverablesCode),
    text('型号', row.deliverablesModel),
    text('品牌', row.deliverablesBrand),
    text('单位', row.deliverablesUnit),
    text('数量', row.deliverablesNum),
    amount('含税单价', row.unitPrice),
    amount('含税总价', row.totalPrice),
    amount('未税单价', row.untaxedUnitPrice),
    amount('未税总价', row.untaxedPrice),
    percent('税率', row.taxRate),
    text('质保期', row.warrantyPeriod),
    text('特殊交货地址', row.deliveryAddressType),
    text('项目号', row.projectCode),
    text('项目名称', row.projectName),
    text('备注', row.note),
  ].map(inFull)
