/*
 * Lets code that knows only a `Side` work with the gateway's customer records. `read` turns a
 * record into a `Counterparty`, `list` makes shorter rows, and `write` goes the other way for
 * adding and saving. The record as it was read travels along in `stored`, because saving sends it
 * back whole.
 */
import { orderApi } from '@/api/orderApi'
import type { FilterField } from '@/components/form/filter'
import type { Customer, CustomerContact, CustomerFilter } from '@/records'
import { accountTypeList } from '@/utils/options'
import type { Contact, Counterparty, Side } from './counterparty'
import { termKeys, readTerms, translate, writeTerms } from './terms'

const keys = termKeys('company')

const filter: FilterField<CustomerFilter>[] = [
  { kind: 'text', key: 'companyName', label: '客户名称', placeholder: '请输入' },
  { kind: 'text', key: 'companyRate', label: '税号', placeholder: '请输入' },
  { kind: 'picker', key: 'accountProperty', label: '账户属性', placeholder: '请选择', options: accountTypeList },
  { kind: 'text', key: 'createName', label: '创建人', placeholder: '请输入' },
  { kind: 'dates', keys: ['startDate', 'endDate'], label: '创建时间' },
]

/**
 * Only the name and the phone change their keys; the rest, such as an id, passes through.
 * `writeContact` is the exact reverse, so both must change together.
 */
const readContact = ({ userLinkName: name, userLinkPhone: phone, ...rest }: CustomerContact): Contact => ({ ...rest, name, phone })
const writeContact = ({ name, phone, ...rest }: Contact): CustomerContact => ({ ...rest, userLinkName: name, userLinkPhone: phone })

/**
 * A list that is left out of the record becomes an empty one.
 */
function read(customer: Partial<Customer>): Counterparty {
  const { id, companyInvoiceDtoList: titles = [], companyContactsDtoList: contacts = [] } = customer
  return { ...readTerms(keys, customer), id, titles, contacts: contacts.map(readContact), stored: customer }
}

function write(party: Counterparty) {
  const contacts = party.contacts.map(writeContact)
  return { ...writeTerms(keys, party), companyInvoiceSaveVoList: party.titles, companyContactsSaveVoList: contacts }
}

export const customers: Side = {
  words: { name: '客户名称', formName: '公司名称', bank: '开户行' },
  pages: {
    list: 'pages/businessCenter/customerInformation',
    add: 'pages/businessCenter/addCustomer',
    edit: 'pages/businessCenter/editCustomer',
    details: 'pages/businessCenter/customerDetails',
  },
  filter: filter as FilterField[],
  list(page, { accountProperty, ...rest }: CustomerFilter) {
    // "全部" is not sent
    const isChosen = typeof accountProperty === 'boolean'
    // `false` is a real choice here, so the test is for the type and not for truth.
    return translate(orderApi.customerList(page, isChosen ? { ...rest, accountProperty } : rest), (answer) => ({
      ...answer,
      records: answer.records.map((row) => ({
        ...row,
        name: row.companyName,
        rate: row.companyRate,
        isPlatform: !!row.accountProperty,
        contactName: row.userLinkName,
        address: row.companyAddress,
        creator: row.createName,
        isLinked: !!row.belongCompanyId,
      })),
    }))
  },
  read: (id) => translate(orderApi.customerDetails({ id }), read),
  // An answer without a tax number counts as no company found.
  find: (rate) => translate(orderApi.customerDetailsByRate({ rate }), (answer) => (answer.companyRate ? read(answer) : undefined)),
  add: (party) => orderApi.customerAddSub(write(party)),
  save(party) {
    const sent = write(party)
    // the gateway wants both lists under two keys each
    const lists = { companyInvoiceDtoList: sent.companyInvoiceSaveVoList, companyContactsDtoList: sent.companyContactsSaveVoList }
    // The order decides: the stored record comes first, so that what the user has changed replaces
    // it. `lists` must follow as well, or the old titles and contacts in `stored` would go back
    // under their own keys.
    return orderApi.customerEditSub({ ...party.stored, ...sent, ...lists, id: party.id })
  },
  // `companyId` comes last, so that it replaces one that the title may bring along.
  addTitle: ({ id = '' }, title) => orderApi.custDetailAddInvoice({ ...title, companyId: id }),
  removeTitle: (id) => orderApi.custDetailDelInvoice({ id }),
  addContact: ({ id = '' }, contact) => orderApi.custDetailAddLink({ ...writeContact(contact), companyId: id }),
  removeContact: (id) => orderApi.custDetailDelLink({ id }),
}
