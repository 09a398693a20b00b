/*
 * Answers the invoice screens by joining an application with its order, goods and companies. The
 * path runs from an application through its approval levels to records of written invoices, and on
 * to sending, signing and judging. The flows make these changes; the handlers look things up,
 * refuse incomplete input and shape the answer. findRecord yields a record together with its
 * application and order, so a request with a record id needs no other id. applyRow, invoiceRows
 * and answerOf each serve two handlers, and sums are worked out anew on each read.
 */
import type { InvoiceApplication as ApplicationAnswer, InvoiceApplyRow, InvoiceRow } from '@/records'
import type { Handlers, Written } from '../call'
import { byId } from '../find'
import { refuse } from '../refuse'
import { handInReceipt, judgeInvoices, sendInvoice, signFor, writeInvoices } from '../flows/invoices'
import { applyAgain, applyForInvoice, decideApplication, levelsOf } from '../flows/invoiceApplications'
import { contractHead, personName } from '../views/orders'
import type { World } from '../world'
import { bankOf } from '../world/companies'
import {
  amountOf,
  appliedFor,
  filesOf,
  findApplication,
  findRecord,
  openOf,
  paperOf,
  priceOf,
  sum,
  writtenOf,
  type InvoiceApplication,
  type InvoiceRecord,
} from '../world/invoicing'
import type { Order } from '../world/orders'

/** Invoices, from the application to the receipt. */
export default {
  invoiceTodoApi: {
    queryRateList: () => [13, 9, 6, 3, 1].map((rate) => ({ rate })),
    invoiceMaterialQuery({ world, query }) {
      const order = byId(world.orders, query.orderId, '订单')
      return order.goods.map(({ id }) => applyRow(world, order, id))
    },
    // Starts from the rows of the application, so goods of the order that were not applied for do
    // not appear. Amount and rate are those of the application, while the remaining columns show
    // the order as it stands now.
    invoiceMakeOutRecord({ world, query }) {
      const application = findApplication(world, query.applyId)
      const order = byId(world.orders, application.orderId, '订单')
      return application.rows.map(({ goodsId, amount, taxRate }) => ({
        ...applyRow(world, order, goodsId),
        applyMoney: amount,
        rete: taxRate,
      }))
    },
    todoApplyInvoice({ world, me, body }) {
      const order = byId(world.orders, body.orderId, '订单')
      return answerOf(world, applyForInvoice(world, order, me.id, body.idAndApplyAmountVoList))
    },
    recordReApplySave({ world, me, body }) {
      const application = findApplication(world, body.applyId)
      // Must come before answerOf, which reads the status, decisions and amount of the same
      // application.
      applyAgain(world, application, me.id, body.idAndApplyAmountVoList)
      return answerOf(world, application)
    },

    approveStatus: ({ world, query }) => findApplication(world, query.applyId).status,
    approveList({ world, query }) {
      // The id may arrive under either name; || also passes over an empty applyId.
      const application = findApplication(world, query.applyId || query.approvalRecordId)
      const { decisions, status } = application
      return {
        initiator: { fullName: personName(world, application.personId), roleName: '销售', createTime: application.time },
        approvelList: levelsOf(world, application).map(({ appMoney, isMaximum, userInfoDtoList }, index) => {
          // Decisions belong to levels by position alone, so they have to be stored in the order
          // of the levels. A level without a decision falls back to the empty object, which leaves
          // personId and time undefined.
          const { personId, time } = decisions[index] ?? {}
          const isRefused = status === 30 && index === decisions.length - 1
          // 1 waits, 2 has passed, 3 has refused. With three levels and status 30 after two
          // decisions the result is 2, 3, 1, since only the last decision can be the refusal.
          // Status 20 gives every level 2, even one without a decision of its own.
          const passType = isRefused ? 3 : time || status === 20 ? 2 : 1
          // Only the person who decided gets a createTime, which the sort below relies on. The
          // passType is that of the level, so all people in it share it.
          const people = (userInfoDtoList ?? [])
            .map(({ userId, fullName }) => ({ fullName, passType, createTime: String(userId) === personId ? time : undefined }))
            // the client shows the first one
            .sort((one, other) => Number(!!other.createTime) - Number(!!one.createTime))
          return { passType, appMoney, isMaximum, userInfo: people }
        }),
      }
    },
    // The first step counts as passed whatever the application's state; the second passes once the
    // status is 20.
    approveTaskList({ world, query }) {
      const { personId, time, status } = findApplication(world, query.applyId)
      return {
        initiator: { fullName: personName(world, personId), createTime: time },
        dingTaskDtoList: [
          { userInfo: [{ fullName: '郑柏年', passType: 2 }] },
          { userInfo: [{ fullName: '何以笙', passType: status === 20 ? 2 : 1 }] },
        ],
      }
    },
    applyInvoicePass({ world, me, body }) {
      // Only a refusal needs a reason. On a pass, reasons sent along are dropped, because
      // decideApplication then receives undefined, and that argument is all that tells the two
      // apart.
      if (!body.isPass && !body.rejectionReasons) throw refuse('请填写拒绝理由')
      decideApplication(world, findApplication(world, body.businessId), me.id, body.isPass ? undefined : body.rejectionReasons)
      return null
    },

    invoiceInit({ world, query }) {
      // With a recordId an existing record is opened again and brings its own application, so
      // applyId is not read. Without one the form starts empty: no invoices and no invoiceId.
      const found = query.recordId ? findRecord(world, query.recordId) : undefined
      const application = found?.application ?? findApplication(world, query.applyId)
      return {
        substituteInvoiceListDto: {
          id: application.orderId,
          invoiceId: found?.record.id ?? '',
          substituteDeliverablesDtoList: invoiceRows(world, application, found?.record),
        },
        invoiceInfoDtoList: found?.record.invoices ?? [],
      }
    },
    invoiceUser({ world, query }) {
      const { buyerId, buyerPersonId, consignee } = byId(world.orders, query.orderId, '订单')
      // Offers receivers from three sources in a fixed order: those kept for the buying company,
      // the consignee of this order, and the addresses of the buying person. Regions are stored
      // with slashes, so A/B/C and street D become ABCD.
      return [
        ...world.invoicing.receivers.filter(({ companyId }) => companyId === buyerId),
        { fullName: consignee.name, mobile: consignee.phone, address: consignee.region.replaceAll('/', '') + consignee.address },
        ...world.addresses
          .filter(({ personId }) => personId === buyerPersonId)
          .map(({ consigneeName, consigneePhone, consigneeRegion, addressDetails }) => ({
            fullName: consigneeName,
            mobile: consigneePhone,
            address: consigneeRegion.replaceAll('/', '') + addressDetails,
          })),
      ]
    },
    invoiceTodoNewSave({ world, body }) {
      const record = writeInvoices(world, findApplication(world, body.applyId), body)
      // deliverStatus is 60 when the record holds no paper invoice, so the client can tell from
      // this answer whether anything has to be sent.
      return { invoiceId: record.id, deliverStatus: deliverStatus(record) }
    },
    todoSendInvoice: ({ world, body }) => ({ invoiceId: sendInvoice(world, body).id }),
    queryInvoiceFile: ({ world, query }) => filesOf(findRecord(world, query.recordId).record),
    getMaterialList({ world, query }) {
      const order = byId(world.orders, query.orderId, '订单')
      return order.goods.map((goods, index) => {
        // Prices include tax, so the tax is divided out, not subtracted: 113 at 13 percent is 113
        // / 1.13 = 100.
        const untaxed = (amount: number) => sum([amount / (1 + goods.taxRate / 100)])
        return {
          item: index + 1,
          deliverablesName: goods.name,
          deliverablesCode: `WL-${goods.id}`,
          deliverablesModel: goods.model,
          deliverablesBrand: goods.brand,
          deliverablesUnit: goods.unit,
          deliverablesNum: goods.ordered,
          unitPrice: goods.price,
          totalPrice: priceOf(order, goods),
          untaxedUnitPrice: untaxed(goods.price),
          untaxedPrice: untaxed(priceOf(order, goods)),
          taxRate: goods.taxRate,
          note: order.note,
        }
      })
    },
    makeOutRecordDetail({ world, query }) {
      // Serves two views: one written record, or the application as a whole when invoiceId is
      // absent. In the second view record stays undefined and every field that depends on it is
      // left undefined.
      const found = query.invoiceId ? findRecord(world, query.invoiceId) : undefined
      const application = found?.application ?? findApplication(world, query.applyId)
      const record = found?.record
      const order = byId(world.orders, application.orderId, '订单')
      const buyer = byId(world.companies, order.buyerId, '公司')
      const total = sum(application.rows.map(({ amount }) => amount))
      // Counts the rows of all records of the application, not just the one shown. Rows of 600 and
      // 400 with 300 written so far give a total of 1000 and 700 not yet invoiced.
      const written = sum(application.records.flatMap(({ rows }) => rows.map(({ amount }) => amount)))
      const paper = record && paperOf(record)
      // Whatever is not the paper invoice is the electronic one. Without a paper invoice, paper is
      // undefined and the first invoice matches.
      const electronic = record?.invoices.find((invoice) => invoice !== paper)
      // finStatus is 10 for a record. For a whole application it is 40 once some amount has been
      // written and 5 while nothing has.
      return {
        mingOrderCode: order.code,
        contractCode: contractHead(order).contractCode,
        invoiceNo: application.code,
        totalPrice: total,
        invoicedAmount: written,
        notInvoicedAmount: sum([total, -written]),
        companyName: buyer.name,
        creditCode: buyer.creditCode,
        bank: bankOf(buyer).bankName,
        bankCode: bankOf(buyer).bankNo,
        directionalUserName: personName(world, order.buyerPersonId),
        directionalUserMobileName: byId(world.people, order.buyerPersonId, '用户').mobile,
        unitAddress: buyer.address,
        approveStatus: application.status,
        finStatus: record ? 10 : written ? 40 : 5,
        deliverStatus: record && deliverStatus(record),
        clientStatus: record && Math.max(...record.invoices.map(({ clientStatus }) => clientStatus)),
        invoiceType: order.invoices[0]?.invoiceType,
        incoiceApplication: record && kindOf(record),
        paperInvoiceCount: paper?.invoiceCount,
        eleInvoiceCount: electronic?.invoiceCount,
        paperInvoiceAmount: paper?.amountIncludingTax,
        eleInvoiceAmount: electronic?.amountIncludingTax,
        applyName: personName(world, application.personId),
        applyTime: application.time,
        substituteDeliverablesDtoList: invoiceRows(world, application).map((row) => ({
          ...row,
          invoiceAmount: record?.rows.find(({ goodsId }) => goodsId === row.id)?.amount,
        })),
      }
    },

    invoiceAuditDetail({ world, query }) {
      const { record, order } = findRecord(world, query.recordId)
      const buyer = byId(world.companies, order.buyerId, '公司')
      const paper = paperOf(record)
      const electronic = record.invoices.find((invoice) => invoice !== paper)
      // Money and count add up the paper and the electronic invoice. Without a paper invoice the
      // way of sending reads as electronic and the list of deliveries is empty. Each delivery row
      // repeats the sign status of the whole record, since signing is kept per record and not per
      // parcel.
      return {
        orderCode: order.code,
        contractCode: contractHead(order).contractCode,
        createTime: record.time,
        invoiceMoney: sum(record.invoices.map(({ amountIncludingTax }) => amountIncludingTax)),
        invoiceNum: sum(record.invoices.map(({ invoiceCount }) => invoiceCount)),
        type: order.invoices[0]?.invoiceType === 2 ? '增值税普通发票' : '增值税专用发票',
        sendTypeNameList: paper ? (Number(paper.sendType) === 1 ? '物流' : '自送') : '电子发票',
        sendType: paper?.sendType,
        sendDataList: (paper?.deliverTypeInfoJsonDtoList ?? []).map((row) => ({ ...row, logisticsStatus: signStatus(record) })),
        electronSignStatus: signStatus(record),
        sendTime: record.sentTime,
        invoiceNumStr: record.invoices.map(({ invoiceCodeList }) => invoiceCodeList).join(),
        invoiceFileList: filesOf(record),
        companyName: buyer.name,
        creditCode: buyer.creditCode,
        bankCode: bankOf(buyer).bankNo,
        unitAddress: buyer.address,
        invoiceApplication: kindOf(record),
        recordPaperId: paper?.id,
        recordElectronId: electronic?.id,
        paperClientStatus: paper?.clientStatus,
        electronClientStatus: electronic?.clientStatus,
      }
    },
    electronSignStatus: ({ world, query }) => signStatus(findRecord(world, query.id).record),
    invoiceSignInvoice({ world, query }) {
      signFor(findRecord(world, query.id).record)
      return null
    },
    invoiceSignConfirm({ world, body }) {
      // Reporting a problem takes a type, a note and at least one file; accepting takes none of
      // them.
      if (!body.isPass && !(body.abnormalType && body.abnormalNote && body.fileSaveVoList?.length)) throw refuse('请填写异常信息')
      // One decision covers all listed records. The ids are turned into text first, and as with
      // applications an undefined reason stands for acceptance.
      judgeInvoices(world, body.recordIdList.map(String), body.roleType, body.isPass ? undefined : body.abnormalNote)
      return null
    },
    uploadCollectVoucher({ world, body }) {
      handInReceipt(world, findRecord(world, body.businessId).record)
      return null
    },

    /** A company without a supervisor of its sales has to name one first. */
    salesSupervisor: ({ world, company }) => !world.approvals[company?.id ?? '']?.invoice[0]?.userInfoDtoList?.length,
  },
} satisfies Handlers

/**
 * What can still be applied for, per goods of an order. An applied amount of 0 is answered as
 * null.
 */
function applyRow(world: World, order: Order, goodsId: string): InvoiceApplyRow {
  const goods = byId(order.goods, goodsId, '物料')
  return {
    id: goodsId,
    deliverablesName: goods.name,
    deliverablesNum: goods.ordered,
    totalPrice: priceOf(order, goods),
    applyInvoicedAmount: appliedFor(world, order, goodsId) || null,
    unapplyInvoicedAmount: openOf(world, order, goods),
  }
}

/** Large sums are approved in DingTalk too. */
const LARGE = 200_000

/**
 * The summary after applying, for the first time or again. approveStatus is 1 for an approved
 * application and 2 for any other state.
 */
function answerOf(world: World, application: InvoiceApplication): Written<ApplicationAnswer> {
  // As many levels are done as there are decisions, so that number is the index of the level now
  // waiting: after one decision it is level 1, the second. Past the last level there is none and
  // the name is empty.
  const level = levelsOf(world, application)[application.decisions.length]
  // The comparison with LARGE is strict: a total of exactly 200000 answers 0, anything above it 1.
  const applyAmountTotal = amountOf(application)
  return {
    applyId: application.id,
    invoiceNo: application.code,
    applyAmountTotal,
    approveStatus: application.status === 20 ? 1 : 2,
    waitApproveUserName: level?.userInfoDtoList?.[0]?.fullName ?? '',
    isHasDingTalkApprove: applyAmountTotal > LARGE ? 1 : 0,
  }
}

/**
 * One row per goods applied for, with the amount already written. except goes to writtenOf alone;
 * the open amount is worked out without regard to it.
 */
function invoiceRows(world: World, application: InvoiceApplication, except?: InvoiceRecord): InvoiceRow[] {
  const order = byId(world.orders, application.orderId, '订单')
  return application.rows.map(({ goodsId, amount, taxRate }) => {
    const goods = byId(order.goods, goodsId, '物料')
    const invoicedAmount = writtenOf(application, goodsId, except)
    return {
      id: goodsId,
      projectCode: order.projectCode,
      deliverablesName: goods.name,
      deliverablesNum: goods.ordered,
      totalPrice: priceOf(order, goods),
      applyAmount: amount,
      invoicedAmount: invoicedAmount || null,
      unapplyInvoicedAmount: openOf(world, order, goods),
      taxRate,
      note: order.note,
    }
  })
}

/** 10 signed for, 1 not yet */
const signStatus = ({ isSigned }: InvoiceRecord) => (isSigned ? 10 : 1)

/** 10 signed for, 20 on its way, 30 waits for its address, 60 there is nothing to send */
function deliverStatus(record: InvoiceRecord): number {
  // Has to be tested first: a signed record without a paper invoice still answers 60.
  if (!paperOf(record)) return 60
  // isSigned comes before sentTime because a record can have both, and signing is the later step.
  return record.isSigned ? 10 : record.sentTime ? 20 : 30
}

/** 1 paper, 2 electronic, 3 both */
const kindOf = ({ invoices }: InvoiceRecord) => invoices.reduce((kind, { invoiceApplication }) => kind + Number(invoiceApplication), 0)
