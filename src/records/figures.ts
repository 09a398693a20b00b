import type { Amount } from './basics'

// Numbers of orders and amounts in yuan. Their names are the gateway's, "Payemnt" included.

/** For the console. */
export interface ControlFigures {
  monthSubstituteOrderNum: Amount
  monthSubstitutePayment: Amount
  monthSaleOrderNum: Amount
  monthSalesVolume: Amount
  yesterDaySubstituteOrderPurchase: Amount
  /** Sales, whatever the name says. */
  yesterDaySubstitutePayment: Amount
}

/** For the business centre's card. */
export interface BusinessFigures {
  /** To be collected. */
  payment: Amount
  /** To be shipped. */
  orderNum: Amount
  /** To be invoiced. */
  invoicePayment: Amount
  /** To be reconciled. */
  funPayment: Amount
  monthOrderNum: Amount
  monthSignOrderPayemnt: Amount
  yesterDayOrderNum: Amount
  yesterDaySignOrderPayemnt: Amount
}

/** For the purchase centre's card. */
export interface PurchaseFigures {
  applyPayOrderNum: Amount
  paymentAmount: Amount
  delayedArrivalOrderNum: Amount
  billReceiptAmount: Amount
  monthSubstituteOrderNum: Amount
  monthSubstitutePayment: Amount
  yesterDaySubstituteOrderNum: Amount
  yesterDaySubstitutePayment: Amount
}

/** For the business centre's dashboard. */
export interface BusinessStatistics {
  amountToBeCollected: Amount
  amountToBeInvoiced: Amount
  hasApplyInvoiceAmount: Amount
  monthSignedAmount: Amount
  yesterdaySignedAmount: Amount
  numberItemsToBeShipped: Amount
  monthSaleOrderNumber: Amount
  yesterdaySaleOrderNumber: Amount
  maintainedCustomerCount: Amount
}

/** For the purchase centre's dashboard. */
export interface PurchaseStatistics {
  requestedPaymentAmount: Amount
  amountToBePaid: Amount
  requestedInvoiceAmount: Amount
  amountToBeInvoiced: Amount
  monthPurchaseOrderAmount: Amount
  yesterdayPurchaseOrderAmount: Amount
  monthPurchaseOrderCount: Amount
  yesterdayPurchaseOrderCount: Amount
  orderToBeReceivedCount: Amount
  maintainedSupplierCount: Amount
}

/** One day, "2026-12-23", or one month, "2026-12". */
export interface OrderAmountRow {
  dateStr: string
  amount: Amount
}

export interface OrderNumberRow {
  dateStr: string
  orderNumber: Amount
}

export interface MonthMembersRow {
  /** Begins with the month, "01" to "12". */
  monthStr: string
  /** Joined, and left. */
  personNum: Amount
  leavePersonNum: Amount
}

export interface RoleMembersRow {
  roleName: string
  rolePersonNum: Amount
  percentage: Amount
}
