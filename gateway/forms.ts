/** The forms in which a world answers from now on. A gateway of many services writes the same field in more than one. */
export interface Forms {
  /** Numbers come as texts, texts of digits as numbers, and a yes or no as true and false in place of 1 and 0, or the other way round. */
  swapped?: boolean
  /** Dates come as milliseconds, or as "2026-12-23T10:00:00.000+0800". */
  dates?: 'ms' | 'iso'
  /** A page of a list has no more rows than this, however many are asked for. */
  mostRows?: number
}

/** This value as the forms want it, with all that it holds. */
export function inForms(value: unknown, forms: Forms, name = ''): unknown {
  if (Array.isArray(value)) return value.map((one) => inForms(one, forms, name))
  if (typeof value === 'object' && value !== null) {
    return Object.fromEntries(Object.entries(value).map(([key, held]) => [key, inForms(held, forms, key)]))
  }
  if (forms.dates && typeof value === 'string' && DATE.test(value)) return dateIn(forms.dates, value)
  return forms.swapped ? swap(value, name) : value
}

const DATE = /^\d{4}-\d\d-\d\d( \d\d:\d\d:\d\d)?$/

function dateIn(form: 'ms' | 'iso', text: string): number | string {
  const moment = `${text.slice(0, 10)}T${text.slice(11) || '00:00:00'}.000`
  return form === 'ms' ? Date.parse(`${moment}+08:00`) : `${moment}+0800`
}

/** Some fields named is… hold a number. */
const YES_OR_NO = /^is(?!Pass$|DeliverType$|\w*Num$)[A-Z]/

function swap(value: unknown, name: string): unknown {
  if (YES_OR_NO.test(name)) {
    if (typeof value === 'boolean') return Number(value)
    if (value === 0 || value === 1) return value === 1
  }
  if (typeof value === 'number') return String(value)
  // "007", or an account of 19 digits, would not be the same as a number
  if (typeof value === 'string' && /^\d/.test(value) && String(Number(value)) === value) return Number(value)
  return value
}

/** The query or the body of a call, asking for no more rows than a page may have. */
export function withinLimit<Asked>(asked: Asked, { mostRows }: Forms): Asked {
  const { pageSize } = (asked ?? {}) as { pageSize?: unknown }
  return mostRows && Number(pageSize) > mostRows ? { ...asked, pageSize: String(mostRows) } : asked
}
