import type { Forms } from './forms'
import { createWorld } from './seeds'
import type { World } from './world'

/** Successes with nothing in them, by what stands in place of the result. */
export const EMPTY_RESULTS = { nothing: null, noResult: undefined, emptyRecord: {}, emptyText: '' }

/** What a test asks for on the next calls of one function. */
export interface Outcome {
  /** Module and function: "todoApi.needDetails"; "*" is any. */
  call: string
  /** refuse: the gateway says no; expire: the session has ended; silence: no answer; slow: a late one. */
  outcome: 'refuse' | 'expire' | 'silence' | 'slow' | keyof typeof EMPTY_RESULTS
  message?: string
  times?: number
  /** For slow answers, in ms. */
  delay?: number
}

export interface SentCall {
  call: string
  query: Record<string, string>
  body: unknown
}

/** A world with what tests want to know and to bring about in it. */
export interface Sandbox {
  world: World
  calls: SentCall[]
  outcomes: Outcome[]
  forms: Forms
}

const MOST = 100
const MOST_CALLS = 1000
const sandboxes = new Map<string, Sandbox>()

/** Every name has a world of its own, made when it is first asked for. */
export function sandbox(name = 'main'): Sandbox {
  const known = sandboxes.get(name) ?? resetSandbox(name)
  // the one that nobody has asked for the longest stands first, and goes first
  sandboxes.delete(name)
  sandboxes.set(name, known)
  if (sandboxes.size > MOST) sandboxes.delete([...sandboxes.keys()].find((other) => other !== 'main')!)
  return known
}

export function resetSandbox(name = 'main'): Sandbox {
  const fresh = { world: createWorld(), calls: [], outcomes: [], forms: {} }
  sandboxes.set(name, fresh)
  return fresh
}

export function record({ calls }: Sandbox, sent: SentCall): void {
  calls.push(sent)
  if (calls.length > MOST_CALLS) calls.shift()
}

/** The outcome that somebody has asked for on a call with one of these names. */
export function takeOutcome({ outcomes }: Sandbox, names: string[]): Outcome | undefined {
  const index = outcomes.findIndex(({ call }) => call === '*' || names.includes(call))
  const found = outcomes[index]
  if (!found) return undefined
  found.times = (found.times ?? 1) - 1
  if (found.times <= 0) outcomes.splice(index, 1)
  return found
}
