import type { CounterpartyInvoiceDto, Id, PageParams, PageResult } from '@/records'
import type { FilterField } from '@/components/form/filter'
import type { StackPath } from '@/routes'
import type { Refusal } from '@/request/refusal'

/** What the forms hold of a customer or a supplier. The gateway has other names for it on each side. */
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

export interface Counterparty extends Terms {
  id?: Id
  /** At most one. */
  titles: Title[]
  contacts: Contact[]
  /** The record as the gateway has it: all of it goes back when it is changed. */
  stored?: object
}

/** What stands on the invoices written to the company. Both sides use the same names. */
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
  /** Kept by its own company on the platform. */
  isLinked: boolean
}

type Answer<Result = unknown> = Promise<Result | Refusal>

/** What tells the customer book from the supplier book. */
export interface Side {
  words: {
    /** The company's name, and the same in the form. */
    name: string
    formName: string
    bank: string
  }
  pages: Record<'list' | 'add' | 'edit' | 'details', StackPath>
  filter: readonly FilterField[]
  list: (page: PageParams, filter: object) => Answer<PageResult<ListedCounterparty>>
  read: (id: Id) => Answer<Counterparty>
  /** The company with this tax number that is registered on the platform, if there is one. */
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
