import type { ConsigneeAddress, ShipmentParties } from '@/records'

type Fill = (address: ConsigneeAddress) => Partial<ShipmentParties>

/** What an address fills in the form of a shipment, by the `type` that the form opens the address book with. */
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

/** Nothing for a `type` that chooses nobody. */
export const shipmentParty = (type: string | undefined): Fill | undefined => parties[type ?? '']
