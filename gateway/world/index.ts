import { seedCompanies } from './companies'
import { seedInvitations, seedJoinRequests, seedMemberships } from './memberships'
import { seedAnnouncements, seedMessages } from './messages'
import { seedPeople } from './people'
import type { Todo } from './todos'

/** Everything the gateway knows. Acts change it; it is gone when the server ends. */
export function createWorld() {
  return {
    people: seedPeople(),
    companies: seedCompanies(),
    memberships: seedMemberships(),
    joinRequests: seedJoinRequests(),
    invitations: seedInvitations(),
    todos: [] as Todo[],
    messages: seedMessages(),
    announcements: seedAnnouncements(),
    lastId: 90_000,
  }
}

export type World = ReturnType<typeof createWorld>

/** An id that nothing else in this world has. */
export const newId = (world: World) => String(++world.lastId)
