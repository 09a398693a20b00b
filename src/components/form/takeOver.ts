import { isRef, unref, watch, type Ref } from 'vue'
import { written } from './useForm'

/** What a form holds now, to be compared with later. */
export const snapshot = <Form extends object>(form: Form): Form => JSON.parse(written(form))

/**
 * A form with what is newer, but for the fields that the user has changed since it was `old`. Records are merged field by
 * field, lists are taken whole, and what the newer state doesn't know stays. So does what says the same: rows that are replaced
 * would lose a photo on its way, or an open sheet.
 */
export function merge<Form extends object>(form: Form, newer: object, old: object = {}): Form {
  const changes = Object.entries(newer).flatMap(([name, value]) => {
    const [now, before] = [form, old].map((state) => (state as Record<string, unknown>)[name])
    if (isRecord(value) && isRecord(now)) return [[name, merge(now, value, isRecord(before) ? before : {})]]
    const isTyped = written(now) !== written(before)
    return value === undefined || isTyped || written(value) === written(now) ? [] : [[name, value]]
  })
  return { ...form, ...Object.fromEntries(changes) }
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
      const next = merge(unref(form), given, known)
      if (isRef(form)) form.value = next
      else Object.assign(form, next)
      known = merge(known, snapshot(given), known)
    },
    // a tap that has waited for the answer sends it
    { immediate: true, flush: 'sync' },
  )
  return () => (known = snapshot(unref(form)))
}
