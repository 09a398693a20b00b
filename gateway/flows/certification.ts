import type { World } from '../world'
import type { Company } from '../world/companies'
import { now } from '../world/dates'
import { addMessage } from '../world/messages'
import type { Person } from '../world/people'
import { finishTodos } from '../world/todos'

/** The face fits the ID card: the person is certified at once. */
export function certifyPerson(world: World, person: Person): void {
  person.authStatus = 3
  person.authTime = now()
  person.rejectReasons = ''
  // the certified name takes the place of the one made from the number
  if (person.fullName) person.userName = person.fullName
  finishTodos(world, person.id, 5, 55)
}

/** Somebody of the platform has to look at it first. */
export function reviewPerson(person: Person): void {
  person.authStatus = 2
}

export function certifyCompany(world: World, company: Company): void {
  company.authStatus = 3
  company.companyAuthTime = now()
  company.reason = ''
  company.remindNum = 0
  finishTodos(world, company.id, 6)
  for (const { personId } of world.memberships.filter(({ companyId }) => companyId === company.id)) {
    addMessage(world, {
      personId,
      companyId: company.id,
      clientId: 'qvra-company-server',
      messageContent: `${company.name} 已通过企业认证。`,
    })
  }
}

/** Handed in, or handed in again: it waits for the platform. */
export function reviewCompany(company: Company): void {
  company.authStatus = 2
  company.reason = ''
  company.remindNum = 0
}
