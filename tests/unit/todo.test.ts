import { describe, expect, it } from 'vitest'
import { sealFlowsBody } from '@/pages/needDefault/authDefault/sealFlows'
import { readCall } from '@/pages/needDefault/linkCall'
import { resultText } from '@/pages/needDefault/result'
import { resultTexts } from '@/pages/needDefault/resultTexts'
import { openTodo } from '@/pages/needDefault/todoRoutes'
import { currentPage, relaunch } from '@/platform/navigation'
import type { ApprovalNode, DefaultInfo } from '@/records'
import { STEPS } from '../../gateway/world/todoSteps'

describe('a todo opens the page of its code', () => {
  const inFolder = (folder: string, key: string, ...codes: number[]) =>
    codes.map((code) => [code, `${folder}/needDefault${code}`, key] as const)
  const shared = (page: string, ...codes: number[]) => codes.map((code) => [code, page, 'defaultInfo'] as const)
  const pages = [
    ...inFolder('authDefault', 'item', 1, 3, 4, 5, 6, 55, 94),
    ...inFolder('otherDefault', 'defaultInfo', 100),
    ...inFolder('orderDefault', 'item', 31, 32, 33, 34, 36, 37, 39, 40, 42, 45, 46, 47, 56, 57, 58, 60, 61, 62, 63, 64, 99),
    ...inFolder('receiptAndShipmentDefault', 'defaultInfo', 65, 66, 67, 68, 69, 70, 71, 72),
    ...inFolder('invoiceDefault', 'defaultInfo', 75, 76, 77, 78, 79),
    ...inFolder('invoiceDefault', 'item', 80),
    ...shared('invoiceDefault/needDefault73', 73, 96, 97),
    ...shared('invoiceDefault/needDefault74', 74, 95, 98),
    ...inFolder('acceptDefault', 'defaultInfo', 87, 89, 90, 91, 93),
    ...shared('acceptDefault/needDefault81And82', 81, 82),
    ...shared('acceptDefault/needDefault83And84', 83, 84),
    ...shared('acceptDefault/needDefault85And86', 85, 86),
    ...shared('acceptDefault/needDefault88And92', 88, 92),
  ]
  const todo = (code: number) =>
    ({ id: '7', code, title: 'A&B #1 100% "好"?=+', detailContent: '<p onclick="orderClickHtml(\'3\')">&amp;\n</p>' }) as DefaultInfo

  it.each(pages)('%i: %s', (code, page, key) => {
    relaunch('pages/enterpriseAssistant/index')
    expect(openTodo(todo(code))).toBe(true)
    expect(currentPage.value!.route.path).toBe(`pages/needDefault/${page}`)
    expect(JSON.parse(currentPage.value!.query[key]!)).toEqual(todo(code))
  })

  it('each step of an order that the sample gateway gives has one', () => {
    relaunch('pages/enterpriseAssistant/index')
    expect(Object.keys(STEPS).filter((code) => !openTodo(todo(Number(code))))).toEqual([])
  })

  it('one without a page opens nothing', () => {
    relaunch('pages/enterpriseAssistant/index')
    expect(openTodo(todo(0))).toBe(false)
    expect(currentPage.value!.route.path).toBe('pages/enterpriseAssistant/index')
  })
})

describe('a link in the detail', () => {
  it.each([
    [`orderClickHtml('3001')`, 'orderClickHtml', ['3001']],
    [` orderClickHtml( "3001" ) ; `, 'orderClickHtml', ['3001']],
    // longer than a number can hold
    ['materialClickHtml(1234567890123456789)', 'materialClickHtml', ['1234567890123456789']],
    [
      `acceptFileClickHtml('pdf','验收, "终稿"(1)','https://a.example/?a=1&b=\\'2\\'')`,
      'acceptFileClickHtml',
      ['pdf', '验收, "终稿"(1)', `https://a.example/?a=1&b='2'`],
    ],
    [`invoiceDetailClickHtml('12', null)`, 'invoiceDetailClickHtml', ['12', 'null']],
    ['toTop()', 'toTop', []],
  ])('%s is a call', (text, name, values) => expect(readCall(text)).toEqual({ name, values }))

  it.each([
    'alert',
    'window.alert(1)',
    'orderClickHtml(window.hostile=1)',
    'orderClickHtml(alert(1))',
    `orderClickHtml('1');alert(1)`,
    `orderClickHtml('1' + alert(1))`,
    `orderClickHtml('1',)`,
    `orderClickHtml('1)`,
    'orderClickHtml(`${alert(1)}`)',
    '',
  ])('%s is none', (text) => expect(readCall(text)).toBeUndefined())
})

describe('the result page says', () => {
  const say = (code: unknown, status: unknown, record: object) =>
    resultText(code, status, { orderInfo: record as never, asnInfo: record as never })
      .map(({ text, target }) => (target ? `[${text}>${target}]` : text))
      .join('')
  const directionalCompanyName = 'A&B{x}[y]'

  it.each<[what: string, said: string, expected: string]>([
    [
      'the text of a status, names left out',
      say('31', '2', {}),
      '您已驳回的订单， 平台同步通知至， 您可以选择与负责人协商尽快完成合同的修订并重新上传合同，以免耽误您下订单。',
    ],
    [
      'what two fields of the record ask for, with its links',
      say(31, 1, { status: '3', isApprove: false, directionalCompanyName }),
      '您已经下单给A&B{x}[y],平台同步通知至A&B{x}[y]负责人， 目前订单信息录入已完成，请您在“[跟踪订单列表>computer]”中查看订单的状态。',
    ],
    ['nothing for a record that no text is for', say(31, 1, { status: 4, isApprove: 0 }), ''],
    [
      'the last text when a field is missing',
      say(58, 1, { contractTypeName: '采购合同用印' }).slice(0, 16),
      '您已审批成功 ！采购合同用印 贵',
    ],
    ['nothing when a tested field is missing', say(4, undefined, {}), ''],
    ['true as one', say(4, undefined, { isPass: true }).slice(0, 9), '您已将采购合同用印'],
    ['one text for several values', say(72, '2', { asnCode: 'FH1' }), '您已经选好物料，可在PC端打印发运单FH1,可在PC端发货记录里查看进度。'],
    ['links that work here', say(100, undefined, {}), '您已签核成功，可在[我的-企业认证>certification]中查看签核后的服务合同内容。'],
    ['nothing for a code without a text', say(62, 1, { status: 2 }), ''],
    ['nothing without a code', say(undefined, undefined, {}), ''],
  ])('%s', (_, said, expected) => expect(said).toBe(expected))

  it('each of its texts in the case that it is for, with every field filled in', () => {
    for (const { codes, texts } of resultTexts) {
      for (const { status, holds = {}, text } of texts) {
        const fields = [...text.matchAll(/\{(\w+)\}/g)].map(([, field]) => [field!, `<${field}>`])
        const record = {
          ...Object.fromEntries(fields),
          ...Object.fromEntries(Object.entries(holds).map(([field, value]) => [field, [value].flat()[0]])),
        }
        const plain = text.replace(/\{(\w+)\}/g, '<$1>').replace(/\[([^\]|]+)\|?\w*\]/g, '$1')
        for (const code of codes) {
          const pieces = resultText(code, [status].flat()[0], { orderInfo: record, asnInfo: record })
          expect(pieces.map((piece) => piece.text).join('')).toBe(plain)
        }
      }
    }
  })
})

describe('automatic approval of seals', () => {
  const level = (name: string, more: ApprovalNode = {}): ApprovalNode => ({
    sequence: 9,
    userInfo: [{ userId: name, fullName: name }],
    ...more,
  })
  const seal = { id: '8', sealId: '8', checkStatus: 0 as const }

  it('keeps the levels; only purchase contracts have amounts, elsewhere the last level is locked', () => {
    const sales = [level('a', { appMoney: 5, isMaximum: true }), level('b'), level('c')]
    const { purchase, market, other, agentId } = sealFlowsBody(
      '7',
      [seal],
      [[level('a', { appMoney: 5000 }), level('b', { appMoney: null })], sales, []],
    )
    expect(agentId).toBe('7')
    expect(purchase).toMatchObject({ isPass: true, approvalSetType: 3, sealAuditType: 1, ids: [{ sealId: '8', id: null, checkStatus: 1 }] })
    expect(purchase.data).toMatchObject([
      { sequence: 1, appMoney: 5000, isMaximum: false, userInfo: [{ userId: 'a', isLock: false }] },
      { sequence: 2, isMaximum: true },
    ])
    expect(market.data.map(({ sequence, appMoney, isMaximum, userInfo }) => [sequence, appMoney, isMaximum, userInfo![0]!.isLock])).toEqual(
      [
        [1, 0, false, false],
        [2, 0, false, false],
        [3, 0, false, true],
      ],
    )
    expect(other.data).toEqual([{ sequence: 1, appMoney: 0, isMaximum: false, userInfo: [] }])
  })
})
