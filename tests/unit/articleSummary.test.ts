import { expect, it } from 'vitest'
import { articleSummary } from '@/pages/transaction/articleSummary'

it.each([
  ['<p>第一段</p><p><img src="a.png"/></p>', '第一段'],
  ['<p>第一段</p>\n<IMG src="a.png">图</IMG>第二段\n<video src="b.mp4">不支持</video>第三段', '第一段\n第二段\n第三段'],
  ['单价 < 5 元 &amp; 包邮', '单价 < 5 元 &amp; 包邮'],
  ['<ol><li>重新获取</li><li>重启手机后再试</li></ol>', '重新获取 重启手机后再试'],
  [null, ''],
])('sums up %j', (html, summary) => {
  expect(articleSummary(html)).toBe(summary)
})
