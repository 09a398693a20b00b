import type { DeliverTypeInfo, FileInfo, SendData } from '@/records'
import type { Option } from '@/utils/options'

/** How goods travel. */
export const METHODS: readonly Option<number>[] = [
  { value: 1, label: '物流' },
  { value: 2, label: '包车' },
  { value: 3, label: '自送' },
]
export const methodName = (sendType?: number) => METHODS.find(({ value }) => value === sendType)?.label ?? ''

/** Shown for a method that was chosen elsewhere and is not offered here. */
export const OTHER_METHOD = '自送'

/** Which fields the form of a delivery has. */
export interface DeliveryKind {
  methods: readonly Option<number>[]
  /** The method that asks for the number plate. */
  withPlate: number
  /** The methods that ask for photos, and the hint below them. */
  withPhotos: readonly number[]
  photoTip?: string
  /** Photos have a star, but are not required. */
  starsPhotos?: boolean
  /** All parcels go with the carrier of the first one. */
  oneCarrier: boolean
}

export const GOODS: DeliveryKind = { methods: METHODS, withPlate: 2, withPhotos: [1, 2, 3], oneCarrier: true }

/** The most parcels or vehicles of one shipment. */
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

/** Reads the delivery of a shipment into the form. */
export function readDelivery(given: Partial<DeliverTypeInfo> = {}): DeliverTypeInfo {
  const rows = (given.sendDataList ?? []).map((row) => ({
    ...blankRow(),
    ...row,
    annexList: (row.annexList || []).map((photo) => ({ ...photo, name: photo.fileName, url: photo.fileUrl })),
  }))
  return {
    sendType: METHODS.find(({ value }) => value === given.sendType)?.value,
    sendDataList: rows.length ? rows : [blankRow()],
  }
}
