import type { DeliverTypeInfo, FileInfo, SendData } from '@/api/records'
import type { Option } from '@/utils/options'

/** How goods travel. */
export const METHODS: readonly Option<number>[] = [
  { value: 1, label: '物流' },
  { value: 2, label: '包车' },
  { value: 3, label: '自送' },
]
export const methodName = (sendType: unknown) => METHODS.find(({ value }) => value === Number(sendType))?.label ?? ''

/** As many parcels or vehicles go with one shipment. */
export const MOST_ROWS = 3

export const blankRow = (): SendData => ({
  logisticsCompany: '',
  logisticsCompanyName: '',
  logisticsCode: '',
  vehicleNo: '',
  driverMobile: '',
  annexList: [] as FileInfo[],
})

export const blankDelivery = (): DeliverTypeInfo => ({ sendDataList: [blankRow()] })

/** What a shipment says already of its way, for the form. */
export function readDelivery(given: Partial<DeliverTypeInfo> | null | undefined): DeliverTypeInfo {
  const rows = (given?.sendDataList ?? []).map((row) => ({ ...blankRow(), ...row, annexList: row.annexList || [] }))
  return { sendType: Number(given?.sendType) || undefined, sendDataList: rows.length ? rows : [blankRow()] }
}
