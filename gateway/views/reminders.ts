import type { DoneItem } from '@/records'
import type { World } from '../world'
import type { ApprovalFlows } from '../world/approvals'
import { daysAgo } from '../world/dates'
import { invoicesOf } from '../world/invoicing'
import type { Membership, RoleType } from '../world/memberships'
import { awaitsReceipt, isQuick, QUICK_STATUS, type Order } from '../world/orders'
import type { Person } from '../world/people'
import { CONTRACTS, type SettingReminder } from '../world/settingReminders'
import { isToShip } from '../world/shipmentNotes'
import type { AppId } from '../world/todos'
import { isToReconcile } from './figures'
import { companyName, ordersOf } from './orders'

const SETTINGS = { 1: '快采审批设置', 2: '合同审批设置', 4: '用印审批设置' }

/** Which roles are reminded of what belongs to a workbench. */
const READERS: Partial<Record<AppId, RoleType[]>> = {
  'qvra-company-server': [6],
  'qvra-purchase-center': [6, 1],
  'qvra-business-center': [6, 2],
}

/**
 * Missing flows and an empty list of levels both count as not set. A seal flow with one level is
 * set, while one that holds [] is not.
 */
function isSet(flows: ApprovalFlows | undefined, { code, type }: SettingReminder): boolean {
  // Turns the position in CONTRACTS into the keys 1 to 3 of the flows. A type that is not in the
  // list gives 0, which the cast hides, so a reminder with code 2 must carry a listed type. Code 1
  // does not use the kind.
  const kind = (CONTRACTS.indexOf(type) + 1) as 1 | 2 | 3
  const levels = code === 1 ? flows?.order : code === 4 ? flows?.seal[kind] : flows?.contract[kind].auditorUsers
  return !!levels?.length
}

/**
 * Somebody who is neither certified nor looked at finds it in the company for which they act. The client's page for companies
 * only takes new names, so those that exist are certified by a todo.
 */
export const certificationsOf = ({ id, authStatus }: Person, companyId = ''): DoneItem[] =>
  authStatus === 3 || authStatus === 2
    ? []
    : [
        {
          id,
          code: 5,
          type: '',
          title: '完成实名认证',
          messageContent: '认证后才能使用全部功能',
          createTime: daysAgo(1),
          clientIdValue: 'qvra-user-server',
          label: '个人',
          targetCompanyId: companyId,
        },
      ]

/** Everything that waits for a member, the newest first. Most of it follows from the state of the orders. */
export function remindersOf(world: World, { companyId, roles }: Membership): DoneItem[] {
  const remind = (clientIdValue: AppId, label: string) => (one: Omit<DoneItem, 'clientIdValue' | 'label' | 'targetCompanyId'>) => ({
    ...one,
    clientIdValue,
    label,
    targetCompanyId: companyId,
  })
  const type = (order: Order) => (isQuick(order) ? 'substituteOrder' : 'saleOrder')
  // A side's orders count from the day they are signed; offers that still wait for the seller are
  // gathered separately in `offered`.
  const signed = (side: 'buyer' | 'seller') => ordersOf(world, companyId, side).filter(({ signDay }) => signDay)

  const settings = world.reminders
    .filter((one) => one.companyId === companyId)
    .map((one) => {
      const { code, type, createTime } = one
      // An empty type drops the words about the contract and leaves just 审批流程.
      const flow = `${type && `${type}合同的`}审批流程`
      // Reads the approvals directly, since approvalsOf would add an entry for a company that has
      // none.
      const messageContent = isSet(world.approvals[companyId], one) ? `请核对${flow}` : `请设置${flow}，设置后才能提交审批`
      return { id: companyId, code, type, createTime, title: SETTINGS[code], messageContent }
    })
  const bought = signed('buyer').flatMap((order) => {
    const about = { id: order.id, type: type(order), createTime: order.createTime }
    const text = `订单 ${order.code}，${companyName(world, order.sellerId)}`
    // Takes the first payment with status 1, so an order asks for one payment at a time even if
    // several are due.
    const due = order.payments.find(({ status }) => status === 1)
    return [
      ...(awaitsReceipt(order) ? [{ ...about, code: 11, title: '确认收货', messageContent: `${text}的货物已发出，请确认收货` }] : []),
      ...(due ? [{ ...about, code: 9, title: '申请支付', messageContent: `${text}的${due.name}待申请支付` }] : []),
    ]
  })

  const sold = signed('seller').flatMap((order) => {
    const text = `订单 ${order.code}，${companyName(world, order.buyerId)}`
    // Has no id, unlike its counterpart for purchases: a shipment row carries the order's id,
    // invoice and payment rows their own.
    const about = { type: type(order), createTime: order.createTime }
    return [
      ...(isToShip(world, order) ? [{ ...about, id: order.id, code: 15, title: '订单发货', messageContent: `${text}的货物待发货` }] : []),
      ...invoicesOf(world, order)
        .filter(({ status }) => status === 2)
        .map(({ id, name }) => ({ ...about, id, code: 14, title: '上传发票凭证', messageContent: `${text}的${name}待开票` })),
      // the page for this exists for quick orders only
      ...order.payments
        .filter((node) => isQuick(order) && isToReconcile(node))
        .map(({ id, name }) => ({ ...about, id, code: 16, title: '到款对账', messageContent: `${text}的${name}已到账，请对账` })),
    ]
  })
  const offered = ordersOf(world, companyId, 'seller')
    .filter((order) => isQuick(order) && order.status === QUICK_STATUS.offered && !order.sellerAgreed)
    .map(({ id, code, buyerId, createTime }) => ({
      id,
      code: 27,
      type: 'substituteOrder',
      createTime,
      title: '订单待确认',
      messageContent: `${companyName(world, buyerId)}的订单 ${code} 待确认`,
    }))

  const groups: [AppId, string, Parameters<ReturnType<typeof remind>>[0][]][] = [
    [
      'qvra-user-server',
      '个人',
      [{ id: companyId, code: 25, title: '完善开票信息', createTime: daysAgo(2), messageContent: '请核对企业的开票信息' }],
    ],
    ['qvra-company-server', '控制台', settings],
    ['qvra-purchase-center', '采购中心', bought],
    ['qvra-business-center', '业务中心', [...offered, ...sold]],
  ]
  // A workbench without an entry in READERS is open to each member; otherwise one shared role is
  // enough. With roles [1] somebody gets the personal and the purchase rows. Times are compared as
  // text, and rows of equal time keep the order of the groups.
  return groups
    .filter(([appId]) => !READERS[appId] || READERS[appId].some((role) => roles.includes(role)))
    .flatMap(([appId, label, rows]) => rows.map(remind(appId, label)))
    .sort((one, other) => other.createTime.localeCompare(one.createTime))
}
