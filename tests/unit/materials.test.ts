import { showNotify } from 'vant'
import { nextTick } from 'vue'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { left, NOT_NEGATIVE, useMaterials } from '@/components/delivery/useMaterials'

vi.mock('vant', () => ({ showNotify: vi.fn() }))
beforeEach(() => vi.mocked(showNotify).mockClear())
const warnings = () => vi.mocked(showNotify).mock.calls.map(([given]) => (given as { message: string }).message)

interface Row {
  id: string
  open: number
}

const words = { wrong: 'wrong', tooMuch: 'too much', none: 'none chosen', empty: 'no quantity' }
const most = ({ open }: Row) => open

it('differences of quantities carry no rounding noise, and are never below zero', () => {
  expect(left('0.3', 0.1)).toBe(0.2)
  expect(left(5, null, '', undefined, '2')).toBe(3)
  expect(left(2, 3)).toBe(0)
})

describe('choosing materials', () => {
  it.each([
    // typed, without zero, with zero
    ['5', '', ''],
    ['0.2', '', ''],
    ['5.01', 'too much', 'too much'],
    ['0', 'wrong', ''],
    ['05', 'wrong', 'wrong'],
    ['1.', 'wrong', 'wrong'],
    ['.5', 'wrong', 'wrong'],
    ['1.234', 'wrong', 'wrong'],
    [' 1', 'wrong', 'wrong'],
    ['1e1', 'wrong', 'wrong'],
    ['', '', ''],
  ])('a quantity of "%s" is kept, or taken out with a warning', (typed, positive, notNegative) => {
    for (const [pattern, warning] of [
      [undefined, positive],
      [NOT_NEGATIVE, notNegative],
    ] as const) {
      vi.mocked(showNotify).mockClear()
      const materials = useMaterials<Row, 'num'>({ num: { label: '', most, pattern, ...words } })
      materials.show([{ id: '1', open: 5 }])
      const entry = materials.entries[0]!
      materials.enter(entry, 'num', typed)
      materials.leave(entry, 'num')
      expect(warnings()).toEqual(warning ? [warning] : [])
      expect(entry.numbers.num).toBe(warning ? '' : typed)
    }
  })

  it('takes the chosen rows in the order of the list, and none while one has no quantity', () => {
    const materials = useMaterials<Row, 'num'>({ num: { label: '', most, ...words } })
    materials.show([1, 2, 3, 0].map((open, index) => ({ id: String(index + 1), open })))
    expect(materials.take('num')).toBeUndefined()
    materials.choose(['3', '1'])
    expect(materials.take('num')).toEqual([
      { id: '1', num: 1 },
      { id: '3', num: 3 },
    ])
    materials.choose(['1', '4'])
    expect(materials.take('num')).toBeUndefined()
    expect(warnings()).toEqual(['none chosen', 'no quantity'])
  })

  it('a search keeps what was chosen and typed, but sends only what it shows', async () => {
    const materials = useMaterials<Row, 'num'>({ num: { label: '', most, ...words } })
    const rows = ['1', '2', '3'].map((id) => ({ id, open: 9 }))
    materials.show(rows)
    materials.choose(['1', '2'])
    materials.enter(materials.entries[0]!, 'num', '4')
    materials.show(rows.slice(1))
    expect(materials.take('num')).toEqual([{ id: '2', num: 9 }])
    materials.show([])
    expect(materials.take('num')).toBeUndefined()
    // the only one found joins them
    materials.show(rows.slice(2))
    await nextTick()
    materials.show(rows)
    expect(materials.take('num')).toEqual([
      { id: '1', num: '4' },
      { id: '2', num: 9 },
      { id: '3', num: 9 },
    ])
  })

  it('a single row is chosen by itself, and again whenever its quantity changes', async () => {
    const materials = useMaterials<Row, 'num'>({ num: { label: '', most, ...words } })
    materials.show([{ id: '7', open: 2 }])
    await nextTick()
    expect(materials.chosen).toEqual(['7'])
    materials.choose([])
    materials.enter(materials.entries[0]!, 'num', '1')
    await nextTick()
    expect(materials.chosen).toEqual(['7'])
  })

  it.each([true, false])('a row has one of two quantities; a field left empty counts: %s', (alwaysEmptiesOthers) => {
    const quantity = { label: '', most, ...words }
    const materials = useMaterials<Row, 'good' | 'bad'>({ good: quantity, bad: { ...quantity, start: () => '' } }, alwaysEmptiesOthers)
    materials.show([{ id: '1', open: 5 }])
    const entry = materials.entries[0]!
    materials.leave(entry, 'bad')
    expect(entry.numbers.good).toBe(alwaysEmptiesOthers ? '' : 5)
    materials.enter(entry, 'bad', '9')
    materials.leave(entry, 'bad')
    materials.enter(entry, 'good', '3')
    materials.enter(entry, 'bad', '2')
    materials.leave(entry, 'bad')
    expect(entry.numbers).toEqual({ good: '', bad: '2' })
  })
})
