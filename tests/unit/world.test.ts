import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createWorld } from '../../gateway/seeds'
import { isFulfilled, isQuick, PROJECT_STATUS, QUICK_STATUS, statusesOf, type Order } from '../../gateway/world/orders'
import { TODO } from '../../gateway/world/todoSteps'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

/** What is to happen, and until when something holds. Everything else has happened. */
const AHEAD =
  /^(people\.idCard\.endDate|orders\.(changes\.)?(deliveryDay|endDay)|orders\.(changes\.before\.)?(payments\.(dueDay|reminder\.(from|to))|invoices\.day)|tenders\.(endTime|bids\.deliveryDay)|opportunities\.(endTime|applyUntil))$/

function datesIn(value: unknown, path = ''): { path: string; date: string }[] {
  if (typeof value === 'string') return /^\d{4}-\d\d-\d\d/.test(value) ? [{ path, date: value }] : []
  if (Array.isArray(value)) return value.flatMap((one) => datesIn(one, path))
  return Object.entries(value ?? {}).flatMap(([key, one]) => datesIn(one, path ? `${path}.${key}` : key))
}

it.each(['00:10:00', '09:20:00', '23:50:00'])('begins with nothing that has happened later than now, at %s', (hour) => {
  vi.setSystemTime(new Date(`2026-12-24T${hour}`))
  const dates = datesIn(createWorld())
  expect(dates.length).toBeGreaterThan(1000)
  expect(dates.filter(({ path, date }) => date > `2026-12-24 ${hour}` && !AHEAD.test(path))).toEqual([])
})

it('begins with nothing that is older than what it is about', () => {
  vi.setSystemTime(new Date('2026-12-24T15:00:00'))
  const world = createWorld()
  const orderOf = (id: unknown) => world.orders.find((order) => order.id === id)!
  const arrived = (id: string) => orderOf(id).shipments.reduce((last, { endTime }) => (endTime > last ? endTime : last), '')
  const records = [
    ...world.todos
      .filter(({ queryInfo }) => queryInfo.orderId)
      .map((todo) => [orderOf(todo.queryInfo.orderId).createTime, todo.createTime]),
    ...world.todos.filter(({ doneTime }) => doneTime).map(({ createTime, doneTime }) => [createTime, doneTime]),
    ...world.shipmentNotes.flatMap(({ sentTime, faults }) => faults.map(({ time }) => [sentTime, time])),
    ...world.acceptanceFaults.flatMap(({ orderId, time, talk }) => [[arrived(orderId), time], ...talk.map((said) => [time, said.time])]),
    ...world.acceptanceMaterial.map(({ orderId, time }) => [orderOf(orderId).createTime, time]),
    ...world.invoicing.applications.map(({ orderId, time }) => [orderOf(orderId).createTime, time]),
  ]
  expect(records.filter(([before, after]) => after! < before!)).toEqual([])
})

it('begins with somebody who can go on with whatever has not ended', () => {
  const world = createWorld()
  const waits = (id: string, ...codes: number[]) =>
    world.todos.some(
      ({ code, businessId, queryInfo, doneTime }) =>
        !doneTime && (codes.length ? businessId === id && codes.includes(code) : queryInfo.orderId === id),
    )
  const wasRefused = (order: Order) =>
    order.status === statusesOf(order).refused || order.status === (isQuick(order) ? QUICK_STATUS.notApproved : PROJECT_STATUS.notAccepted)
  const refused = world.orders.filter(wasRefused)
  const payments = world.orders.flatMap((order) => order.payments.filter(({ status }) => status === 2))
  expect([refused.length, payments.length].every((count) => count > 3)).toBe(true)
  expect(refused.filter(({ id }) => !waits(id))).toEqual([])
  expect(payments.filter(({ id }) => !waits(id, TODO.makeOutPayment, TODO.confirmPayment))).toEqual([])
  // what has been accepted has ended just when nothing of it is open
  const hasEnded = (order: Order) => order.status === statusesOf(order).ended
  expect(world.orders.filter((order) => isFulfilled(order) && hasEnded(order) === waits(order.id))).toEqual([])
})
