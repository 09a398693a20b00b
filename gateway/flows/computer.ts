import type { World } from '../world'
import { byId } from '../find'
import { ADMINISTRATOR, holdersOf } from '../world/memberships'
import { finishTodos, type Todo } from '../world/todos'
import { later } from './later'
import { askLevel } from './levels'
import { tell } from './messages'
import { payAtComputer } from './payment'

/** Who decides first on what a company invoices, until it sets more. */
function nameHeadOfSales(world: World, companyId: string): void {
  const { invoice } = world.approvals[companyId]!
  const [userId] = [...holdersOf(world, companyId, SALES), ...holdersOf(world, companyId, ADMINISTRATOR)]
  if (invoice.length || !userId) return
  const { fullName, mobile } = byId(world.people, userId)
  invoice.push({
    sequence: 1,
    appMoney: null,
    isMaximum: true,
    isAutoAudit: false,
    userInfoDtoList: [{ userId, fullName, mobile, roleName: '销售主管' }],
  })
}

const SALES = 2
const APPLY_FOR_SEAL = [37, 42]
const SEAL = [61, 62]

/** What the phone leaves to a computer is done there, a moment after somebody has read that it waits. */
export function doAtComputer(world: World, { code, businessId, companyId }: Todo): void {
  if (code === 46) return payAtComputer(world, businessId)
  if (code === 80) return later(world, () => nameHeadOfSales(world, companyId))
  if (![...APPLY_FOR_SEAL, ...SEAL].includes(code)) return
  later(world, () => {
    if (!finishTodos(world, businessId, code).length) return
    const order = byId(world.orders, businessId, '订单')
    if (APPLY_FOR_SEAL.includes(code) && askLevel(world, 58, order)) return
    for (const side of ['buyer', 'seller'] as const) tell(world, order, side, `订单 ${order.code} 的合同已用印`)
  })
}
