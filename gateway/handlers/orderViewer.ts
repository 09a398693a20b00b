import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { companyName, flag } from '../views/orders'
import { isQuick } from '../world/orders'

/** An order, section by section, as the todos and the order form read it. */
export default {
  todoApi: {
    needOtherInfo(call) {
      const order = find(call)
      return {
        id: order.id,
        isPurchase: Number(!isQuick(order)),
        mingOrderCode: order.code,
        createTime: order.createTime,
        contractType: 2,
        businessDataType: 0,
        sumMoney: order.totalPrice,
        totalPrice: order.totalPrice,
        freight: order.freight,
        warrantyPeriod: order.warrantyDays,
        projectCode: order.projectCode,
        note: order.note,
      }
    },
    needSupplierInfo: (call) => party(call, 'seller'),
    needCustomerInfo: (call) => party(call, 'buyer'),
    needPayInfo(call) {
      const { id, paidAtOnce, payments } = find(call)
      const [first] = payments
      if (paidAtOnce && first) {
        return {
          id,
          paymentType: 1,
          payInfoDisposableDto: { payType: first.term.node, dayNum: first.term.days },
          payInfoBatchDtoList: null,
        }
      }
      return {
        id,
        paymentType: 2,
        payInfoDisposableDto: null,
        payInfoBatchDtoList: payments.map(({ share, amount, term }) => ({
          payProportion: share,
          payMoney: amount,
          payNodeTime: term.node,
          dayNum: term.days,
        })),
      }
    },
    needInvoiceInfo: (call) =>
      call.page(
        find(call).invoices.map(({ invoiceType, taxRate, share, amount, term }) => ({
          invoiceType,
          invoiceTaxRate: taxRate,
          invoiceProportion: share,
          invoicePmtmoney: amount,
          invoiceConditionType: term.node,
          dayNum: term.days,
        })),
      ),
    needDeliverInfo(call) {
      const { name, phone, region, address } = find(call).consignee
      return { consigneeUserName: name, consigneeUserPhone: phone, consigneeUserAddress: region.replaceAll('/', '') + address }
    },
    needObjectInfo: (call) => call.page([subject(call), ...materials(call)]),
    getAllMaterial: materials,
  },
} satisfies Handlers

const find = ({ world, query }: Call) => byId(world.orders, query.id ?? query.orderId, '订单')

function party(call: Call, side: 'buyer' | 'seller') {
  const order = find(call)
  const company = call.world.companies.find(({ id }) => id === order[`${side}Id`])
  const person = call.world.people.find(({ id }) => id === order[`${side}PersonId`])
  return {
    supplierName: companyName(call.world, order[`${side}Id`]),
    supplierRate: company?.creditCode ?? '',
    userLinkName: person?.fullName ?? '',
    userLinkPhone: person?.mobile ?? '',
  }
}

/** What the order is about as a whole, as somebody has entered it by hand. */
function subject(call: Call) {
  const { productName, totalPrice, freight, deliveryDay } = find(call)
  return {
    isUploadFile: flag(false),
    deliverablesName: productName,
    deliverablesNum: 1,
    totalPrice: Math.round((totalPrice - freight) * 100) / 100,
    nodeTime: 1,
    deliveryDate: deliveryDay,
  }
}

function materials(call: Call) {
  const { goods, deliveryDay, warrantyDays, projectCode, projectName } = find(call)
  return goods.map(({ id, name, model, brand, unit, price, taxRate, ordered }) => {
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
      warrantyPeriod: warrantyDays,
      deliveryDate: deliveryDay,
      projectCode,
      projectName,
      isUploadFile: flag(true),
    }
  })
}
