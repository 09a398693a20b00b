import { expect, it } from 'vitest'
import { moveEntry, indexAt } from '@/pages/worktable/components/sortGrid'

it.each([
  ['forwards', 0, 2, 'bcad'],
  ['backwards', 3, 1, 'adbc'],
  ['to the end', 1, 3, 'acdb'],
])('takes an entry %s, and the others keep their order', (_, from, to, expected) => {
  expect(moveEntry([...'abcd'], from, to).join('')).toBe(expected)
})

it.each([
  ['exactly on a place', { x: 160, y: 80 }, 6],
  ['less than half way to the next one', { x: 119, y: 0 }, 1],
  ['more than half way down', { x: 0, y: 41 }, 4],
  ['behind the last entry', { x: 240, y: 160 }, 9],
  ['beside and below the grid', { x: 900, y: 900 }, 9],
  ['left of it and above', { x: -50, y: -90 }, 0],
])('finds the place of an entry that is held %s', (_, corner, place) => {
  expect(indexAt(corner, 80, 10)).toBe(place)
})
