import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import type { Company } from '../world/companies'
import { now } from '../world/dates'
import { ADMINISTRATOR, holdersOf, ROLES, type JoinRequest, type Membership } from '../world/memberships'
import type { Person } from '../world/people'
import { addMessage } from '../world/messages'
import { TODO } from '../world/todoSteps'
import { addTodo, finishTodos } from '../world/todos'
import { later } from './later'
import { companiesOf, membershipOf } from './session'
import { shareSteps } from './todos'

/**
 * Only the two ids are required; whatever else is given replaces the defaults in `addMember`.
 */
type NewMember = Pick<Membership, 'personId' | 'companyId'> & Partial<Membership>

export function addMember(world: World, member: NewMember): Membership {
  const added: Membership = {
    id: newId(world),
    roles: [7],
    isSuperAdmin: false,
    userDuties: '',
    status: 1,
    createName: '',
    createTime: now(),
    ...member,
  }
  world.memberships.push(added)
  // The person must already be known, since invitations are matched by mobile number and not by
  // id.
  const { mobile } = world.people.find(({ id }) => id === member.personId)!
  for (const invitation of world.invitations) {
    if (invitation.phone === mobile && invitation.companyId === member.companyId && invitation.status === 1) invitation.status = 2
  }
  return added
}

/** A disabled member can't act for the company any more. */
export function disableMember(member: Membership): void {
  if (member.isSuperAdmin) throw refuse('超级管理员不能停用')
  // The membership stays in the list, so it can be enabled again with its roles unchanged.
  Object.assign(member, { status: 0, leftTime: now() })
}

export function enableMember(member: Membership): void {
  Object.assign(member, { status: 1, leftTime: undefined })
}

/** Asks people to join the company; one who belongs to it already stops the whole list. */
export function invite(world: World, company: Company, by: Person, people: { mobile: string; fullName: string }[]): void {
  // Checks the whole list before adding anything, so one member in it leaves no half-sent
  // invitations. A number that nobody has matches no membership and passes.
  for (const { mobile } of people) {
    const person = world.people.find((known) => known.mobile === mobile)
    if (world.memberships.some(({ personId, companyId }) => personId === person?.id && companyId === company.id)) {
      throw refuse(`${mobile} 已是企业成员，无需邀请`)
    }
  }
  // Added in one call to keep their order: A and B put before C give A, B, C.
  world.invitations.unshift(
    ...people.map(({ mobile, fullName }) => ({
      id: newId(world),
      companyId: company.id,
      fullName,
      phone: mobile,
      status: 1 as const,
      createName: by.fullName,
      createTime: now(),
    })),
  )
}

/** Asks to join a company: its administrators find it in their lists and among their todos. */
export function askToJoin(world: World, person: Person, companyId: string, joinReason: string): JoinRequest {
  const ofBoth = (record: { personId: string; companyId: string }) => record.personId === person.id && record.companyId === companyId
  if (world.memberships.some(ofBoth)) throw refuse('您已是该企业的成员')
  // Only an open request blocks another; after a refusal the person may ask again.
  if (world.joinRequests.some((request) => ofBoth(request) && request.joinStatus === 1)) throw refuse('您已提交过申请，请等待企业确认')
  const request: JoinRequest = {
    id: newId(world),
    personId: person.id,
    companyId,
    joinReason,
    joinStatus: 1,
    refuseReason: '',
    createTime: now(),
  }
  world.joinRequests.unshift(request)
  tellAdministrators(world, request)
  return request
}

export function tellAdministrators(world: World, request: JoinRequest): void {
  const person = world.people.find(({ id }) => id === request.personId)!
  addTodo(world, {
    code: TODO.answerJoinRequest,
    personIds: holdersOf(world, request.companyId, ADMINISTRATOR),
    companyId: request.companyId,
    businessId: request.id,
    title: '新成员申请加入',
    content: `${person.fullName}（${person.mobile}）申请加入企业，请审核。`,
    detailContent: `<p>${person.fullName}（${person.mobile}）申请加入企业，请审核。</p><p>申请理由：${request.joinReason}</p>`,
    createTime: request.createTime,
  })
}

/** Whether in the list or in the todo: a request is decided once, for both, and the person is told. */
export function decideJoinRequest(world: World, request: JoinRequest, accepted: boolean, by: Person, refuseReason = ''): void {
  // Comes before any change, so a second decision can't add a second membership.
  if (request.joinStatus !== 1) throw refuse('该申请已处理')
  request.joinStatus = accepted ? 2 : 3
  request.refuseReason = accepted ? '' : refuseReason
  if (accepted) {
    const member = addMember(world, { personId: request.personId, companyId: request.companyId, createName: by.fullName })
    // Until this runs, the member has the default role from `addMember`.
    later(world, () => giveRole(world, member, by))
  }
  finishTodos(world, request.id, TODO.answerJoinRequest)
  const person = world.people.find(({ id }) => id === request.personId)!
  const { name } = world.companies.find(({ id }) => id === request.companyId)!
  tellPerson(world, person, accepted ? `${name}已同意您的加入申请` : `${name}拒绝了您的加入申请：${refuseReason || '未说明原因'}`)
}

/**
 * The role given when the one who accepted has none besides administering.
 */
const PURCHASER = 1

/** At a computer the administrator makes the new colleague what they are themselves, besides administering: a purchaser, or in sales. */
function giveRole(world: World, member: Membership, by: Person): void {
  const company = byId(world.companies, member.companyId)
  // Looks at the roles when it runs, not when the request was accepted. An administrator who also
  // holds role 2 passes on 2; one who only administers, or has no membership found, gives
  // `PURCHASER`.
  const role = membershipOf(world, by, company)?.roles.find((one) => one !== ADMINISTRATOR) ?? PURCHASER
  // Replaces the default role instead of adding to it, before the steps for the new role are
  // shared.
  member.roles = [role]
  shareSteps(world, member, role)
  tellPerson(world, byId(world.people, member.personId), `您在${company.name}的角色已设为：${ROLES[role]}`)
}

/** Messages belong to the company for which one acts: this one stands where the person looks first. */
export function tellPerson(world: World, person: Person, messageContent: string): void {
  // The default company comes first, then the first one the person belongs to. Somebody just
  // refused may have neither, and the message is still written.
  addMessage(world, { personId: person.id, companyId: person.defaultCompanyId ?? companiesOf(world, person)[0]?.id ?? '', messageContent })
}
