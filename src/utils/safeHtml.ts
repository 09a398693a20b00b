import createPurifier from 'dompurify'

// an instance of its own: the hooks below change nothing that other users of the library clean
const purifier = createPurifier(window)

/** What a text may decide about its own look. Nothing here can leave the box that the page gives it. */
const STYLES =
  /^(color|background-color|font-(weight|style|size)|text-(align|indent|decoration(-.+)?)|line-height|vertical-align|white-space|(max-)?width|border(-.+)?|padding(-.+)?)$/

purifier.addHook('beforeSanitizeAttributes', (element) => {
  // the gateway writes links to pages as calls; they are kept as text, never run
  const call = element.getAttribute?.('onclick')
  if (call) element.setAttribute('data-call', call)
})

purifier.addHook('afterSanitizeAttributes', (element) => {
  const { style } = element as HTMLElement
  if (style) {
    for (const name of [...style]) if (!STYLES.test(name) || /url\(/i.test(style.getPropertyValue(name))) style.removeProperty(name)
  }
  if (element.tagName === 'A') {
    // a phone opens an address of the app's own host in place of the app, whatever its port
    const isOwn = (element as HTMLAnchorElement).hostname === location.hostname
    if (isOwn || !/^https:\/\//i.test(element.getAttribute('href') ?? '')) element.removeAttribute('href')
    element.setAttribute('target', '_blank')
    element.setAttribute('rel', 'noopener noreferrer')
  }
  if (element.tagName === 'IMG' && !element.hasAttribute('alt')) element.setAttribute('alt', '')
  if (element.tagName === 'VIDEO' || element.tagName === 'AUDIO') element.setAttribute('controls', '')
})

/** Characters of a label that fit beside its value on a small phone. */
const LABEL = 10

/** Calls become texts before the browser reads them: it would report each as a script that it has kept from running. */
const asTexts = (html: string) => html.replace(/(<[^<>]*\s)onclick(?=\s*=)/gi, '$1data-call')

/**
 * HTML from the gateway without anything that runs, asks for input, or leaves its box. Every `onclick` has become
 * the text `data-call`, which is empty unless `isCall` says that the page answers it. The gateway's links are calls where
 * a page answers any, so that an address there was written by somebody else, and leads nowhere. In an `inert` text no tap
 * does anything. The first amount of a text is the one that decides.
 */
export function safeHtml(html: string | null | undefined, isCall?: (text: string) => boolean, inert = false): string {
  const body = purifier.sanitize(asTexts(html ?? ''), {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'datalist', 'dialog', 'template', 'slot', 'marquee'],
    // classes and ids of the app would give a text the app's own look
    FORBID_ATTR: ['class', 'id', 'name', 'autoplay', 'tabindex', 'popover', 'popovertarget', 'background'],
    ALLOW_DATA_ATTR: false,
    ADD_ATTR: ['data-call', 'target'],
    RETURN_DOM: true,
  })
  if (!body) return ''
  for (const element of body.querySelectorAll('[data-call]')) {
    if (inert) element.removeAttribute('data-call')
    else if (isCall?.(element.getAttribute('data-call')!)) {
      element.setAttribute('role', 'link')
      element.setAttribute('tabindex', '0')
    } else element.setAttribute('data-call', '')
  }
  if (inert || isCall) for (const link of body.querySelectorAll('[href]')) link.removeAttribute('href')
  const values = [...body.querySelectorAll('td:last-child:nth-child(2)')]
  values.find(({ textContent }) => /^\s*[￥¥]/.test(textContent ?? ''))?.classList.add('strong')
  for (const { previousElementSibling: label } of values) if (label!.textContent!.trim().length > LABEL) label!.classList.add('long')
  // a table with a head may be wider than the phone
  for (const table of body.querySelectorAll('table')) {
    if (!table.querySelector('th') || table.parentElement?.closest('table')) continue
    const box = table.ownerDocument.createElement('div')
    box.className = 'sheet'
    table.replaceWith(box)
    box.append(table)
  }
  return body.innerHTML
}

/** What users read of such a text. Its marks, and the addresses of its files, may be others each time that it is asked for. */
export function wordsOf(html: string | null | undefined): string {
  const { body } = new DOMParser().parseFromString(safeHtml(html), 'text/html')
  for (const element of body.querySelectorAll('td, th, p, div, li, br')) element.append(' ')
  return body.textContent!.replace(/\s+/g, ' ').trim()
}
