/*
 * Builds the rows about an invoice's numbers and its delivery. The send type decides which rows
 * each delivery gets and which status tells that it was signed for.
 */
import type { FieldRow } from '@/components/display'
import type { InvoiceAuditRecord } from '@/records'

const BY_CARRIER = 1
const BY_SELLER = 3
const SIGNED = 10

/** The page shows this many numbers of a long run. */
const FEW = 10

export function numberRows(invoiceNumStr: string | undefined): FieldRow[] {
  // A missing text becomes one empty number, so the first row is there even without numbers.
  // Twelve numbers give ten in that row and two in the folded one.
  const numbers = String(invoiceNumStr ?? '').split(',')
  const [shown, others] = [numbers.slice(0, FEW), numbers.slice(FEW)]
  return [{ label: '发票号', value: shown.join('\n') }, ...(others.length ? [{ label: '', value: others.join('\n'), folded: true }] : [])]
}

/** How an invoice reaches its receiver. */
export function sendingRows({ sendTypeNameList, sendType, sendDataList, electronSignStatus }: Partial<InvoiceAuditRecord>): FieldRow[] {
  // Takes a single name as well as a list.
  const names = [sendTypeNameList ?? []].flat().join('、')
  const carrier = sendDataList?.[0]?.logisticsCompanyName
  // With a carrier, each delivery has its own signing status; otherwise they share the record's
  // electronSignStatus.
  const byCarrier = sendType === BY_CARRIER
  const isSigned = (status?: number) => status === SIGNED
  return [
    { label: '寄送方式', value: names.includes('物流') && carrier ? `${names}（${carrier}）` : names },
    ...(sendDataList ?? []).flatMap((row): FieldRow[] => [
      ...(byCarrier
        ? [
            { label: '物流单号', value: row.logisticsCode },
            { label: '签收状态', value: isSigned(row.logisticsStatus) ? '已签收' : '运输中' },
          ]
        : []),
      ...(sendType === BY_SELLER ? [{ label: '车牌号', value: row.vehicleNo }] : []),
      { label: '驾驶员手机号', value: row.driverMobile },
      ...(byCarrier ? [] : [{ label: '签收状态', value: isSigned(electronSignStatus) ? '已签收' : '/' }]),
    ]),
  ]
}
