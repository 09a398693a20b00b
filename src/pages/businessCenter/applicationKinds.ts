/*
 * Pairs each of two kinds of invoice application, picked by the query's `type`, with the
 * `orderApi` calls that read it and a `rows` function that lays it out in display order. Both
 * kinds take the invoice's own rows from `applied`, kind 0 by way of `orderFactRows`, so a change
 * there shows in both.
 */
import { orderApi } from '@/api/orderApi'
import type { FieldRow } from '@/components/display'
import { percent, text } from '@/components/fields'
import { amountRows, folded, type ApplicationKind } from '@/components/invoiceCentre/applications'
import type { ApplyInvoiceDetail } from '@/records'

type Application = Partial<ApplyInvoiceDetail>

/** The invoice that the customer has applied for. */
export const applied = (application: Application): FieldRow[] =>
  [
    ...amountRows(application),
    text('发票类型', application.invoiceTypeName),
    percent('税率', application.invoiceTaxRate),
    text('申请开票时间', application.createTime),
    text('申请人姓名', application.applyUserFullName),
    text('申请人联系方式', application.applyUserMobile),
  ].map(folded)

/**
 * Ends with the rows of `applied`, so a caller that adds those too would show them twice.
 */
export const orderFactRows = (application: Application): FieldRow[] => [
  text('订单编号', application.orderCode),
  text('客户名称', application.clientName),
  folded(text('所属项目', application.belongProjectCode)),
  text('项目编号', application.projectCode),
  text('款项名称', application.nodeName),
  ...applied(application),
]

/** Applications for invoices as the seller sees them, by the `type` in the query. */
export const applicationKinds: Record<string, ApplicationKind> = {
  0: {
    read: orderApi.invoiceOrderDetails,
    readVoucher: orderApi.getUploadInvoiceDetails,
    // The attachments go in as `files` on a row built by `text`, and are folded like the rows
    // around them.
    rows: (application) => [
      ...orderFactRows(application),
      ...[
        text('申请人账号', application.applyUserName),
        { ...text('说明附件', ''), files: application.attachmentList },
        text('开票人姓名', application.invoicedUserFullName),
        text('开票公司', application.invoicedCompanyName),
        text('开票人联系电话', application.invoicedUserMobile),
        text('上传发票时间', application.uploadInvoiceTime),
      ].map(folded),
    ],
  },
  1: {
    read: orderApi.invoiceOrderDetailsQuick,
    readVoucher: orderApi.getUploadInvoiceQuickDetails,
    // The customer's name comes from `companyName` here, not `clientName`, and there are no
    // project rows, so `orderFactRows` can't be reused.
    rows: (application) => [
      text('订单编号', application.orderCode),
      text('客户名称', application.companyName),
      text('款项名称', application.nodeName),
      ...applied(application),
      folded(text('上传发票方式', application.logisticsTypeName)),
    ],
  },
}
