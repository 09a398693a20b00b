/*
 * Keeps the customers and suppliers of a company, with their bank, invoice titles and contacts.
 * Both sides lie in one list in the world, told apart by owner and side, and share the functions
 * that search, check, add, change and remove. Readers turn the client's names into the common
 * shape on the way in, and views turn it back on the way out. The lookups by rate consult the
 * registered companies instead and store nothing.
 */
import type { Call, Handlers, PageResult } from '../call'
import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import { BANKS, branchesOf, registered, type Branch, type Contact, type Counterparty, type InvoiceTitle } from '../world/counterparties'
import { now } from '../world/dates'
import { flag } from '../views/orders'

/** The books of customers and suppliers. Each side has its own names for the same things. */
export default {
  orderApi: {
    bankList: () => BANKS.map(({ code, name }) => ({ payPsInterBlankName: name, payPsInterBlankNum: code })),
    bankBranchList: ({ body }) =>
      branchesOf(body.payLnSuperiorlineNum).map(({ code, name }) => ({ payLnPayingAgency: name, payLnLineNum: code })),

    // Only name and rate need translating. The other filters come through the spread because the
    // client already uses the names of Asked for them.
    customerList: (call) =>
      page(call, 'customer', { ...call.body, name: call.body.companyName, rate: call.body.companyRate }, (one) => ({
        id: one.id,
        companyName: one.name,
        companyRate: one.rate,
        accountProperty: !!one.linkedId,
        userLinkName: one.contactName,
        companyAddress: one.address,
        createName: one.createName,
        createTime: one.createTime,
        belongCompanyId: one.linkedId,
      })),
    customerDetails: (call) => customer(find(call, 'customer', call.query.id)),
    // A registered company is no entry in the caller's book, so its id is blanked. Nothing found
    // gives an empty object here, but an empty list for suppliers.
    customerDetailsByRate({ query }) {
      const found = registered(query.rate)
      return found ? { ...customer(found), id: undefined } : {}
    },
    customerAddSub: (call) => add(call, 'customer', readCustomer(call.body)),
    customerEditSub: (call) => change(call, 'customer', readCustomer(call.body)),
    custDetailAddInvoice: (call) => addTitle(call, find(call, 'customer', call.body.companyId)),
    custDetailAddLink: (call) => addContact(call, find(call, 'customer', call.body.companyId), readCustomerContact),
    custDetailDelInvoice: (call) => removeEntry(call, 'customer', 'titles'),
    custDetailDelLink: (call) => removeEntry(call, 'customer', 'contacts'),

    // Hardly a filter has the same name as for customers, so they are listed one by one. There is
    // none for accountProperty, which therefore never narrows this list.
    supplierList: (call) =>
      page(
        call,
        'supplier',
        {
          name: call.body.supplierName,
          rate: call.body.supplierRate,
          createName: call.body.createUser,
          startDate: call.body.createStartDate,
          endDate: call.body.createEndDate,
        },
        (one) => ({
          id: one.id,
          supplierName: one.name,
          supplierRate: one.rate,
          isPlatform: flag(!!one.linkedId),
          userLinkName: one.contactName,
          supplierAddress: one.address,
          createUser: one.createName,
          createTime: one.createTime,
          belongCompanyId: one.linkedId,
        }),
      ),
    supplierDetails: (call) => supplier(find(call, 'supplier', call.query.id)),
    supplierDetailsByRate({ body }) {
      const found = registered(body.rate)
      if (!found) return []
      // The overrides must come after the spread: they take out the usual bank names and put the
      // ones expected here in their place. Here companyBank is the bank, companyBankPart the
      // branch and companyBankCode the account.
      return [
        {
          ...supplier(found),
          id: undefined,
          // the bank has other names here
          supplierBank: undefined,
          supplierBankName: undefined,
          supplierBankPart: undefined,
          supplierBankPartName: undefined,
          supplierBankCode: undefined,
          bankName: found.bank.bankName,
          companyBank: found.bank.bankCode,
          companyBankPart: found.bank.code,
          companyBankPartName: found.bank.name,
          companyBankCode: found.account,
        },
      ]
    },
    supplierAddSub: (call) => add(call, 'supplier', readSupplier(call.body)),
    supplierEditSub: (call) => change(call, 'supplier', readSupplier(call.body)),
    // Additions to a supplier come with the company id from supplierDetails, not with the id of
    // the entry, hence the separate lookup.
    suppDetailAddInvoice: (call) => addTitle(call, findByCompany(call)),
    suppDetailAddLink: (call) => addContact(call, findByCompany(call), readSupplierContact),
    suppDetailDelInvoice: (call) => removeEntry(call, 'supplier', 'titles'),
    suppDetailDelLink: (call) => removeEntry(call, 'supplier', 'contacts'),
  },
} satisfies Handlers

type Side = Counterparty['side']
const NAMES = { customer: '客户', supplier: '供应商' }

/**
 * The filter makes a new array of the same records, so changing one that was found changes the
 * world. Without a company nothing matches.
 */
const own = ({ world, company }: Call, side: Side) => world.counterparties.filter((one) => one.ownerId === company?.id && one.side === side)
/**
 * Searching within own means that an entry of another company, or of the other side, is not found
 * even with its right id.
 */
const find = (call: Call, side: Side, id: unknown) => byId(own(call, side), id, NAMES[side])

/**
 * A filter that is left out does not narrow the list.
 */
interface Asked {
  name?: string
  rate?: string
  createName?: string
  accountProperty?: boolean
  startDate?: string
  endDate?: string
}

function page<Row>(call: Call, side: Side, asked: Asked, show: (one: Counterparty) => Row): PageResult<Row> {
  const has = (text: string, part?: string) => !part || text.includes(part)
  // Days are compared as text by their first ten characters, both ends included. With the whole
  // timestamp, an entry made during the end day would sort after the bare date and be lost. For
  // accountProperty, false is a real filter that keeps the unlinked entries; only undefined
  // switches it off.
  const found = own(call, side).filter(
    (one) =>
      has(one.name, asked.name) &&
      has(one.rate, asked.rate) &&
      has(one.createName, asked.createName) &&
      (asked.accountProperty === undefined || asked.accountProperty === !!one.linkedId) &&
      (!asked.startDate || one.createTime.slice(0, 10) >= asked.startDate) &&
      (!asked.endDate || one.createTime.slice(0, 10) <= asked.endDate),
  )
  const { records, ...rest } = call.page(found)
  return { ...rest, records: records.map(show) }
}

// As the client reads them

const person = ({ contactName, contactPhone, contactEmail }: Counterparty) => ({
  userLinkName: contactName,
  userLinkPhone: contactPhone,
  userLinkEmail: contactEmail,
})

/**
 * The bank names are easily mixed up: companyBank is the code of the bank, companyBankPart that of
 * the branch, and companyBankCode the account. A change here needs its counterpart in
 * readCustomer.
 */
const customer = (one: Counterparty) => ({
  id: one.id,
  belongCompanyId: one.linkedId,
  companyName: one.name,
  companyRate: one.rate,
  companyBank: one.bank.bankCode,
  companyBankName: one.bank.bankName,
  companyBankPart: one.bank.code,
  companyBankPartName: one.bank.name,
  companyBankCode: one.account,
  companyAddress: one.address,
  companyAddressLink: one.contactAddress,
  ...person(one),
  companyInvoiceDtoList: one.titles,
  companyContactsDtoList: one.contacts.map(({ id, name, phone, email, address }) => ({
    id,
    userLinkName: name,
    userLinkPhone: phone,
    userLinkEmail: email,
    userAddressLink: address,
  })),
})

/** What the platform calls the company of a supplier, which need not be registered. */
const companyIdOf = ({ id }: Counterparty) => `9${id}`

/**
 * Two company ids appear here: companyId is made from the entry's own id, belongCompanyId is the
 * linked company. Contacts are called fullName and mobile, unlike those of customers.
 */
const supplier = (one: Counterparty) => ({
  id: one.id,
  companyId: companyIdOf(one),
  belongCompanyId: one.linkedId,
  supplierName: one.name,
  supplierRate: one.rate,
  supplierBank: one.bank.bankCode,
  supplierBankName: one.bank.bankName,
  supplierBankPart: one.bank.code,
  supplierBankPartName: one.bank.name,
  supplierBankCode: one.account,
  supplierAddress: one.address,
  supplierAddressLink: one.contactAddress,
  ...person(one),
  supplierInvoiceDtoList: one.titles,
  subTargetCompanyUserVoList: one.contacts.map(({ id, name, phone, email, address }) => ({
    id,
    fullName: name,
    mobile: phone,
    userLinkEmail: email,
    userAddressLink: address,
  })),
})

function findByCompany(call: Call): Counterparty {
  // The field sent as belongCompanyId has to hold the made-up companyId, not the linked id that
  // carries this name in the view. For entry '12' that is '912'.
  const found = own(call, 'supplier').find((one) => companyIdOf(one) === String(call.body.belongCompanyId))
  if (!found) throw refuse('没有找到该供应商')
  return found
}

// As the client sends them

type Sent = Record<string, string> & { [List in `${string}List`]?: Record<string, string>[] }
/**
 * What the client may set. The fields left out here are filled in by add, and change touches none
 * of them but linkedId.
 */
type Given = Omit<Counterparty, 'id' | 'ownerId' | 'side' | 'linkedId' | 'createName' | 'createTime'>

/**
 * Missing parts become empty text, so check can test the branch code without looking for
 * undefined.
 */
const branch = (bankCode = '', bankName = '', code = '', name = ''): Branch => ({ bankCode, bankName, code, name })
const readPerson = ({ userLinkName = '', userLinkPhone = '', userLinkEmail = '' }: Record<string, string>) => ({
  contactName: userLinkName,
  contactPhone: userLinkPhone,
  contactEmail: userLinkEmail,
})

/**
 * A new contact has an empty id at first; withIds or addContact gives it a real one.
 */
const readCustomerContact = (sent: Record<string, string>): Contact => ({
  id: sent.id ?? '',
  name: sent.userLinkName ?? '',
  phone: sent.userLinkPhone ?? '',
  email: sent.userLinkEmail ?? '',
  address: sent.userAddressLink ?? '',
})
/**
 * Name and phone must follow the spread, since suppliers send them as fullName and mobile and the
 * customer reader would leave both empty. Email and address have the same names on both sides.
 */
const readSupplierContact = (sent: Record<string, string>): Contact => ({
  ...readCustomerContact(sent),
  name: sent.fullName ?? '',
  phone: sent.mobile ?? '',
})

/**
 * A missing list becomes an empty one, which check then refuses. Titles are taken as sent, with
 * only a cast, while contacts are read field by field.
 */
const readCustomer = (sent: Sent): Given => ({
  name: sent.companyName ?? '',
  rate: sent.companyRate ?? '',
  bank: branch(sent.companyBank, sent.companyBankName, sent.companyBankPart, sent.companyBankPartName),
  account: sent.companyBankCode ?? '',
  address: sent.companyAddress ?? '',
  contactAddress: sent.companyAddressLink ?? '',
  ...readPerson(sent),
  titles: (sent.companyInvoiceSaveVoList ?? []) as unknown as InvoiceTitle[],
  contacts: (sent.companyContactsSaveVoList ?? []).map(readCustomerContact),
})

const readSupplier = (sent: Sent): Given => ({
  name: sent.supplierName ?? '',
  rate: sent.supplierRate ?? '',
  bank: branch(sent.supplierBank, sent.supplierBankName, sent.supplierBankPart, sent.supplierBankPartName),
  account: sent.supplierBankCode ?? '',
  address: sent.supplierAddress ?? '',
  contactAddress: sent.supplierAddressLink ?? '',
  ...readPerson(sent),
  titles: (sent.supplierInvoiceSaveVoList ?? []) as unknown as InvoiceTitle[],
  contacts: (sent.subTargetCompanyUserVoList ?? []).map(readSupplierContact),
})

/**
 * Ids already present are kept, so an entry can still be removed by the same id after an edit. The
 * test is for any falsy value because the readers turn a missing id into empty text.
 */
const withIds = (world: World, { titles, contacts, ...given }: Given): Given => ({
  ...given,
  titles: titles.map((title) => ({ ...title, id: title.id || newId(world) })),
  contacts: contacts.map((contact) => ({ ...contact, id: contact.id || newId(world) })),
})

/**
 * Two entries of one side may not share a rate, though the same company can be both customer and
 * supplier. The id is that of the entry being changed, so that it does not collide with itself;
 * add passes none, and every entry is compared.
 */
function check(call: Call, side: Side, given: Given, id?: string): void {
  if (!given.name || !given.bank.code || !given.titles.length || !given.contacts.length) throw refuse(`请填写完整的${NAMES[side]}信息`)
  if (own(call, side).some((one) => one.rate === given.rate && one.id !== id)) throw refuse(`该${NAMES[side]}已存在`)
}

function add(call: Call, side: Side, given: Given): null {
  check(call, side, given)
  const { world, me, company } = call
  // New entries go to the front, so the list shows the latest first. The link is found through the
  // rate and stays empty for a company that is not registered. This relies on the call having a
  // company.
  world.counterparties.unshift({
    ...withIds(world, given),
    id: newId(world),
    ownerId: company!.id,
    side,
    linkedId: registered(given.rate)?.linkedId ?? '',
    createName: me.fullName,
    createTime: now(),
  })
  return null
}

function change(call: Call, side: Side, given: Given): null {
  // Has to come first, as both the link and the id for check are taken from the entry.
  const found = find(call, side, call.body.id)
  if (found.linkedId) throw refuse('平台企业用户的信息由其自行维护')
  check(call, side, given, found.id)
  // Written into the existing record, so its id, owner, side, creator and time survive. The link
  // is worked out again because the rate may have changed; an entry that gains one this way can no
  // longer be edited here.
  Object.assign(found, withIds(call.world, given), { linkedId: registered(given.rate)?.linkedId ?? '' })
  return null
}

/**
 * Takes a title only while there is none. The new id stands after the spread, so an id in the body
 * cannot replace it.
 */
function addTitle({ world, body }: Call, { titles }: Counterparty): null {
  if (titles.length) throw refuse('已有开票信息')
  titles.push({ ...body, id: newId(world) })
  return null
}

/**
 * The reader is passed in because the two sides name the fields of a contact differently.
 */
function addContact({ world, body }: Call, { contacts }: Counterparty, read: (sent: Record<string, string>) => Contact): null {
  contacts.push({ ...read(body), id: newId(world) })
  return null
}

/**
 * The client sends the id of the title or contact alone, without its owner, so the lists of all
 * the caller's entries on this side are searched. Removing the same one twice is refused the
 * second time.
 */
function removeEntry(call: Call, side: Side, kind: 'titles' | 'contacts'): null {
  const list = own(call, side)
    .map((one) => one[kind] as { id: string }[])
    .find((entries) => entries.some(({ id }) => id === call.query.id))
  if (!list) throw refuse('该条信息已删除')
  // This is the very array held by the record, so cutting from it changes the world. The index
  // cannot be -1, since the list was chosen for containing the id.
  list.splice(
    list.findIndex(({ id }) => id === call.query.id),
    1,
  )
  return null
}
