import { BUYER, SELLER } from './companies'
import { day, daysAgo } from './dates'
import { sampleFile, type FileInfo } from './files'

/** Work that a company offers on the platform. */
export interface Publication {
  id: string
  companyId: string
  personId: string
  createTime: string
  /** Only while it is not on the public board: the platform has yet to look at it, or has refused it. */
  review?: 'waiting' | 'refused'
  title: string
  region: string
  industry: string
  summary: string
  pictures: FileInfo[]
  views: number
  budget: number
  endTime: string
  /** How the work is done, step by step. */
  processes: string[]
  files: FileInfo[]
}

/** Work that a company has put out to tender. */
export interface Tender extends Publication {
  bids: Bid[]
  /** What the winner's order belongs to; empty until there is a winner. */
  projectName: string
}

export interface Bid {
  id: string
  companyId: string
  contactName: string
  contactPhone: string
  time: string
  files: FileInfo[]
  price: number
  deliveryDay: string
  hasWon: boolean
}

type Offer = [companyId: string, contactName: string, contactPhone: string, price: number, days: number]

const OFFERS: Offer[] = [
  [SELLER, '沈知远', '13800000003', 1_268_000, 75],
  ['203', '高远岚', '13800002031', 1_312_500.5, 60],
  ['204', '禾木', '13800002041', 1_195_000, 90],
]

const bids = (tenderId: string, offers = OFFERS): Bid[] =>
  offers.map(([companyId, contactName, contactPhone, price, days], index) => ({
    id: `${tenderId}${index + 1}`,
    companyId,
    contactName,
    contactPhone,
    time: daysAgo(4 - index, '15:10:00'),
    files: [sampleFile('drawing.pdf'), ...(index === 0 ? [sampleFile('licence.jpg')] : [])],
    price,
    deliveryDay: day(days),
    hasWon: false,
  }))

const tender = (seed: Pick<Tender, 'id' | 'title'> & Partial<Tender>): Tender => ({
  companyId: BUYER,
  personId: '1001',
  createTime: daysAgo(9, '10:20:00'),
  region: '浙江省宁波市',
  industry: '装备制造',
  summary: '投标方请随标书附上资质证明、工期安排与分项报价，质保不少于 12 个月；现场勘察请提前一天预约。',
  pictures: [],
  views: 128,
  budget: 1_350_000,
  endTime: `${day(12)} 17:00:00`,
  processes: ['方案设计与评审', '制造与预验收', '现场安装调试', '试运行与终验收'],
  files: [sampleFile('drawing.pdf'), sampleFile('agreement.pdf')],
  bids: bids(seed.id),
  projectName: '',
  ...seed,
})

/** Tenders of a third company, enough for a second page of the public board. */
const OTHERS: [title: string, region: string, industry: string, budget: number][] = [
  ['港区仓库消防系统升级', '浙江省宁波市', '建筑安装', 420_000],
  ['冷链仓储货架采购与安装', '上海市', '仓储物流', 1_980_000],
  ['年度劳保用品集中采购', '江苏省苏州市', '综合采购', 260_000],
  ['叉车租赁（12 台，两年期）', '浙江省嘉兴市', '仓储物流', 738_000],
  ['办公园区光伏屋顶工程总包，含并网手续、运维培训以及五年质量保证', '安徽省合肥市', '建筑安装', 112_600_000],
  ['精密铸件机加工外协', '江苏省无锡市', '机械加工', 545_000],
  ['自动化立体库堆垛机改造', '浙江省杭州市', '装备制造', 2_360_000],
  ['木托盘年度供应', '山东省青岛市', '综合采购', 318_000],
  ['厂区道路沥青铺设', '浙江省宁波市', '建筑安装', 690_000],
]

/** Open ones, one that has been decided, and one that nobody wanted. */
export const seedTenders = (): Tender[] => [
  tender({
    id: '6501',
    title: '二期装配线自动化改造 & 视觉检测工位',
    summary: '二期装配线新增 6 个工位，含伺服压装、视觉检测与自动下线。投标方负责设计、制造、安装调试与操作培训，质保不少于 12 个月。',
    pictures: (['service1.png', 'truck1.jpg', 'news2.png', 'news1.png', 'guide1.png'] as const).map(sampleFile),
  }),
  tender({
    id: '6502',
    title: '总装车间照明与配电改造',
    bids: bids('6502').map((bid, index) => ({ ...bid, hasWon: index === 1 })),
    projectName: '总装车间照明与配电改造',
  }),
  tender({
    id: '6504',
    companyId: SELLER,
    personId: '1003',
    title: '伺服电机壳体年度加工',
    region: '江苏省苏州市',
    industry: '机械加工',
    summary: '年需求约 12,000 件，材料 ADC12，按图加工并喷砂，按月分批交货。',
    budget: 860_000,
    processes: ['来图确认', '首件送检', '批量加工'],
    bids: bids('6504', [
      [BUYER, '李婉清', '13800000001', 838_000, 30],
      ['203', '高远岚', '13800002031', 851_200, 45],
    ]),
  }),
  tender({ id: '6503', title: '成品库屋面防水翻新', endTime: `${day(-3)} 17:00:00`, processes: [], files: [], bids: [] }),
  tender({ id: '6505', title: '食堂燃气管道改造', industry: '建筑安装', review: 'waiting', bids: [] }),
  tender({ id: '6506', title: '旧设备整体转让', review: 'refused', bids: [] }),
  ...OTHERS.map(([title, region, industry, budget], index) =>
    tender({
      id: String(6511 + index),
      companyId: '203',
      personId: '',
      createTime: daysAgo(10 + index * 3, '16:45:00'),
      title,
      region,
      industry,
      budget,
      views: 41 + index * 17,
      endTime: `${day(25 - index * 2)} 17:00:00`,
      bids: [],
    }),
  ),
]
