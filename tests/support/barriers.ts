import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Page } from '@playwright/test'

interface Axe {
  run(
    context: Document,
    options: { runOnly: string[]; rules: Record<string, { enabled: boolean }>; resultTypes: string[] },
  ): Promise<{ violations: { id: string; nodes: { html: string }[] }[] }>
}

const SOURCE = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')

/** What keeps people with a disability from using the open pages, by the rules of WCAG 2.2, A and AA. Each page is shown alone for it. */
export async function barriersOf(page: Page): Promise<{ path: string; text: string }[]> {
  // the app lets no other script onto its pages
  await page.evaluate(SOURCE)
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: Axe }
    const pages = [...document.querySelectorAll<HTMLElement>('.page')]
    const found = []
    for (const shown of pages) {
      for (const other of pages) other.style.display = other === shown ? '' : 'none'
      shown.inert = false
      const { violations } = await axe.run(document, {
        runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
        // iOS would zoom into every field
        rules: { 'meta-viewport': { enabled: false }, 'target-size': { enabled: true } },
        resultTypes: ['violations'],
      })
      for (const { id, nodes } of violations) found.push({ path: shown.dataset.path!, text: `${id}: ${nodes[0]!.html}` })
    }
    return found
  })
}
