/*
 * Builds the two request bodies for an order form, one for a correction and one for the details of
 * a new order. Both take their payment terms from writePaymentTerms and share the helpers below
 * for invoices, addresses, goods and project terms, so a change in a helper reaches both requests.
 * The functions only return objects; sending them is left to the caller.
 */
import type { Id, MaterialRow } from '@/records'
import { isEmpty } from '@/utils/common'
import { AT_ONCE, writePaymentTerms } from '../../paymentTerms'
import { shareOf } from '../../shares'
import { atMainAddress, hasOneContract, isProject, ON_DAY, type Invoice, type OrderForm, type Subject } from './orderForm'

// The form as the gateway takes it. A correction and the details of a new order hold the same under other names, and the
// correction lists payments and invoices from the last to the first.

/** The correction of a refused order, todo 39. */
export function correctionBody(form: OrderForm, orderId: Id, agentId39: Id) {
  const { order, total, object, files, contractFiles, attached, invoice } = form
  // Only one of the two payment results goes into the body: the single payment for AT_ONCE, the
  // batches for any other type.
  const { paymentType, payInfoDisposableDto, payInfoBatchDtos } = writePaymentTerms(form.pay, total)
  // The rows are split off so that the spread of `account` sends just the remaining invoice
  // fields, under the names they have in the form.
  const { rows: invoices, ...account } = invoice
  // Later keys win, so form.other can replace fields set above it, but not agentId39. In the
  // addresses, a term equal to ON_DAY sends `due` as deliveryDate, and any other term sends it as
  // dayNum; Number lets a term held as text match too.
  return {
    orderId,
    isRefuse: true,
    totalPrice: total,
    freight: object.freight,
    warrantyPeriod: object.warrantyPeriod,
    contractType: order.contractType,
    businessDataType: order.businessDataType,
    customContractCode: contractCode(form),
    ...(order.contractType === 1 ? { businessDataList: files } : { contractFileInfo: contractFiles[0] }),
    deliveryName: object.rows[0]?.name ?? '',
    payDataList: attached.pay,
    saveOrderPayInfoVo: {
      isPaymentType: paymentType,
      ...(paymentType === AT_ONCE ? { payInfoDisposableDto } : { payInfoBatchDtoList: lastFirst(payInfoBatchDtos ?? []) }),
    },
    invoiceDataList: attached.invoice,
    subSaveInvoiceInfoVo: {
      ...account,
      clientInvoiceSaveList: lastFirst(invoices).map((row) => ({
        ...invoiceFields(row, total),
        invoiceNode: row.condition,
        invoiceTime: row.days,
        batch: row.batch,
      })),
    },
    deliveryDataList: attached.goods,
    addressInfoSaveVoList: addresses(form, (row) => ({
      ...subjectFields(row),
      nodeTime: row.term,
      ...(Number(row.term) === ON_DAY ? { deliveryDate: row.due } : { dayNum: row.due }),
    })),
    ...projectFields(form),
    ...form.other,
    agentId39,
  }
}

/** The details of a new order, todos 60, 61 and 62. */
export function detailsBody(form: OrderForm, id: Id) {
  // Unlike the correction, this body spells out the invoice account field by field, since the
  // names differ: openBank becomes bank and openAccount becomes bankCode.
  const { order, total, object, files, attached, invoice } = form
  const { paymentType, payInfoDisposableDto, payInfoBatchDtos } = writePaymentTerms(form.pay, total)
  // The materials appear twice: here in one list after the object's rows, and again under their
  // addresses. Spreading form.other late lets it replace earlier fields, though `type` stays 1.
  // Payments and invoices keep the form's order.
  return {
    id,
    totalPrice: total,
    contractFileInfos: form.contractFiles,
    ...(order.contractType === 1 && !hasOneContract(order) && { businessDataList: files }),
    contractCode: contractCode(form),
    isSign: form.contract.isSign,
    freight: object.freight,
    warrantyPeriod: object.warrantyPeriod,
    substituteDeliverablesVos: [...object.rows.map(subjectFields), ...form.materials.map(uploaded)],
    substituteDeliverVo: form.goods.main,
    bank: invoice.openBank,
    creditCode: invoice.creditCode,
    bankCode: invoice.openAccount,
    unitAddress: invoice.address,
    payDataList: attached.pay,
    substituteVos: { id: form.payId, paymentType, ...(paymentType === AT_ONCE ? { payInfoDisposableDto } : { payInfoBatchDtos }) },
    invoiceDataList: attached.invoice,
    substituteInvoiceProportionSaveVos: invoice.rows.map((row) => ({
      ...invoiceFields(row, total),
      invoiceConditionType: row.condition,
      dayNum: row.days,
      batch: row.batch,
    })),
    deliveryDataList: attached.goods,
    addressInfoSaveVoList: addresses(form, subjectFields),
    ...projectFields(form),
    ...form.other,
    type: 1,
  }
}

/**
 * Copies before reversing, because reverse works in place and would turn round the rows of the
 * form itself. Batches 1, 2, 3 come out as 3, 2, 1.
 */
const lastFirst = <Row>(rows: readonly Row[]) => [...rows].reverse()

/**
 * A custom code goes before the one the contract already has, which is used only when the custom
 * one is empty.
 */
const contractCode = ({ contract: { customContractCode, contractCode } }: OrderForm) =>
  isEmpty(customContractCode) ? contractCode : customContractCode

/**
 * Marks rows of the material list; subjectFields sets the same flag to false for rows typed as the
 * order's object. Both kinds share one list, where the flag tells them apart.
 */
const uploaded = (row: MaterialRow) => ({ ...row, isUploadFile: true })

/**
 * Term and due travel as a pair in nodeDelivery. The correction spreads these fields and adds the
 * same two values under separate names.
 */
const subjectFields = ({ name, price, term, due }: Subject) => ({
  deliverablesName: name,
  totalPrice: price,
  nodeDelivery: [term, due],
  isUploadFile: false,
})

/**
 * Sends the share together with the money that shareOf works out from the total, so the body must
 * be built from the current total. The condition and the days are added by each caller, because
 * their names differ.
 */
const invoiceFields = ({ type, rate, share }: Invoice, total: OrderForm['total']) => ({
  invoiceType: type,
  invoiceTaxRate: rate,
  invoicePmtmoney: shareOf(total, share),
  invoiceProportion: share,
})

/** The main address first, with all materials that have no special one. */
const addresses = ({ goods: { main, specials }, object, materials }: OrderForm, toTarget: (row: Subject) => object) => [
  {
    ...main,
    isDefault: true,
    substituteDeliverablesDtoList: [...object.rows.map(toTarget), ...atMainAddress(materials, specials).map(uploaded)],
  },
  ...specials.map(({ substituteDeliverablesDtoList: rows, ...address }) => ({
    ...address,
    isDefault: false,
    substituteDeliverablesDtoList: rows.map(uploaded),
  })),
]

/** Only orders for projects have a technical agreement and terms of acceptance. */
function projectFields(form: OrderForm) {
  // Spreading an empty object adds no keys, so other orders send none of these fields rather than
  // empty ones.
  if (!isProject(form)) return {}
  const { id, node, days, clause } = form.accept
  return {
    technologyDataList: form.attached.agreement,
    technicalTerms: form.agreement,
    acceptanceDataList: form.attached.accept,
    subOrderAcceptanceInfoVo: { id, nodeName: node, dayNum: days, acceptanceClause: clause },
  }
}
