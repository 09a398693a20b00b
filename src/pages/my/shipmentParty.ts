import type { ConsigneeAddress, ShipmentParties } from '@/records'

type Fill = (address: ConsigneeAddress) => Partial<ShipmentParties>

/** The fields of a shipment's form that an address fills, by the `type` with which the form opens the address book. */
const parties: Record<string, Fill | undefined> = {
  delivery: ({ id, consigneeName, consigneePhone, consigneeRegion, addressDetails }) => ({
    deliverId: id,
    deliverUserName: consigneeName,
    deliverUserPhone: consigneePhone,
    deliverUserRegion: consigneeRegion,
    deliverUserAddress: addressDetails,
  }),
  receiving: ({ id, consigneeName, consigneePhone, consigneeRegion, addressDetails }) => ({
    consigneeId: id,
    consigneeName,
    consigneePhone,
    consigneeRegion,
    addressDetails,
  }),
}

/** Undefined for any other `type`. */
export const shipmentParty = (type: string | undefined): Fill | undefined => parties[type ?? '']
