import { BUYER, SELLER } from './companies'
import { daysAgo, now } from './dates'
import { HOSTILE } from './hostile'
import type { World } from './index'
import { newId } from './ids'

/** A notification for one person, about one of their companies. */
export interface Message {
  id: string
  personId: string
  companyId: string
  /** The workbench that it comes from: 1 purchasing, 2 sales, 5 personal, 6 finance. */
  clientId: string
  messageContent: string
  createTime: string
  isRead: boolean
  isDelete: boolean
  /** Whether it carries somebody's business card. */
  isCard: boolean
  /** Whose card it is. */
  cardPersonId?: string
}

export function addMessage(world: World, message: Pick<Message, 'personId' | 'companyId' | 'messageContent'> & Partial<Message>): Message {
  const added = {
    id: newId(world),
    clientId: '5',
    createTime: now(),
    isRead: false,
    isDelete: false,
    isCard: false,
    ...message,
  }
  world.messages.unshift(added)
  return added
}

const CARD = '您收到一张电子名片，可添加为客户或供应商'

const TEXTS = [
  ['1', '您采购的货物已发出，请留意收货'],
  ['5', CARD],
  ['6', '第二笔货款将在 5 天后到期，请提交付款申请。'],
  ['2', '客户已签收发票 3 张。'],
  ['5', `您收到一条留言：${HOSTILE}`],
  ['5', '企业认证信息已通过年度复核。'],
  ['1', '采购合同已完成双方签章，可在订单详情中查看。'],
] as const

export const seedMessages = (): Message[] =>
  ['1001', '1002', '1003'].flatMap((personId) =>
    Array.from({ length: 23 }, (_, index) => {
      const [clientId, messageContent] = TEXTS[index % TEXTS.length]!
      const isCard = messageContent === CARD
      return {
        id: `${personId}${String(index + 1).padStart(2, '0')}`,
        personId,
        companyId: personId === '1003' ? SELLER : BUYER,
        clientId,
        messageContent,
        createTime: daysAgo(index * 2),
        isRead: index >= 4,
        isDelete: false,
        isCard,
        cardPersonId: isCard ? (personId === '1003' ? '1001' : '1003') : undefined,
      }
    }),
  )

/** A notice of the platform to everybody. */
export interface Announcement {
  id: string
  announcementTitle: string
  announcementContent: string
  /** 1 for an urgent one: shown to everybody at once until they close it. */
  announcementType: 0 | 1
  createTime: string
  /** Ids of the people who have read or closed it. */
  readBy: string[]
}

export const seedAnnouncements = (): Announcement[] => [
  {
    id: '8101',
    announcementTitle: '元旦假期服务安排',
    announcementContent: '元旦假期期间平台照常运行，人工审核将顺延至假期后的第一个工作日。',
    announcementType: 1,
    createTime: daysAgo(1),
    readBy: [],
  },
  {
    id: '8102',
    announcementTitle: '电子签章服务升级通知',
    announcementContent: '本周六 22:00 至 24:00 升级电子签章服务，期间无法用印。\n\n请提前安排当晚需要签署的合同。',
    announcementType: 0,
    createTime: daysAgo(6),
    readBy: [],
  },
  {
    id: '8103',
    announcementTitle: '年末开票提醒',
    announcementContent: '请于本月 28 日前提交本年度的开票申请。',
    announcementType: 0,
    createTime: daysAgo(15),
    readBy: ['1001', '1002', '1003'],
  },
]
