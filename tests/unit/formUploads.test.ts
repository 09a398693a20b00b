// @vitest-environment jsdom
import { showToast } from 'vant'
import { createApp, nextTick, ref, type App } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { FileInfo } from '@/records'
import { createPage } from '@/platform/livePage'
import { livePageKey } from '@/platform/page'
import { photoOf, useUploads } from '@/components/form/useUploads'
import { Refusal } from '@/request/refusal'
import { upload } from '@/request/upload'

vi.mock('vant', async (original) => ({ ...(await original<typeof import('vant')>()), showToast: vi.fn() }))
vi.mock('@/request/upload', () => ({ upload: vi.fn() }))

/** The transfers under way; a test ends them one by one. */
let transfers: { name: string; signal?: AbortSignal; end: (answer: string | Refusal) => Promise<void> }[]
let app: App

beforeEach(() => {
  URL.createObjectURL = () => 'blob:picked'
  URL.revokeObjectURL = () => {}
  transfers = []
  vi.mocked(showToast).mockClear()
  vi.mocked(upload).mockImplementation(
    (file, _onProgress, signal) =>
      new Promise((resolve) => {
        const end = async (answer: string | Refusal) => {
          resolve(answer)
          await settle()
        }
        transfers.push({ name: file.name, signal, end })
      }),
  )
})
afterEach(() => app.unmount())

const settle = async () => {
  for (let turn = 0; turn < 10; turn++) await nextTick()
}
const pick = (name: string, size = 10) => new File(['x'.repeat(size)], name, { lastModified: 1 })

function start(count = 3, before: FileInfo[] = []) {
  const files = ref(before)
  let uploads!: ReturnType<typeof useUploads>
  const setup = () => ((uploads = useUploads(files, () => ({ formats: 'pdf,jpg', size: 0.001, count }))), () => null)
  app = createApp({ setup }).provide(livePageKey, createPage({ path: 'pages/my/info', title: '' }, {}, false))
  app.mount(document.createElement('div'))
  const check = () => (uploads.rules.value[0]!.validator as () => unknown)()
  return { files, ...uploads, check }
}

test('files arrive one after another; the form waits for all of them', async () => {
  const { files, add, check } = start()
  add([pick('合同 "A"&#.b.PDF'), pick('b.pdf')])
  await settle()
  expect(transfers.map(({ name }) => name)).toEqual(['合同 "A"&#.b.PDF'])
  await transfers[0]!.end('host/1.pdf')
  expect(files.value).toEqual([
    { fileName: '合同 "A"&#.b.PDF', name: '合同 "A"&#.b.PDF', fileType: 'pdf', type: 'pdf', fileUrl: 'https://host/1.pdf' },
  ])
  expect(check()).toBe('文件上传中，请稍候')
  await transfers[1]!.end('host/2.pdf')
  expect(files.value).toHaveLength(2)
  expect(check()).toBe(true)
})

test('a photo is named as it is stored, and keeps its picture on this device', () =>
  expect(photoOf('host/p/17.jpg', { url: 'blob:picked' })).toEqual({
    fileName: '17.jpg',
    fileType: 'jpg',
    fileUrl: 'https://host/p/17.jpg',
    url: 'blob:picked',
  }))

test('a failed file stays marked and is sent again on demand; the others go on', async () => {
  const { files, pending, add, retry, check } = start()
  add([pick('a.pdf'), pick('b.pdf')])
  await settle()
  await transfers[0]!.end(new Refusal('unreachable', undefined, '连接超时'))
  expect(showToast).toHaveBeenCalledWith('连接超时')
  await transfers[1]!.end('host/b.pdf')
  expect(files.value.map(({ name }) => name)).toEqual(['b.pdf'])
  expect(check()).toBe('有文件未上传成功，请重试或删除')
  retry(pending.value[0]!)
  await settle()
  await transfers[2]!.end('host/a.pdf')
  expect(files.value.map(({ name }) => name)).toEqual(['b.pdf', 'a.pdf'])
  expect(check()).toBe(true)
})

test('a removed file does not arrive any more, nor does one of a page that was left', async () => {
  const { files, pending, add, remove } = start()
  add([pick('a.pdf'), pick('b.pdf')])
  await settle()
  remove(pending.value[0]!)
  expect(transfers[0]!.signal?.aborted).toBe(true)
  await transfers[0]!.end('host/a.pdf')
  app.unmount()
  await transfers[1]!.end('host/b.pdf')
  expect(files.value).toEqual([])
})

test.each<[string, File[], string, string[]]>([
  ['a wrong type, the others taken', [pick('a.exe'), pick('b.pdf')], '文件类型错误', ['b.pdf']],
  ['a file too large', [pick('a.pdf', 2000)], '上传文件大小不能超过0.001MB!', []],
  ['too many: none is taken', [pick('a.pdf'), pick('b.pdf'), pick('c.pdf')], '最多上传3个文件', []],
])('refuses %s', (_name, chosen, message, taken) => {
  const { pending, add } = start(3, [{ fileName: 'old', fileUrl: 'https://host/old.pdf' }])
  add(chosen)
  expect(showToast).toHaveBeenCalledWith(message)
  expect(pending.value.map(({ name }) => name)).toEqual(taken)
})

test('the same file is taken once, until it has been removed', async () => {
  const { files, pending, add } = start()
  add([pick('a.pdf')])
  await settle()
  await transfers[0]!.end('host/a.pdf')
  add([pick('a.pdf')])
  expect(showToast).toHaveBeenCalledWith('该文件已添加')
  expect(pending.value).toEqual([])
  files.value = []
  add([pick('a.pdf')])
  expect(pending.value).toHaveLength(1)
})

test('a single file gives way to the next only when that has arrived', async () => {
  const old = { fileName: 'old', fileUrl: 'https://host/old.pdf' }
  const { files, add } = start(1, [old])
  add([pick('new.pdf')])
  await settle()
  expect(files.value).toEqual([old])
  await transfers[0]!.end('host/new.pdf')
  expect(files.value.map(({ name }) => name)).toEqual(['new.pdf'])
})
