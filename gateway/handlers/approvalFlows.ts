import type { ApprovalNode, ApprovalSeal, ApprovalSignatory } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { refuse } from '../refuse'
import { flag } from '../views/orders'
import { approvalsOf } from '../world/approvals'
import { sampleFile } from '../world/files'
import { endReminder } from '../world/settingReminders'
import { TODO } from '../world/todoSteps'
import { finishTodos } from '../world/todos'

type Contracts = 1 | 2 | 3
/**
 * The field in which a level keeps its people depends on the flow: `users` for orders and finance,
 * `userInfo` for seals, `userInfoDtoList` for invoices.
 */
type Members = 'users' | 'userInfo' | 'userInfoDtoList'

/** Who approves what in a company, as its administrators set it. A flow that is set ends the todo that asked for it. */
export default {
  orderApi: {
    // the first level is there also before anybody has set it
    doneQuickDetatils: (call) =>
      flowsOf(call).order.length ? flowsOf(call).order : [{ sequence: 1, appMoney: null, isMaximum: true, isPass: false, users: [] }],
    approverData: (call) => members(call, 'mobile'),
    quickApprovalSave: (call) => setOrderFlow(call, call.body),

    // Without chosen ids no seal is marked as checked.
    getApproveIds: (call) => sealsOf(call),
    sealApprovalDetails(call) {
      const type = Number(call.query.type) as Contracts
      const { seal, sealIds } = flowsOf(call)
      // One level is enough to tell, since saving writes the same `isPass` to every level of a
      // type. A type without levels gives false.
      return { data: seal[type], ids: sealsOf(call, sealIds[type]), isPass: seal[type].some(({ isPass }) => isPass) }
    },
    sealApprovalSave(call) {
      const { purchase, market, other } = call.body
      const flows = flowsOf(call)
      // The position in this array fixes the type: purchase is 1, market 2, other 3. If only
      // `market` is sent, index 1 writes `sealIds[2]` and `seal[2]`, and the other two keep what
      // they had.
      for (const [type, part] of [purchase, market, other].entries()) {
        if (!part) continue
        // Kept as strings because `sealsOf` looks for the seal's string id in this list.
        flows.sealIds[(type + 1) as Contracts] = part.ids.map(({ sealId }: ApprovalSeal) => String(sealId))
        endReminder(call.world, call.company!.id, 4, type + 1)
        flows.seal[(type + 1) as Contracts] = complete(part.data, 'userInfo', part.isPass).map((level) => ({
          ...level,
          isPass: part.isPass,
        }))
      }
      return done(call, TODO.setSealFlow)
    },

    contractApprovalData: (call) => members(call, 'mobilePhone'),
    contractSendData: (call) => members(call, 'mobilePhone'),
    contractApprovalDetails: (call) => ({ data: flowsOf(call).contract[Number(call.query.type) as Contracts] }),
    contractApprovalSave(call) {
      const { contractApprovalType, data } = call.body
      flowsOf(call).contract[Number(contractApprovalType) as Contracts] = data
      endReminder(call.world, call.company!.id, 2, Number(contractApprovalType))
      return null
    },
  },

  todoApi: {
    // True while at least one of the company's seals lacks `hasKinds`; false without a company or
    // without seals.
    contractStatus: ({ world, company }) => world.seals.some(({ companyId, hasKinds }) => companyId === company?.id && !hasKinds),
    confirmContract: (call) => setOrderFlow(call, call.body.subAuditVoList),
    saveApproveAdmin: (call) => appoint(call, flowsOf(call).order, 'users', '采购部主管'),
    approvalProcess: (call) => flowsOf(call).finance,
    confirmappPro(call) {
      flowsOf(call).finance = complete(call.body.financialAuditVos, 'users')
      return done(call, TODO.setFinanceFlow)
    },
  },

  invoiceTodoApi: {
    invoiceApprovalDetail: (call) => flowsOf(call).invoice,
    approvalGetAllPeople: (call) => members(call, 'mobile'),
    addSaleSupervisor: (call) => appoint(call, flowsOf(call).invoice, 'userInfoDtoList', '销售主管'),
    invoiceApprovalSave(call) {
      // A single level that is not automatic makes this false, and then even the automatic levels
      // need people.
      const automatic = call.body.every(({ isAutoAudit }: ApprovalNode) => isAutoAudit)
      flowsOf(call).invoice = complete(call.body, 'userInfoDtoList', automatic)
      return done(call, TODO.setInvoiceFlow)
    },
  },
} satisfies Handlers

function flowsOf({ world, company }: Call) {
  // Later uses of `company!` rest on this refusal, so `flowsOf` has to run before them.
  if (!company) throw refuse('您还没有加入企业，不能设置审批流')
  return approvalsOf(world, company.id)
}

const sealsOf = ({ world, company }: Call, chosen: string[] = []): ApprovalSeal[] =>
  world.seals
    .filter(({ companyId }) => companyId === company?.id)
    .map(({ id, picture }) => ({ id, sealId: id, imageUrl: sampleFile(picture).fileUrl, checkStatus: flag(chosen.includes(id)) }))

function setOrderFlow(call: Call, levels: ApprovalNode[]) {
  // The first level's `isPass` speaks for the whole flow. An empty list gives false here and still
  // passes `complete`, which finds no level to object to.
  flowsOf(call).order = complete(levels, 'users', !!levels[0]?.isPass)
  return done(call, TODO.setOrderFlow)
}

/** Only where nobody needs to approve may a level be without people. */
function complete(levels: ApprovalNode[], key: Members, automatic = false): ApprovalNode[] {
  // Catches a missing list of people as well as an empty one.
  if (!automatic && levels.some((level) => !level[key]?.length)) throw refuse('审批流中有未设置审批人的级别')
  return levels
}

function done({ world, company }: Call, code: number) {
  finishTodos(world, company!.id, code)
  endReminder(world, company!.id, code)
  return null
}

/** Who may be chosen; some calls have another name for the number. */
const members = ({ world, company }: Call, phone: 'mobile' | 'mobilePhone'): ApprovalSignatory[] =>
  world.memberships
    .filter(({ companyId, status }) => companyId === company?.id && status === 1)
    .map(({ id, personId, companyId }) => {
      // `id` is that of the membership and `userId` that of the person; `appoint` searches by the
      // latter.
      const { fullName, mobile } = byId(world.people, personId, '用户')
      return { id, userId: personId, fullName, [phone]: mobile, companyId }
    })

/** The holder of a supervisor's role decides first. */
function appoint(call: Call, flow: ApprovalNode[], key: Members, roleName: string) {
  // The body may carry the id as a number, while `userId` is a string.
  const person = members(call, 'mobile').find(({ userId }) => userId === String(call.body.userId))
  if (!person) throw refuse('该用户不是企业成员')
  // `flow` is the stored array itself, so a level pushed here stays in the settings.
  if (!flow.length) flow.push({ sequence: 1, appMoney: null, isMaximum: true })
  // Replaces everybody on the first level; later levels keep their people.
  flow[0]![key] = [{ ...person, roleName }]
  return null
}
