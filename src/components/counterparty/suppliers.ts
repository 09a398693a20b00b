/*
 * Translates between the gateway's supplier records and the common shape of a counterparty.
 * Lookups go through `translate`, so a refusal reaches the caller as it came and only an accepted
 * answer is mapped. The record that `read` keeps as `stored` is needed later: `save` builds on it,
 * and new titles and contacts take their owner from it.
 */
import { orderApi } from '@/api/orderApi'
import type { FilterField } from '@/components/form/filter'
import type { Supplier, SupplierContact, SupplierFilter } from '@/records'
import type { Contact, Counterparty, Side } from './counterparty'
import { termKeys, readTerms, translate, writeTerms } from './terms'

const keys = termKeys('supplier')
/** The answer to a tax number has other keys for the bank. */
const foundKeys = {
  ...keys,
  bank: 'companyBank',
  bankName: 'bankName',
  branch: 'companyBankPart',
  branchName: 'companyBankPartName',
  account: 'companyBankCode',
} as const

const filter: FilterField<SupplierFilter>[] = [
  { kind: 'text', key: 'supplierName', label: '供应商名称', placeholder: '请输入' },
  { kind: 'text', key: 'supplierRate', label: '税号', placeholder: '请输入' },
  { kind: 'text', key: 'createUser', label: '创建人', placeholder: '请输入' },
  { kind: 'dates', keys: ['createStartDate', 'createEndDate'], label: '创建时间' },
]

/**
 * Only two keys change their names; whatever else the contact holds travels along and goes back
 * through `writeContact`.
 */
const readContact = ({ fullName: name, mobile: phone, ...rest }: SupplierContact): Contact => ({ ...rest, name, phone })
const writeContact = ({ name, phone, ...rest }: Contact): SupplierContact => ({ ...rest, fullName: name, mobile: phone })

const readEntries = ({ supplierInvoiceDtoList: titles = [], subTargetCompanyUserVoList: contacts = [] }: Partial<Supplier>) => ({
  titles,
  contacts: contacts.map(readContact),
})

/**
 * Titles go out under another key than the one `readEntries` takes them from. A term that the
 * party lacks is still written, as undefined.
 */
const write = (party: Counterparty) => ({
  ...writeTerms(keys, party),
  supplierInvoiceSaveVoList: party.titles,
  subTargetCompanyUserVoList: party.contacts.map(writeContact),
})

/** The owner of a new entry. For suppliers the gateway swaps the two companies. */
const belongTo = ({ stored }: Counterparty) => {
  // With 5 as `companyId` and 9 as `belongCompanyId`, the new entry gets 9 and 5. A party without
  // a stored record gives undefined for both.
  const { companyId, belongCompanyId } = (stored ?? {}) as Supplier
  return { companyId: belongCompanyId, belongCompanyId: companyId }
}

export const suppliers: Side = {
  words: { name: '供应商名称', formName: '供应商名称', bank: '开户总行' },
  pages: {
    list: 'pages/purchaseCenter/supplierInfo',
    add: 'pages/purchaseCenter/addSupplier',
    edit: 'pages/purchaseCenter/editSupplier',
    details: 'pages/purchaseCenter/detailsSupplier',
  },
  filter: filter as FilterField[],
  list: (page, asked: SupplierFilter) =>
    translate(orderApi.supplierList(page, asked), (answer) => ({
      ...answer,
      records: answer.records.map((row) => ({
        ...row,
        name: row.supplierName,
        rate: row.supplierRate,
        isPlatform: !!row.isPlatform,
        contactName: row.userLinkName,
        address: row.supplierAddress,
        creator: row.createUser,
        isLinked: !!row.belongCompanyId,
      })),
    })),
  read: (id) =>
    translate(orderApi.supplierDetails({ id }), (supplier) => ({
      ...readTerms(keys, supplier),
      ...readEntries(supplier),
      id: supplier.id,
      stored: supplier,
    })),
  find: (rate) =>
    translate(orderApi.supplierDetailsByRate({ rate }), ([found]) => {
      // An empty list leaves `found` undefined, which tells "no such supplier" apart from a
      // refusal. A match carries neither `id` nor `stored`.
      return found && { ...readTerms(foundKeys, found), ...readEntries(found) }
    }),
  add: (party) => orderApi.supplierAddSub(write(party)),
  // The stored record comes first, so that fields unknown to `Counterparty` go back as they were,
  // while what `write` gives replaces the old values.
  save(party) {
    // here the gateway wants the titles under another key
    const body = { ...party.stored, ...write(party), id: party.id, supplierInvoiceDtoList: [] }
    return orderApi.supplierEditSub(body)
  },
  // The owner is spread last and so wins over company ids that the title itself may hold.
  addTitle: (party, title) => orderApi.suppDetailAddInvoice({ ...title, ...belongTo(party) }),
  removeTitle: (id) => orderApi.suppDetailDelInvoice({ id }),
  addContact: (party, contact) => orderApi.suppDetailAddLink({ ...writeContact(contact), ...belongTo(party) }),
  removeContact: (id) => orderApi.suppDetailDelLink({ id }),
}
