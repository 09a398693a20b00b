import { byId } from '../find'
import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'
import { company, type Company } from '../world/companies'
import { now } from '../world/dates'
import { ADMINISTRATOR, holdersOf } from '../world/memberships'
import type { Person } from '../world/people'
import { escape, TODO } from '../world/todoSteps'
import { addTodo, finishTodos } from '../world/todos'
import { later } from './later'
import { addMember, tellPerson } from './members'
import { askForSettings } from './settings'

/** From this many failed comparisons on, people of the platform decide about a face. */
const REVIEWED_FROM = 3

/**
 * The face fits the ID card. Somebody who has logged in is certified at once. After a registration, or after so many
 * failures, people of the platform look at it first, which takes a moment.
 */
export function certifyPerson(world: World, person: Person, isLoggedIn: boolean): void {
  const isReviewed = !isLoggedIn || person.failedFaces >= REVIEWED_FROM
  person.rejectReasons = ''
  person.failedFaces = 0
  finishTodos(world, person.id, TODO.certifyPerson, TODO.certifyPersonToo)
  if (!isReviewed) return certify(person)
  person.authStatus = 2
  later(world, () => {
    certify(person)
    tellPerson(world, person, '您的实名认证已通过审核')
  })
}

function certify(person: Person): void {
  Object.assign(person, { authStatus: 3, authTime: now() })
  // the certified name takes the place of the one made from the number
  person.userName = person.fullName
}

/** Adds a company that is still to be certified; who names it administers it. */
export function foundCompany(world: World, name: unknown, founder: Person): Company {
  const fullName = String(name ?? '').trim()
  if (!fullName) throw refuse('请输入公司名称')
  if (world.companies.some((known) => known.name === fullName)) throw refuse('该企业已在平台注册，请申请加入')
  const founded = company({
    id: newId(world),
    name: fullName,
    authStatus: 1,
    companyAuthTime: '',
    nature: '',
    licence: undefined,
    letter: undefined,
    createTime: now(),
  })
  world.companies.push(founded)
  administer(world, founded, founder.id)
  founder.defaultCompanyId ??= founded.id
  askToCertify(world, founded)
  return founded
}

function administer(world: World, company: Company, personId: string): void {
  const { fullName } = byId(world.people, personId)
  addMember(world, { personId, companyId: company.id, roles: [ADMINISTRATOR], isSuperAdmin: true, createName: fullName })
  // from now on the company is theirs as a member
  delete company.applicantId
}

/** Those who can certify a company: its administrators, or somebody who does it for them. */
const certifiersOf = (world: World, { id, applicantId }: Company) => [
  ...(applicantId ? [applicantId] : []),
  ...holdersOf(world, id, ADMINISTRATOR),
]

/** A company that is not certified yet waits among the personal todos of those who can do it. */
export function askToCertify(world: World, company: Company, createTime = now()): void {
  const content = `${company.name}尚未完成企业认证，${company.reason || '请提交资料'}。`
  addTodo(world, {
    code: TODO.certifyCompany,
    title: '完成企业认证',
    content,
    personIds: certifiersOf(world, company),
    companyId: '',
    businessId: company.id,
    appId: 'qvra-user-server',
    createTime,
    detailContent: `<p>${escape(content)}</p><p><a href="#" onclick="contractClickHtml('${company.id}')">查看证件</a></p>`,
  })
}

/** Handed in, or handed in again: it waits for the platform. */
export function reviewCompany(world: World, company: Company): void {
  company.authStatus = 2
  company.reason = ''
  company.remindNum = 0
  finishTodos(world, company.id, TODO.certifyCompany)
  later(world, () => {
    Object.assign(company, { authStatus: 3, companyAuthTime: now() })
    // as its licence says
    company.creditCode ||= `91330203MA${company.id.slice(-7).padStart(7, '0')}X`
    company.address ||= '浙江省宁波市鄞州区首南街道泰康中路 500 号'
    const certifiers = certifiersOf(world, company)
    // a company that nobody belongs to yet is administered by whoever has certified it
    if (company.applicantId && !holdersOf(world, company.id, ADMINISTRATOR).length) administer(world, company, company.applicantId)
    for (const person of world.people.filter(({ id }) => certifiers.includes(id)))
      tellPerson(world, person, `${company.name}的企业认证已通过审核`)
    askForSettings(world, company.id)
  })
}
