/*
 * Builds the reminders a company member sees from two sources. Approval settings still to be made
 * are stored rows in `world.reminders`, seeded once and removed one at a time by `endReminder`.
 * What concerns orders is never stored: it is worked out from the signed orders on each call, so
 * such a row disappears as soon as the order's state no longer calls for it. Both kinds are
 * grouped by workbench, filtered by the member's roles and merged into one list.
 */
import type { DoneItem } from '@/api/records'
import { awaitsReceipt } from '../flows/receipt'
import { companyName, ordersOf } from '../views/orders'
import { BUYER, SELLER } from './companies'
import { daysAgo } from './dates'
import type { World } from './index'
import type { Membership, RoleType } from './memberships'
import { isQuick, type Order } from './orders'
import type { AppId } from './todos'

/** An approval flow that a company is asked to look at; gone once it has been saved. */
export interface SettingReminder {
  companyId: string
  /** 1 orders, 2 contracts, 4 seals */
  code: 1 | 2 | 4
  /** The kind of contract. */
  type: string
  createTime: string
}

/**
 * The order matters: `endReminder` takes a place counted from 1, so 2 means '销售'. The words are
 * also what rows are matched by.
 */
const CONTRACTS = ['采购', '销售', '其他']

export const seedReminders = (): SettingReminder[] =>
  [BUYER, SELLER].flatMap((companyId) => [
    { companyId, code: 1 as const, type: '', createTime: daysAgo(3) },
    ...CONTRACTS.flatMap((type, index) => [
      { companyId, code: 2 as const, type, createTime: daysAgo(5 + index) },
      { companyId, code: 4 as const, type, createTime: daysAgo(20 + index) },
    ]),
  ])

/** `kind`: the kind of contract, from 1. */
export function endReminder(world: World, companyId: string, code: number, kind?: number): void {
  // Without a kind the type is '', which fits the code 1 row. A kind above 3 gives undefined,
  // which equals no stored type, so nothing is removed.
  const type = kind ? CONTRACTS[kind - 1] : ''
  world.reminders = world.reminders.filter((one) => one.companyId !== companyId || one.code !== code || one.type !== type)
}

const SETTINGS = { 1: '快采审批设置', 2: '合同审批设置', 4: '用印审批设置' }

/** Which roles are reminded of what belongs to a workbench. */
const READERS: Partial<Record<AppId, RoleType[]>> = {
  'qvra-company-server': [6],
  'qvra-purchase-center': [6, 1],
  'qvra-business-center': [6, 2],
}

/** Everything that waits for a member, the newest first. Most of it follows from the state of the orders. */
export function remindersOf(world: World, { companyId, roles }: Membership): DoneItem[] {
  const remind = (clientIdValue: AppId, label: string) => (one: Omit<DoneItem, 'clientIdValue' | 'label' | 'targetCompanyId'>) => ({
    ...one,
    clientIdValue,
    label,
    targetCompanyId: companyId,
  })
  const type = (order: Order) => (isQuick(order) ? 'substituteOrder' : 'saleOrder')
  // Orders without a `signDay` remind neither side.
  const signed = (side: 'buyer' | 'seller') => ordersOf(world, companyId, side).filter(({ signDay }) => signDay)

  const settings = world.reminders
    .filter((one) => one.companyId === companyId)
    .map(({ code, type, createTime }) => ({
      id: companyId,
      code,
      type,
      createTime,
      title: SETTINGS[code],
      messageContent: `请设置${type && `${type}合同的`}审批流程，设置后才能提交审批`,
    }))

  const bought = signed('buyer').flatMap((order) => {
    const about = { id: order.id, type: type(order), createTime: order.createTime }
    const text = `订单 ${order.code}，${companyName(world, order.sellerId)}`
    // The first payment in state 1 only, so an order asks for one payment at a time.
    const due = order.payments.find(({ status }) => status === 1)
    return [
      ...(awaitsReceipt(order) ? [{ ...about, code: 11, title: '确认收货', messageContent: `${text}的货物已发出，请确认收货` }] : []),
      ...(due ? [{ ...about, code: 9, title: '申请支付', messageContent: `${text}的${due.name}待申请支付` }] : []),
    ]
  })

  const sold = signed('seller').flatMap((order) => {
    const text = `订单 ${order.code}，${companyName(world, order.buyerId)}`
    // One row that is partly shipped is enough, say 4 of 10.
    const isOpen = order.goods.some(({ shipped, ordered }) => shipped < ordered)
    // No `id` here: the shipping row carries the order's, an invoice row the invoice's own.
    const about = { type: type(order), createTime: order.createTime }
    return [
      ...(isOpen ? [{ ...about, id: order.id, code: 15, title: '订单发货', messageContent: `${text}的货物待发货` }] : []),
      ...order.invoices
        .filter(({ status }) => status === 2)
        .map(({ id, name }) => ({ ...about, id, code: 14, title: '上传发票凭证', messageContent: `${text}已申请${name}的发票` })),
    ]
  })

  const groups: [AppId, string, Parameters<ReturnType<typeof remind>>[0][]][] = [
    [
      'qvra-user-server',
      '个人',
      [{ id: companyId, code: 25, title: '完善开票信息', createTime: daysAgo(2), messageContent: '请核对企业的开票信息' }],
    ],
    ['qvra-company-server', '控制台', settings],
    ['qvra-purchase-center', '采购中心', bought],
    ['qvra-business-center', '业务中心', sold],
  ]
  // A workbench without an entry in `READERS` is shown to everybody. A member with only role 2
  // thus gets the personal group and the business centre, while role 6 gets all four.
  return groups
    .filter(([appId]) => !READERS[appId] || READERS[appId].some((role) => roles.includes(role)))
    .flatMap(([appId, label, rows]) => rows.map(remind(appId, label)))
    .sort((one, other) => other.createTime.localeCompare(one.createTime))
}
