import type { World } from '../world'
import { byId } from '../find'
import { approvalsOf } from '../world/approvals'
import { newId } from '../world/ids'
import { ADMINISTRATOR, holdersOf } from '../world/memberships'
import { TODO } from '../world/todoSteps'
import { finishTodos, type Todo } from '../world/todos'
import { sealContract } from './contracts'
import { later } from './later'
import { askForApproval } from './levels'
import { payAtComputer } from './payment'

/** Flows whose first approver gets their role at a computer: on the phone the administrator sets the rest. */
const HEADS = {
  [TODO.setFinanceFlow]: { flow: 'finance', members: 'users', role: 4, roleName: '出纳主管' },
  [TODO.setInvoiceFlow]: { flow: 'invoice', members: 'userInfoDtoList', role: 2, roleName: '销售主管' },
} as const

function nameHead(world: World, companyId: string, { flow, members, role, roleName }: (typeof HEADS)[keyof typeof HEADS]): void {
  const levels = approvalsOf(world, companyId)[flow]
  const [userId] = [...holdersOf(world, companyId, role), ...holdersOf(world, companyId, ADMINISTRATOR)]
  if (levels.length || !userId) return
  const { fullName, mobile } = byId(world.people, userId)
  levels.push({ sequence: 1, appMoney: null, isMaximum: true, isAutoAudit: false, [members]: [{ userId, fullName, mobile, roleName }] })
}

/** The administrator says which contracts the seals are for, and has one made where the company has none. */
function readySeals(world: World, companyId: string): void {
  const own = world.seals.filter((seal) => seal.companyId === companyId)
  for (const seal of own) seal.hasKinds = true
  if (!own.length) world.seals.push({ id: newId(world), companyId, name: '合同专用章', picture: 'seal1.png', hasKinds: true })
}

const APPLY_FOR_SEAL: readonly number[] = [TODO.applyForSeal, TODO.applyForSecondSeal]
const SEAL: readonly number[] = [TODO.checkOrderAndSeal, TODO.sealConfirmedContract]

/** What the phone leaves to a computer is done there, a moment after somebody has read that it waits. */
export function doAtComputer(world: World, { code, businessId, companyId }: Todo): void {
  if (code === TODO.makeOutPayment) return payAtComputer(world, businessId)
  if (code === TODO.setFinanceFlow || code === TODO.setInvoiceFlow) return later(world, () => nameHead(world, companyId, HEADS[code]))
  if (code === TODO.setSealFlow) return later(world, () => readySeals(world, companyId))
  if (![...APPLY_FOR_SEAL, ...SEAL].includes(code)) return
  later(world, () => {
    if (!finishTodos(world, businessId, code).length) return
    const order = byId(world.orders, businessId, '订单')
    const isAutomatic = world.approvals[order.buyerId]?.seal[1].every(({ isPass }) => isPass)
    if (APPLY_FOR_SEAL.includes(code) && !isAutomatic && askForApproval(world, TODO.approveContractSeal, order)) return
    sealContract(world, order)
  })
}
