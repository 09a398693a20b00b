import DOMPurify from 'dompurify'

/** What an element of the detail calls when it is tapped. Numbers stay texts: ids are longer than a number may be. */
export interface LinkCall {
  name: string
  values: string[]
}

const VALUE = /\s*(?:'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)"|(-?\d+(?:\.\d+)?|null|undefined))\s*(,|$)/y

/** Reads `name('text', 12)`. Anything else is no call: nothing that the HTML holds is ever run. */
export function readCall(code: string): LinkCall | undefined {
  const [, name, list = ''] = /^\s*(\w+)\s*\(([^]*)\)\s*;?\s*$/.exec(code) ?? []
  if (!name) return undefined
  const values: string[] = []
  for (let at = 0, more = list.trim() !== ''; more; at = VALUE.lastIndex) {
    VALUE.lastIndex = at
    const [, single, double, bare, comma] = VALUE.exec(list) ?? []
    const text = single ?? double
    const value = text === undefined ? bare : text.replace(/\\(.)/g, '$1')
    if (value === undefined) return undefined
    values.push(value)
    more = comma === ','
  }
  return { name, values }
}

/**
 * Makes the server's HTML fit to be shown: without scripts, addresses that run one, and looks of its own. Elements that
 * call one of the links become buttons, every table can be moved sideways.
 */
export function renderDetail(html: string, answers: (name: string) => boolean, onLink: (call: LinkCall) => void): DocumentFragment {
  const source = new DOMParser().parseFromString(html, 'text/html')
  const calls: LinkCall[] = []
  for (const element of source.querySelectorAll('[onclick], [data-link]')) {
    const call = readCall(element.getAttribute('onclick') ?? '')
    element.removeAttribute('data-link')
    if (!call || !answers(call.name)) continue
    // elements unknown to HTML would be dropped, and their link with them
    const target = element instanceof HTMLUnknownElement ? wrapContent(element) : element
    target.setAttribute('data-link', String(calls.push(call) - 1))
  }

  const detail =
    DOMPurify.sanitize(source.body, {
      RETURN_DOM_FRAGMENT: true,
      ALLOW_DATA_ATTR: false,
      ADD_ATTR: ['data-link'],
      // an address would lead out of the app
      FORBID_ATTR: ['href', 'style', 'class', 'id', 'width', 'height', 'bgcolor', 'color', 'face'],
      FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'svg', 'math', 'audio', 'video'],
    }) ?? new DocumentFragment()
  for (const element of detail.querySelectorAll<HTMLElement>('[data-link]')) {
    const call = calls[Number(element.dataset.link)]
    if (!call) continue
    element.setAttribute('role', 'button')
    element.tabIndex = 0
    element.addEventListener('click', () => onLink(call))
  }
  for (const table of detail.querySelectorAll('table')) {
    table.className = table.querySelector('th') ? 'goods' : 'pairs'
    const frame = document.createElement('div')
    frame.className = 'table'
    table.replaceWith(frame)
    frame.append(table)
  }
  return detail
}

function wrapContent(element: Element): Element {
  const wrapper = element.ownerDocument.createElement('span')
  wrapper.append(...element.childNodes)
  element.append(wrapper)
  return wrapper
}
