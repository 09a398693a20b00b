import { BUYER, SELLER } from './companies'
import { day, daysAgo } from './dates'
import { sampleFile } from './files'
import type { Publication } from './tenders'

/** A customer's work that a company passes on: others apply to be put in touch. */
export interface Opportunity extends Publication {
  /** Until when one may apply. */
  applyUntil: string
  customer: { name: string; contactName: string; phone: string }
  participants: Participant[]
}

export interface Participant {
  id: string
  companyId: string
  personId: string
  time: string
  /** The publisher has put this one in touch with the customer. */
  isContact: boolean
}

const opportunity = (seed: Pick<Opportunity, 'id' | 'title'> & Partial<Opportunity>): Opportunity => ({
  companyId: BUYER,
  personId: '1001',
  createTime: daysAgo(6, '11:05:00'),
  region: '浙江省杭州市',
  industry: '装备制造',
  summary: '客户计划明年二季度投产，需要设备选型、供货与现场调试的合作方。',
  pictures: [],
  views: 63,
  budget: 780_000,
  endTime: `${day(30)} 18:00:00`,
  applyUntil: `${day(14)} 18:00:00`,
  processes: ['需求对接', '方案报价', '签订合同'],
  files: [sampleFile('drawing.pdf')],
  customer: { name: '杭州 "湖&山" 智能装备（集团）有限公司', contactName: '欧阳静', phone: '13800004121' },
  participants: [],
  ...seed,
})

const participant = (id: string, companyId: string, personId: string, isContact = false): Participant => ({
  id,
  companyId,
  personId,
  time: daysAgo(2, '14:30:00'),
  isContact,
})

/** Of the buyer: under way, finished, under review. Of the seller: one to apply for, one that the buyer has applied for. */
export const seedOpportunities = (): Opportunity[] => [
  opportunity({
    id: '6601',
    title: '机器人焊接工作站整线配套',
    participants: [participant('66011', SELLER, '1003'), participant('66012', SELLER, '1019')],
  }),
  opportunity({
    id: '6602',
    title: '包装车间输送线更新',
    region: '江苏省南京市',
    industry: '仓储物流',
    participants: [participant('66021', SELLER, '1003', true)],
  }),
  opportunity({ id: '6603', title: '实验室恒温系统', review: 'waiting' }),
  opportunity({
    id: '6604',
    companyId: SELLER,
    personId: '1003',
    title: '电机测试台架外协制造',
    region: '江苏省苏州市',
    customer: { name: '无锡太湖精密铸造有限公司', contactName: '尤嘉', phone: '13800004156' },
  }),
  opportunity({
    id: '6605',
    companyId: SELLER,
    personId: '1003',
    title: '新能源电池托盘加工',
    region: '安徽省合肥市',
    industry: '机械加工',
    participants: [participant('66051', BUYER, '1001')],
  }),
]
