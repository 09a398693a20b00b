/** One day of the week strip. */
export interface Day {
  date: Date
  /** "2026-03-01" */
  dateStr: string
  year: number
  /** 1 to 12 */
  month: number
  day: number
  /** "日" for Sunday, then "一" to "六". */
  week: string
  isToday: boolean
}

/** Reads "2026-03-01", with or without a time behind it, as a local day; Date itself would take it for a moment in Greenwich. */
export function parseDate(text: string | null | undefined): Date | undefined {
  const parts = /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?!\d)/.exec(text ?? '')
  return parts ? new Date(Number(parts[1]), Number(parts[2]) - 1, Number(parts[3])) : undefined
}

const two = (number: number) => String(number).padStart(2, '0')

/**
 * A time in the form that pages show and cut, "2026-03-01 09:30:00", from any in which the gateway writes one: with a "T",
 * with a time zone, or in milliseconds. Every other text stays as it is.
 */
export function readTime(value: string | number): string {
  const text = String(value)
  const isMoment = /^\d{12,13}$/.test(text) || /^\d{4}-\d\d-\d\dT.*(?:Z|[+-]\d\d:?\d\d)$/.test(text)
  if (!isMoment) return text.replace(/^(\d{4}-\d\d-\d\d)T(\d\d:\d\d(?::\d\d)?).*$/, '$1 $2')
  // older web views read a zone only with its colon
  const time = new Date(/^\d+$/.test(text) ? Number(text) : text.replace(/(\d\d)(\d\d)$/, '$1:$2'))
  if (Number.isNaN(time.getTime())) return text
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].map(two).join(':')
  // a day is written as its first moment
  return clock === '00:00:00' ? formatDate(time).dateStr : `${formatDate(time).dateStr} ${clock}`
}

export function formatDate(date = new Date()): Day {
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()]
  return {
    date: new Date(date),
    dateStr: [year, two(month), two(day)].join('-'),
    year,
    month,
    day,
    week: '日一二三四五六'.charAt(date.getDay()),
    isToday: date.toDateString() === new Date().toDateString(),
  }
}

/** The date some days later; the given one stays as it is. */
export function getDateByDate(date = new Date(), days = 0): Date {
  const moved = new Date(date)
  moved.setDate(moved.getDate() + days)
  return moved
}

/** Days in a row from the Monday on or before a date: a Sunday belongs to the week that ends on it. */
export function setDate(date = new Date(), count = 7): Day[] {
  const sinceMonday = (date.getDay() + 6) % 7
  return Array.from({ length: count }, (_, index) => formatDate(getDateByDate(date, index - sinceMonday)))
}

/** The current week, or the one `range` days from a date. */
export function getWeekDate({
  baselineDate = new Date(),
  range = 0,
  step = 7,
}: { baselineDate?: Date; range?: number; step?: number } = {}): Day[] {
  return setDate(getDateByDate(baselineDate, range), step)
}
