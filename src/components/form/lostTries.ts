import { readRecord } from '@/platform/address'
import type { LivePage } from '@/platform/livePage'
import type { Id } from '@/records'

/** What may have arrived, since there was no answer. */
export interface LostTries {
  /** What stood in the form at the last of them. */
  typed?: string
  /** What was sent of what must not happen twice. */
  things: Set<string>
}

const ofTodos = new Map<string, LostTries>()

/**
 * Those of a todo outlast its page: users who find no answer go back, and come again by the inbox. All others end with the form.
 */
export function lostTriesOn({ route: { path }, query }: LivePage): LostTries {
  const tries: LostTries = { things: new Set() }
  if (!path.startsWith('pages/needDefault/')) return tries
  // the rest of a record changes, as how often it has been opened
  const named = Object.entries(query).map(([key, value]) => [key, value.startsWith('{') ? readRecord<{ id: Id }>(value).id : value])
  const todo = JSON.stringify([path, named])
  if (!ofTodos.has(todo)) ofTodos.set(todo, tries)
  return ofTodos.get(todo)!
}
