/** The call that a link in a detail makes. Numbers stay texts, because ids have more digits than a number can hold. */
export interface LinkCall {
  name: string
  values: string[]
}

const VALUE = /\s*(?:'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)"|(-?\d+(?:\.\d+)?|null|undefined))\s*(,|$)/y

/** Reads `name('text', 12)`. Anything else is no call: code in the server's HTML never runs. */
export function readCall(text: string): LinkCall | undefined {
  const [, name, list = ''] = /^\s*(\w+)\s*\(([^]*)\)\s*;?\s*$/.exec(text) ?? []
  if (!name) return undefined
  const values: string[] = []
  for (let at = 0, more = list.trim() !== ''; more; at = VALUE.lastIndex) {
    VALUE.lastIndex = at
    const [, single, double, bare, comma] = VALUE.exec(list) ?? []
    const value = (single ?? double)?.replace(/\\(.)/g, '$1') ?? bare
    if (value === undefined) return undefined
    values.push(value)
    more = comma === ','
  }
  return { name, values }
}
