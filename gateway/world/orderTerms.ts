import type { MaterialRow } from '@/records'
import { refuse } from '../refuse'
import { bankOf } from './companies'
import { sampleFile, type FileInfo } from './files'
import type { World } from './index'
import { isBinding, isQuick, type Order } from './orders'
import { isToSeal } from './todos'

/** What the contract of an order says besides the order itself, as its form holds it. */
export interface OrderTerms {
  /** 1 the order has business papers, 2 it has a contract */
  contractType: 1 | 2
  /** 2: the buyer hands them in, 1 the supplier does. */
  businessDataType: 1 | 2
  customContractCode: string
  isSign: boolean
  businessFiles: OrderFile[]
  /** To whom invoices are written. */
  account: { bank: string; creditCode: string; bankCode: string; unitAddress: string }
  subjects: Subject[]
  materials: Material[]
  /** The same rows before their prices followed that of the order, which rounds them. */
  listed?: Material[]
  specials: { fullName: string; mobile: string; addressDetail: string; materialIds: string[] }[]
  technicalTerms: string
  acceptance: { node: number; days: number; clause: string }
  attached: Record<Attached, OrderFile[]>
}

export type OrderFile = FileInfo & { id?: string }
export type Material = Omit<MaterialRow, 'isUploadFile'> & { id: string; isUploadFile: 1 }
export type Attached = 'pay' | 'invoice' | 'delivery' | 'acceptance' | 'technology'

/** What the order is about, as somebody has entered it by hand. */
export interface Subject {
  name: string
  price: number | string
  /** One of the client's `deliveryType`, and the day or the number of days that goes with it. */
  term: number | string
  due: number | string
}

/**
 * Its price, goods and shares stay: both companies are bound by them, the contract has been approved as it is, or goods or
 * money have moved before the buyer sent the order back.
 */
export const isAgreed = (world: World, order: Order) =>
  isBinding(order) || isToSeal(world, order.id) || order.shipments.length > 0 || order.payments.some(({ paidAmount }) => paidAmount > 0)

/** Refuses other terms than those that have been agreed. */
export function keepAgreed(world: World, order: Order, what: string, agreed: unknown, given: unknown): void {
  if (isAgreed(world, order) && String(agreed) !== String(given)) throw refuse(`订单已审批或已生效，不能修改${what}`)
}

/** As the order form has left them, or as an order starts. */
export const termsOf = (world: World, order: Order): OrderTerms => world.orderTerms[order.id] ?? firstTerms(world, order)

function firstTerms(world: World, order: Order): OrderTerms {
  const buyer = world.companies.find(({ id }) => id === order.buyerId)
  const { bankName: bank, bankNo: bankCode } = bankOf({ id: order.buyerId })
  const materials = order.goods.map((goods) => material(order, goods))
  const hasContract = !isQuick(order) || Number(order.id) % 2 === 1
  const drawing = { ...sampleFile('drawing.pdf'), id: `${order.id}21` }
  return {
    contractType: hasContract ? 2 : 1,
    businessDataType: 1,
    customContractCode: '',
    isSign: isBinding(order) && order.contractFiles.length > 0 && !isToSeal(world, order.id),
    businessFiles: hasContract ? [] : [drawing, { ...sampleFile('agreement.pdf'), id: `${order.id}22` }],
    account: {
      bank,
      creditCode: buyer?.creditCode ?? '',
      bankCode,
      unitAddress: buyer?.address ?? '',
    },
    subjects: [
      {
        name: order.productName,
        price: Math.round((order.totalPrice - order.freight) * 100) / 100,
        term: 1,
        due: order.deliveryDay,
      },
    ],
    materials,
    // the last of several materials goes straight to the building site
    specials:
      materials.length > 2
        ? [
            {
              fullName: '陆知远',
              mobile: '13800004415',
              addressDetail: '浙江省宁波市北仑区春晓街道 3 号工地 #2 门',
              materialIds: [materials.at(-1)!.id],
            },
          ]
        : [],
    technicalTerms: isQuick(order) ? '' : '按双方确认的技术协议执行，空载噪声不超过 75 dB。',
    acceptance: { node: 1, days: 15, clause: '按合同条款验收' },
    attached: {
      pay: [],
      invoice: [],
      delivery: [],
      acceptance: [],
      technology: isQuick(order) ? [] : [{ ...drawing, id: `${order.id}23` }],
    },
  }
}

function material(order: Order, { id, name, model, brand, unit, price, taxRate, ordered }: Order['goods'][number]): Material {
  const untaxedUnitPrice = Math.round((price / (1 + taxRate / 100)) * 100) / 100
  return {
    id,
    deliverablesUnifyName: name,
    deliverablesName: name,
    deliverablesCode: `WL-${id}`,
    deliverablesModel: model,
    deliverablesBrand: brand,
    deliverablesUnit: unit,
    deliverablesNum: ordered,
    unitPrice: price,
    totalPrice: Math.round(price * ordered * 100) / 100,
    untaxedUnitPrice,
    untaxedPrice: Math.round(untaxedUnitPrice * ordered * 100) / 100,
    taxRate,
    warrantyPeriod: order.warrantyDays,
    deliveryDate: order.deliveryDay,
    projectCode: order.projectCode,
    projectName: order.projectName,
    isUploadFile: 1,
  }
}
