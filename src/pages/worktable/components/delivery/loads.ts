/*
 * Holds the editable form of a shipment and turns it into what the gateway takes. A form starts
 * from `blankLoad`, and on saving `saleBody` maps a single load of a sales order, while
 * `quickLoads` maps a whole list of them for a quick order. In both, the chosen way decides which
 * fields of a load are sent; what was typed for the other way stays in the form and is left out.
 */
import type { Carrier, ConsigneeAddress, DeliverySaveBody, FileInfo, Id, QuickDeliverySaveBody } from '@/records'
import { CARRIER } from './shipments'

/** One parcel or one truck in a form. */
export interface Load {
  /** Tells rows apart while they are edited. */
  key: number
  carrier?: Carrier
  waybill: string
  truckModel: string
  truckStructure: string
  plate: string
  parcelCount: string
  photos: FileInfo[]
  licencePhotos: FileInfo[]
}

/**
 * Shared by all forms, so two rows never get the same key while the app runs.
 */
let lastKey = 0
/**
 * Builds new photo arrays on each call, so that rows don't share their pictures. `carrier` is left
 * out until one is chosen.
 */
export const blankLoad = (): Load => ({
  key: ++lastKey,
  waybill: '',
  truckModel: '',
  truckStructure: '',
  plate: '',
  parcelCount: '',
  photos: [],
  licencePhotos: [],
})

export const TRUCK_MODELS = ['微卡', '轻卡', '中卡', '重卡']
export const TRUCK_STRUCTURES = ['平板式货车', '栏板式货车', '厢式货车', '仓栏式货车', '罐式车', '自卸车']

export interface SaleShipment {
  nodeId: Id
  goodsIds: Id[]
  remark: string
  way: number
}

/** The gateway wants only the fields of the chosen way. */
export function saleBody(
  orderId: Id,
  form: SaleShipment,
  shipper: ConsigneeAddress,
  consignee: ConsigneeAddress,
  load: Load,
): DeliverySaveBody {
  // `transportType` is the number of the way here, where `quickLoads` sends a string. Without a
  // chosen carrier its keys are undefined, not empty strings.
  return {
    orderId,
    nodeId: form.nodeId,
    deliverRecordSaveVoList: form.goodsIds,
    commodityRemark: form.remark,
    deliverUserName: shipper.consigneeName,
    deliverUserPhone: shipper.consigneePhone,
    deliverUserRegion: shipper.consigneeRegion,
    deliverUserAddress: shipper.addressDetails,
    consigneeName: consignee.consigneeName,
    consigneePhone: consignee.consigneePhone,
    consigneeRegion: consignee.consigneeRegion,
    addressDetails: consignee.addressDetails,
    transportType: form.way,
    uploadFileSaveVoList: load.photos,
    ...(form.way === CARRIER
      ? {
          logisticsCompanyName: load.carrier?.name,
          logisticsCompanyCode: load.carrier?.id,
          logisticsCompany: load.carrier?.id,
          logisticsCode: load.waybill,
        }
      : {
          vehicleModel: load.truckModel,
          vehicleStructure: load.truckStructure,
          vehicleNo: load.plate,
          driverLicenseSaveVoList: load.licencePhotos,
        }),
  }
}

export type QuickLoads = Pick<QuickDeliverySaveBody, 'transportType' | 'deliverInfoList' | 'charteredBusInfo'>

/**
 * Fills one of the two lists and leaves the other out. Any way but `CARRIER` counts as a truck.
 */
export function quickLoads(way: number, loads: readonly Load[]): QuickLoads {
  if (way === CARRIER) {
    return {
      transportType: '1',
      deliverInfoList: loads.map(({ carrier, waybill, parcelCount, photos }) => ({
        logisticsCompany: carrier?.id ?? '',
        logisticsCompanyName: carrier?.name ?? '',
        logisticsCode: waybill,
        parcelCount,
        deliverGoods: photos,
      })),
    }
  }
  // Goods photos go along in both ways, licence photos only with a truck.
  return {
    transportType: '2',
    charteredBusInfo: loads.map(({ truckModel, truckStructure, plate, parcelCount, photos, licencePhotos }) => ({
      vehicleModel: truckModel,
      vehicleStructure: truckStructure,
      vehicleNo: plate,
      parcelCount,
      deliverGoods: photos,
      vehicleLicenseList: licencePhotos,
    })),
  }
}
