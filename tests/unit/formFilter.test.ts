import { expect, test } from 'vitest'
import { filterOf, markOf, type FilterField, type FilterValues } from '@/components/form/filter'
import { projectOrderFields, quickOrderFields } from '@/pages/businessCenter/orderFilters'
import { participationFields } from '@/pages/my/participationFilter'
import { tradeFields } from '@/pages/transaction/tradeFilter'
import { deliveryFields } from '@/pages/worktable/components/delivery/shippedFilter'
import { memberFields } from '@/pages/worktable/memberFilter'

const industries = [
  { label: '全部', value: '' },
  { label: '建筑', value: 7 },
]
const states = [{ label: '已通过', value: 3 }]
const roles = [{ label: '采购', value: 12 }]
const all = { fullName: ' 王 芳 ', authStatus: 3, joinStatus: 2, roleIdList: 12 }

const cases: [name: string, fields: readonly FilterField[], values: FilterValues, filter: object][] = [
  ['nothing entered', deliveryFields, {}, {}],
  ['blanks, and fields emptied again', deliveryFields, { projectName: '  ', orderCode: '' }, {}],
  ['text with blanks around it', deliveryFields, { clientName: ' 华北 机电 ' }, { clientName: '华北 机电' }],
  [
    'dates',
    deliveryFields,
    { projectStimeStart: '2026-12-01', createTimeEnd: '2026-12-02' },
    { projectStimeStart: '2026-12-01', createTimeEnd: '2026-12-02' },
  ],
  ['chips in the order of the taps', tradeFields([]), { statusList: [5, 1, 6] }, { statusList: [1, 5, 6] }],
  [
    'region and industry',
    tradeFields(industries),
    { regionList: '山西省', industryList: 7 },
    { regionList: ['山西省'], industryList: [7] },
  ],
  ['all regions and industries', tradeFields(industries), { regionList: '', industryList: '' }, {}],
  [
    'all regions, where the gateway wants to be told',
    projectOrderFields,
    { regionName: '全部', saasStatus: 2 },
    { regionName: ['全部'], saasStatus: [2] },
  ],
  ['members', memberFields('authStatus', states, roles), all, { fullName: '王 芳', authStatus: 3, roleIdList: [12] }],
  [
    'join requests, with a role chosen among the members',
    memberFields('joinStatus', states, roles),
    all,
    { fullName: '王 芳', joinStatus: ['2'] },
  ],
  [
    'invitations: a state of 0 is a choice',
    memberFields('joinStatusSelect', states, []),
    { joinStatusSelect: 0 },
    { joinStatusSelect: ['0'] },
  ],
  [
    'participation',
    participationFields(true, industries),
    { status: 3, publishCompanyStatus: 2 },
    { status: [3], publishCompanyStatus: 2 },
  ],
  ['a field of another tab', quickOrderFields, { companyName: '晋源', clientName: '华北', saasStatus: 1 }, { companyName: '晋源' }],
]

test.each(cases)('filter: %s', (_name, fields, values, filter) => {
  expect(filterOf(fields, values)).toEqual(filter)
})

test('a list is narrowed by a 0, but by nothing that stands for all', () => {
  expect(markOf({ regionName: ['全部'], orderCode: '', saasStatus: [] })).toBeUndefined()
  expect(markOf({ regionName: ['全部'], saasStatus: [0] })).toBe('已筛选')
})

test('a filter can be asked for with all its keys', () => {
  const fields: FilterField[] = [
    {
      kind: 'choice',
      key: 'orderType',
      label: '订单类型',
      options: [
        { label: '快采订单', value: 4 },
        { label: '分包订单', value: 5 },
      ],
    },
    { kind: 'text', key: 'name', placeholder: '' },
    { kind: 'dates', keys: ['from', 'to'], label: '时间' },
  ]
  expect(filterOf(fields, { to: '2026-12-23' }, true)).toEqual({ orderType: 4, name: '', from: '', to: '2026-12-23' })
})
