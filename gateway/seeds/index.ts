import { tellAdministrators } from '../flows/members'
import { newWorld, type World } from '../world'
import { seedDelegations } from '../world/delegations'
import { seedInvoices } from './invoices'
import { seedTodos } from './todos'

/** The world as everybody finds it: the records that stand for themselves, and what people have done with them. */
export function createWorld(): World {
  const world = newWorld()
  const { messages } = world
  // what lies in the past tells nobody anything
  world.messages = []
  for (const request of world.joinRequests.filter(({ joinStatus }) => joinStatus === 1)) tellAdministrators(world, request)
  seedInvoices(world)
  seedTodos(world)
  seedDelegations(world)
  return Object.assign(world, { messages, pending: [] })
}
