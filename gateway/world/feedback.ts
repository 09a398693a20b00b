import { daysAgo } from './dates'
import { HOSTILE } from './hostile'

/** What somebody has written to the platform, with the answers. */
export interface Feedback {
  id: string
  personId: string
  questionTitle: string
  questionDescribe: string
  createTime: string
  replies: { id: string; replyUserName: string; createTime: string; replyContent: string }[]
}

const TEXTS = [
  ['希望订单列表可以按项目筛选', '项目一多，找一张订单要翻很久。', '您好，该功能已列入下个版本的计划，感谢您的建议。'],
  ['发票上传后看不到缩略图', '上传 PDF 发票后只有文件名。\n能否像图片一样直接预览？'],
  ['提个小建议', HOSTILE, HOSTILE],
  ['审批流设置能否复制到其他合同类型', '采购、销售和其他合同的审批人相同，现在要设置三遍。'],
] as const

/** More than one page for the buyer's administrator, one for somebody without a certified name. */
export const seedFeedback = (): Feedback[] =>
  ['1005', ...Array.from({ length: 13 }, () => '1001')].map((personId, index) => {
    const [questionTitle, questionDescribe, reply] = TEXTS[index % TEXTS.length]!
    const asked = index * 9 + 2
    return {
      id: String(7501 + index),
      personId,
      questionTitle,
      questionDescribe,
      createTime: daysAgo(asked, '16:20:00'),
      replies: reply ? [{ id: String(7601 + index), replyUserName: '客服小许', createTime: daysAgo(asked - 1), replyContent: reply }] : [],
    }
  })
