import { useLoginStore } from '@/store/login'
import { BASE_URL, readEnvelope } from './http'
import { Refusal } from './refusal'

const TIMEOUT = 60_000

/**
 * Puts one file into the gateway's object store and gives its stored path, or a Refusal.
 * Says nothing to the user: the attachment field shows the outcome at the file. `signal` ends a transfer that nobody waits for.
 */
export function upload(file: File, onProgress?: (percent: number) => void, signal?: AbortSignal): Promise<string | Refusal> {
  return new Promise((resolve) => {
    const form = new FormData()
    form.append('file', file, file.name)
    // fetch cannot tell how much has been sent
    const request = new XMLHttpRequest()
    request.open('POST', BASE_URL + '/qvra-user/oss/upload')
    request.setRequestHeader('Authorization', useLoginStore().Authorization)
    request.timeout = TIMEOUT
    request.upload.onprogress = (event) => onProgress?.(Math.round((event.loaded / event.total) * 100))
    request.onload = () => resolve(storedPath(request.responseText))
    request.onerror = request.ontimeout = request.onabort = () => resolve(new Refusal('unreachable', undefined, '连接超时'))
    signal?.addEventListener('abort', () => request.abort())
    request.send(form)
  })
}

function storedPath(text: string): string | Refusal {
  try {
    const answer = readEnvelope(text)
    if (answer.code === 200 && typeof answer.result === 'string' && answer.result) return answer.result
    return new Refusal('refused', answer.code, answer.message || '上传失败')
  } catch {
    return new Refusal('unreachable', undefined, '连接超时')
  }
}
