/*
 * Lets the two parties of an order read its contract, add pages, comment and decide on approvals.
 * Apart from the two lists, the handlers start from find, which searches only the orders of the
 * caller's company and brings back the order with its contract. The stage of the order then
 * settles most of what the detail page shows. Approval steps are read and taken by the contract
 * flow in the name of the calling person and company.
 */
import type { ApprovalNode } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { contractLevels, stepsOf, submitStep } from '../flows/contracts'
import { isAsked, passesOf } from '../flows/levels'
import { companyName, contractHead, ordersOf, ownOrders, personName, sideOf, type Side } from '../views/orders'
import { newId } from '../world/ids'
import { contractOf, stageOf, type Comment, type Contract, type Stage } from '../world/contracts'
import { now } from '../world/dates'
import type { FileInfo } from '../world/files'
import { isBinding, isFulfilled, isQuick, type Order } from '../world/orders'
import { TODO } from '../world/todoSteps'
import { isToSeal } from '../world/todos'

/** The contracts of orders under way and finished; of each one its pages, its approval and what people say about it. */
export default {
  orderApi: {
    purchaseInvoiceList: (call) => list(call, 'buyer'),
    businessInvoiceList: (call) => list(call, 'seller'),

    // Reading has a side effect: the view is counted before the answer is built, so the number
    // shown includes the present one.
    approveInvoiceDetails(call) {
      const { order, contract } = find(call)
      contract.views++
      const side = sideOf(call.company, order)
      // The key is put together from the side, so a buyer sees buyerPersonId and a seller
      // sellerPersonId: the initiator is the one of the caller's own company.
      const initiator = byId(call.world.people, order[`${side}PersonId`], '用户')
      const stage = stageOf(call.world, order)
      // True when the present stage is one of those named; it does not ask whether a stage has
      // been passed.
      const isOver = (...stages: Stage[]) => stages.includes(stage)
      // At stage seal, for example, platformAuditStatus is 1, both seal statuses are 1, and the
      // four approvalInfo entries have passType 1. Once signed these become 2, 3 and 1, with
      // passType 0. A refused or revoked contract has no passType at all. Page sequences count
      // from 1.
      return {
        id: order.id,
        ...contractHead(order),
        pageViewNumbers: contract.views,
        contractFile: contract.pages.map((page, index) => ({ ...page, sequence: index + 1 })),
        initiator: { userId: initiator.id, fullName: initiator.fullName, mobilePhone: initiator.mobile },
        companyId: order.buyerId,
        platformAuditStatus: { offered: 0, draft: 0, review: 1, seal: 1, signed: 2, refused: 3, revoked: 4 }[stage],
        sealApplyStatus: isOver('signed') ? 3 : 1,
        nailSealApplyStatus: isOver('revoked') ? 7 : 1,
        ...approvalsFor(call, order, contract),
        approvalInfo: [1, 2, 2, 2].map((signatoryType) => ({
          signatoryType,
          passType: isOver('review', 'seal', 'signed') ? Number(!isOver('signed')) : undefined,
        })),
      }
    },
    approveInvoiceSetDetails(call) {
      const { order } = find(call)
      // The map keeps the order of the ids, so the buyer comes first. The exclamation marks below
      // are for the type checker: two ids in give two companies out.
      const [buyer, seller] = [order.buyerId, order.sellerId].map((id) => byId(call.world.companies, id, '公司'))
      return {
        contractCode: order.code,
        orderType: isQuick(order) ? 1 : 2,
        companyName: buyer!.name,
        creditCode: buyer!.creditCode,
        collectionName: seller!.name,
        collectionCreditCode: seller!.creditCode,
      }
    },
    // New pages go to the end, so existing ones keep their sequence. Copying three named fields
    // keeps anything else in the request out of the contract.
    invoiceAddFile(call) {
      const { contract } = find(call)
      contract.pages.push(...call.body.fileInfo.map(({ fileName, fileType, fileUrl }: FileInfo) => ({ fileName, fileType, fileUrl })))
      return null
    },

    commentInvoiceDetails: (call) => find(call).contract.comments.map((comment) => toComment(call, comment)),
    // Type 2 is a reply and joins the comment it belongs to; any other type starts a new comment.
    // Replies get no id of their own, so threads are one level deep and toPersonId tells whom a
    // reply addresses.
    invoiceComment(call) {
      const { comments } = find(call).contract
      const { commentType, commentDetails: text, contractCommentId, replyUserId: toPersonId } = call.body
      const remark = { personId: call.me.id, time: now(), text }
      if (commentType === 2) byId(comments, contractCommentId, '评论').replies.push({ ...remark, toPersonId })
      else comments.push({ ...remark, id: newId(call.world), replies: [] })
      return null
    },

    approvalInvoiceStep(call) {
      const { order, contract } = find(call)
      return stepsOf(call.world, order, contract, memberOf(call))
    },
    invoiceSubmit(call) {
      const { order, contract } = find(call)
      submitStep(call.world, order, contract, memberOf(call), call.body.type, call.body.refuseDesc)
      return null
    },
  },
} satisfies Handlers

/**
 * The company may be missing from a call, in which case companyId is undefined.
 */
const memberOf = ({ me, company }: Call) => ({ personId: me.id, companyId: company?.id })

/** One contract for each order that has got one, and is bound by it. */
function list({ world, company, body, page }: Call, side: Side) {
  // The client may send one state or several, as numbers or text: 3 becomes ['3'], and [2, '3']
  // becomes ['2', '3']. Without a type the list is ['undefined'], which matches no order.
  const asked = [body.type].flat().map(String)
  const found = ordersOf(world, company?.id, side).filter(
    (order) => isBinding(order) && order.contractFiles.length && asked.includes(contractState(order)),
  )
  // Paging comes before the mapping, so names are looked up for the records of one page and not
  // for the whole list.
  const { records, ...rest } = page(found)
  return {
    ...rest,
    records: records.map((order) => ({
      id: order.id,
      ...contractHead(order),
      signTory: companyName(world, side === 'buyer' ? order.sellerId : order.buyerId),
      createTypeName: isQuick(order) ? '模板创建' : '上传文件',
      principalName: personName(world, side === 'buyer' ? order.buyerPersonId : order.sellerPersonId),
    })),
  }
}

/** 0 to 2 until it is fulfilled, then 3. */
const contractState = (order: Order) => (isFulfilled(order) ? '3' : '2')

/** A contract has the id of its order. */
function find({ world, company, query, body }: Call) {
  // Handlers get the id under different names, and the first one present counts. An empty text is
  // present too, so it would be used and not skipped.
  const order = byId(ownOrders(world, company), query.id ?? query.contractId ?? body.contractId, '合同')
  return { order, contract: contractOf(world, order) }
}

/** The levels of the user's company. There is no list until somebody has been asked, and an empty one where nobody had to be. */
function approvalsFor({ world, company }: Call, order: Order, { passes }: Contract) {
  const stage = stageOf(world, order)
  const isSigned = stage === 'signed'
  // the seller's people approve nothing
  if (sideOf(company, order) === 'seller') return isSigned ? { contractApprove: [], sealApprove: [] } : {}

  const { review, seal } = contractLevels(world, order)
  // Past the review stage without a single pass, the levels were not used, and the list is empty.
  // With at least one pass they stay visible.
  const reviewers = stage === 'review' || passes.length ? review : []
  // for the seal of a drafted contract its levels get no todo
  const isAskedHere = stage === 'seal' && seal.length > 0 && !isToSeal(world, order.id)
  const isSealAsked = isAskedHere || isAsked(world, TODO.approveContractSeal, order)
  // Undefined means no list yet, which differs from an empty one. Within a level only the person
  // who passed it gets passType 0: if 7 passed a level shared with 8, then 7 has 0 and 8 has 1.
  return {
    contractApprove: ['review', 'seal', 'signed'].includes(stage) ? levels(reviewers, passes) : undefined,
    sealApprove: isSealAsked ? levels(seal, passesOf(world, TODO.approveContractSeal, order)) : isSigned ? [] : undefined,
  }
}

/** At each level one of its people decides. */
const levels = (nodes: readonly ApprovalNode[], passes: Contract['passes']) =>
  nodes.map(({ userInfo = [] }, index) => ({
    userInfo: userInfo.map(({ userId, fullName, mobile }) => ({
      userId,
      fullName,
      mobilePhone: mobile,
      sequence: index + 1,
      passType: passes[index]?.personId === String(userId) ? 0 : 1,
    })),
  }))

const toComment = ({ world }: Call, { id, personId, time, text, replies }: Comment) => ({
  id,
  userId: personId,
  fullName: personName(world, personId),
  commentTime: time,
  commentDetails: text,
  commentInfoDto: replies.map((reply) => ({
    userId: reply.personId,
    fullName: personName(world, reply.personId),
    replyUserName: personName(world, reply.toPersonId),
    commentTime: reply.time,
    commentDetails: reply.text,
  })),
})
