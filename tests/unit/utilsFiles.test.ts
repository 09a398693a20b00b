// @vitest-environment jsdom
import { FileOpener } from '@capacitor-community/file-opener'
import { Capacitor } from '@capacitor/core'
import { showToast } from 'vant'
import { beforeEach, expect, it, vi } from 'vitest'
import { clearOpenedFiles, downloadFile, viewFile } from '@/platform/files'
import { install } from '@/platform/update'

/** What lies on the phone: addresses with the place that each file came from. */
const disk = vi.hoisted(() => new Map<string, string>())

vi.mock('vant', () => ({ showToast: vi.fn(), showNotify: vi.fn(), closeNotify: vi.fn(), showDialog: vi.fn() }))
vi.mock('@capacitor-community/file-opener', () => ({ FileOpener: { open: vi.fn() } }))
vi.mock('@capacitor/filesystem', () => {
  const uriOf = (directory: string, path: string) => encodeURI(`file:///${directory}${path && '/'}${path}`)
  return {
    Directory: { Cache: 'CACHE', Documents: 'DOCUMENTS', External: 'EXTERNAL' },
    Filesystem: {
      checkPermissions: async () => ({ publicStorage: 'granted' }),
      requestPermissions: async () => ({ publicStorage: 'granted' }),
      getUri: async ({ directory, path }: Record<string, string>) => ({ uri: uriOf(directory!, path!) }),
      mkdir: async ({ directory, path }: Record<string, string>) => void disk.set(uriOf(directory!, path!), 'a folder'),
      rmdir: async ({ directory, path }: Record<string, string>) => {
        for (const uri of [...disk.keys()]) if (uri.startsWith(uriOf(directory!, path!))) disk.delete(uri)
      },
      copy: async ({ from, directory, to, toDirectory }: Record<string, string>) => {
        const uri = uriOf(toDirectory!, to!)
        const folder = uri.slice(0, uri.lastIndexOf('/'))
        if (!disk.has(folder)) throw new Error(`${folder} is missing`)
        disk.set(uri, disk.get(uriOf(directory!, from!))!)
        return { uri }
      },
      readdir: async ({ directory, path }: Record<string, string>) => {
        const folder = `${uriOf(directory!, path!)}/`
        const names = [...disk.keys()].filter((uri) => uri.startsWith(folder)).map((uri) => uri.slice(folder.length))
        return { files: names.map((name) => ({ name, type: disk.get(folder + name) === 'a folder' ? 'directory' : 'file' })) }
      },
      deleteFile: async ({ directory, path }: Record<string, string>) => void disk.delete(uriOf(directory!, path!)),
    },
  }
})
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: {
    addListener: async () => ({ remove: async () => {} }),
    downloadFile: async ({ url, path }: Record<string, string>) => {
      if (url!.includes('missing')) throw new Error('404')
      disk.set(path!, url!)
    },
  },
}))

beforeEach(() => {
  disk.clear()
  vi.clearAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  clearOpenedFiles()
})

it('opens a document on a phone with its type, and leaves no half of it behind', async () => {
  await viewFile('oss.example.com/x/采购合同.PDF', 'PDF')
  const opened = vi.mocked(FileOpener.open).mock.calls[0]![0]
  expect(opened.contentType).toBe('application/pdf')
  expect(decodeURI(opened.filePath)).toMatch(/^file:\/\/\/CACHE\/opened\/采购合同-.*\.PDF$/)
  expect([...disk]).toEqual([
    ['file:///CACHE/opened', 'a folder'],
    [opened.filePath, new URL('https://oss.example.com/x/采购合同.PDF').href],
  ])
})

it('keeps nothing that was only opened, nor photos for forms, nor second copies of saved ones, when the session ends; a file opened just then waits', async () => {
  await viewFile('https://oss.example.com/a.pdf', 'pdf')
  const saved = await downloadFile('https://oss.example.com/b.pdf')
  disk.set('file:///EXTERNAL/Pictures/JPEG_1.jpg', 'an identity card')
  disk.set('file:///CACHE/tmp123.jpg', 'a page of a contract')
  clearOpenedFiles()
  await viewFile('https://oss.example.com/c.pdf', 'pdf')
  expect([...disk.keys()]).toEqual([
    'file:///DOCUMENTS',
    saved?.uri,
    'file:///CACHE/opened',
    vi.mocked(FileOpener.open).mock.calls[1]![0].filePath,
  ])
})

it.each(['采购合同.apk', '采购合同.APK', '采购合同.%61pk?name=采购合同.pdf'])(
  'installs no app that calls itself a contract: %s',
  async (name) => {
    await viewFile(`https://oss.example.com/${name}`, 'pdf')
    expect(FileOpener.open).not.toHaveBeenCalled()
    expect(showToast).toHaveBeenCalledWith('文件打开失败')
  },
)

it('keeps a download where the user finds it, under a name that cannot leave the folder', async () => {
  const saved = await downloadFile('https://oss.example.com/a.pdf', '../../合同.pdf')
  expect(saved?.path).toMatch(/^Documents\/合同-[\d-]+\.pdf$/)
  expect([...disk.keys()]).toEqual(['file:///CACHE/opened', 'file:///DOCUMENTS', saved?.uri])
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios')
  expect((await downloadFile('https://oss.example.com/a.pdf'))?.path).toMatch(/^Quvera\/a-/)
})

it('tells the user when a file cannot be fetched or opened', async () => {
  await viewFile('https://oss.example.com/missing.pdf', 'pdf')
  expect(await downloadFile('https://oss.example.com/missing.pdf')).toBeUndefined()
  vi.mocked(FileOpener.open).mockRejectedValueOnce({ code: '8' })
  await viewFile('https://oss.example.com/a.dwg', 'dwg')
  expect(vi.mocked(showToast).mock.calls.flat()).toEqual(['文件打开失败', '文件下载失败', '手机上没有能打开此文件的应用'])
})

it('hands a new version to the installer of the phone', async () => {
  const update = { versionCode: 120, versionName: '1.2.0', versionInfo: '', updateType: 'solicit' } as const
  expect(await install({ ...update, downloadUrl: 'https://example.com/get?id=5' }, () => {})).toBe(true)
  expect(FileOpener.open).toHaveBeenCalledWith({
    filePath: expect.stringMatching(/\.apk$/),
    contentType: 'application/vnd.android.package-archive',
  })
  expect(await install({ ...update, downloadUrl: 'https://example.com/missing' }, () => {})).toBe(false)
})
