/*
 * Carries interest in a business through to a decision: companies put themselves forward for an
 * opportunity, one participant becomes its contact, business cards fill a company's books, and a
 * tender gets its winner. The functions change the world's records in place, and their own
 * refusals come before the first change, so a refused call leaves nothing half done. The
 * participants that an application adds are the ones a contact is later chosen from.
 */
import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import { bankOf, type Company } from '../world/companies'
import { BANKS, branchesOf } from '../world/counterparties'
import { now } from '../world/dates'
import { addMessage } from '../world/messages'
import type { Opportunity } from '../world/opportunities'
import type { Person } from '../world/people'
import type { Bid, Tender } from '../world/tenders'

/** A company would like to be put in touch with the customer of a business opportunity. */
export function applyForContact(world: World, opportunity: Opportunity, me: Person, company: Company | undefined): void {
  if (!company) throw refuse('您还没有加入企业')
  if (opportunity.companyId === company.id) throw refuse('不能对接本公司发布的业务')
  // It is the company that counts, not the person: a colleague of somebody who has applied is
  // refused too.
  if (opportunity.participants.some(({ companyId }) => companyId === company.id)) throw refuse('贵司已申请对接')
  opportunity.participants.push({ id: newId(world), companyId: company.id, personId: me.id, time: now(), isContact: false })
  const messageContent = `${company.name}申请对接业务：${opportunity.title}`
  addMessage(world, { personId: opportunity.personId, companyId: opportunity.companyId, clientId: '2', messageContent })
}

/** The publisher settles who deals with the customer. */
export function chooseContact(world: World, opportunities: readonly Opportunity[], participantId: unknown): void {
  const chosen = byId(
    opportunities.flatMap(({ participants }) => participants),
    participantId,
    '参与人',
  )
  // `includes` compares by reference, so `chosen` has to be the very object out of the list; a
  // copy would find no opportunity here.
  const { participants, title } = opportunities.find((one) => one.participants.includes(chosen))!
  // The choice is final: even the same participant cannot be chosen a second time.
  if (participants.some(({ isContact }) => isContact)) throw refuse('该业务已设置对接人')
  chosen.isContact = true
  const { personId, companyId } = chosen
  addMessage(world, { personId, companyId, clientId: '2', messageContent: `您已成为业务对接人：${title}` })
}

interface Card {
  /** Who receives the card. */
  owner: Company
  by: Person
  /** Whose it is. */
  person: Person
  company: Company | undefined
  /** 0 customers, 1 suppliers, 2 payees */
  book: number
}

/** Puts a business card into one of the company's books: a company that stands there already gets a further contact. */
export function noteCard(world: World, { owner, by, person, company, book }: Card): void {
  if (!company) throw refuse('对方尚未加入企业')
  const contact = { id: newId(world), name: person.fullName, phone: person.mobile, email: person.email, address: person.address }
  if (book === 2) {
    world.payees.push({ ownerId: owner.id, name: contact.name, phone: contact.phone, companyName: company.name })
    return
  }
  const side = book === 0 ? 'customer' : 'supplier'
  // All three must match, so one company can stand in the same owner's books twice, once as
  // customer and once as supplier.
  const known = world.counterparties.find((one) => one.ownerId === owner.id && one.side === side && one.linkedId === company.id)
  if (known) {
    // The phone number tells contacts apart: a card with a known number adds nothing, even under
    // another name.
    if (!known.contacts.some(({ phone }) => phone === contact.phone)) known.contacts.push(contact)
    return
  }
  // New entries go to the front. The first contact is written twice, in the flat fields and in
  // `contacts`; later cards only extend `contacts`.
  world.counterparties.unshift({
    id: newId(world),
    ownerId: owner.id,
    side,
    linkedId: company.id,
    name: company.name,
    rate: company.creditCode,
    bank: branchesOf(BANKS[0]!.code)[0]!,
    account: bankOf(company).bankNo,
    address: company.address,
    contactAddress: contact.address,
    contactName: contact.name,
    contactPhone: contact.phone,
    contactEmail: contact.email,
    titles: [],
    contacts: [contact],
    createName: by.fullName,
    createTime: now(),
  })
}

/** One of the bids wins a tender. */
export function chooseWinner(world: World, tender: Tender, bid: Bid, projectName: string): void {
  if (tender.bids.some(({ hasWon }) => hasWon)) throw refuse('该招标已确定中标公司')
  if (!projectName?.trim()) throw refuse('请输入项目名称')
  bid.hasWon = true
  tender.projectName = projectName
  // A bid is matched to a person by phone number alone; where nobody has that number, the win
  // stands and no message goes out.
  const winner = world.people.find(({ mobile }) => mobile === bid.contactPhone)
  if (winner)
    addMessage(world, { personId: winner.id, companyId: bid.companyId, clientId: '2', messageContent: `贵司已中标：${tender.title}` })
}
