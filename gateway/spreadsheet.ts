/*
 * Reads an uploaded xlsx file into rows of text cells without a spreadsheet library. The upload is
 * unpacked as a zip archive, the first sheet and the shared strings are taken from it by name, and
 * regular expressions pick rows, cells and text out of their XML. A missing upload, bytes that
 * hold no archive or an archive without that sheet end in a refusal.
 */
import { inflateRawSync } from 'node:zlib'
import type { Context } from 'hono'
import { refuse } from './refuse'

export interface Cell {
  value: string
}

/** The rows of the first sheet below its headings, as the form that imports them expects them. */
export async function parseSpreadsheet(context: Context): Promise<Cell[][]> {
  const { file } = await context.req.parseBody()
  if (!(file instanceof File)) throw refuse('没有收到文件')
  const parts = unzip(Buffer.from(await file.arrayBuffer()))
  const sheet = parts?.get('xl/worksheets/sheet1.xml')
  if (!sheet) throw refuse('无法读取该表格，请另存为 xlsx 文件后重新上传')
  // Cells of type "s" hold an index into this list, so its order must stay that of the file.
  // Without that part the list is empty.
  const shared = elements(parts?.get('xl/sharedStrings.xml') ?? '', 'si').map(({ inner }) => textOf(inner))
  return elements(sheet, 'row')
    .slice(1)
    .map(({ inner }) => readRow(inner, shared))
    .filter((row) => row.some(({ value }) => value))
}

function readRow(xml: string, shared: string[]): Cell[] {
  const row: Cell[] = []
  for (const { attributes, inner } of elements(xml, 'c')) {
    const value = /<v>(.*?)<\/v>/s.exec(inner)?.[1] ?? ''
    const type = /\bt="(\w+)"/.exec(attributes)?.[1]
    // empty cells are left out of the file: the column's letters tell the place
    const letters = /\br="([A-Z]+)/.exec(attributes)?.[1] ?? ''
    // The letters are digits of base 26 counted from 1: "AB" gives 1 * 26 + 2 = 28, less one is
    // index 27.
    const column = [...letters].reduce((number, letter) => number * 26 + letter.charCodeAt(0) - 64, 0) - 1
    row[column] = { value: type === 's' ? (shared[Number(value)] ?? '') : type === 'inlineStr' ? textOf(inner) : decode(value) }
  }
  // Array.from also visits the holes left by skipped columns, which map would pass over: cells in
  // A and C give three entries.
  return Array.from(row, (cell) => cell ?? { value: '' })
}

const elements = (xml: string, name: string) =>
  [...xml.matchAll(new RegExp(`<${name}(\\s[^>]*?)?(?:/>|>(.*?)</${name}>)`, 'gs'))].map(([, attributes = '', inner = '']) => ({
    attributes,
    inner,
  }))

const textOf = (xml: string) => decode([...xml.matchAll(/<t(?:\s[^>]*)?>(.*?)<\/t>/gs)].map(([, text]) => text).join(''))

const ENTITIES: Record<string, string> = { lt: '<', gt: '>', quot: '"', apos: "'", amp: '&' }
const decode = (text: string) => text.replace(/&(\w+);/g, (entity, name) => ENTITIES[name] ?? entity)

/** The files of an archive by name; nothing for a file of another kind. */
function unzip(bytes: Buffer): Map<string, string> | undefined {
  // Searched from the back, because this record closes the archive.
  const end = bytes.lastIndexOf('PK\x05\x06', undefined, 'latin1')
  if (end < 0) return undefined
  const files = new Map<string, string>()
  let entry = bytes.readUInt32LE(end + 16)
  for (let left = bytes.readUInt16LE(end + 10); left > 0; left--) {
    const [method, size] = [bytes.readUInt16LE(entry + 10), bytes.readUInt32LE(entry + 20)]
    const [name, extra, comment] = [28, 30, 32].map((offset) => bytes.readUInt16LE(entry + offset)) as [number, number, number]
    const local = bytes.readUInt32LE(entry + 42)
    // The local header has its own name and extra lengths, which may differ from the directory's,
    // so the content's start is reckoned from these.
    const start = local + 30 + bytes.readUInt16LE(local + 26) + bytes.readUInt16LE(local + 28)
    const content = bytes.subarray(start, start + size)
    files.set(bytes.toString('utf8', entry + 46, entry + 46 + name), (method === 8 ? inflateRawSync(content) : content).toString('utf8'))
    entry += 46 + name + extra + comment
  }
  return files
}
