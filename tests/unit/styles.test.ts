import { existsSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

/** Icons are drawn in icons.css, and no dialog has the buttons that stand in an action bar. */
const LEFT_OUT = ['icon', 'action-bar', 'action-bar-button']

const sources: Record<string, string> = import.meta.glob('/src/**/*.{ts,vue}', { query: '?raw', import: 'default', eager: true })

/** The sheets of a control and of those that it draws itself; a function like `showToast` draws the control of its name. */
function sheetsOf(name: string): string[] {
  const control = name.replace(/^[a-z]+(Success|Fail|Loading|Confirm)?|DefaultOptions$/g, '')
  const folder = control.replace(/(?!^)[A-Z]/g, '-$&').toLowerCase()
  const list = `node_modules/vant/es/${folder}/style/index.mjs`
  expect(existsSync(list), `${name} has styles`).toBe(true)
  return [...readFileSync(list, 'utf8').matchAll(/"\.\.\/(?:\.\.\/([\w-]+)\/)?index\.css"/g)].map(([, other]) => other ?? folder)
}

it('the styles of the controls in use are loaded, each once, and no others', () => {
  const lists = Object.values(sources).flatMap((source) => [...source.matchAll(/^import \{([^}]+)\} from 'vant'/gm)])
  const names = lists.flatMap(([, list]) => list!.split(',').map((name) => name.trim().split(' as ')[0]!))
  const controls = new Set(names.filter((name) => name && !name.startsWith('type ')))
  const needed = new Set([...controls].flatMap(sheetsOf).filter((sheet) => !LEFT_OUT.includes(sheet)))

  const styles = ['vant', 'controls'].map((file) => readFileSync(`src/styles/${file}.css`, 'utf8')).join('')
  const imports = styles.match(/^@import .+$/gm)!
  expect(new Set(imports).size).toBe(imports.length)
  const loaded = imports.flatMap((line) => /vant\/es\/([\w-]+)\/index/.exec(line)?.[1] ?? [])
  expect(loaded.sort()).toEqual([...needed].sort())
})

it('no style asks for what Chromium 87 lacks: :has(), aspect-ratio, and :is() with more than single elements', () => {
  const styles = import.meta.glob<string>('/src/**/*.{css,vue}', { query: '?raw', import: 'default', eager: true })
  const isTooNew = (source: string) => {
    const lists = [...source.matchAll(/:is\(((?:[^()]|\([^()]*\))*)\)/g)].flatMap(([, list]) => list!.split(','))
    return /:has\(|aspect-ratio:/.test(source) || lists.some((selector) => /[\s>+~]/.test(selector.trim()))
  }
  expect(Object.keys(styles).filter((file) => isTooNew(styles[file]!))).toEqual([])
})
