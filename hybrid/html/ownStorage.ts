function memoryStorage(): Storage {
  const values = new Map<string, string>()
  return {
    get length() {
      return values.size
    },
    key: (index) => [...values.keys()][index] ?? null,
    getItem: (key) => values.get(String(key)) ?? null,
    setItem: (key, value) => void values.set(String(key), String(value)),
    removeItem: (key) => void values.delete(String(key)),
    clear: () => values.clear(),
  }
}

function readPair(text: string): [name: string, value: string] {
  const [name = '', ...value] = text.split('=')
  return [name.trim(), value.join('=').trim()]
}

/** Takes cookies as a browser does, whatever place they are for. */
function memoryCookies() {
  const values = new Map<string, string>()
  return {
    get: () => [...values].map((pair) => pair.join('=')).join('; '),
    set(text: string) {
      const [cookie = '', ...rest] = text.split(';')
      const [name, value] = readPair(cookie)
      const settings = new Map(rest.map((setting) => readPair(setting.toLowerCase())))
      const age = settings.get('max-age')
      const isOver = age === undefined ? Date.parse(settings.get('expires') ?? '') <= Date.now() : Number(age) <= 0
      if (isOver) values.delete(name)
      else values.set(name, value)
    },
  }
}

/**
 * Gives the page storage and cookies that last as long as it is open. Without an origin it has none, and a script from
 * outside would break off where it first looks for them.
 */
export function keepInMemory(): void {
  for (const name of ['localStorage', 'sessionStorage']) {
    Object.defineProperty(window, name, { configurable: true, value: memoryStorage() })
  }
  Object.defineProperty(document, 'cookie', { configurable: true, ...memoryCookies() })
}
