import { describe, expect, it } from 'vitest'
import { connectApi } from '@/api/define'
import { newLevel, type Flow, type FlowKind, type Level } from '@/components/approvalFlow/flow'
import { flowKinds, type FlowName } from '@/components/approvalFlow/kinds'
import { visitor } from '../../gateway/visitor'

const SOMEBODY = { userId: '1008', fullName: '林疏桐' }

/** "200" for a level with this limit, "∞" for one without, "200!" for one that has no people. */
const level = (text: string): Level => ({
  ...newLevel(),
  appMoney: text.replace(/[∞!]/g, ''),
  isMaximum: text.includes('∞'),
  people: text.includes('!') ? [] : [SOMEBODY],
})
const flow = (lead: string, ...levels: string[]): Flow => ({
  lead: level(lead),
  levels: levels.map(level),
  automatic: false,
  seals: [{ sealId: '1' }],
})

const EMPTY = '审批流有空项，请填写完整再提交'
const NO_AMOUNT = '最大审批金额不能为空'
const BAD_AMOUNT = '金额必须为正整数且只能有两位小数'
const LAST = '最后一级审批人的金额必须设置为无上限'
const NOT_RISING = '顺签的金额不能比上一级的金额小'
const NO_LIMIT_ABOVE = '顺签上一级为无上限时，不能添加下一级审批人'
const NO_PEOPLE = '请先设置这一级审批人员'

describe('a flow is saved only when it is complete', () => {
  it.each<[FlowName, Flow, string | undefined]>([
    ['order', flow('∞'), undefined],
    ['order', flow('100'), LAST],
    ['order', flow('100', '200', '∞'), undefined],
    ['order', flow('', '∞'), NO_AMOUNT],
    ['order', flow('100', '∞!'), EMPTY],
    ['order', flow('100', '∞', '∞'), '不是最后一级审批人的金额不能设置为无上限'],
    ['finance', flow('100', '50', '∞'), NOT_RISING],
    ['finance', flow('100', '100', '∞'), NOT_RISING],
    ['finance', flow('9', '10', '∞'), undefined],
    ['finance', flow('100!', '200'), LAST],
    ['finance', flow('!', '∞'), NO_AMOUNT],
    ['invoice', flow('100', '50'), undefined],
    ['invoice', flow('100', '80', '∞'), NOT_RISING],
    ['invoice', flow('100', '!'), EMPTY],
    ['purchaseSeal', flow('!', '100'), '请选择最终审批人'],
    ['purchaseSeal', { ...flow('', '!'), seals: [] }, '您还未设置电子签章，请先设置电子签章！'],
    ['otherSeal', flow('', '!'), `其他合同-${EMPTY}`],
    ['salesSeal', flow(''), undefined],
    ['salesContract', flow('!'), '请选择最终审批人'],
  ])('%s %#', (name, given, problem) => expect(flowKinds[name].check(given)).toBe(problem))
})

describe('another level follows', () => {
  it.each<[FlowName, Flow, string | undefined]>([
    ['order', flow('100'), undefined],
    ['order', flow('∞'), NO_LIMIT_ABOVE],
    ['order', flow('100!'), NO_LIMIT_ABOVE],
    ['order', flow('100', ''), NO_AMOUNT],
    ['order', flow('100', '200!'), NO_PEOPLE],
    ['order', flow('100', '∞'), NO_LIMIT_ABOVE],
    ['order', flow('100', '0.5', '12.30'), undefined],
    ['purchaseSeal', flow('!'), '请先选择最终审批人'],
    ['purchaseSeal', flow('', '100', '50'), '当前金额必须大于上一级审批金额'],
    ['purchaseSeal', flow('', ''), NO_AMOUNT],
    ['salesSeal', flow('', ''), undefined],
    ['salesContract', flow('', '!'), NO_PEOPLE],
  ])('%s %#', (name, given, problem) => expect(flowKinds[name].checkLast(given)).toBe(problem))

  it.each(['0', '0.00', '12.345', '012', '.5', '-1'])('but not after the amount %s', (amount) => {
    expect(flowKinds.finance.checkLast(flow('', amount))).toBe(BAD_AMOUNT)
    expect(flowKinds.purchaseSeal.checkLast(flow('', amount))).toBe(BAD_AMOUNT)
  })
})

it.each<[FlowName, Flow, number, string | undefined]>([
  ['order', flow('20', '100'), 0, undefined],
  ['order', flow('100', '100'), 0, '顺签的金额不能比上一级的金额小或者相等'],
  ['order', flow('20', '100', ''), 1, '顺签的金额不能比上一级的金额小或者相等'],
  ['purchaseSeal', flow('', '12.50'), 0, undefined],
  ['purchaseSeal', flow('', '12.5'), 0, BAD_AMOUNT],
  ['purchaseSeal', flow('', '1000', '900'), 1, '当前金额必须大于上一级审批金额'],
  ['purchaseSeal', flow('', '1000', '900'), 0, '当前金额必须小于下一级审批金额'],
  // the next level has just been added
  ['purchaseSeal', flow('', '1000', ''), 0, undefined],
])('an amount that is left is compared with its neighbours: %s %#', (name, given, place, problem) => {
  const kind: FlowKind = flowKinds[name]
  expect(kind.checkAmount!(given, given.levels[place]!)).toBe(problem)
})

it.each<FlowName>(['order', 'finance', 'invoice', 'purchaseSeal', 'salesSeal', 'otherSeal', 'purchaseContract', 'otherContract'])(
  'the gateway gives the flow back as it was saved: %s',
  async (name) => {
    const administrator = visitor()
    await administrator.login('13800000001')
    connectApi(async ({ method, path, body }) => {
      const envelope = await (await administrator.send(method, path, body)).json()
      expect(envelope).toMatchObject({ isSuccess: true })
      return envelope.result
    })
    const kind: FlowKind = flowKinds[name]
    const [first, second, third, fourth] = (await kind.people()) as Level['people']
    const given = (await kind.load('201')) as Flow
    if (kind.lead.appoint) await kind.lead.appoint({ userId: first!.userId, companyId: '201' })
    const set: Flow = {
      ...given,
      lead: { ...given.lead, people: [first!], isMaximum: false, appMoney: kind.limits === 'choice' ? '100' : '' },
      levels: [
        { ...newLevel(), appMoney: kind.limits ? '2000.50' : '', people: [second!, third!] },
        { ...newLevel(), appMoney: kind.limits === 'amount' ? '3000' : '', isMaximum: kind.limits === 'choice', people: [fourth!] },
      ],
      automatic: !!kind.automatic,
      ...(given.copies && { copies: { shown: true, people: [second!] } }),
    }
    await kind.save(set, {})

    const read = (await kind.load('201')) as Flow
    const ids = ({ appMoney, isMaximum, people }: Level) => [appMoney, isMaximum, ...people.map(({ userId }) => userId)]
    expect(read.levels.map(ids)).toEqual(set.levels.map(ids))
    expect(read.lead.people[0]!.userId).toBe(first!.userId)
    expect(read.automatic).toBe(set.automatic)
    expect(read.copies?.people.map(({ userId }) => userId)).toEqual(given.copies && [second!.userId])
  },
)

it('the flow of the invoices that starts like that of the orders is saved in its own shape', async () => {
  const sent: unknown[] = []
  connectApi(async ({ body }) => sent.push(body))
  const head = { users: [SOMEBODY], id: '7' }
  const given = { ...flow('100', '200', '∞'), automatic: true }
  await flowKinds.invoiceLikeOrder.save({ ...given, lead: { ...given.lead, record: head } }, {})
  expect(sent).toEqual([
    [
      { ...head, appMoney: '100', isMaximum: false, sequence: 1 },
      { isPass: false, appMoney: '200', isMaximum: false, sequence: 2, users: [SOMEBODY] },
      { isPass: false, appMoney: '', isMaximum: true, sequence: 3, users: [SOMEBODY] },
    ],
  ])
  expect(flowKinds.invoiceLikeOrder.automatic).toBeUndefined()
})
