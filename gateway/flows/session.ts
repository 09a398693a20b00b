import type { World } from '../world'
import type { Company } from '../world/companies'
import { newId } from '../world/ids'
import { roleId } from '../world/memberships'
import { newPerson, type Person } from '../world/people'
import { refuse } from '../refuse'

/** Logs in at any time, whether a code was asked for or not. */
const SMS_CODE = '246810'

export function checkSmsCode(code: unknown): void {
  if (String(code ?? '').trim() !== SMS_CODE) throw refuse('验证码错误')
}

/** The companies in which the person may act. */
export function companiesOf(world: World, person: Person): Company[] {
  const ids = world.memberships.filter((member) => member.personId === person.id && member.status === 1).map((member) => member.companyId)
  return world.companies.filter((company) => ids.includes(company.id))
}

export function membershipOf(world: World, person: Person, company: Company | undefined) {
  return world.memberships.find((member) => member.personId === person.id && member.companyId === company?.id)
}

/** The person with this number; an account is made for a number that has none. */
export function personByMobile(world: World, mobile: string): Person {
  const known = world.people.find((person) => person.mobile === mobile)
  if (known) return known
  if (!/^1\d{10}$/.test(mobile)) throw refuse('请输入正确的手机号')
  const person = newPerson({ mobile, id: newId(world), consumerId: newId(world) })
  world.people.push(person)
  return person
}

/** The answer of every call that begins a session or binds it to another company. */
export function openSession(world: World, person: Person, company = companyOf(world, person)) {
  return {
    token_type: 'Bearer',
    access_token: tokenFor(person, company),
    userDto: userDto(world, person, company),
    mobile: person.mobile,
  }
}

export type LoginResult = ReturnType<typeof openSession>

/** The user record of a session, as the client keeps it. */
export function userDto(world: World, person: Person, company: Company | undefined) {
  return {
    id: person.id,
    consumerId: person.consumerId,
    userName: person.userName,
    fullName: person.fullName,
    mobile: person.mobile,
    companyId: company?.id ?? '',
    companyName: company?.name ?? '个人',
    authStatus: person.authStatus,
    address: person.address,
    invitationCode: person.invitationCode,
    roleIdList: membershipOf(world, person, company)?.roles.map(roleId) ?? [],
    isVirtual: company ? 0 : 1,
  }
}

/** The company in which a person acts: the asked one if they (still) belong to it, else their default one. */
function companyOf(world: World, person: Person, companyId = person.defaultCompanyId): Company | undefined {
  const companies = companiesOf(world, person)
  return companies.find((company) => company.id === companyId) ?? companies[0]
}

// A token says itself whose it is, so that a session outlives a restart and a reset of the gateway.
const tokenFor = (person: Person, company: Company | undefined) => btoa(JSON.stringify([person.id, company?.id]))

/** Who sent this `Authorization` header, and for which company; nothing for a token that is not valid (any more). */
export function readSession(world: World, authorization: string): { me: Person; company?: Company } | undefined {
  try {
    const [id, companyId] = JSON.parse(atob(authorization.replace(/^Bearer /, '')))
    const me = world.people.find((person) => person.id === id)
    return me && !me.isCancelled ? { me, company: companyOf(world, me, companyId ?? undefined) } : undefined
  } catch {
    return undefined
  }
}
