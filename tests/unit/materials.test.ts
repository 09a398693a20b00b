// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, type App } from 'vue'
import { warn } from '@/composables/warn'
import MaterialChoice from '@/pages/needDefault/components/goods/MaterialChoice.vue'
import { NOT_NEGATIVE, useMaterials, type Quantity } from '@/pages/needDefault/components/goods/useMaterials'
import { left } from '@/utils/quantities'

vi.mock('@/composables/warn', () => ({ warn: vi.fn() }))
const warnings = () => vi.mocked(warn).mock.calls.flat()

interface Row {
  id: string
  open: number
}

const quantity: Quantity<Row> = {
  label: 'good',
  most: ({ open }) => open,
  wrong: 'wrong',
  tooMuch: 'too much',
  none: 'none chosen',
  empty: 'no quantity',
}
const rowsOf = (...open: number[]): Row[] => open.map((open, index) => ({ id: String(index + 1), open }))

let app: App | undefined
beforeEach(() => vi.mocked(warn).mockClear())
afterEach(() => app?.unmount())

/** Draws the rows as a page does: the fields have their own way with numbers. */
async function draw<Key extends string>(materials: ReturnType<typeof useMaterials<Row, Key>>, rows: Row[]) {
  app = createApp(() => h(MaterialChoice<Row>, { materials, lines: [], state: 'read' }))
  app.mount(document.body.appendChild(document.createElement('div')))
  materials.show(rows)
  await nextTick()
  await nextTick()
}

const field = (place = 0) => document.querySelectorAll<HTMLInputElement>('input')[place]!
async function type(text: string, place = 0) {
  field(place).value = text
  field(place).dispatchEvent(new Event('input'))
  await nextTick()
}
async function leave(place = 0) {
  field(place).dispatchEvent(new Event('blur'))
  await nextTick()
}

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
    ['1,5', 'wrong', 'wrong'],
    ['1.234', 'wrong', 'wrong'],
    ['1e1', 'wrong', 'wrong'],
    ['', '', ''],
  ])('a quantity of "%s" is kept, or taken out with a warning', async (typed, positive, notNegative) => {
    for (const [pattern, warning] of [
      [undefined, positive],
      [NOT_NEGATIVE, notNegative],
    ] as const) {
      vi.mocked(warn).mockClear()
      await draw(useMaterials({ num: { ...quantity, pattern } }), rowsOf(5))
      await type(typed)
      await leave()
      expect(warnings()).toEqual(warning ? [warning] : [])
      expect(field().value).toBe(warning ? '' : typed)
      app!.unmount()
    }
  })

  it('nothing is sent without a quantity that was taken out, and the reason is said again', async () => {
    const materials = useMaterials({ num: { ...quantity, empty: undefined } })
    await draw(materials, rowsOf(5, 5))
    materials.choose(['1', '2'])
    await type('6')
    // as a tap on the button does, which takes the focus first
    await leave()
    expect(materials.take('num')).toBeUndefined()
    expect(warnings()).toEqual(['too much', 'too much'])
    await type('4')
    await leave()
    expect(materials.take('num')).toEqual([
      { id: '1', num: '4' },
      { id: '2', num: 5 },
    ])
  })

  it('what stands in a field at first goes out as the number it is; a zero that nobody typed is no quantity', async () => {
    const materials = useMaterials({ num: quantity })
    await draw(materials, rowsOf(1, 2, 3, 0))
    expect(field(3).value).toBe('0')
    await leave()
    await leave(3)
    expect(materials.take('num')).toBeUndefined()
    materials.choose(['3', '1'])
    await type('2', 2)
    expect(materials.take('num')).toEqual([
      { id: '1', num: 1 },
      { id: '3', num: '2' },
    ])
    materials.choose(['1', '4'])
    expect(materials.take('num')).toBeUndefined()
    expect(warnings()).toEqual(['none chosen', 'no quantity'])
  })

  it('where no quantity is asked for, a zero goes out as the number it is', async () => {
    const materials = useMaterials({ num: { ...quantity, empty: undefined } })
    await draw(materials, rowsOf(0))
    expect(materials.take('num')).toEqual([{ id: '1', num: 0 }])
  })

  it('a search keeps what was chosen and typed, sends only what it shows, and chooses nothing by itself', async () => {
    let searched = false
    const materials = useMaterials({ num: quantity }, { searched: () => searched })
    const rows = rowsOf(9, 9, 9)
    await draw(materials, rows)
    materials.choose(['1', '2'])
    await type('4')
    searched = true
    materials.show(rows.slice(1))
    expect(materials.take('num')).toEqual([{ id: '2', num: 9 }])
    materials.show(rows.slice(2))
    await nextTick()
    // also while the whole list is on its way
    searched = false
    await type('8')
    expect(materials.take('num')).toBeUndefined()
    materials.show(rows)
    await nextTick()
    expect(materials.take('num')).toEqual([
      { id: '1', num: '4' },
      { id: '2', num: 9 },
    ])
  })

  it('rows that are read anew keep what was typed, and say when it has become too much; what is gone is no longer chosen', async () => {
    const materials = useMaterials({ num: quantity })
    await draw(materials, rowsOf(9, 9, 9))
    materials.choose(['1', '2', '3'])
    await type('4')
    materials.show(rowsOf(3, 5))
    await nextTick()
    expect([materials.chosen, field(0).value, field(1).value]).toEqual([['1', '2'], '4', '5'])
    expect(materials.take('num')).toBeUndefined()
    expect(warnings()).toEqual(['too much'])
    await type('3')
    expect(materials.take('num')).toEqual([
      { id: '1', num: '3' },
      { id: '2', num: 5 },
    ])
  })

  it('a single row is chosen by itself, and again whenever its quantity changes', async () => {
    const materials = useMaterials({ num: quantity })
    await draw(materials, rowsOf(2))
    expect(materials.chosen).toEqual(['1'])
    materials.choose([])
    await nextTick()
    await leave()
    expect(materials.chosen).toEqual([])
    await type('1')
    expect(materials.chosen).toEqual(['1'])
  })

  it('a row that is left alone, since the others have gone, is not chosen', async () => {
    const materials = useMaterials({ num: quantity })
    const rows = rowsOf(2, 3)
    await draw(materials, rows)
    materials.choose(['1'])
    materials.show(rows.slice(1))
    await nextTick()
    expect(materials.chosen).toEqual([])
  })

  it('of many rows only those near the screen are drawn; all of them are chosen and sent', async () => {
    const comeNear: (() => void)[] = []
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(tell: (entries: object[]) => void) {
          // a busy phone tells of both at once
          comeNear.push(() => tell([false, true].map((isIntersecting) => ({ isIntersecting, boundingClientRect: { height: 200 } }))))
        }
        observe() {}
        disconnect() {}
      },
    )
    const materials = useMaterials({ num: quantity })
    await draw(materials, rowsOf(...Array<number>(300).fill(7)))
    expect(document.querySelectorAll('input')).toHaveLength(0)
    comeNear[0]!()
    await nextTick()
    expect(document.querySelectorAll('input')).not.toHaveLength(0)
    materials.choose(materials.entries.map(({ row }) => row.id))
    expect(materials.take('num')).toHaveLength(300)
  })

  it('why a quantity was taken out is forgotten once the row has another one', async () => {
    const materials = useMaterials({ good: quantity, bad: { ...quantity, start: () => '' } })
    await draw(materials, rowsOf(5))
    await type('9')
    await leave()
    await type('1', 1)
    await leave(1)
    vi.mocked(warn).mockClear()
    expect(materials.take('good')).toBeUndefined()
    expect(warnings()).toEqual(['no quantity'])
  })

  it.each([true, false])('a row has one of two quantities; a field left empty counts: %s', async (alwaysEmptiesOthers) => {
    const materials = useMaterials({ good: quantity, bad: { ...quantity, start: () => '' } }, { alwaysEmptiesOthers })
    await draw(materials, rowsOf(5))
    const values = () => [field(0).value, field(1).value]
    await leave(1)
    expect(values()).toEqual([alwaysEmptiesOthers ? '' : '5', ''])
    await type('9', 1)
    await leave(1)
    await type('3')
    await type('2', 1)
    await leave(1)
    expect(values()).toEqual(['', '2'])
  })
})
