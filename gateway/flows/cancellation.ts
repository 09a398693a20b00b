import { refuse } from '../refuse'
import type { World } from '../world'
import type { Person } from '../world/people'
import { disableMember } from './members'

/** Ends an account for good. What the person has done stays with their companies; the number may register anew. */
export function cancelAccount(world: World, person: Person): void {
  const memberships = world.memberships.filter(({ personId, status }) => personId === person.id && status === 1)
  if (memberships.some(({ isSuperAdmin }) => isSuperAdmin)) throw refuse('请先变更企业超级管理员')
  for (const member of memberships) disableMember(member)
  person.mobile = '已注销'
  person.isCancelled = true
}
