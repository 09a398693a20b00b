import { expect, it } from 'vitest'
import { endpoints } from '../../gateway/catalogue'
import { catchUp } from '../../gateway/flows/later'
import { dueAt } from '../../gateway/flows/todos'
import { sandbox } from '../../gateway/sandbox'
import { visitor } from '../../gateway/visitor'
import type { World } from '../../gateway/world'
import { markedOf } from '../../gateway/world/acceptance'
import { amountOf, sum } from '../../gateway/world/invoicing'
import { isBinding, statusesOf, statusName, type Order, type Side } from '../../gateway/world/orders'
import { actsOfPages, actsOfTodos, type Act } from '../support/orderActs'
import { contradictionsOf } from '../support/orderPlaces'

// Whatever people refuse, appeal or do in part: when they say yes from some moment on, an order comes to its end, and on the way
// there nothing is told of it in two ways.

/** Of each kind. `WALKS=1000 npx vitest run tests/unit/orderRoads.test.ts` looks further. */
const WALKS = Number(process.env.WALKS ?? 10)
/** So many steps are drawn. From then on the newest todo gets a yes, until nothing waits. */
const DRAWN = 30
/** Nobody needs so many. */
const ENDLESS = 200

/** Numbers from 0 to 1, the same for the same seed. */
function draw(seed: number): number[] {
  let last = seed * 7919
  return Array.from({ length: DRAWN + 1 }, () => (last = (last * 48_271 + 11) % 2_147_483_647) / 2_147_483_647)
}

const pick = <Item>(items: readonly Item[], drawn = 0) => items[Math.floor(drawn * items.length)]

interface Walk {
  way: string[]
  /** What does not fit together at its end. */
  faults: string[]
}

/** What is asked of a walk. */
interface Aim {
  begins: (order: Order) => boolean
  /** Both give what is wrong. */
  afterEach?: typeof contradictionsOf
  atEnd?: typeof faultsOf
  walks: number
}

const TO_END: Aim = { begins: (order) => !isBinding(order), atEnd: faultsOf, walks: WALKS }

/** Some orders that run already go on from pages, not from todos: whether they end is not asked. */
const SAME_EVERYWHERE: Aim = {
  begins: (order) => order.status !== statusesOf(order).ended,
  afterEach: contradictionsOf,
  // after each act some fifty places are asked
  walks: Math.ceil(WALKS / 4),
}

/** Takes an order of this kind as far as it comes. */
async function walk(kind: Order['kind'], { begins, afterEach, atEnd }: Aim, [which, ...drawn]: readonly number[]): Promise<Walk> {
  const { sampleWorld } = visitor()
  const { world } = sandbox(sampleWorld)
  const orders = world.orders.filter((order) => order.kind === kind && begins(order) && actsOfTodos(world, order).forward.length)
  const order = pick(orders, which)!
  const way = [`order ${order.code} (${order.id})`]
  const sessions = new Map<string, ReturnType<typeof visitor>>()

  async function sessionOf({ personId, companyId }: Pick<Act, 'personId' | 'companyId'>) {
    const key = `${personId} ${companyId}`
    const session = sessions.get(key) ?? visitor(sampleWorld)
    if (!sessions.has(key)) await session.login(mobileOf(world, personId), companyId)
    sessions.set(key, session)
    return session
  }

  /** Gives why the gateway has refused it. */
  async function take(act: Act): Promise<string | undefined> {
    const { todo, call, body, query } = act
    const session = await sessionOf(act)
    if (todo) await session.ask('todoApi.needCountAdd', { query: { id: todo.id } })
    if (typeof call === 'function') call(world, order)
    if (typeof call !== 'string') return undefined
    const { isSuccess, message } = await session.ask(call, { body, query })
    return isSuccess ? undefined : message
  }

  async function askAt(side: Side) {
    const session = await sessionOf({ personId: dueAt(world, order, side)[0]!, companyId: order[`${side}Id`] })
    return async (call: string, query: Record<string, string | number> = {}, body = {}) => {
      // some calls name an order by `id`, others by `orderId`
      const { queryKeys } = endpoints.find((one) => one.call === call)!
      const known = Object.entries({ orderId: query.id!, ...query }).filter(([key]) => queryKeys.includes(key))
      const { isSuccess, message, result } = await session.ask(call, { query: Object.fromEntries(known), body })
      return isSuccess ? result : expect.fail(`${call}: ${message}\n${way.join('\n')}`)
    }
  }

  while (way.length < ENDLESS) {
    const contradictions = (await afterEach?.(world, order, askAt)) ?? []
    if (contradictions.length) return { way, faults: contradictions }
    catchUp(world, Infinity)
    const { forward, aside } = actsOfTodos(world, order)
    const act = pick(drawn.length ? [...forward, ...aside, ...actsOfPages(world, order)] : forward, drawn.shift())
    if (!act) break
    const refusal = await take(act)
    // pages also offer what has to wait for somebody else
    if (refusal && !act.todo && !refusal.startsWith('样例网关出错')) continue
    way.push(`${mobileOf(world, act.personId)} ${act.name}`)
    if (refusal) return { way, faults: [refusal] }
  }
  return { way, faults: atEnd?.(world, order) ?? [] }
}

const mobileOf = (world: World, personId: string) => world.people.find(({ id }) => id === personId)!.mobile

function faultsOf(world: World, order: Order): string[] {
  const records = world.invoicing.applications.filter(({ orderId }) => orderId === order.id).flatMap((application) => application.records)
  const waiting = world.todos.filter(({ queryInfo, doneTime }) => queryInfo.orderId === order.id && !doneTime)
  const pairs: [what: string, is: unknown, hasToBe: unknown][] = [
    ['status', statusName(order), statusName({ ...order, status: statusesOf(order).ended })],
    ['todos', waiting.map(({ code }) => code).join(), ''],
    ...order.goods.flatMap(({ id, name, ordered, shipped, received, abnormal, accepted }): typeof pairs => [
      [`${name} shipped`, shipped, ordered],
      [`${name} received`, received, ordered],
      [`${name} abnormal`, abnormal, 0],
      [`${name} accepted, or settled otherwise`, accepted + markedOf(world, order, id), ordered],
    ]),
    ['invoiced', sum(records.map(amountOf)), order.totalPrice],
    ['paid', sum(order.payments.map(({ paidAmount }) => paidAmount)), order.totalPrice],
  ]
  return pairs.filter(([, is, hasToBe]) => is !== hasToBe).map(([what, is, hasToBe]) => `${what}: ${is} instead of ${hasToBe}`)
}

/** A dead end with as few detours as possible: without a draw, or with a plain yes in its place. */
async function shorten(kind: Order['kind'], aim: Aim, drawn: readonly number[]): Promise<Walk> {
  let shortest = await walk(kind, aim, drawn)
  for (let place = drawn.length - 1; place > 0; place--) {
    for (const instead of [[], [0]]) {
      const simpler = [...drawn.slice(0, place), ...instead, ...drawn.slice(place + 1)]
      const found = await walk(kind, aim, simpler)
      if (!found.faults.length || found.way.length > shortest.way.length) continue
      shortest = found
      drawn = simpler
      break
    }
  }
  return shortest
}

async function search(kind: Order['kind'], aim: Aim) {
  for (let seed = 1; seed <= aim.walks; seed++) {
    if (!(await walk(kind, aim, draw(seed))).faults.length) continue
    const { way, faults } = await shorten(kind, aim, draw(seed))
    expect.fail(`Seed ${seed} finds a fault:\n${way.join('\n')}\n${faults.join('\n')}`)
  }
}

const KINDS = ['quick', 'agent', 'subcontract', 'tender', 'offline'] as const

it.each(KINDS)('whatever was refused on its way, an order ends with right sums: %s', (kind) => search(kind, TO_END), 0)
it.each(KINDS)('whatever was done last, all places tell both sides the same of an order: %s', (kind) => search(kind, SAME_EVERYWHERE), 0)
