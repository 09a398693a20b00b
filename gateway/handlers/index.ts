import type { Handler, Handlers } from '../call'
import { endpoints, namesOf } from '../catalogue'
import { WrongCall } from '../refuse'

/** One file per area, found by being here. */
const areas = import.meta.glob<Handlers>(['./*.ts', '!./index.ts'], { eager: true, import: 'default' })

const handlers = new Map<string, Handler>()

/** Functions that two areas answer. A call to one is refused until one of them is gone. */
export const doubles: string[] = []

for (const [file, modules] of Object.entries(areas)) {
  for (const [module, functions] of Object.entries(modules)) {
    for (const [name, handler] of Object.entries(functions)) {
      const call = `${module}.${name}`
      if (handlers.has(call)) doubles.push(`${call} (${file})`)
      handlers.set(call, handler as Handler)
    }
  }
}
if (doubles.length) console.error(`the sample gateway has two handlers for ${doubles.join(', ')}`)

/** The functions that no area answers yet. */
export const missing = endpoints.map(({ call }) => call).filter((call) => !namesOf(call).some((name) => handlers.has(name)))

/** The handler under this name, or under another name of the same endpoint. */
export function findHandler(call: string): Handler {
  const double = doubles.find((text) => text.startsWith(`${call} `))
  if (double) throw new WrongCall(`样例网关有两处都提供 ${double}`)
  const name = [call, ...namesOf(call)].find((name) => handlers.has(name))
  if (!name) throw new WrongCall(`样例网关尚未提供 ${call}`, 501)
  return handlers.get(name)!
}
