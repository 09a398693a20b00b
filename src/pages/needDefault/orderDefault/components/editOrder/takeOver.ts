import { written } from '@/components/form/useForm'

/** Brings newer values into a form, except for fields that the user has changed since the old ones. */
export function takeOver(form: object, newer: object, old: object = {}) {
  for (const [name, value] of Object.entries(newer)) {
    const [now, before] = [form, old].map((state) => (state as Record<string, unknown>)[name])
    if (isRecord(value) && isRecord(now)) takeOver(now, value, isRecord(before) ? before : {})
    else if (written(now) === written(before)) Object.assign(form, { [name]: value })
  }
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)
