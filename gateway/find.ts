import { refuse } from './refuse'

/** The record with this id, which may arrive as a number or a text. Refuses when there is none. */
export function byId<Row extends { id: string }>(rows: readonly Row[], id: unknown, what = '记录'): Row {
  const found = rows.find((row) => row.id === String(id))
  if (!found) throw refuse(`没有找到该${what}`)
  return found
}

/** The person whom the client names by `consumerId`. */
export function byConsumerId<Row extends { consumerId: string }>(people: readonly Row[], consumerId: unknown): Row {
  const found = people.find((person) => person.consumerId === String(consumerId))
  if (!found) throw refuse('没有找到该用户')
  return found
}
