import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { doAtComputer } from '../flows/computer'
import { endSealing } from '../flows/contracts'
import { courseOf, decideLevel, type ApprovalCode } from '../flows/levels'
import { tell } from '../flows/messages'
import { approveOrder, needsApproval, placeOrder, refuseOrder } from '../flows/orders'
import { applyForPayment, confirmPayment } from '../flows/payment'
import { giveStep } from '../flows/todos'
import { refuse } from '../refuse'
import { companyName, personName } from '../views/orders'
import type { World } from '../world'
import { roleNames } from '../world/memberships'
import { initiatorOf, isBinding, type Order } from '../world/orders'
import { termsOf } from '../world/orderTerms'
import { TODO } from '../world/todoSteps'
import { finishTodos, isToPlace, isToSeal, refuseIfFinished, waitingTodo } from '../world/todos'

/** What the todos of an order read of its state and its approvals, and how they decide about it. */
export default {
  todoApi: {
    needOrderStatus({ world, query }) {
      const order = byId(world.orders, query.id, '订单')
      // The signing flag needs contract files as well as nothing left to seal, so an order without
      // files reads 0. The flag for placing is 1 for a binding order, and already while the
      // order's approval is still waiting.
      return {
        directionalCompanyName: companyName(world, order.sellerId),
        companyName: companyName(world, order.buyerId),
        // the platform still has to enter what the seller has not reviewed
        status: order.reviews.seller === 1 ? 2 : 3,
        isApprove: Number(needsApproval(world, order)),
        isSign: Number(order.contractFiles.length > 0 && !isToSeal(world, order.id)),
        isPlaceOrder: Number(isBinding(order) || !!waitingTodo(world, order.id, TODO.approveOrder)),
      }
    },
    needContractFileInfo: ({ world, query }) => byId(world.orders, query.orderId, '订单').contractFiles,

    needConfirmOrder: place,
    needConfirmOrderTwo: place,
    needConfirmOrderThree: placeWithContract,
    needConfirmOrderFour: placeWithContract,
    needConfirmOrderFive: place,
    needRejectOrder({ world, body }) {
      refuseIfFinished(world, body.agentId60 ?? body.agentId61)
      refuseOrder(world, byId(world.orders, body.orderId, '订单'), body.rejectionReason)
      return null
    },

    confirmContract56({ world, body }) {
      refuseIfFinished(world, body.agentId56)
      const order = byId(world.orders, body.orderId, '订单')
      finishTodos(world, order.id, TODO.confirmContract)
      tell(world, order, 'buyer', `${companyName(world, order.sellerId)}已确认订单 ${order.code} 的合同`)
      return null
    },
    needRejectOrder56({ world, body }) {
      refuseIfFinished(world, body.agentId56)
      const order = byId(world.orders, body.orderId, '订单')
      finishTodos(world, order.id, TODO.confirmContract)
      order.contractFiles = []
      endSealing(world, order)
      giveStep(world, TODO.uploadSealedContract, order, { reason: body.reason })
      tell(world, order, 'buyer', `订单 ${order.code} 的合同被驳回：${body.reason}`)
      return null
    },

    orderFlow({ world, query }) {
      const order = byId(world.orders, query.businessId, '订单')
      const levels = courseOf(world, TODO.approveOrder, order)
      // A level reads 1 once passed, 2 while it decides and 0 before its turn: with the first of
      // three passed and the second deciding, the client gets 1, 2, 0. The time goes only to the
      // person who gave the pass, not to the others of that level.
      return {
        placeUserName: personName(world, initiatorOf(order)),
        placeOrderTime: order.placed?.time ?? order.createTime,
        roleName: roleOf(world, order),
        directionalCompanyName: companyName(world, order.sellerId),
        mingOrderCode: order.code,
        orderApprovalUserDtos: levels.map(({ appMoney, isMaximum, people, pass, decides }, index) => ({
          isPass: pass ? 1 : decides ? 2 : 0,
          appMoney,
          // the client takes only a level without a limit for the last one, and this one ends the flow for this amount
          isMaximum: isMaximum || index === levels.length - 1,
          subAuditUserDtos: people.map(({ userId, fullName }) => ({
            approvalUserName: fullName,
            ...(pass?.personId === userId && { approvalTime: pass.time, isApproval: true }),
          })),
        })),
      }
    },
    orderAprPass({ world, me, body }) {
      refuseIfFinished(world, body.id)
      // Only the number 1 passes; any other type counts as a refusal and carries the reason along.
      approveOrder(world, byId(world.orders, body.businessId, '订单'), me.id, { passed: body.type === 1, reason: body.reason })
      return null
    },

    sealFlow({ world, query }) {
      const order = byId(world.orders, query.id, '用印申请')
      const isSeal = (code: number) => code === TODO.approveContractSeal || code === TODO.approveOtherSeal
      const asked = world.todos.filter(({ businessId, code }) => businessId === order.id && isSeal(code))
      const code = asked[0]?.code as ApprovalCode
      const levels = courseOf(world, code, order)
      // the newest todo is that of the level to which the request has come
      const first = asked[levels.filter(({ pass, decides }) => pass || decides).length - 1]
      return {
        id: `${code}${order.id}`,
        contractType: code === TODO.approveContractSeal ? 1 : 3,
        initiator: {
          fullName: personName(world, initiatorOf(order)),
          createTime: first?.createTime ?? '',
          roleName: roleOf(world, order),
        },
        sealApprove: levels.map(({ sequence, appMoney, isMaximum, people, pass, decides }) => ({
          passType: pass ? 2 : decides ? 3 : 0,
          sequence,
          appMoney,
          isMaximum,
          userInfo: people.map(({ userId, fullName }) => ({
            fullName,
            ...(pass?.personId === userId && { auditDate: pass.time, userAuditStatus: 1 }),
          })),
        })),
      }
    },
    isLast({ world, query }) {
      const { code, order } = sealed(world, query.contractId)
      // Compares the number of levels with the sequence asked about; a missing sequence counts as
      // 1, which is the last one only in a course of a single level.
      return courseOf(world, code, order).length === Number(query.sequence || 1)
    },
    sealConfirm({ world, me, body }) {
      const { code, order } = sealed(world, body.contractId)
      const levels = courseOf(world, code, order)
      const passed = body.type !== 3
      // Type 6 is a pass at the last level, and other passing types belong to the levels before
      // it. With two levels and the first deciding, a 6 is refused; once the second decides,
      // anything but 6 is. This has to precede decideLevel, so that a page opened on an outdated
      // course decides nothing.
      if (passed && (body.type === 6) !== levels.at(-1)?.decides) throw refuse('审批级别已变更，请重新打开待办')
      const isContract = code === TODO.approveContractSeal
      // A true result means that the whole request is through, not just this level, so the buyer
      // hears of it once. Only a contract has a next step; another document ends here.
      if (decideLevel(world, code, order, { personId: me.id, passed })) {
        tell(world, order, 'buyer', `订单 ${order.code} 的用印申请已通过`)
        if (isContract) doAtComputer(world, giveStep(world, TODO.sealConfirmedContract, order))
      }
      if (!passed) {
        tell(world, order, 'buyer', `订单 ${order.code} 的用印申请被驳回：${body.refuseDesc}`)
        if (isContract) giveStep(world, TODO.applyForSeal, order, { reason: body.refuseDesc })
      }
      return null
    },

    applyPayInfo({ world, query }) {
      const { businessId, queryInfo } = byId(world.todos, query.id, '待办')
      const batch = byId(world.orders, queryInfo.orderId, '订单').payments.findIndex(({ id }) => id === businessId) + 1
      return { queryInfo: JSON.stringify({ ...queryInfo, batch }) }
    },
    applyPay45({ world, body }) {
      const { order, node } = payment(world, body.payProportionId)
      applyForPayment(world, order, node, { amount: Number(body.applyMoney), expectedDay: body.payDate })
      return { supplierName: companyName(world, order.sellerId), payDate: body.payDate }
    },
    confirmReceive({ world, body }) {
      const { order, node } = payment(world, body.id)
      confirmPayment(world, order, node)
      return { companyName: companyName(world, order.buyerId) }
    },
  },
} satisfies Handlers

function place({ world, me, body }: Call) {
  refuseIfFinished(world, body.agentId32 ?? body.agentId40 ?? body.agentId60)
  placeOrder(world, byId(world.orders, body.id ?? body.orderId, '订单'), me.id)
  return null
}

function placeWithContract({ world, me, body }: Call) {
  refuseIfFinished(world, body.createContractId)
  if (!body.contractInfo?.length) throw refuse('请上传合同')
  const order = byId(world.orders, body.orderId, '订单')
  // the seller may have sent back the contract alone
  const isRunning = isBinding(order)
  const isAsked = isRunning
    ? finishTodos(world, order.id, TODO.uploadContractAndPlace, TODO.uploadSealedContract).length > 0
    : isToPlace(world, order.id)
  if (!isAsked) throw refuse('该合同已处理')
  const isSign = !!body.isSign
  // Files and terms are stored before placeOrder runs, so it meets the order with its contract.
  // Spreading the present terms keeps those other than isSign.
  Object.assign(order, { contractFiles: body.contractInfo, needsSeal: !isSign })
  world.orderTerms[order.id] = { ...termsOf(world, order), isSign }
  if (!isRunning) placeOrder(world, order, me.id)
  else {
    // An order that already runs is not placed again: the seller confirms the new contract, and
    // the buyer applies for a seal unless the contract came signed.
    giveStep(world, TODO.confirmContract, order)
    if (!isSign) giveStep(world, TODO.applyForSeal, order)
  }
  return null
}

function roleOf(world: World, order: Order): string {
  // Looks for the initiator among the members of the buying company; somebody without a membership
  // there gets an empty role name.
  const member = world.memberships.find(({ companyId, personId }) => companyId === order.buyerId && personId === initiatorOf(order))
  return member ? roleNames(member) : ''
}

/** The document that waits for the seal: its id is made of the todo's code and the order. */
function sealed(world: World, contractId: unknown): { code: ApprovalCode; order: Order } {
  // With code 41 and order 'A7' the id '41A7' splits into 41 and 'A7'. This holds only as long as
  // the codes have exactly two digits.
  const id = String(contractId)
  return { code: Number(id.slice(0, 2)) as ApprovalCode, order: byId(world.orders, id.slice(2), '合同') }
}

function payment(world: World, id: unknown) {
  // Payments are found by their own id across all orders. The assertion on order below relies on
  // byId not returning when it gets an empty list.
  const order = world.orders.find(({ payments }) => payments.some((node) => node.id === String(id)))
  return { order: order!, node: byId(order?.payments ?? [], id, '款项') }
}
