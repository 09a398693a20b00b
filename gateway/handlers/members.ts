/*
 * Shows and changes the members of a company, their certification and their roles. Two records
 * stand behind one member: the person, found by consumerId, and the membership, which ties that
 * person to a company and carries status and roles. Handlers therefore take one id or the other,
 * or both. Reads shape their answers here; enabling, disabling and inviting are left to the flows.
 */
import type { Handlers } from '../call'
import { byConsumerId, byId } from '../find'
import { disableMember, enableMember, invite } from '../flows/members'
import { membershipOf } from '../flows/session'
import { refuse } from '../refuse'
import { ADMINISTRATOR, roleNames } from '../world/memberships'
import { AUTH_STATUS } from '../world/people'
import { roles } from '../world/roles'

/** What an administrator reads and changes about the people of the company. The lists of people are the worktable's. */
export default {
  orderApi: {
    // Needs both ids: id selects the membership with its roles and status, consumerId the person
    // with name and certification.
    userManagementDetails({ world, company, query }) {
      const member = byId(world.memberships, query.id, '成员')
      // The membership is compared with the caller's company, so one of another company is
      // refused, as is a caller without a company.
      if (member.companyId !== company?.id) throw refuse('该成员不属于当前企业')
      const { userName, fullName, mobile, authStatus } = byConsumerId(world.people, query.consumerId)
      const { status, createTime, createName } = member
      return {
        userName,
        fullName,
        mobile,
        roleName: roleNames(member),
        companyName: company.name,
        createTime,
        createName,
        status,
        authStatus,
        authStatusName: AUTH_STATUS[authStatus],
      }
    },
    authInformation({ world, query }) {
      const { fullName, mobile, idCard, authStatus, authTime } = byConsumerId(world.people, query.consumerId)
      // The identity card counts as uploaded only with both front and back. A card without an
      // expiry shows a word in place of its end date.
      return {
        fullName,
        mobile,
        expertsIdentityCard: idCard.number,
        identityCardStartDate: idCard.startDate,
        identityCardEndDate: idCard.isLongTime ? '长期' : idCard.endDate,
        isUploadIdentity: idCard.front && idCard.back ? 1 : 0,
        // nobody is certified without a look at the face
        isAuthFace: authStatus === 3 ? 1 : 0,
        authStatus,
        authStatusName: AUTH_STATUS[authStatus],
        authTime,
      }
    },
    editUserStatus({ world, me, company, query }) {
      // A caller without a membership yields undefined here and is refused like a member who lacks
      // the role.
      if (!membershipOf(world, me, company)?.roles.includes(ADMINISTRATOR)) throw refuse('只有管理员可以启用或停用成员')
      // userId holds the id of a membership, not that of a person.
      const member = byId(world.memberships, query.userId, '成员')
      // Only the text '0' disables; every other value, even a missing one, enables.
      if (query.status === '0') disableMember(member)
      else enableMember(member)
      return null
    },

    enterpriseInvite({ world, query }) {
      const { fullName, mobile } = byConsumerId(world.people, query.consumerId)
      return { companyName: byId(world.companies, query.companyId, '企业').name, fullName, mobile }
    },
    // True means that the number already has an account.
    mobileCheckExit: ({ world, query }) => world.people.some(({ mobile }) => mobile === query.phone),
    saveInvite({ world, me, company, body }) {
      if (!company) throw refuse('您还没有加入企业，不能邀请他人')
      invite(world, company, me, body.invitedPersonVoList)
      return null
    },

    roleList: ({ page }) => page(roles),
    permissionSpecification: ({ query }) => ({ noteInfo: byId(roles, query.roleId, '角色').noteInfo }),
    currentRoleUser({ world, company, query }) {
      // Memberships store the roleUserType and not the id of the role, so the role has to be
      // looked up first.
      const { roleUserType } = byId(roles, query.roleId, '角色')
      return world.memberships
        .filter((member) => member.companyId === company?.id && member.roles.includes(roleUserType))
        .map(({ personId }) => byId(world.people, personId, '用户'))
        .map(({ fullName, mobile }) => ({ fullName, mobile }))
    },
  },
} satisfies Handlers
