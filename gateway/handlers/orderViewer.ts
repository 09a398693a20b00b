/*
 * Reads one order in sections and changes nothing. Each handler finds the order from the query and
 * reshapes a part of it into the client's field names. Most values come from the order itself, the
 * contract terms, subjects and materials from termsOf, and the parties from the world's companies
 * and people.
 */
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { companyName, flag } from '../views/orders'
import { isQuick } from '../world/orders'
import { termsOf, type Subject } from '../world/orderTerms'

/** An order, section by section, as the todos and the order form read it. */
export default {
  todoApi: {
    needOtherInfo(call) {
      const order = find(call)
      const { contractType, businessDataType, account, technicalTerms } = termsOf(call.world, order)
      return {
        id: order.id,
        isPurchase: Number(!isQuick(order)),
        mingOrderCode: order.code,
        createTime: order.createTime,
        contractType,
        businessDataType,
        ...account,
        technicalTerms,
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
      // Payment at once also needs a payment to read from; otherwise the order is shown in
      // batches, with an empty list if it has none. One of the two payment fields is filled and
      // the other is null, matching paymentType.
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
        find(call).invoices.map(({ invoiceType, taxRate, share, amount, term, batch }) => ({
          invoiceType,
          invoiceTaxRate: taxRate,
          invoiceProportion: share,
          invoicePmtmoney: amount,
          invoiceConditionType: term.node,
          dayNum: term.days,
          batch,
        })),
      ),
    needDeliverInfo(call) {
      const { name, phone, region, address } = find(call).consignee
      // The region loses its slashes and runs straight into the address: 'A/B' and '5' become
      // 'AB5'.
      return { consigneeUserName: name, consigneeUserPhone: phone, consigneeUserAddress: region.replaceAll('/', '') + address }
    },
    needObjectInfo(call) {
      const { subjects, materials } = termsOf(call.world, find(call))
      // Subjects are recast and come first, materials follow unchanged, and the page is cut from
      // the joined list, so one page can hold both.
      return call.page([...subjects.map(toTarget), ...materials])
    },
    getAllMaterial: (call) => termsOf(call.world, find(call)).materials,
  },
} satisfies Handlers

const find = ({ world, query }: Call) => byId(world.orders, query.id ?? query.orderId, '订单')

/**
 * The side selects the id fields on the order, such as buyerId and buyerPersonId. Both sides
 * answer under the same supplier names, so the buyer's data appears there too. A company or person
 * that is not found leaves its fields empty.
 */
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

/**
 * The term decides how due is read: term 1 makes it a date in deliveryDate, any other a number of
 * days, so term 2 with due 30 gives nodeTime 2 and dayNum 30. A term that is 0 or no number leaves
 * nodeTime undefined.
 */
const toTarget = ({ name, price, term, due }: Subject) => ({
  isUploadFile: flag(false),
  deliverablesName: name,
  deliverablesNum: 1,
  totalPrice: price,
  nodeTime: Number(term) || undefined,
  ...(Number(term) === 1 ? { deliveryDate: String(due) } : { dayNum: due }),
})
