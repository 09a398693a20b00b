import { existsSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { FILTER_ICON, type Route } from '@/platform/route'
import { routes } from '@/routes'

it('every page has the path, title and window that the platform gives it', () => {
  const [, ...given] = readFileSync('tests/support/pages.tsv', 'utf8').replace(/\n$/, '').split('\n')
  const ours = routes.map(({ path, title, tab, pullDown, grey, button }: Route) =>
    [path, title, tab, pullDown && 'yes', grey && 'yes', button === FILTER_ICON ? 'icon' : button].map((value) => value ?? '').join('\t'),
  )
  expect(given.filter((page) => !ours.includes(page))).toEqual([])
})

it('every page has a screen: the one that its row names, or the file named as its path', () => {
  const missing = routes.filter(({ path, view }: Route) => !view && !existsSync(`src/${path}.vue`))
  expect(missing).toEqual([])
})
