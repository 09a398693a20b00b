import type { CounterpartyInvoiceDto, Id, PageParams, PageResult } from '@/records'
import type { FilterField } from '@/components/form/filter'
import type { StackPath } from '@/routes'
import type { Refusal } from '@/request/refusal'

/** A customer or a supplier in the forms. The gateway has other keys for each of the two. */
export interface Terms {
  name: string
  /** Tax number, 18 characters. */
  rate: string
  /** Head bank and branch: their numbers and names. */
  bank: string
  bankName: string
  branch: string
  branchName: string
  account: string
  address: string
  contactAddress: string
  contactName: string
  contactPhone: string
  contactEmail: string
}

/** Its terms may be missing: what the gateway leaves out of a record is not the same as what the user has left empty. */
export interface Counterparty extends Partial<Terms> {
  id?: Id
  /** One title at most. */
  titles: Title[]
  contacts: Contact[]
  /** The gateway's whole record, which goes back with every change. */
  stored?: object
}

/** The data on invoices to the company. The gateway has the same keys for customers and suppliers. */
export type Title = CounterpartyInvoiceDto

export interface Contact {
  id?: Id
  name: string
  phone: string
  userLinkEmail?: string
  userAddressLink?: string
}

export interface ListedCounterparty {
  id: Id
  name: string
  rate?: string
  isPlatform: boolean
  contactName?: string
  address?: string
  creator?: string
  createTime?: string
  /** The company maintains this record itself, on the platform. */
  isLinked: boolean
}

type Answer<Result = unknown> = Promise<Result | Refusal>

/** The differences between the customer book and the supplier book. */
export interface Side {
  words: {
    /** The company's name, here and in the form. */
    name: string
    formName: string
    bank: string
  }
  pages: Record<'list' | 'add' | 'edit' | 'details', StackPath>
  filter: readonly FilterField[]
  list: (page: PageParams, filter: object) => Answer<PageResult<ListedCounterparty>>
  read: (id: Id) => Answer<Counterparty>
  /** Finds the company with this tax number on the platform. */
  find: (rate: string) => Answer<Counterparty | undefined>
  add: (party: Counterparty) => Answer
  save: (party: Counterparty) => Answer
  addTitle: (party: Counterparty, title: Title) => Answer
  removeTitle: (id: Id) => Answer
  addContact: (party: Counterparty, contact: Contact) => Answer
  removeContact: (id: Id) => Answer
}

export const blank = (): Counterparty => ({
  name: '',
  rate: '',
  bank: '',
  bankName: '',
  branch: '',
  branchName: '',
  account: '',
  address: '',
  contactAddress: '',
  contactName: '',
  contactPhone: '',
  contactEmail: '',
  titles: [],
  contacts: [],
})
