import { daysAgo, daysSince } from './dates'
import { sampleFile, type FileInfo } from './files'
import type { World } from './index'
import { isBinding, isQuick, PROJECT_STATUS, type Order } from './orders'
import { isToSeal } from './todos'

/** `offered`: it comes with an order that nobody has agreed to, and is approved with it. */
export type Stage = 'offered' | 'draft' | 'review' | 'seal' | 'signed' | 'refused' | 'revoked'

/** What the contract of an order has of its own; it goes by the order's id. */
export interface Contract {
  /** A picture of each page, the first one first. */
  pages: FileInfo[]
  views: number
  /** How far people have brought it on its own page; until then its order tells. */
  stage?: Stage
  /** Why it was refused or revoked. */
  reason: string
  comments: Comment[]
  /** Who has passed the levels of the approval so far. */
  passes: { personId: string; time: string }[]
}

interface Remark {
  personId: string
  time: string
  text: string
}

export interface Comment extends Remark {
  id: string
  replies: (Remark & { toPersonId: string })[]
}

/** What the orders that are not written down here have, too: every contract is there as soon as somebody looks. */
export type Contracts = Record<string, Contract>

/** How far the contract of an order has come now. */
export function stageOf(world: World, order: Order): Stage {
  if (isToSeal(world, order.id)) return 'seal'
  return world.contracts[order.id]?.stage ?? firstStage(order)
}

function firstStage(order: Order): Stage {
  if (isBinding(order)) return 'signed'
  return !isQuick(order) && order.status === PROJECT_STATUS.draft ? 'draft' : 'offered'
}

export function contractOf(world: World, order: Order): Contract {
  return (world.contracts[order.id] ??= {
    pages: [sampleFile('contract1.jpg'), sampleFile('contract2.jpg'), sampleFile('contract3.jpg')],
    views: Number(order.id) % 40,
    reason: '',
    comments: comments(order),
    passes: [],
  })
}

/** What people have said in the first days of a contract. */
function comments({ id, createTime }: Order): Comment[] {
  const age = daysSince(createTime)
  if (age < 4) return []
  const on = (day: number, time: string) => daysAgo(age - day, time)
  return [
    {
      id: `${id}31`,
      personId: '1001',
      time: on(1, '10:12:00'),
      text: '第 4 条的交货期请与项目计划核对。',
      replies: [
        { personId: '1003', toPersonId: '1001', time: on(1, '11:05:00'), text: '已与生产确认，可以按期交货。' },
        { personId: '1002', toPersonId: '1003', time: on(2, '09:20:00'), text: '分批交货也可以，首批不晚于月底。' },
        { personId: '1003', toPersonId: '1002', time: on(2, '09:48:00'), text: '好的，首批 28 日发出。' },
      ],
    },
    { id: `${id}32`, personId: '1002', time: on(3, '16:40:00'), text: '付款条件与报价单一致，无异议。', replies: [] },
    { id: `${id}33`, personId: '1003', time: on(4, '08:55:00'), text: '附件中的技术协议已更新为最新版本。', replies: [] },
  ]
}
