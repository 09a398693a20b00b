import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { needsApproval, placeOrder, refuseOrder } from '../flows/todosOfOrders'
import { companyName, flag } from '../views/orders'

/** What the todos of an order read, and how they decide about it. */
export default {
  todoApi: {
    needOrderStatus({ world, query }) {
      const order = byId(world.orders, query.id, '订单')
      return {
        directionalCompanyName: companyName(world, order.sellerId),
        companyName: companyName(world, order.buyerId),
        // the platform still has to enter what it has not reviewed
        status: order.saasStatus === 1 ? 2 : 3,
        isApprove: Number(needsApproval(world, order)),
        isSign: Number(order.contractFiles.length > 0),
        isPlaceOrder: Number(order.status > 3),
      }
    },
    // orders of this world are paid directly
    getSupplyChain: () => ({ isHasSupplyChain: 0 }),
    needContractFileInfo: ({ world, query }) => byId(world.orders, query.orderId, '订单').contractFiles,
    needObjectInfo: (call) => call.page(materials(call)),
    getAllMaterial: materials,

    needConfirmOrder: place,
    needConfirmOrderTwo: place,
    needRejectOrder({ world, body }) {
      refuseOrder(world, byId(world.orders, body.orderId, '订单'), body.rejectionReason)
      return null
    },
  },
} satisfies Handlers

function place({ world, body }: Call) {
  placeOrder(world, byId(world.orders, body.id, '订单'))
  return null
}

function materials({ world, query }: Call) {
  const { goods, deliveryDay, warrantyDays, projectCode, projectName } = byId(world.orders, query.orderId, '订单')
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
