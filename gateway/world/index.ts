import { tellAdministrators } from '../flows/members'
import type { AcceptanceFault, MaterialEntry } from './acceptance'
import { seedAddresses } from './addresses'
import type { Grids } from './applications'
import { seedApprovals, type Passes } from './approvals'
import { seedCompanies } from './companies'
import type { Contracts } from './contracts'
import { seedCounterparties, type Payee } from './counterparties'
import { seedDelegations, type Delegation } from './delegations'
import { seedFeedback } from './feedback'
import { seedHelpQuestions } from './help'
import { seedInvoiceTitles } from './invoiceTitles'
import { seedInvoicing } from './invoicing'
import { seedInvitations, seedJoinRequests, seedMemberships } from './memberships'
import { seedAnnouncements, seedMessages } from './messages'
import { seedOpportunities } from './opportunities'
import { seedOrders } from './orderSeeds'
import type { OrderTerms } from './orderTerms'
import { seedPeople } from './people'
import { seedReminders } from './reminders'
import { seedSeals, seedServiceContracts } from './seals'
import type { ShipmentNote } from './shipmentNotes'
import { seedTenders } from './tenders'
import { seedTodos } from './todoSeeds'
import type { CardOrders, Todo } from './todos'
import { seedWebLogins } from './webLogins'

const seed = () => ({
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
  invoicing: seedInvoicing(),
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
  lastId: 90_000,
})

/** Everything the gateway knows. Acts change it; it is gone when the server ends. */
export type World = ReturnType<typeof seed>

export function createWorld(): World {
  const world = seed()
  // what follows from the records above
  for (const request of world.joinRequests.filter(({ joinStatus }) => joinStatus === 1)) tellAdministrators(world, request)
  seedTodos(world)
  seedDelegations(world)
  return world
}

/** An id that nothing else in this world has. */
export const newId = (world: World) => String(++world.lastId)
