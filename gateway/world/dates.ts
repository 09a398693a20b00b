/** When a seed lets something happen; any other time it happens now. */
let moment: number | undefined

const MINUTE = 60_000

/**
 * Lets people have done something at a time that lies behind: what the act writes down carries that time, each thing a
 * minute after the one before it.
 */
export function happenedAt<Result>(time: string, act: () => Result): Result {
  moment = Date.parse(time.replace(' ', 'T'))
  try {
    return act()
  } finally {
    moment = undefined
  }
}

const present = () => new Date(moment ?? Date.now())

/** Every date of the world is told by its distance from today, so that "this month" is never empty. */
export function daysAgo(days: number, time = '09:30:00'): string {
  const named = `${day(-days)} ${time}`
  const latest = timeText(present())
  // early in the morning, nothing has happened at noon yet
  return named < latest ? named : latest
}

/** "2026-12-23" */
export function day(fromToday = 0): string {
  const date = present()
  date.setDate(date.getDate() + fromToday)
  return dateText(date)
}

/** "2026-12-23 14:05:09" */
export function now(): string {
  if (moment) moment = Math.min(moment + MINUTE, Date.now())
  return timeText(present())
}

/** How many days ago this was; 0 for a text without a date. */
export const daysSince = (time = '') => (time ? Math.round((Date.parse(day()) - Date.parse(time.slice(0, 10))) / 86_400_000) : 0)

const twoDigits = (part: number) => String(part).padStart(2, '0')
const dateText = (date: Date) => [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-')
const timeText = (date: Date) => `${dateText(date)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`
