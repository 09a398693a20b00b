/*
 * Logs people in and tells who they are in the company they act for. Logging in and changing
 * company both end in openSession, the latter with the chosen company, and the user's data is
 * built from the person and company of the call. Agreements are read from a fixed table.
 */
import type { Handlers } from '../call'
import { checkSmsCode, companiesOf, membershipOf, openSession, personByMobile, userDto } from '../flows/session'
import { refuse } from '../refuse'
import { AGREEMENTS, type Agreement } from '../world/agreements'
import { roleNames } from '../world/memberships'
import { todosOf } from '../world/todos'

/** Logging in, and who one is in which company. */
export default {
  loginApi: {
    getLoginCode: () => null,
    loginByMobile({ world, body }) {
      // Gives nothing back, so a wrong code can stop the login only by throwing, which is why this
      // comes before the session is opened.
      checkSmsCode(body.sendSmsVo?.code)
      return openSession(world, personByMobile(world, String(body.sendSmsVo?.phone ?? '')))
    },
    userInfo: ({ world, me, company }) => userDto(world, me, company),
    getAgreement: ({ query }) => agreement(query.code!),
    getAgreementFace: ({ query }) => agreement(query.title!),
  },

  myApi: {
    authStatusByPhone({ world, query }) {
      const person = world.people.find(({ mobile }) => mobile === query.mobile)
      // 1 stands for an unknown number, 2 for a person whose authStatus is not yet 3, and 3 for
      // one who has reached it.
      return person ? (person.authStatus === 3 ? 3 : 2) : 1
    },
    userInfo: ({ world, me, company }) => userDto(world, me, company),
    userInfoData({ world, me, company }) {
      const member = membershipOf(world, me, company)
      return {
        companyName: company?.name ?? '个人',
        companyAuthStatus: company?.authStatus ?? 1,
        roleTypes: member?.roles ?? [],
        roleInfo: member ? roleNames(member) : '',
        belongCompanyList: companiesOf(world, me).map(({ id, name }) => {
          const waiting = todosOf(world, me.id, id).filter(({ doneTime }) => !doneTime)
          const approvalCount = waiting.filter(({ type }) => type === 2).length
          return { id, name, backCount: waiting.length - approvalCount, approvalCount }
        }),
      }
    },
  },

  orderApi: {
    companyChange({ world, me, query }) {
      // Searching only the caller's own companies keeps a session from being opened for any other.
      const company = companiesOf(world, me).find(({ id }) => id === query.companyId)
      if (!company) throw refuse('您不是该企业的成员')
      return openSession(world, me, company)
    },
  },
} satisfies Handlers

function agreement(key: string): Agreement {
  const found = AGREEMENTS[key]
  if (!found) throw refuse('没有找到该协议')
  return found
}
