/** An amount as "12,345.60". Further decimals are cut, not rounded. */
export function moneyFilter(amount: number | string | boolean | null | undefined): string {
  const [whole = '', fraction = ''] = String(amount || 0).split('.')
  return `${whole.replace(/\B(?=(\d{3})+$)/g, ',')}.${fraction.slice(0, 2).padEnd(2, '0')}`
}

export function idCardFilter(number: string | number | null | undefined): string {
  return String(number ?? '').replace(/^(.{10})\d+(.{4})$/, '$1****$2')
}

export function phoneNumFilter(number: string | number | null | undefined): string {
  return String(number ?? '').replace(/^(.{3})\d+(.{4})$/, '$1****$2')
}

/** The first character of a name. An emoji or a rare character takes two code units. */
export const initialOf = (name: string | null | undefined): string => [...(name ?? '')][0] ?? ''

/** "/" in place of a missing value. */
export function valueFilter<T>(value: T): T | '/' {
  const missing = value === undefined || value === null || value === '' || value === 0 || value === false || value === '无操作'
  return missing || (Array.isArray(value) && value.length === 0) ? '/' : value
}

/** A company by its name, in a sentence that calls it one: most names say so themselves. */
export const companyFilter = (name = ''): string => (name.endsWith('公司') ? name : `${name}公司`)
