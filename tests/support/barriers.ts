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
    // rows below the edge of the screen are drawn only when they come near it, and what isn't drawn is not looked at
    const style = new CSSStyleSheet()
    style.replaceSync('* { content-visibility: visible !important }')
    document.adoptedStyleSheets.push(style)

    // taken out and not only hidden, or each look would go through all of them
    const places = new Map([...document.querySelectorAll<HTMLElement>('.page')].map((shown) => [shown, document.createComment('')]))
    for (const [shown, place] of places) shown.replaceWith(place)
    const found = []
    for (const [shown, place] of places) {
      place.replaceWith(shown)
      shown.style.display = ''
      shown.inert = false
      const { violations } = await axe.run(document, {
        runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
        // iOS would zoom into every field
        rules: { 'meta-viewport': { enabled: false }, 'target-size': { enabled: true } },
        resultTypes: ['violations'],
      })
      for (const { id, nodes } of violations) found.push({ path: shown.dataset.path!, text: `${id}: ${nodes[0]!.html}` })
      shown.replaceWith(place)
    }
    return found
  })
}
