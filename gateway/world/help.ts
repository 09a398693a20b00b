/*
 * Holds the manual as a fixed tree of categories and a flat list of questions, joined only by the
 * id of a sub-category. The questions start as short tuples, and seeding turns them into full
 * records whose id, read count and date all follow from the position in the list. The world takes
 * these records once, when it is created.
 */
import { daysAgo } from './dates'
import { sampleFile } from './files'

/** The manual: its categories, each with the sub-categories that hold the questions. */
export const HELP_CATEGORIES = [
  {
    id: '8501',
    name: '账号与认证',
    children: [
      { id: '8511', name: '登录与验证码' },
      { id: '8512', name: '个人认证' },
      // whatever passes on the name must stand it
      { id: '8513', name: '企业认证 & 成员管理' },
    ],
  },
  {
    id: '8502',
    name: '订单与合同',
    children: [
      { id: '8521', name: '下单与审批' },
      { id: '8522', name: '电子签章' },
    ],
  },
  { id: '8503', name: '发货、收货与验收', children: [{ id: '8531', name: '发货与收货' }] },
  { id: '8504', name: '发票与付款', children: [] },
]

export interface HelpQuestion {
  id: string
  /**
   * Id of a sub-category such as 8511, not of the category 8501 above it.
   */
  classificationId: string
  titleName: string
  /** HTML */
  contentPhone: string
  /** How often it has been read. */
  num: number
  updateTime: string
}

type Row = [classificationId: string, titleName: string, contentPhone: string]

/**
 * Append new rows at the end: one put in between shifts the id, count and date of those after it.
 */
const rows: Row[] = [
  [
    '8511',
    '收不到验证码怎么办？',
    '<p>请先确认手机号填写正确、信号正常，并查看短信是否被拦截。</p><ol><li>等待 60 秒后重新获取</li><li>重启手机后再试</li><li>仍然收不到时，请联系客服</li></ol>',
  ],
  [
    '8511',
    '更换手机号后如何登录？',
    '<p>旧手机号仍可使用时，登录后在“我的 - 个人信息”中更换；旧手机号已停用时，请<strong>联系客服</strong>核实身份。</p>',
  ],
  ['8511', '可以用人脸登录吗？', '<p>完成个人认证后，登录页会显示人脸登录。</p>'],
  [
    '8512',
    '身份证照片有什么要求？',
    `<p>请在光线充足处拍摄原件，四角完整，文字清晰，没有反光。</p><p><img src="${sampleFile('idfront.jpg').fileUrl}"/></p>`,
  ],
  ['8512', '人脸比对失败三次会怎样？', '<p>系统会转为人工审核，一般在一个工作日内完成。</p>'],
  ['8513', '如何邀请同事加入企业？', '<p>管理员在“工作台 - 用户管理”中点击“邀请”，填写同事的姓名与手机号即可。</p>'],
  ['8513', '忘记了谁是管理员？', '<p>在“我的 - 所属公司”中可以查看管理员。</p>'],
  [
    '8521',
    '订单提交后还能修改吗？',
    '<p>审批通过之前可以由提交人撤回修改。</p><table><tr><th>状态</th><th>能否修改</th></tr><tr><td>待审批</td><td>可以</td></tr><tr><td>已签约</td><td>需双方确认</td></tr></table>',
  ],
  ['8521', '为什么看不到下单按钮？', '<p>下单需要“采购部”角色，请联系企业管理员分配。</p>'],
  ['8522', '电子签章具有法律效力吗？', '<p>具有。它与实物印章具有同等法律效力。</p>'],
  ['8531', '收到的数量不对怎么办？', '<p>确认收货时按实际数量填写，并附上照片说明差异。</p>'],
]

/**
 * The fourth row, index 3, gets id 8604, 40 + 411 % 400 = 51 reads and a date 167 days back.
 * Beyond index 18 the days turn negative, and `daysAgo` then gives the present time.
 */
export const seedHelpQuestions = (): HelpQuestion[] =>
  rows.map(([classificationId, titleName, contentPhone], index) => ({
    id: String(8601 + index),
    classificationId,
    titleName,
    contentPhone,
    num: 40 + ((index * 137) % 400),
    updateTime: daysAgo(200 - index * 11),
  }))
