/** Every date of the world is told by its distance from today, so that "this month" is never empty. */
export function daysAgo(days: number, time = '09:30:00'): string {
  const date = new Date()
  date.setDate(date.getDate() - days)
  return `${dateText(date)} ${time}`
}

/** "2026-12-23" */
export function day(fromToday = 0): string {
  return daysAgo(-fromToday).slice(0, 10)
}

/** "2026-12-23 14:05:09" */
export function now(): string {
  const date = new Date()
  return `${dateText(date)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`
}

/** How many days ago this was; 0 for a text without a date. */
export const daysSince = (time = '') => (time ? Math.round((Date.parse(day()) - Date.parse(time.slice(0, 10))) / 86_400_000) : 0)

const twoDigits = (part: number) => String(part).padStart(2, '0')
const dateText = (date: Date) => [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-')
