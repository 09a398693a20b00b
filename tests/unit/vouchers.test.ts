import { expect, test } from 'vitest'
import type { ApplyInvoiceDetail, InvoiceVoucher } from '@/records'
import { readVoucher, invoiceSum } from '@/components/invoiceCentre/vouchers'
import type { VoucherForm } from '@/components/invoiceCentre/voucherForm'
import { centreVoucher, reminderVoucher } from '@/components/invoiceCentre/kinds'

const picture = { fileName: 'a.png', fileType: 'png', fileUrl: 'https://files/a.png' }
const paper = { fileName: 'b.pdf', fileType: 'pdf', fileUrl: 'https://files/b.pdf' }
const invoice = { invoiceCode: '24330001', amountIncludingTax: 100.1, taxRate: 13 }
const parcel = { logisticsCompany: '云岭速运', logisticsNo: 'YL1' }

test.each<[string, InvoiceVoucher, InvoiceVoucher]>([
  [
    'sold in a project',
    { uploadFileReturnDtoList: [picture], logisticsList: [{ ...parcel, recordDtoList: [invoice] }] },
    { uploadFileReturnDtoList: [picture], invoiceRecordDto: { attachmentList: [paper] }, note: '交仓库' },
  ],
  [
    'sold in a quick order',
    { invoicePhotoList: [picture], invoiceInfoList: [invoice], ...parcel },
    { invoicePhotoList: [picture], attachmentList: [paper], invoiceRecordDto: { invoiceList: [{ invoiceRecordNode: '交仓库' }] } },
  ],
  [
    'bought in a project',
    { uploadFileReturnDtoList: [picture], logisticsList: [{ ...parcel, recordDtoList: [invoice] }] },
    { uploadFileReturnDtoList: [picture], invoiceRecordDto: { attachmentList: [paper], invoiceRecordNode: '交仓库' } },
  ],
  [
    'bought in a quick order',
    { uploadFileReturnDtoList: [picture], logisticsList: { ...parcel, recordDtoList: [invoice] } },
    { uploadFileReturnDtoList: [picture], invoiceRecord: { attachmentList: [paper], invoiceRecordNode: '交仓库' } },
  ],
])('a voucher reads the same wherever the gateway keeps its parts: %s', (_name, sent, brought) => {
  expect(readVoucher({ logisticsType: 1, ...sent })).toMatchObject({
    isExpress: true,
    pictures: [picture],
    invoices: [invoice],
    carrier: '云岭速运',
    waybill: 'YL1',
  })
  expect(readVoucher({ logisticsType: 2, ...brought })).toMatchObject({
    isExpress: false,
    pictures: [picture],
    attachments: [paper],
    note: '交仓库',
  })
})

test('an answer without a way of sending is no voucher, and lists may be missing', () => {
  expect(readVoucher({})).toBeUndefined()
  expect(readVoucher({ logisticsType: 0 })).toBeUndefined()
  expect(readVoucher({ logisticsType: 1, logisticsList: [] })).toMatchObject({ pictures: [], invoices: [], attachments: [] })
})

test('invoices are summed in cents', () => {
  expect(invoiceSum([{ amountIncludingTax: '100.10' }, { amountIncludingTax: 200.2 }])).toBe(300.3)
  expect(invoiceSum([{ amountIncludingTax: '' }])).toBe(0)
})

const form: VoucherForm = {
  logisticsType: 1,
  pictures: [picture],
  invoices: [
    { key: 1, invoiceCode: '24330001', amountIncludingTax: '100.1' },
    { key: 4, invoiceCode: '24330002', amountIncludingTax: '' },
  ],
  logisticsCompanyId: '4713',
  logisticsCompanyCode: 'yunling',
  logisticsCompany: '云岭速运',
  logisticsNo: 'YL1',
  attachments: [paper],
  remark: '交仓库',
}
const application = { invoiceTaxRate: 13, invoiceListId: '77' } as ApplyInvoiceDetail

const rows = [
  { invoiceCode: '24330001', amountIncludingTax: 100.1, taxRate: 13 },
  { invoiceCode: '24330002', amountIncludingTax: '', taxRate: 13 },
]
const typedRows = rows.map((row) => ({ ...row, amountIncludingTax: String(row.amountIncludingTax) }))
const carrier = { logisticsCompanyId: '4713', logisticsCompanyCode: 'yunling', logisticsCompany: '云岭速运', logisticsNo: 'YL1' }

test('from the invoice centre the whole form is sent, and the lists of quick orders twice', () => {
  const common = {
    logisticsType: 1,
    ...carrier,
    invoiceRecordNode: '交仓库',
    uploadFileSaveVos: [picture],
    invoiceRecordSaveVoList: rows,
    accessoryList: [paper],
    invoiceRecordSaveVoList0invoiceCode: '24330001',
    invoiceRecordSaveVoList0amountIncludingTax: 100.1,
    invoiceRecordSaveVoList1invoiceCode: '24330002',
  }
  const { body } = centreVoucher
  const project = { invoiceProportionId: '5', invoiceListId: '77', note: '交仓库' }
  expect(body(form, { id: '5', isQuick: false, application })).toEqual({ ...common, ...project })
  const quick = { id: '5', invoicePhotoList: [picture], invoiceInfoList: rows, attachmentList: [paper] }
  expect(body(form, { id: '5', isQuick: true, application })).toEqual({ ...common, ...quick })
})

test.each([
  ['a project order by a carrier', 1, false, { uploadFileSaveVos: [picture], invoiceRecordSaveVoList: typedRows, ...carrier }],
  ['a quick order by a carrier', 1, true, { invoicePhotoList: [picture], invoiceInfoList: typedRows, ...carrier }],
  ['a project order brought', 2, false, { uploadFileSaveVos: [picture], accessoryList: [paper], note: '交仓库' }],
  ['a quick order brought', 2, true, { invoicePhotoList: [picture], attachmentList: [paper], note: '交仓库' }],
] as const)('from a reminder only what belongs to the chosen way is sent: %s', (_name, logisticsType, isQuick, expected) => {
  const sent = reminderVoucher.body({ ...form, logisticsType }, { id: '5', isQuick, application })
  expect(sent).toEqual({ id: '5', logisticsType, ...expected })
})
