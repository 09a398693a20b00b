import { afterEach, describe, expect, it } from 'vitest'
import { connectApi, get } from '@/api/define'
import { Refusal } from '@/request/refusal'

afterEach(() => connectApi(undefined))

const api = () => get('/qvra-user/x?id')
const given = (result: unknown) => connectApi(async () => result)

describe('what a call answers', () => {
  const nothings = [undefined, null, {}, '']

  it.each([
    ['a record', api().record(), {}],
    ['a list', api().list(), []],
    ['a page', api().page(), { records: [], total: 0 }],
    ['a text', api().text(), ''],
    ['a number', api().number(), undefined],
    ['yes or no', api().yes(), false],
  ])('%s stays one, whatever stands for "nothing"', async (_, call, expected) => {
    for (const nothing of nothings) {
      given(nothing)
      expect(await call({ id: 1 })).toEqual(expected)
    }
  })

  it.each([
    ['a single record in place of a list', api().list(), { id: '7' }, [{ id: '7' }]],
    ['a list with gaps', api().list(), [null, { id: '7' }], [{ id: '7' }]],
    ['a page in numbers written as texts', api().page(), { records: null, total: '12', pages: '2' }, { records: [], total: 12, pages: 2 }],
    ['a number as a text', api().number(), '12.50', 12.5],
    ['a number as a yes', api().number(), true, 1],
    ['a text as a number', api().text(), 12, '12'],
    ['yes as 1', api().yes(), 1, true],
    ['yes as a text', api().yes(), 'true', true],
    ['no as 0', api().yes(), '0', false],
  ])('reads %s', async (_, call, result, expected) => {
    given(result)
    expect(await call({ id: 1 })).toEqual(expected)
  })

  it('leaves a refusal alone', async () => {
    const refusal = new Refusal('refused')
    given(refusal)
    expect(await api().list()({ id: 1 })).toBe(refusal)
  })
})

describe('the fields of an answer', () => {
  const moment = new Date(2026, 2, 1, 9, 5, 7)

  it.each([
    ['a state as a text', { orderStatus: '3', isPass: '2' }, { orderStatus: 3, isPass: 2 }],
    ['a yes or no', { isPlatform: '1', isLock: 'true', isRead: 0 }, { isPlatform: true, isLock: true, isRead: false }],
    ['a yes or no that goes back as it came', { isDefault: 1, isSign: false }, { isDefault: 1, isSign: false }],
    ['a state in words', { joinStatus: '待加入', fileType: 'pdf' }, { joinStatus: '待加入', fileType: 'pdf' }],
    ['ids and codes as numbers', { id: 7, roleIdList: [1, 2], invoiceNo: 8812 }, { id: '7', roleIdList: ['1', '2'], invoiceNo: '8812' }],
    [
      'words of digits as numbers',
      { title: 2026, deliverablesModel: 6205, totalPrice: 12 },
      { title: '2026', deliverablesModel: '6205', totalPrice: 12 },
    ],
    ['an id too long for a number', { id: '1234567890123456789' }, { id: '1234567890123456789' }],
    ['a time in milliseconds', { createTime: moment.getTime() }, { createTime: '2026-03-01 09:05:07' }],
    ['a time with its zone', { createTime: moment.toISOString() }, { createTime: '2026-03-01 09:05:07' }],
    ['a time with a T', { createTime: '2026-03-01T09:05:07' }, { createTime: '2026-03-01 09:05:07' }],
    [
      'days, and words about a time',
      { payNodeTime: 30, deliveryDay: '收到货款后30天' },
      { payNodeTime: 30, deliveryDay: '收到货款后30天' },
    ],
    ['null', { note: null, rows: [{ num: null, name: '轴承' }] }, { rows: [{ name: '轴承' }] }],
    ['what somebody typed', { note: '3', title: '1', totalPrice: '12.50' }, { note: '3', title: '1', totalPrice: '12.50' }],
  ])('reads %s', async (_, result, expected) => {
    given(result)
    expect(await api().record()({ id: 1 })).toEqual(expected)
  })
})
