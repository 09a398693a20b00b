import type { Context } from 'hono'
import { drawSample } from './samples'
import { FILE_HOST } from './world/files'

const TYPES: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  svg: 'image/svg+xml',
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  zip: 'application/zip',
  mp4: 'video/mp4',
  webm: 'video/webm',
}

/** Uploaded files, the oldest first. All worlds share them: whoever shows a file sends no cookie. */
const uploads = new Map<string, Uint8Array<ArrayBuffer>>()
const MOST = 500

/** Keeps a file and gives its address. The name has exactly one dot, because the client reads the type behind the first one. */
export function keepFile(bytes: Uint8Array<ArrayBuffer>, type: string): string {
  const name = `${crypto.randomUUID().slice(0, 13)}.${type}`
  uploads.set(name, bytes)
  if (uploads.size > MOST) uploads.delete(uploads.keys().next().value!)
  return FILE_HOST + name
}

/** The content of an uploaded file, by the address that it has got. */
export const readUpload = (address: string) => uploads.get(address.slice(FILE_HOST.length))

export async function keepUpload(context: Context): Promise<string> {
  const { file } = await context.req.parseBody()
  if (!(file instanceof File)) throw new Error('no file in the field "file"')
  const type = /\.(\w+)$/.exec(file.name)?.[1]?.toLowerCase() ?? 'bin'
  return keepFile(new Uint8Array(await file.arrayBuffer()), type)
}

export function serveFile(context: Context): Response {
  const asked = context.req.param('name') ?? ''
  // the object store makes a picture of a film's first frame
  const name = context.req.query('x-oss-process') ? asked.replace('.mp4', '.jpg') : asked
  const drawn = drawSample(name)
  const body = drawn?.body ?? uploads.get(name)
  if (!body) return context.text('没有这个文件', 404)
  const type = drawn?.type ?? TYPES[name.split('.')[1]!] ?? 'application/octet-stream'
  const range = /^bytes=(\d+)-(\d*)$/.exec(context.req.header('Range') ?? '')
  if (typeof body === 'string' || !range) return context.body(body, 200, { 'Content-Type': type, 'Accept-Ranges': 'bytes' })
  // iPhones play a film only when they may ask for it in parts
  const start = Number(range[1])
  const part = body.slice(start, range[2] ? Number(range[2]) + 1 : undefined)
  return context.body(part, 206, {
    'Content-Type': type,
    'Content-Range': `bytes ${start}-${start + part.length - 1}/${body.length}`,
  })
}
