// @vitest-environment node
import { expect, test } from 'vitest'
import type { ApplyInvoiceDetail, InvoiceVoucher } from '@/api/records'
import { readVoucher, sumOf } from '@/components/invoiceCentre/vouchers'
import { voucherBody, type VoucherForm } from '@/pages/businessCenter/voucherBody'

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
  expect(sumOf([{ amountIncludingTax: '100.10' }, { amountIncludingTax: 200.2 }])).toBe(300.3)
  expect(sumOf([{ amountIncludingTax: '' }])).toBe(0)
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

test('the body of a voucher holds the whole form, and the lists of quick orders twice', () => {
  const rows = [
    { invoiceCode: '24330001', amountIncludingTax: '100.1', taxRate: 13 },
    { invoiceCode: '24330002', amountIncludingTax: '', taxRate: 13 },
  ]
  const common = {
    logisticsType: 1,
    logisticsCompanyId: '4713',
    logisticsCompanyCode: 'yunling',
    logisticsCompany: '云岭速运',
    logisticsNo: 'YL1',
    invoiceRecordNode: '交仓库',
    uploadFileSaveVos: [picture],
    invoiceRecordSaveVoList: rows,
    accessoryList: [paper],
    invoiceRecordSaveVoList0invoiceCode: '24330001',
    invoiceRecordSaveVoList0amountIncludingTax: '100.1',
    invoiceRecordSaveVoList1invoiceCode: '24330002',
  }
  expect(voucherBody(form, '5', false, application)).toEqual({ ...common, invoiceProportionId: '5', invoiceListId: '77', note: '交仓库' })
  expect(voucherBody(form, '5', true, application)).toEqual({
    ...common,
    id: '5',
    invoicePhotoList: [picture],
    invoiceInfoList: rows,
    attachmentList: [paper],
  })
})
