import { BASE_URL } from '@/platform/gateway'
import { useLoginStore } from '@/store/login'
import { readEnvelope, refusalOf } from './http'
import { refused, Refusal } from './refusal'

/** An upload may take its time on a weak network. It has failed when nothing has moved for so long, in ms. */
const STANDSTILL = 60_000
const FAILED = '上传失败'

/**
 * Uploads one file to the gateway's object store and gives its stored path, or a Refusal. It tells the user nothing,
 * because the attachment field shows the result at the file. `signal` stops an upload that is no longer needed.
 */
export async function upload(file: File, onProgress?: (percent: number) => void, signal?: AbortSignal): Promise<string | Refusal> {
  const path = await sendFile('/qvra-user/oss/upload', file, onProgress, signal)
  if (refused(path) || (typeof path === 'string' && path)) return path as string | Refusal
  return new Refusal('refused', undefined, FAILED)
}

/** Sends one file to an endpoint that takes it as a form, and gives its answer. It tells the user nothing, like `upload`. */
export function sendFile(
  path: string,
  file: File,
  onProgress?: (percent: number) => void,
  signal?: AbortSignal,
): Promise<unknown | Refusal> {
  return new Promise((resolve) => {
    const form = new FormData()
    form.append('file', file, file.name)
    // fetch can't tell how much has been sent
    const request = new XMLHttpRequest()
    request.open('POST', BASE_URL + path)
    const token = useLoginStore().Authorization
    request.setRequestHeader('Authorization', token)
    let giveUp: ReturnType<typeof setTimeout>
    const wait = () => {
      clearTimeout(giveUp)
      giveUp = setTimeout(() => request.abort(), STANDSTILL)
    }
    request.upload.onprogress = (event) => {
      wait()
      onProgress?.(Math.round((event.loaded / event.total) * 100))
    }
    request.onloadend = () => clearTimeout(giveUp)
    request.onload = () => resolve(readAnswer(request.responseText, token))
    request.onerror = request.onabort = () => resolve(new Refusal('unreachable', undefined, '连接超时'))
    signal?.addEventListener('abort', () => request.abort())
    wait()
    request.send(form)
  })
}

function readAnswer(text: string, token: string): unknown | Refusal {
  try {
    const envelope = readEnvelope(text)
    if (envelope.code === 200) return envelope.result
    // an older session says nothing about the present one
    const isCurrent = token === useLoginStore().Authorization
    return refusalOf({ ...envelope, message: envelope.message || FAILED }, isCurrent ? token : undefined)
  } catch {
    return new Refusal('unreachable', undefined, '连接超时')
  }
}
