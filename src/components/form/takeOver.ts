import { unref, watch, type Ref } from 'vue'
import { written } from './useForm'

/** What a form holds now, for `merge` to compare with later. */
export const snapshot = <Form extends object>(form: Form): Form => JSON.parse(written(form))

/**
 * Puts what is newer into a form, but for the fields that the user has changed since it was `old`. Records are merged field
 * by field, lists are taken whole, and what the newer state doesn't know stays.
 */
export function merge(form: object, newer: object, old: object = {}): void {
  for (const [name, value] of Object.entries(newer)) {
    const [now, before] = [form, old].map((state) => (state as Record<string, unknown>)[name])
    if (isRecord(value) && isRecord(now)) merge(now, value, isRecord(before) ? before : {})
    else if (value !== undefined && written(now) === written(before)) Object.assign(form, { [name]: value })
  }
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * Fills a form from an answer, each time that comes: `takeOver(form, () => saved.value)`. What the user has typed by then
 * stays. Where a form is read anew after it was saved, call the function that this gives in between: what stands there then
 * is no edit any more.
 */
export function takeOver<Form extends object>(form: Form | Ref<Form>, answer: () => Partial<Form> | undefined): () => void {
  let known = snapshot(unref(form))
  watch(
    answer,
    (given) => {
      if (!given) return
      merge(unref(form), given, known)
      merge(known, snapshot(given), known)
    },
    // a tap that has waited for the answer sends it
    { immediate: true, flush: 'sync' },
  )
  return () => (known = snapshot(unref(form)))
}
