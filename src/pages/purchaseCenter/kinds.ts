/*
 * Holds what differs between the two kinds of purchase, so that a page can work with either
 * through one `PurchaseKind`: its requests, its query numbers and its rows. The rows of an
 * application come from one shared builder, and those of a planned invoice are listed by each
 * kind, with only the amount and its share in common.
 */
import { orderApi } from '@/api/orderApi'
import type { FieldRow } from '@/components/display'
import { percent, text } from '@/components/fields'
import { totalIfAny, amountRows, folded, type ApplicationKind } from '@/components/invoiceCentre/applications'
import type { ApplyInvoiceDetail, ApplyInvoiceItem, InvoiceFilterBody, PageParams, PageResult } from '@/records'
import type { Refusal } from '@/request/refusal'

/**
 * Any value may be missing, so the row builders have to take an application that is still empty.
 */
type Application = Partial<ApplyInvoiceDetail>

/** The differences between invoices of quick purchases and all others. */
export interface PurchaseKind extends ApplicationKind {
  /** The word for it on the tabs. */
  word: string
  list: (page: PageParams, filter: InvoiceFilterBody) => Promise<PageResult<ApplyInvoiceItem> | Refusal>
  /**
   * Takes the filter without a page, unlike `list`. Zero is a sum as well, so a caller must tell
   * it from `undefined` and from a refusal.
   */
  total: (filter: InvoiceFilterBody) => Promise<number | undefined | Refusal>
  /** The `type` in the query of each page. */
  types: { invoiceDetails: number; applyInvoice: number }
  /** The planned invoice that the user applies for. */
  planned: (application: Application) => FieldRow[]
}

/** The rows that both kinds share. Four values have other keys in each. */
const applicationRows = (application: Application, region?: string, person?: string, company?: string, phone?: string): FieldRow[] => [
  text('订单编号', application.orderCode),
  text('所属项目', application.projectName),
  folded(text('项目编号', application.projectCode)),
  text('所在地区', region),
  text('发票类型', application.invoiceTypeName),
  ...[
    percent('税率', application.invoiceTaxRate),
    text('申请开票时间', application.createTime),
    ...amountRows(application),
    text('开票申请人', person),
    text('公司名称', company),
    text('收货地址', application.address),
    text('申请人联系电话', phone),
  ].map(folded),
]

/**
 * Both kinds keep these values under the same keys, so only the place of the two rows differs:
 * last for quick purchases, before the applicant for others.
 */
const plannedAmount = (application: Application): FieldRow[] => [
  totalIfAny('申请开票\n含税金额', application.invoicePmtmoney),
  percent('申请开票比例', application.invoiceProportion),
]

/**
 * The numbers in `types` count only together with their page: 1 means a quick purchase on
 * `applyInvoice`, but another purchase on `invoiceDetails`.
 */
export const quickPurchase: PurchaseKind = {
  word: '快采',
  list: orderApi.queckInvoiceList,
  total: orderApi.queckInvoiceTotal,
  types: { invoiceDetails: 0, applyInvoice: 1 },
  read: orderApi.invoiceDetailQuerk,
  readVoucher: orderApi.logisticsInfoQueck,
  // The order is region, person, company, phone. All four are optional texts, so the compiler
  // wouldn't notice two that are swapped.
  rows: (one) => applicationRows(one, one.region, one.applyInvoiceUserName, one.companyName, one.invoiceUserMobile),
  planned: (application) => [
    text('订单编号', application.orderCode),
    text('项目编号', application.projectCode),
    text('定向公司名', application.directionalCompanyName),
    text('款项名称', application.invoiceName),
    text('发票类型', application.invoiceTypeName),
    percent('税率', application.invoiceTaxRate),
    ...plannedAmount(application),
  ],
}

export const otherPurchase: PurchaseKind = {
  word: '其他',
  list: orderApi.otherInvoiceList,
  total: orderApi.otherInvoiceTotal,
  types: { invoiceDetails: 1, applyInvoice: 2 },
  read: orderApi.invoiceDetailOther,
  readVoucher: orderApi.logisticsInfoOther,
  // The same four places as for quick purchases, filled from this kind's own keys; the company
  // here is `clientName`.
  rows: (one) => applicationRows(one, one.regionName, one.applyUserFullName, one.clientName, one.applyUserMobile),
  // The name of the payment is under `nodeName` here and under `invoiceName` for quick purchases,
  // so rows can't be copied between the kinds without checking their keys.
  planned: (application) => [
    text('订单编号', application.orderCode),
    text('所属项目', application.belongProjectName),
    text('项目编号', application.projectCode),
    text('款项名称', application.nodeName),
    percent('税率', application.invoiceTaxRate),
    text('供应商名称', application.clientName),
    text('发票类型', application.invoiceTypeName),
    ...plannedAmount(application),
    text('开票申请人', application.applyUserFullName),
    text('申请人\n联系电话', application.applyUserMobile),
  ],
}
