import type { FieldRow } from '@/components/display'
import { refused, type Refusal } from '@/request/refusal'
import type { Terms } from './counterparty'

/** The gateway's keys for customers or suppliers. */
export const termKeys = <const Prefix extends string>(prefix: Prefix) =>
  ({
    name: `${prefix}Name`,
    rate: `${prefix}Rate`,
    bank: `${prefix}Bank`,
    bankName: `${prefix}BankName`,
    branch: `${prefix}BankPart`,
    branchName: `${prefix}BankPartName`,
    account: `${prefix}BankCode`,
    address: `${prefix}Address`,
    contactAddress: `${prefix}AddressLink`,
    contactName: 'userLinkName',
    contactPhone: 'userLinkPhone',
    contactEmail: 'userLinkEmail',
  }) as const

type Keys<Key extends string> = Readonly<Record<keyof Terms, Key>>
const entries = <Key extends string>(keys: Keys<Key>) => Object.entries(keys) as [keyof Terms, Key][]

/** Tax and account numbers can come as numbers; the form holds texts. */
export const readTerms = <Key extends string>(keys: Keys<Key>, record: { readonly [Name in Key]?: string }) =>
  Object.fromEntries(entries(keys).map(([term, key]) => [term, record[key] && String(record[key])])) as Partial<Terms>

export const writeTerms = <Key extends string>(keys: Keys<Key>, terms: Partial<Terms>) =>
  Object.fromEntries(entries(keys).map(([term, key]) => [key, terms[term]])) as Record<Key, string | undefined>

/** Rows for the data below the name and the bank. */
export const termRows = (terms: Partial<Terms>): FieldRow[] => [
  { label: '开户行支行', value: terms.branchName },
  { label: '开户行账号', value: terms.account },
  { label: '注册地址', value: terms.address },
  { label: '联系地址', value: terms.contactAddress },
  { label: '联系人', value: terms.contactName },
  { label: '联系人电话', value: terms.contactPhone },
  { label: '联系人邮箱', value: terms.contactEmail },
]

/** Reads an accepted answer, and passes a refusal on. */
export async function translate<Given, Read>(call: Promise<Given | Refusal>, read: (answer: Given) => Read): Promise<Read | Refusal> {
  const answer = await call
  return refused(answer) ? answer : read(answer)
}
