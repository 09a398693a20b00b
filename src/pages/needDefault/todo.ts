import type { Component } from 'vue'
import type { Page } from '@/platform/page'
import type { DefaultInfo, Id } from '@/records'
import type { Refusal } from '@/request/refusal'
import type { Links } from './links'

/**
 * All todo pages are one screen, TodoPage.vue, and a row for each. A new one takes:
 *
 * 1. `src/routes.ts`: `view: todoPage` at its path.
 * 2. `todos.ts` in the folder of its path: a row under the last word of the path, which says what differs. Links are
 *    put together from those of links.ts; an act sends its request, gives a refusal back, and ends with `openResult`.
 *    Its `delta` counts the pages down to the inbox: 2 where the act stands on the todo's own page.
 * 3. Only where more than the detail is shown, a form or the steps of an approval: a body component. It gets the todo
 *    as its prop, and places `<TodoButtons>` itself when its buttons depend on what it holds.
 * 4. A page that asks why something is turned down is a file of its own around `<ReasonPage>`.
 * 5. For a new code: its page in todoRoutes.ts, without which a tap in the inbox opens nothing (under `defaultInfo`), its
 *    icon in todoIcons.ts, and the words of its result page in resultTexts.ts.
 *
 * What a code asks of its user stands in gateway/world/todoSteps.ts, under `TODO`.
 * gateway/README.md says under "A flow" how one comes to wait at the sample gateway, and where its act belongs there.
 */
export interface TodoRow<Data = unknown> {
  /** For a page that serves one code; elsewhere the todo itself tells its code. */
  code?: number
  /** The todo opens as the list gave it. Its detail is asked for when users come back to it; without this, from the start. */
  asListed?: true
  /** The links in the detail that work here. */
  links?: Links
  /** What the page asks for besides when it opens; the answer is `todo.data`. */
  load?: (todo: OpenTodo) => Promise<Data | Refusal>
  body?: Component
  buttons?: (todo: OpenTodo<Data>) => readonly TodoButton[]
}

/** Types `data` in a row's buttons by its `load`. */
export const todo = <Data>(row: TodoRow<Data>) => row as TodoRow

/** The todo that stands on a page. A page opened without one has empty ids. */
export interface OpenTodo<Data = unknown> {
  /** An act that asks the gateway before it opens the next page does so by `page.leadTo`. */
  readonly page: Page
  readonly id: Id
  readonly businessId: Id
  readonly code: number
  /** As the list gave it. */
  readonly record: Partial<DefaultInfo>
  /** What the page shows; empty until it has been read. */
  readonly details: Partial<DefaultInfo>
  /** Before an act that can't be taken back: gives a refusal if the detail says something else by now, or can't be read. */
  readonly lookAgain: () => Promise<Refusal | undefined>
  /** The answer of `load`; missing until it has arrived, and after a refusal. Buttons can't be tapped then. */
  readonly data?: Data
}

/** Of an act: nothing, what `open` says, or a refusal. */
export type Outcome = Refusal | boolean | void

export interface TodoButton {
  text: string
  /** The main button has none. */
  look?: 'refuse' | 'second'
  /** Explains the button, below it. */
  note?: string
  /** Asked before the act. */
  question?: { title: string; info?: string }
  /** Can't be tapped; its text says why. */
  disabled?: boolean
  /**
   * The button is busy until this is done. A refusal given back leaves the question open. Without an act the user is
   * told to go to a computer.
   */
  act?: () => Outcome | Promise<Outcome>
}
