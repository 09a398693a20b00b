/*
 * Handlers answer by reading or changing the shared `world` object directly, and return plain
 * data, or null after a change. Addresses and feedback are first narrowed to the caller by
 * `addressesOf` and `feedbackOf`, and an id is then looked up in that narrowed list, not in the
 * whole world. Input is read and refused before stored records are touched. Joining a company,
 * checking a code and ending the account are handed to the flows.
 */
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { cancelAccount } from '../flows/cancellation'
import { askToJoin } from '../flows/members'
import { checkSmsCode, companiesOf } from '../flows/session'
import { refuse } from '../refuse'
import { newId } from '../world/ids'
import type { Address } from '../world/addresses'
import { now } from '../world/dates'
import type { Feedback } from '../world/feedback'
import { roleNames } from '../world/memberships'
import { AUTH_STATUS } from '../world/people'

/** What people settle for themselves: their companies, addresses, feedback and invitations, the number and the end of their account. */
export default {
  loginApi: {
    // `void` drops whatever the check returns, so only an exception from it can tell the client
    // that the code was not accepted.
    checkCode: ({ body }) => void checkSmsCode(body.code),
  },

  myApi: {
    invitationData: ({ me: { fullName, mobile, invitationCode } }) => ({ fullName, mobile, invitationCode }),
    companyList: ({ world, me, page }) =>
      page(
        companiesOf(world, me).map(({ id, name, authStatus }) => ({
          companyId: id,
          companyName: name,
          isDefault: me.defaultCompanyId === id ? 1 : 0,
          status: authStatus,
          statusName: AUTH_STATUS[authStatus],
        })),
      ),
    setDefaultCompany({ world, me, query }) {
      // The id is looked up among the caller's own companies, the same list that `companyList`
      // shows, so a foreign company cannot become the default.
      me.defaultCompanyId = byId(companiesOf(world, me), query.id, '企业').id
      return null
    },
    joinCompanySelectList({ world, body }) {
      // Spaces alone count as no name. An empty name has to be refused because `includes('')` is
      // true for every company and would list them all.
      const name = String(body.companyName ?? '').trim()
      if (!name) throw refuse('请输入企业名称')
      return world.companies
        .filter((company) => company.authStatus === 3 && company.name.includes(name))
        .map(({ id, name }) => ({ id, name }))
    },
    joinCompany({ world, me, body }) {
      if (me.authStatus !== 3) throw refuse('请先完成个人认证')
      askToJoin(world, me, byId(world.companies, body.companyId, '企业').id, body.joinReason)
      return null
    },

    consigneeList: (call) => addressesOf(call).map(toConsigneeAddress),
    addressDetail: (call) => toConsigneeAddress(byId(addressesOf(call), call.query.id, '地址')),
    addAddress(call) {
      // The owner comes from the session and not from the body. `readAddress` runs first, so
      // refused input uses up no id.
      const address = { ...readAddress(call), id: newId(call.world), personId: call.me.id }
      call.world.addresses.push(address)
      keepOneDefault(call, address)
      return null
    },
    updateAddress(call) {
      // Changes the stored object in place; `id` and `personId` survive because `readAddress`
      // returns neither. Both arguments are evaluated before the assignment, so refused input
      // leaves the old address as it was.
      const address = Object.assign(byId(addressesOf(call), call.body.id, '地址'), readAddress(call))
      keepOneDefault(call, address)
      return null
    },
    removeAddress(call) {
      // All ids are looked up before the list is replaced, so a failing lookup removes nothing.
      const removed = call.body.idList.map((id: unknown) => byId(addressesOf(call), id, '地址'))
      call.world.addresses = call.world.addresses.filter((address) => !removed.includes(address))
      return null
    },

    addFeedback({ world, me, body }) {
      const { questionTitle, questionDescribe } = body
      if (!questionTitle?.trim() || !questionDescribe?.trim()) throw refuse('请填写标题和内容')
      // New entries go to the front, which is why the list comes out newest first without sorting.
      world.feedback.unshift({ id: newId(world), personId: me.id, questionTitle, questionDescribe, createTime: now(), replies: [] })
      return null
    },
    getFeedbackList(call) {
      // Paging comes before the conversion, so only the records of the page are converted; the
      // other paging fields pass through.
      const { records, ...rest } = call.page(feedbackOf(call))
      return { ...rest, records: records.map((feedback) => toFeedbackRecord(call, feedback)) }
    },
    getFeedbackDetails: (call) => toFeedbackRecord(call, byId(feedbackOf(call), call.query.id, '反馈')),

    applyCancelAccount: ({ world, me }) => ({
      userList: world.memberships
        .filter(({ personId, status }) => personId === me.id && status === 1)
        .map((member) => ({ companyName: byId(world.companies, member.companyId, '企业').name, roleInfo: roleNames(member) })),
      wait: world.todos.filter(({ personIds, doneTime }) => personIds.includes(me.id) && !doneTime).length,
    }),
    applyCancelSubmit({ world, me, body }) {
      // Must come first: an exception here is what stops the account from being cancelled.
      checkSmsCode(body.code)
      cancelAccount(world, me)
      return null
    },
  },
} satisfies Handlers

/**
 * The array is new but its elements are the stored objects. Changing an element changes the world,
 * whereas adding to or removing from this array does not.
 */
const addressesOf = ({ world, me }: Call) => world.addresses.filter(({ personId }) => personId === me.id)

const toConsigneeAddress = ({ personId: _, ...address }: Address) => ({
  ...address,
  areaCodeList: [address.firstAreaCode, address.secondAreaCode, address.thirdAreaCode],
})

function readAddress({ body }: Call): Omit<Address, 'id' | 'personId'> {
  const { consigneeName, consigneePhone, consigneeRegion, firstAreaCode, secondAreaCode, thirdAreaCode, addressDetails, zipCode } = body
  if (!consigneeName || !consigneeRegion || !thirdAreaCode || !addressDetails) throw refuse('请填写完整的地址')
  // Takes a 1 followed by exactly ten digits, so 11 digits pass while 10 or 12 are refused.
  if (!/^1\d{10}$/.test(consigneePhone)) throw refuse('手机号码不正确')
  return {
    consigneeName,
    consigneePhone,
    consigneeRegion,
    firstAreaCode: String(firstAreaCode),
    secondAreaCode: String(secondAreaCode),
    thirdAreaCode: String(thirdAreaCode),
    addressDetails,
    zipCode,
    isDefault: body.isDefault ? 1 : 0,
  }
}

function keepOneDefault(call: Call, chosen: Address): void {
  // With A as default and B saved with `isDefault` 1, A becomes 0 and B stays 1. Saving an address
  // that is not the default changes no other, so a person may have none. The comparison is by
  // identity, so `chosen` must be the stored object.
  if (chosen.isDefault) for (const address of addressesOf(call)) address.isDefault = address === chosen ? 1 : 0
}

const feedbackOf = ({ world, me }: Call) => world.feedback.filter(({ personId }) => personId === me.id)

/**
 * The caller's names can stand for the author because callers pass only entries from `feedbackOf`.
 */
const toFeedbackRecord = ({ me }: Call, { personId: _, replies, ...feedback }: Feedback) => ({
  ...feedback,
  createName: me.userName,
  createFullName: me.fullName,
  feedbackReplyList: replies,
})
