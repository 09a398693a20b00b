import type { FileInfo } from '@/records'
import { parseDate } from './dates'

/** Stored object paths come without a scheme. */
export const httpSplic = 'https://'

/** Whether a value counts as not filled in. Zero does, in every way to write it; so do blanks and a record without fields. */
export function isEmpty(value: unknown): boolean {
  if (value === undefined || value === null || Number.isNaN(value)) return true
  if (typeof value === 'object' && !Array.isArray(value)) return JSON.stringify(value) === '{}'
  // blanks, and lists of nothing but blanks, read as zero too
  return Number(Array.isArray(value) ? value.join() : value) === 0
}

/**
 * The full address of a stored object path; an address, also that of a file just picked, stays as it is. Nothing travels
 * in the open, but for what this very machine serves while developing.
 */
export function fullAddress(path: string): string {
  if (!path || /^(https:\/|blob:|data:|http:\/\/(localhost|127\.0\.0\.1)[:/])/.test(path)) return path
  return httpSplic + path.replace(/^http:\/\//, '')
}

/** Describes a stored file by its path. Of a name with several dots only the first two pieces count, as at the gateway. */
export function getFileName(path: string | null | undefined): FileInfo {
  const address = path ?? ''
  const [fileName = '', fileType] = lastName(address).split('.')
  return { fileName, fileType, fileUrl: fullAddress(address) }
}

/**
 * Looks for the first file of a type that is not allowed; `allowed` may be the formats of a picker ("jpg,png").
 * `index` is where it stands in the list.
 */
export function checkFileType(files: readonly Partial<FileInfo>[], allowed: string | readonly string[]): { value: boolean; index: number } {
  const index = files.findIndex((file) => {
    const address = file.fileUrl || file.url || ''
    // "a.b.pdf" has the type "b" in its record, but it is a PDF
    const types = [file.fileType || getFileName(file.url).fileType, /\.([^.]+)$/.exec(lastName(address))?.[1]]
    return !types.some((type) => type && allowed.includes(type.toLowerCase()))
  })
  return { value: index < 0, index: Math.max(index, 0) }
}

const lastName = (path: string) => path.slice(path.lastIndexOf('/') + 1)

const fileKinds = new Map(
  Object.entries({ pdf: 'pdf', png: 'png', jpg: 'jpg', doc: 'doc', docx: 'doc', xls: 'xls', xlsx: 'xls', ppt: 'ppt', pptx: 'ppt' }),
)

/** Which icon a file gets; none for a type that has no icon. */
export function fileImage(name: string | null | undefined): string | undefined {
  return fileKinds.get((name ?? '').split('.').pop() ?? '')
}

const DIGITS = '零壹贰叁肆伍陆柒捌玖'
const PLACES = ['仟', '佰', '拾', '']

/** An amount in capital numerals, as payment documents carry it; below one million million. */
export function digitUppercase(amount: number | string | null | undefined): string {
  const value = Number(amount) || 0
  // read off the written digits: 8.2 × 100 is 819.99… for the computer
  const written = String(Math.abs(value))
  const [whole = '', fraction = ''] = written.includes('e') ? [] : written.split('.')
  const yuan = yuanInWords(whole)
  const cents = [...'角分'].map((unit, index) => (Number(fraction[index]) ? DIGITS[Number(fraction[index])] + unit : '')).join('')
  return (value < 0 ? '欠' : '') + (yuan || (cents ? '' : '零元')) + (cents || '整')
}

function yuanInWords(whole: string): string {
  const digits = whole.padStart(12, '0').slice(-12)
  const words = ['亿', '万', ''].map((unit, group) => {
    const four = [...digits.slice(group * 4, group * 4 + 4)]
    const text = four.map((digit, index) => (digit === '0' ? '零' : DIGITS[Number(digit)]! + PLACES[index])).join('')
    return text === '零零零零' ? '零' : text.replace(/零+$/, '') + unit
  })
  const text = words
    .join('')
    .replace(/零+/g, '零')
    .replace(/^零|零$/g, '')
  return text && text + '元'
}

/** Masks a mobile number. */
export function hideMiddle(text: string | null | undefined): string {
  return text ? `${text.slice(0, 3)}****${text.slice(-4)}` : ''
}

/** The date some days after another ("2020-05-01" and 30: "2020年5月31日"). */
export function dateDay(date: string, days: number | string | null | undefined): string {
  const day = parseDate(date)
  if (!day) return ''
  day.setDate(day.getDate() + (Number(days) || 0))
  return `${day.getFullYear()}年${day.getMonth() + 1}月${day.getDate()}日`
}

/** An amount or a quantity as a number; nothing where the whole value is not one. */
export function readAmount(value: unknown): number | undefined {
  if (typeof value !== 'number' && (typeof value !== 'string' || !value.trim())) return undefined
  const number = Number(value)
  return Number.isFinite(number) ? number : undefined
}

/** The number at the start of a value, rounded to cents; empty when there is none. */
export function keepTwoDecimal(value: number | string | null | undefined): number | '' {
  const number = parseFloat(String(value))
  return Number.isFinite(number) ? movePoint(Math.round(movePoint(number, 2)), -2) : ''
}

/** Moves the decimal point in the written number: 1.005 × 100 is 100.49… for the computer. */
function movePoint(number: number, places: number): number {
  const [digits, exponent = '0'] = String(number).split('e')
  return Number(`${digits}e${Number(exponent) + places}`)
}

/** A query made of the fields that hold something, "?" in front. */
export function setParams(fields: object): string {
  const pairs = Object.entries(fields)
    .filter(([, value]) => value && String(value) !== '')
    .map(([name, value]) => `${name}=${encodeValue(value)}`)
  return pairs.length ? `?${pairs.join('&')}` : ''
}

/** One value of a query. */
export function encodeValue(value: unknown): string {
  // half an emoji, as a cut text may end with, cannot be encoded
  return encodeURIComponent(String(value ?? '').replace(/\p{Surrogate}/gu, '\uFFFD'))
}
