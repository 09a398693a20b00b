import type { InvoiceTitleDto } from '@/records'
import { bankOf, BUYER, SELLER, seedCompanies, type Company } from './companies'

/** A title under which a company has itself invoiced. One of them is its default. */
export interface InvoiceTitle extends InvoiceTitleDto {
  id: string
  companyId: string
  isDefault: boolean
}

/** What is registered of a company under its name. */
export const registered = ({ id, name, creditCode, address, phone }: Company): InvoiceTitleDto => ({
  invoiceName: name,
  taxNo: creditCode,
  ...bankOf({ id }),
  invoiceAddress: address,
  invoicePhone: phone,
})

export const seedInvoiceTitles = (): InvoiceTitle[] => [
  ...seedCompanies()
    .filter(({ id }) => id === BUYER || id === SELLER)
    .map((company, index) => ({ ...registered(company), id: String(7501 + index), companyId: company.id, isDefault: true })),
  {
    id: '7503',
    companyId: BUYER,
    isDefault: false,
    invoiceName: '澜舟精工有限公司 "北仑 & 梅山" 联合工厂（二期 #3 车间）',
    taxNo: '91330206MA2QVR201B',
    bankName: '宁波银行鄞州中心区支行',
    bankNo: '622202020000201026',
    invoiceAddress: '浙江省宁波市北仑区梅山大道南 1688 号综合保税区 B 区 12 幢 3 层西侧',
    invoicePhone: '13800000001',
  },
]
