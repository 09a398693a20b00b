import type { Amount, Id } from './basics'

// Customers, suppliers, and the money between them.

export interface CustomerItem {
  id: Id
  companyName: string
  /** Tax number. */
  companyRate?: string
  /** On the platform. */
  accountProperty?: boolean
  userLinkName?: string
  companyAddress?: string
  createName?: string
  createTime?: string
  /** The company on the platform: such an entry can't be edited. */
  belongCompanyId?: Id | null
}

export interface SupplierItem {
  id: Id
  supplierName: string
  /** Tax number. */
  supplierRate?: string
  isPlatform?: boolean
  userLinkName?: string
  supplierAddress?: string
  createUser?: string
  createTime?: string
  /** The company on the platform: such an entry can't be edited. */
  belongCompanyId?: Id | null
}

export interface CounterpartyInvoiceDto {
  id?: Id
  supplierName?: string
  supplierRate?: string
  supplierAddress?: string
  supplierBankName?: string
  supplierBankCode?: string
  supplierLinkPhone: string
}

export interface CustomerContact {
  id?: Id
  userLinkName: string
  userLinkPhone: string
  userLinkEmail?: string
  userAddressLink?: string
}

export interface SupplierContact {
  id?: Id
  fullName: string
  mobile: string
  userLinkEmail?: string
  userAddressLink?: string
}

interface Contact {
  userLinkName: string
  userLinkPhone: string
  userLinkEmail: string
}

/** What the forms hold of a customer. */
export interface CustomerForm extends Contact {
  companyName: string
  /** Tax number, 18 characters. */
  companyRate: string
  /** Number of the head bank. */
  companyBank: string
  companyBankName: string
  /** Line number of the branch. */
  companyBankPart: string
  companyBankPartName: string
  /** Account. */
  companyBankCode: string
  companyAddress: string
  /** Contact address. */
  companyAddressLink: string
}

export interface Customer extends CustomerForm {
  id?: Id
  belongCompanyId?: Id | null
  companyInvoiceDtoList?: CounterpartyInvoiceDto[]
  companyContactsDtoList?: CustomerContact[]
}

export interface CustomerBody extends CustomerForm {
  id?: Id
  companyInvoiceSaveVoList?: CounterpartyInvoiceDto[]
  companyContactsSaveVoList?: CustomerContact[]
}

/** What the forms hold of a supplier. */
export interface SupplierForm extends Contact {
  supplierName: string
  /** Tax number, 18 characters. */
  supplierRate: string
  /** Number of the head bank. */
  supplierBank: string
  supplierBankName: string
  /** Line number of the branch. */
  supplierBankPart: string
  supplierBankPartName: string
  /** Account. */
  supplierBankCode: string
  supplierAddress: string
  /** Contact address. */
  supplierAddressLink: string
}

export interface Supplier extends SupplierForm {
  id?: Id
  companyId?: Id
  belongCompanyId?: Id | null
  supplierInvoiceDtoList?: CounterpartyInvoiceDto[]
  subTargetCompanyUserVoList?: SupplierContact[]
}

export interface SupplierBody extends SupplierForm {
  id?: Id
  supplierInvoiceSaveVoList?: CounterpartyInvoiceDto[]
  subTargetCompanyUserVoList?: SupplierContact[]
}

/** A company of the platform, found by its tax number for the supplier form. */
export interface CompanyBankInfo extends Contact {
  supplierName: string
  supplierRate: string
  /** Head bank: name and number. */
  bankName: string
  companyBank: string
  companyBankPart: string
  companyBankPartName: string
  companyBankCode: string
  supplierAddress: string
  supplierAddressLink: string
  supplierInvoiceDtoList?: CounterpartyInvoiceDto[]
  subTargetCompanyUserVoList?: SupplierContact[]
}

export interface Bank {
  payPsInterBlankName: string
  payPsInterBlankNum: string
}

export interface BankBranch {
  payLnPayingAgency: string
  payLnLineNum: string
}

/** An invoice title of the own company. */
export interface InvoiceTitleDto {
  id?: Id
  invoiceName: string
  taxNo: string
  bankName: string
  bankNo: string
  invoiceAddress: string
  invoicePhone: string
}

/** A receivable. Quick purchases, and each of the lists, name things differently. */
export interface MoneyMentItem {
  id: Id
  nodeName?: string
  payName?: string
  orderCode?: string
  mingOrderCode?: string
  projectName?: string
  projectCode?: string
  projectMoney?: Amount
  /** Agreed for the node in the first list, for the whole contract in the others. */
  pactMoney?: Amount
  payPmtmoney?: Amount
  /** Received. */
  payYemoney?: Amount
  payCompanyName?: string
  payCapitalAccount?: string
  companyName?: string
  companyAccount?: string
  clientName?: string
  clientAcc?: string
  saleUserName?: string
  userPhone?: string
  purchaseUserName?: string
  purchaseUserPhone?: string
  payPaymentTime?: string
  payTime?: string
  status?: number
  statusName?: string
  receiptStatus?: number
  receiptStatusName?: string
  receivedStartTime?: string
  receivedEndTime?: string
  createTime?: string
  isRemind?: boolean
}

/** A receivable to reconcile. */
export interface BillDetail extends Omit<MoneyMentItem, 'id'> {
  id?: Id
  /** Contract amount of a quick purchase. */
  totalPrice?: Amount
  /** From when on it can be reconciled. */
  checkForTime?: string
  mobile?: string
  bank?: string
  payProportion?: Amount
  payYeproportion?: Amount
}

export interface ReminderDetail {
  id?: Id
  orderCode: string
  projectName?: string
  projectCode?: string
  projectMoney?: Amount
  saleUserName?: string
  userPhone?: string
  createTime?: string
  payCompanyName?: string
  payCapitalAccount?: string
  nodeName?: string
  payPmtmoney?: Amount
  payProportion?: Amount
  payYemoney?: Amount
  payYeproportion?: Amount
  isRemind?: boolean
}

export interface CustomerFilter {
  companyName?: string
  companyRate?: string
  createName?: string
  accountProperty?: boolean
  startDate?: string
  endDate?: string
}

export interface SupplierFilter {
  supplierName?: string
  supplierRate?: string
  createUser?: string
  createStartDate?: string
  createEndDate?: string
}

/** What a new title or contact of a supplier is added to. */
export interface BelongTo {
  companyId?: Id
  belongCompanyId?: Id | null
}
