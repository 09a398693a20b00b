import { showToast, type FieldRule } from 'vant'
import { computed, nextTick, onScopeDispose, ref, type Ref } from 'vue'
import type { FileInfo } from '@/records'
import { refused } from '@/request/refusal'
import { upload } from '@/request/upload'
import { getFileName } from '@/utils/common'
import { required } from '@/utils/rules'
import { compressPhoto } from './compressPhoto'
import { useTyped } from './useForm'

/** A picked file that the gateway does not have yet. */
export interface PendingFile {
  readonly key: number
  readonly file: File
  /** Name that the user sees. */
  readonly name: string
  /** Taken with the camera: it gets its name from the gateway. */
  readonly photo: boolean
  /** Local address, to show it meanwhile. */
  readonly url: string
  readonly transfer: AbortController
  state: 'waiting' | 'sending' | 'failed'
  /** How much has been sent, in percent. */
  progress: number
}

export interface UploadLimits {
  /** Allowed types: "jpg,png,pdf"; without them all. */
  formats?: string
  /** The largest file, in MB. */
  size: number
  count: number
  /** Said when the form is checked and there is no file; without this none is needed. */
  missing?: string
}

const MB = 1024 * 1024

const transfers = new Set<Promise<void>>()
/** Done when every picked file has arrived or failed: a draft is saved without the check that waits for them. */
export const uploadsSettled = () => Promise.all(transfers)

let picked = 0

/**
 * Brings picked files to the gateway, one after another. `files` holds only those that have arrived, so a page can send it
 * as it is; the others wait in `pending`, `rules` keep the form from being sent without them, and going back asks first.
 */
export function useUploads(
  files: Ref<FileInfo[]>,
  limits: () => UploadLimits,
  onArrive: (file: FileInfo) => void = () => {},
  recordOf: (path: string, item: PendingFile) => FileInfo = attachmentOf,
) {
  const pending = ref<PendingFile[]>([])
  useTyped(() => pending.value.map(({ key }) => key))
  /** What was sent from here, by its stored address. */
  const sent = new Map<string, PendingFile>()
  let running = false

  const arrived: FieldRule = {
    trigger: 'onSubmit',
    validator: () => {
      if (!pending.value.length) return true
      return pending.value.every(({ state }) => state === 'failed') ? '有文件未上传成功，请重试或删除' : '文件上传中，请稍候'
    },
  }
  const rules = computed(() => {
    const { missing } = limits()
    return missing ? [arrived, required(missing)] : [arrived]
  })
  /** Stands for the files where a rule looks: empty without any, and different after every change. */
  const text = computed(() => [...files.value.map(({ fileUrl }) => fileUrl), ...pending.value.map(({ key, state }) => key + state)].join())

  /** Takes files that were picked. Those that may not be uploaded are refused with the reason. */
  function add(chosen: File[], photo = false) {
    const { formats, size, count } = limits()
    const before = count === 1 ? 0 : files.value.length + pending.value.length
    if (before + chosen.length > count) return showToast(`最多上传${count === 10 ? '十' : count}个文件`)
    const refusals = new Set<string>()
    const taken = chosen.filter((file) => {
      const reason = refusalOf(file, photo, formats, size)
      if (reason) refusals.add(reason)
      return !reason
    })
    if (refusals.size) showToast([...refusals].join('\n'))
    if (!taken.length) return
    // a single file takes the place of the one before
    if (count === 1) pending.value.forEach(remove)
    taken.forEach((file, index) => {
      const name = photo ? `拍照上传图片${count === 1 ? '' : before + index + 1}` : file.name
      const url = URL.createObjectURL(file)
      pending.value.push({ key: ++picked, file, name, photo, url, transfer: new AbortController(), state: 'waiting', progress: 0 })
    })
    start()
  }

  function refusalOf(file: File, photo: boolean, formats: string | undefined, size: number): string {
    const type = file.name.split('.').pop()!.toLowerCase()
    if (formats && !photo && !formats.split(',').includes(type)) return '文件类型错误'
    if (file.size > size * MB) return `上传${file.type.startsWith('image/') ? '图片' : '文件'}大小不能超过${size}MB!`
    const known = [...pending.value, ...files.value.flatMap(({ fileUrl }) => sent.get(fileUrl) ?? [])]
    return known.some((other) => isSame(other.file, file)) ? '该文件已添加' : ''
  }

  function start() {
    const transfer = run().finally(() => transfers.delete(transfer))
    transfers.add(transfer)
  }

  async function run() {
    if (running) return
    running = true
    for (let next; (next = pending.value.find(({ state }) => state === 'waiting'));) await send(next)
    running = false
  }

  async function send(item: PendingFile) {
    item.state = 'sending'
    item.progress = 0
    const file = item.photo ? await compressPhoto(item.file) : item.file
    if (item.transfer.signal.aborted) return
    const path = await upload(file, (percent) => (item.progress = percent), item.transfer.signal)
    if (item.transfer.signal.aborted) return
    if (refused(path)) {
      item.state = 'failed'
      // why a session has ended is said by the login
      if (path.reason !== 'expired') showToast(path.message)
      return
    }
    const record = recordOf(path, item)
    sent.set(record.fileUrl, item)
    pending.value = pending.value.filter((other) => other !== item)
    files.value = limits().count === 1 ? [record] : [...files.value, record]
    onArrive(record)
    // the next one builds on the list that the page has taken over
    await nextTick()
  }

  function retry(item: PendingFile) {
    if (item.state !== 'failed') return
    item.state = 'waiting'
    start()
  }

  function remove(item: PendingFile) {
    item.transfer.abort()
    URL.revokeObjectURL(item.url)
    pending.value = pending.value.filter((other) => other !== item)
  }

  onScopeDispose(() => {
    pending.value.forEach(remove)
    for (const { url } of sent.values()) URL.revokeObjectURL(url)
  })

  return {
    pending,
    rules,
    text,
    add,
    retry,
    remove,
    /** Where a file can be seen, without loading again what was sent from here. */
    addressOf: (file: FileInfo) => sent.get(file.fileUrl)?.url ?? file.fileUrl,
  }
}

const isSame = (one: File, other: File) => one.name === other.name && one.size === other.size && one.lastModified === other.lastModified

/** A photo keeps the place of its picture on this device in place of a name. */
export function photoOf(path: string, { url }: Pick<PendingFile, 'url'>): FileInfo {
  const stored = getFileName(path)
  return { ...stored, fileName: `${stored.fileName}.${stored.fileType}`, url }
}

function attachmentOf(path: string, item: PendingFile): FileInfo {
  const { name, photo } = item
  const { fileName, ...stored } = getFileName(path)
  return { ...stored, fileName: photo ? `${fileName}.${stored.fileType}` : name, name, type: path.split('.').pop() }
}
