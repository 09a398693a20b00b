import type { AcceptanceFault, MaterialEntry } from './acceptance'
import { seedAddresses } from './addresses'
import type { Grids } from './applications'
import { seedApprovals, type Passes } from './approvals'
import { seedCompanies } from './companies'
import type { Contracts } from './contracts'
import { seedCounterparties, type Payee } from './counterparties'
import type { Delegation } from './delegations'
import { seedFeedback } from './feedback'
import { seedHelpQuestions } from './help'
import { seedInvoiceTitles } from './invoiceTitles'
import { newBook } from './invoicing'
import { seedInvitations, seedJoinRequests, seedMemberships } from './memberships'
import { seedAnnouncements, seedMessages } from './messages'
import { seedOpportunities } from './opportunities'
import { seedOrders } from './orderSeeds'
import type { OrderTerms } from './orderTerms'
import { seedPeople } from './people'
import { seedReminders } from './settingReminders'
import { seedSeals, seedServiceContracts } from './seals'
import type { ShipmentNote } from './shipmentNotes'
import { seedTenders } from './tenders'
import type { CardOrders, Todo } from './todos'
import { seedWebLogins } from './webLogins'

/** The records that stand for themselves. What follows from them, `createWorld` of the seeds adds. */
export const newWorld = () => ({
  people: seedPeople(),
  companies: seedCompanies(),
  memberships: seedMemberships(),
  joinRequests: seedJoinRequests(),
  invitations: seedInvitations(),
  addresses: seedAddresses(),
  feedback: seedFeedback(),
  orders: seedOrders(),
  approvals: seedApprovals(),
  passes: {} as Passes,
  contracts: {} as Contracts,
  tenders: seedTenders(),
  opportunities: seedOpportunities(),
  /** By the id of the order. */
  delegations: {} as Record<string, Delegation>,
  /** Terms that the order form has changed, by the id of the order. */
  orderTerms: {} as Record<string, OrderTerms>,
  shipmentNotes: [] as ShipmentNote[],
  acceptanceMaterial: [] as MaterialEntry[],
  acceptanceFaults: [] as AcceptanceFault[],
  invoicing: newBook(),
  invoiceTitles: seedInvoiceTitles(),
  counterparties: seedCounterparties(),
  payees: [] as Payee[],
  seals: seedSeals(),
  serviceContracts: seedServiceContracts(),
  todos: [] as Todo[],
  reminders: seedReminders(),
  cardOrders: {} as CardOrders,
  messages: seedMessages(),
  announcements: seedAnnouncements(),
  helpQuestions: seedHelpQuestions(),
  /** Face checks that were gone through on the phone, by `certifyId`; any other was left before its end. */
  finishedFaces: [] as string[],
  grids: {} as Grids,
  webLogins: seedWebLogins(),
  /** What happens away from the phone, and when. */
  pending: [] as { at: number; act: () => void }[],
  lastId: 90_000,
})

/** Everything the gateway knows. Acts change it; it is gone when the server ends. */
export type World = ReturnType<typeof newWorld>
