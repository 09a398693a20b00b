import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { tell } from '../flows/messages'
import { saveOrder } from '../flows/orderForm'
import { offerAgain } from '../flows/orders'
import { refuse } from '../refuse'
import { companyName, contractHead, flag } from '../views/orders'
import type { FileInfo } from '../world/files'
import type { Order } from '../world/orders'
import type { OrderFile } from '../world/orderTerms'
import { termsOf } from '../world/orderTerms'
import { money, TODO } from '../world/todoSteps'
import { waitingTodo } from '../world/todos'

/** What the order form reads besides what every viewer of an order does, and the two ways in which it hands the order in. */
export default {
  homeApi: {
    getRateList: () => [13, 9, 6, 3, 1].map((rate) => ({ rate })),
  },
  todoApi: {
    needContractInfo(call) {
      const order = find(call)
      const { customContractCode, isSign } = termsOf(call.world, order)
      return { customContractCode, contractCode: contractHead(order).contractCode, isSign: flag(isSign) }
    },
    needAcceptInfo(call) {
      const order = find(call)
      const { node, days, clause } = termsOf(call.world, order).acceptance
      return { id: order.id, acceptanceNodeTime: node, dayNum: days, acceptanceClause: clause }
    },
    needRejectInfo: (call) =>
      call.page((find(call).refusals ?? []).map(({ time, reason }) => ({ createTime: time, rejectionReason: reason }))),
    getSpecialList(call) {
      const { specials, materials } = termsOf(call.world, find(call))
      return specials.map(({ fullName, mobile, addressDetail, materialIds }) => ({
        deliverInfoDto: {
          consigneeName: fullName,
          consigneeUserPhone: mobile,
          consigneeUserAddress: addressDetail,
          // the form compares them with those of the order as they are written
          substituteDeliverables: materials.filter(({ id }) => materialIds.includes(id)),
        },
      }))
    },
    getFileList(call) {
      const order = find(call)
      const { businessFiles, attached } = termsOf(call.world, order)
      return {
        businessDataList: businessFiles,
        contractFileInfo: order.contractFiles.map((file: OrderFile) => ({ ...file, id: file.id ?? file.fileUrl })),
        payDataList: attached.pay,
        invoiceDataList: attached.invoice,
        deliveryDataList: attached.delivery,
        acceptanceDataList: attached.acceptance,
        technologyDataList: attached.technology,
      }
    },

    /** The supplier corrects what the buyer has refused; the buyer decides about it once more. */
    editOrder(call) {
      const { world, body } = call
      const order = find(call)
      const isOpen = world.todos.some(({ id, code, doneTime }) => id === String(body.agentId39) && code === TODO.correctOrder && !doneTime)
      if (!isOpen) throw refuse('该订单已处理')
      const { payInfoDisposableDto, payInfoBatchDtoList, isPaymentType } = body.saveOrderPayInfoVo
      const { clientInvoiceSaveList, openBank, openAccount, address, creditCode } = body.subSaveInvoiceInfoVo
      // a correction sends the first file of the contract only. One that the order has already stands for all of them
      const contract = [body.contractFileInfo].filter(Boolean)
      const isNew = hasNew(order, contract)
      saveOrder(world, order, {
        ...common(body),
        contractCode: body.customContractCode,
        ...(isNew && { contractFiles: contract, isSign: false }),
        businessFiles: body.businessDataList,
        account: { bank: openBank, bankCode: openAccount, unitAddress: address, creditCode },
        // rows arrive from the last to the first
        payment: {
          id: order.id,
          paymentType: isPaymentType,
          payInfoDisposableDto: payInfoDisposableDto ?? null,
          payInfoBatchDtos: payInfoBatchDtoList?.reverse() ?? null,
        },
        // eslint-disable-next-line @typescript-eslint/no-explicit-any -- as the client has sent it
        invoices: clientInvoiceSaveList.reverse().map((row: any) => ({ ...row, condition: row.invoiceNode, days: row.invoiceTime })),
      })
      order.needsSeal ||= isNew
      offerAgain(world, order)
      return null
    },
    /** The order is completed; its todo waits for the next step. */
    submitOrder(call) {
      const { world, body } = call
      const order = find(call)
      const isOpen = COMPLETING.some((code) => waitingTodo(world, order.id, code))
      if (!isOpen) throw refuse('该订单已处理')
      const { bank, bankCode, creditCode, unitAddress } = body
      const before = order.totalPrice
      const isNew = hasNew(order, body.contractFileInfos)
      saveOrder(world, order, {
        ...common(body),
        contractCode: body.contractCode,
        isSign: !!Number(body.isSign),
        contractFiles: body.contractFileInfos,
        businessFiles: body.businessDataList,
        account: { bank, bankCode, creditCode, unitAddress },
        payment: { payInfoBatchDtos: null, payInfoDisposableDto: null, ...body.substituteVos },
        // eslint-disable-next-line @typescript-eslint/no-explicit-any -- as the client has sent it
        invoices: body.substituteInvoiceProportionSaveVos.map((row: any) => ({
          ...row,
          condition: row.invoiceConditionType,
          days: row.dayNum,
        })),
      })
      order.needsSeal ||= isNew
      if (order.totalPrice !== before) {
        const change = `由 ￥${money(before)} 改为 ￥${money(order.totalPrice)}`
        tell(world, order, 'seller', `${companyName(world, order.buyerId)}已将订单 ${order.code} 的总价${change}`)
      }
      return null
    },
  },
} satisfies Handlers

/** Todos from which the buyer opens the order form. */
const COMPLETING = [TODO.checkCorrectionAndPlace, TODO.checkOrderAndSeal, TODO.sealConfirmedContract]

const find = ({ world, query, body }: Call) => byId(world.orders, query.id ?? query.orderId ?? body.orderId ?? body.id, '订单')

/** Whether another contract takes the place of the one that the order has. Nobody has sealed that yet, unless its form says so. */
const hasNew = ({ contractFiles }: Order, files: readonly FileInfo[] = []) =>
  files.some((file) => !contractFiles.some(({ fileUrl }) => fileUrl === file.fileUrl))

/** What both requests call the same. */
const common = ({ totalPrice, freight, warrantyPeriod, technicalTerms, projectCode, note, ...body }: Call['body']) => ({
  totalPrice,
  freight,
  warrantyPeriod,
  technicalTerms,
  projectCode,
  note,
  addresses: body.addressInfoSaveVoList,
  acceptance: body.subOrderAcceptanceInfoVo,
  attached: {
    pay: body.payDataList,
    invoice: body.invoiceDataList,
    delivery: body.deliveryDataList,
    acceptance: body.acceptanceDataList,
    technology: body.technologyDataList,
  },
})
