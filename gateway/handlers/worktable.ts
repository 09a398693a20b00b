/*
 * Serves the worktable with its banners and grid of applications, the lists of members, join
 * requests and invitations, and the login to the web console by a scanned code. The three lists
 * work alike: they keep the calling company's records, apply the shared filter in fits together
 * with their own, and cut a page at the end. Logging in takes two calls, one that looks at the
 * code and one that uses it up. Saved grids, used codes and decided requests stay in the world for
 * later calls.
 */
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { decideJoinRequest } from '../flows/members'
import { membershipOf } from '../flows/session'
import { refuse } from '../refuse'
import { APPLICATIONS, gridOf, saveGrid } from '../world/applications'
import { sampleFile } from '../world/files'
import { ADMINISTRATOR, INVITATION_STATUS, roleId, roleNames } from '../world/memberships'
import { AUTH_STATUS, type Person } from '../world/people'

/** The worktable, the members that it previews, and the login to the web console. */
export default {
  homeApi: {
    swiperData: () => (['banner1.png', 'banner2.png', 'banner3.png'] as const).map((file) => ({ imageUrl: sampleFile(file).fileUrl })),

    getInfoByUuid({ world, body }) {
      const login = world.webLogins.find(({ uuid }) => uuid === body.uuid)
      // Scanning only reads the status, so the code stays valid until confirmOrCancelLogin uses
      // it. The failure text tells a code that is no longer waiting from one that is unknown.
      if (login?.status === 'waiting') return { statusCode: 20000, statusCodeName: '扫码成功' }
      return { statusCode: 20001, statusCodeName: login ? '二维码已失效，请刷新后重试' : '无法识别的二维码' }
    },
    confirmOrCancelLogin({ world, body, me }) {
      const login = world.webLogins.find(({ uuid }) => uuid === body.uuid)
      // The status is checked again because the code may have been used since the scan. An unknown
      // code fails here too, as its status is undefined.
      if (login?.status !== 'waiting') return { statusCode: 30001, statusCodeName: '二维码已失效，请刷新后重试' }
      // Leaving the waiting status makes the code good for one login; a second confirmation gets
      // the refusal above.
      Object.assign(login, { status: 'used', personId: me.id })
      return { statusCode: 30000, statusCodeName: '登录成功' }
    },
  },

  orderApi: {
    // one endpoint under two names: the flag tells whose list is meant
    applicationconfigData: ({ world, me, company, body }) =>
      body.indexFlag
        ? gridOf(world.grids, me, company).map(({ id, ...application }, sort) => ({ ...application, id, applicationId: id, sort }))
        : APPLICATIONS.map((application, sort) => ({ ...application, applicationId: application.id, sort })),
    saveAppList({ world, me, company, body }) {
      // Thrown before anything is saved, so the earlier grid stays.
      if (body.length > 11) throw refuse('工作台首页最多支持11个应用入口')
      // sort works in place, so it gets a copy and the body keeps its order.
      const sorted = [...body].sort((one, other) => one.sort - other.sort)
      // Only the ids are saved, in sorted order. applicationconfigData numbers the entries by
      // position from 0, so the order of the sort values counts and not their size.
      saveGrid(
        world.grids,
        me,
        company,
        sorted.map(({ applicationId }) => byId(APPLICATIONS, applicationId, '应用').id),
      )
      return null
    },
    permissionData({ world, me, company }) {
      const roles = membershipOf(world, me, company)?.roles ?? []
      // One matching role is enough: roles 1 and 2 together open both centres but not the console,
      // and the administrator gets all three. Someone without a membership has no roles and gets
      // an empty list.
      return [
        { appId: 'qvra-company-server', appName: '控制台', roles: [ADMINISTRATOR] },
        { appId: 'qvra-purchase-center', appName: '采购中心', roles: [ADMINISTRATOR, 1] },
        { appId: 'qvra-business-center', appName: '业务中心', roles: [ADMINISTRATOR, 2] },
      ]
        .filter((app) => roles.some((role) => app.roles.includes(role)))
        .map(({ appId, appName }) => ({ appId, appName }))
    },

    userManagementData(call) {
      const { world, company, page } = call
      // flatMap filters and joins in one pass: an empty list drops the member, an object keeps it
      // along with its person. A member of this company must have a person in the world, since
      // fits reads the name.
      const members = world.memberships.flatMap((member) => {
        const person = world.people.find(({ id }) => id === member.personId)!
        return member.companyId === company?.id && fits(call, person, member.createTime) ? { member, person } : []
      })
      const { authStatus, roleIdList } = call.body
      // An empty condition lets everybody through. Of the roles asked for, one is enough, and the
      // ids are compared as text so that numbers from the client match too.
      const found = members.filter(
        ({ member, person }) =>
          (!authStatus || person.authStatus === Number(authStatus)) &&
          (!roleIdList?.length || member.roles.some((role) => roleIdList.map(String).includes(roleId(role)))),
      )
      // The page is cut last; filtering afterwards would search within a single page.
      const { records, ...rest } = page(found)
      return {
        ...rest,
        records: records.map(({ member, person }) => ({
          id: member.id,
          ...describe(person),
          roleInfo: roleNames(member),
          userDuties: member.userDuties,
          authStatus: person.authStatus,
          authStatusName: AUTH_STATUS[person.authStatus],
          createName: member.createName,
          createTime: member.createTime,
        })),
      }
    },
    joinData(call) {
      const { world, company, body, page } = call
      const requests = world.joinRequests.flatMap((request) => {
        const person = world.people.find(({ id }) => id === request.personId)!
        // The client may send one status or a list, of which the first counts: 2 and [2, 3] both
        // ask for 2, and an empty list asks for no particular status.
        const asked = [body.joinStatus].flat()[0]
        const wanted = request.companyId === company?.id && (!asked || request.joinStatus === Number(asked))
        return wanted && fits(call, person, request.createTime) ? { request, person } : []
      })
      const { records, ...rest } = page(requests)
      return {
        ...rest,
        records: records.map(({ request, person }) => ({
          ...describe(person),
          id: request.id,
          joinReason: request.joinReason,
          joinStatus: request.joinStatus,
          createName: person.fullName,
          createTime: request.createTime,
        })),
      }
    },
    inviteJoinData(call) {
      const { world, me, company, body, page } = call
      const asked = [body.joinStatusSelect].flat()[0]
      // An invitation carries a fullName of its own, so it goes to fits directly and no person has
      // to exist for it.
      const found = world.invitations.filter(
        (invitation) =>
          invitation.companyId === company?.id &&
          (!asked || invitation.status === Number(asked)) &&
          fits(call, invitation, invitation.createTime),
      )
      const { records, ...rest } = page(found)
      return {
        ...rest,
        records: records.map(({ id, fullName, phone, status, createName, createTime }) => {
          // The code shown belongs to whoever sent the invitation, found by name; if nobody has
          // that name, the caller's own code is used.
          const { invitationCode } = world.people.find((person) => person.fullName === createName) ?? me
          // Here joinStatus is the entry from INVITATION_STATUS, whereas joinData sends the number
          // itself.
          const joinStatus = INVITATION_STATUS[status]
          return { id, fullName, phone, referralCode: invitationCode, invitationCode, joinStatus, createName, createTime }
        }),
      }
    },
    joinCount: ({ world, company }) =>
      world.joinRequests.filter(({ companyId, joinStatus }) => companyId === company?.id && joinStatus === 1).length,
    applyJoin({ world, me, company, body }) {
      // The role is checked before the request is looked up or decided. Someone without a
      // membership in the company is refused in the same way.
      if (!membershipOf(world, me, company)?.roles.includes(ADMINISTRATOR)) throw refuse('只有管理员可以审核加入申请')
      decideJoinRequest(world, byId(world.joinRequests, body.id, '申请'), body.isConfirm, me, body.refuseReason)
      return null
    },
  },
} satisfies Handlers

/**
 * Fields are picked one by one and the person is not spread, which keeps things like the identity
 * card out of the lists.
 */
const describe = ({ consumerId, fullName, mobile, invitationCode }: Person) => ({
  consumerId,
  fullName,
  mobile,
  // the previews and the full lists read the code under different names
  referralCode: invitationCode,
  invitationCode,
})

/** The part of the filter that all three lists of people share. */
function fits({ body }: Call, { fullName }: { fullName: string }, createTime: string): boolean {
  // The first ten characters are the day, and days written as year, month and day with leading
  // zeros sort correctly as text. Both ends are included: a record made at 18:20 on the end date
  // still counts, which a comparison with the full time would miss.
  const day = createTime.slice(0, 10)
  return (
    (!body.fullName || fullName.includes(String(body.fullName).trim())) &&
    (!body.createStartDate || day >= body.createStartDate) &&
    (!body.createEndDate || day <= body.createEndDate)
  )
}
