/*
 * Supplies the content of the home tab: articles, short notices, introductions, services and pain
 * points. The articles are built anew at each call, since their dates count back from today, while
 * the other lists are made once when the module loads. Pictures are stored as addresses under the
 * gateway's own file host.
 */
import type { Article } from '@/records'
import { daysAgo } from './dates'
import { sampleFile } from './files'
import { HOSTILE } from './hostile'

// What the platform itself shows on the home tab. No act changes it.

const headlines: [title: string, content: string][] = [
  [
    '年末集装箱运价小幅回落',
    '<p>多条航线舱位趋于宽松，建议提前确认元旦前后的提货时间。</p><p>华东港口本周的平均等待时间降到一天半，东南亚航线的报价连续第三周下调。</p>',
  ],
  [
    '仓储周转的三个改进办法',
    '<p>把到货、验收与上架放在同一张单上，平均可以减少一天的等待。</p><ol><li>到货前一天确认库位</li><li>验收与上架由同一组人完成</li><li>当天关闭收货单</li></ol>',
  ],
  ['工业品采购指数环比上升', '<p>钢材与电气类目询价量增长明显，交货期仍保持稳定。</p><p>紧固件和轴承的平均交货期为 6 天。</p>'],
  ['电子合同在制造业的使用率超过六成', '<p>签署一份采购合同的平均用时从四天缩短到五小时。</p>'],
  ['关于进一步规范工业品跨省运输、危险货物申报与随车单据留存要求的行业解读及常见问题汇总', '<p>随车单据须保留三年。</p>'],
  ['读者来信', HOSTILE],
]

/**
 * More than there are headlines, so these repeat. Above 100, article ids would run into those of
 * `CAPTIONS`, which start at 8401.
 */
const ARTICLES = 23

/**
 * Newest first: the dates go from 2 days back in steps of 3.
 */
export const articles = (): Article[] =>
  Array.from({ length: ARTICLES }, (_, index) => {
    // 0 for the first pass through the headlines, which keeps their titles plain; index 7 gives 1
    // and a title marked as issue 2.
    const round = Math.floor(index / headlines.length)
    const [title, content] = headlines[index % headlines.length]!
    // Three covers divide six headlines evenly, so a repeated headline keeps its cover.
    const cover = sampleFile((['news1.png', 'news2.png', 'news3.png'] as const)[index % 3]!).fileUrl
    return {
      id: String(8301 + index),
      informationTitle: round ? `${title}（第 ${round + 1} 期）` : title,
      informationContent: `${content}<p><img src="${cover}"/></p>`,
      coverUrl: cover,
      createTime: daysAgo(2 + index * 3),
    }
  })

/**
 * The ids follow the position, so reordering the texts gives them other ids.
 */
export const CAPTIONS = [
  '宁波远岚贸易 刚刚完成了一笔电子合同签署',
  '苏州澄禾机电 发出了 3 车货物',
  '澜舟精工 确认收货 1,200 件',
  '嘉兴禾木传动 收到货款 ￥1,286,400.00',
  '舟山晚潮仓储 加入了平台',
].map((content, index) => ({ id: String(8401 + index), content }))

export const INTRODUCTIONS = [
  { operationName: '下单采购', operationDes: '询价、下单与审批在手机上一次完成，每一步由谁处理、到什么时候，都看得见。' },
  { operationName: '合同签章', operationDes: '合同由订单生成，双方用电子印章签署，签好的合同随时可查。' },
  { operationName: '发货收货', operationDes: '快递与包车都有记录，到货后逐项收货、验收，差异当场说明。' },
  { operationName: '开票回款', operationDes: '申请开票、寄送、付款提醒接在同一张订单后面，不再对账到深夜。' },
]

/** What the platform offers. */
export const SERVICES = (
  [
    ['service1.png', '采购订单'],
    ['service2.png', '电子签章'],
    ['service3.png', '物流跟踪'],
    ['service4.png', '发票管理'],
  ] as const
).map(([icon, name]) => ({ name, iconImg: sampleFile(icon).fileUrl }))

/** What the platform helps against. */
export const PAIN_POINTS = [
  { name: '审批慢', content: '纸质单据要找人签字，出差时只能等。' },
  { name: '对账难', content: '订单、送货单与发票各记一本账，月底才发现差异。' },
  { name: '进度不明', content: '货到哪里、款付没付，要打几个电话才知道。' },
  { name: '合同难找', content: '签好的合同锁在柜子里，需要时没有人找得到。' },
]
