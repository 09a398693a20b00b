import { describe, expect, it, vi } from 'vitest'
import { gridOf } from '@/components/cardGrid'

const code = { label: '订单号', value: 'KC20261222108' }
const amount = { label: '金额', value: 420798, money: true }
const name = { label: '供应商名称', value: '苏州澄禾机电设备有限公司' }

describe('gridOf', () => {
  it('keeps numbers whole beside each other, and lets long names give way', () => {
    const { columns, cells } = gridOf([amount, code, name])
    expect(columns).toBe(3)
    expect(cells.map(({ whole }) => whole)).toEqual([true, true, false])
  })

  it('takes two columns where the numbers need them', () => {
    const large = { ...amount, value: 1286400000 }
    expect(gridOf([large, large, code]).columns).toBe(2)
  })

  it('takes two columns also where the phone draws the numbers larger', async () => {
    expect(gridOf([amount, code, amount]).columns).toBe(3)
    vi.resetModules()
    vi.doMock('@/platform/letters', () => ({ letterScale: 1.3 }))
    const large = await import('@/components/cardGrid')
    expect(large.gridOf([amount, code, amount]).columns).toBe(2)
  })

  it('lays out goods alike, however long their names are', async () => {
    vi.resetModules()
    vi.doMock('@/platform/letters', () => ({ letterScale: 1.3 }))
    const large = await import('@/components/cardGrid')
    const project = { label: '项目编号', value: 'XM-2026-0298', wraps: true }
    const goods = (value: string) => [
      project,
      { label: '物料编码', value: 'WL-30191', wraps: true },
      { label: '标的物统称', value, wraps: true },
      project,
    ]
    expect(['轴承', '电缆桥架', '不锈钢法兰 <DN50>'].map((name) => large.gridOf(goods(name)).columns)).toEqual([2, 2, 2])
  })

  it('lays out orders alike, however large their main amount is', async () => {
    vi.resetModules()
    vi.doMock('@/platform/letters', () => ({ letterScale: 1.3 }))
    const large = await import('@/components/cardGrid')
    const day = { label: '交货期', value: '2027-01-22' }
    const terms = { label: '交货条件', value: '先款后货' }
    const order = (value: number) => [terms, { ...amount, value, strong: true }, day]
    expect([6560, 501180].map((value) => large.gridOf(order(value)).columns)).toEqual([3, 3])
  })

  it('keeps the three columns of its neighbours where only a name is too long', () => {
    const customer = { label: '客户名称', value: '澜舟精工有限公司' }
    expect(gridOf([customer, amount]).cells[0]!.whole).toBe(true)
    const { columns, cells } = gridOf([customer, code, customer])
    expect(columns).toBe(3)
    expect(cells.map(({ whole }) => whole)).toEqual([false, true, false])
  })

  it('leaves no free column beside the last value of a row', () => {
    const remark = { label: '备注', value: '/', wide: true }
    expect(gridOf([amount, name, remark, code]).cells.map(({ span }) => span)).toEqual([1, 2, 3, 3])
  })
})
