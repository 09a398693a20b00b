import { Capacitor } from '@capacitor/core'
import { FileOpener } from '@capacitor-community/file-opener'
import { Media } from '@capacitor-community/media'
import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { showImagePreview, showToast } from 'vant'
import { watch } from 'vue'
import { beginLoading } from './loading'
import { fullAddress } from '@/utils/common'
import { formatDate } from '@/utils/dates'
import { currentPage } from './navigation'
import { checkAndrondPermission } from './permission'
import { enter, named } from './popups'

/** A file that has been saved on this device. */
export interface SavedFile {
  /** Where the user finds it. */
  path: string
  /** The address by which the system opens it. */
  uri: string
}

/** Android can't tell the type of a file with Chinese characters in its name. */
const contentTypes: Record<string, string> = {
  pdf: 'application/pdf',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  txt: 'text/plain',
  zip: 'application/zip',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  apk: 'application/vnd.android.package-archive',
}

/** The app as the phone calls it: its album, and on an iPhone the folder of its files. */
const APP = 'Quvera'
/** The folder in the phone's cache for files that are opened and not kept. */
const OPENED = 'opened'
let transfers = 0
let cleared: Promise<void> | undefined

/** Takes away what has been opened, so that no contract outlives the session on the phone. */
export function clearOpenedFiles(): void {
  if (Capacitor.isNativePlatform()) cleared = clearFolders()
}

async function clearFolders(): Promise<void> {
  const opened = { path: OPENED, directory: Directory.Cache, recursive: true }
  const notThere = () => {}
  await Filesystem.rmdir(opened).catch(notThere)
  if (Capacitor.getPlatform() === 'android') {
    // what its camera has taken for a form, such as identity cards
    await Filesystem.rmdir({ path: 'Pictures', directory: Directory.External, recursive: true }).catch(notThere)
    await clearCopies().catch((error: unknown) => console.warn('could not clear the cache', error))
  }
  await Filesystem.mkdir(opened).catch((error: unknown) => console.warn('no folder for opened files', error))
}

/** On Android the plugin for the album leaves a copy of each saved picture in the cache. */
async function clearCopies(): Promise<void> {
  const directory = Directory.Cache
  const { files } = await Filesystem.readdir({ path: '', directory })
  for (const { name, type } of files) if (type === 'file' && name.startsWith('tmp')) await Filesystem.deleteFile({ path: name, directory })
}

/** Shows a stored file: a picture in the app, any other file in the system's viewer. */
export async function viewFile(address: string, type?: string): Promise<void> {
  if (['png', 'jpg', 'jpeg'].includes(type ?? '')) previewImg(address)
  else await previewFile(address)
}

/** Shows pictures in front of the page. */
export const previewImg = (...addresses: string[]): void => previewImages(addresses)

/** The same, starting with another picture. */
export function previewImages(addresses: readonly string[], startPosition = 0): void {
  if (!addresses.some(Boolean)) return
  const leave = enter({ close: () => preview.toggle(false) }, () => document.querySelector('.van-image-preview'))
  const preview = showImagePreview({
    images: addresses.map(fullAddress),
    startPosition,
    showIndex: addresses.length > 1,
    closeable: true,
    closeOnPopstate: false,
    ...named('图片'),
    onClose: () => {
      stopWatching()
      leave()
    },
  })
  // a push message may open another page
  const stopWatching = watch(currentPage, () => preview.toggle(false), { flush: 'sync' })
}

export async function previewFile(address: string): Promise<void> {
  if (!Capacitor.isNativePlatform()) return follow(fullAddress(address))
  const page = currentPage.value
  if (!(await checkAndrondPermission('storage'))) return
  const file = await attempt('文件打开失败', () => {
    // its row may call it a contract, but the phone would install it
    if (typeOf(nameIn(urlOf(address))) === 'apk') throw new Error('only an update may be installed')
    return fetchFile(address, Directory.Cache)
  })
  // users who have gone on meanwhile don't want to see it any more
  if (file && page === currentPage.value) await openFile(file)
}

/** Saves a file where the user finds it later. Undefined if that failed; the user is told. */
export async function downloadFile(address: string, name?: string): Promise<SavedFile | undefined> {
  if (!(await checkAndrondPermission('storage'))) return undefined
  return attempt('文件下载失败', () =>
    Capacitor.isNativePlatform() ? fetchFile(address, Directory.Documents, name) : saveInBrowser(address, name),
  )
}

export async function openFile({ uri }: SavedFile): Promise<void> {
  if (!Capacitor.isNativePlatform()) return follow(uri)
  try {
    await FileOpener.open({ filePath: uri, contentType: contentTypes[typeOf(uri)] })
  } catch (error) {
    console.warn('could not open a file', error)
    showToast((error as { code?: string }).code === '8' ? '手机上没有能打开此文件的应用' : '文件打开失败')
  }
}

/** Saves a picture, given by its address or as data, in the photo album. Gives whether that worked. */
export async function saveImage(address: string): Promise<boolean> {
  const saved = await attempt('图片保存失败', async () => {
    const path = urlOf(address)
    if (!Capacitor.isNativePlatform()) await saveInBrowser(path)
    else if (Capacitor.getPlatform() === 'ios') await Media.savePhoto({ path })
    else await Media.savePhoto({ path, albumIdentifier: await albumPath() })
    return true
  })
  return saved ?? false
}

async function albumPath(): Promise<string> {
  // fails if the album exists already
  await Media.createAlbum({ name: APP }).catch(() => {})
  return `${(await Media.getAlbumsPath()).path}/${APP}`
}

/** Loads a file onto the phone. */
export async function fetchFile(
  address: string,
  directory: Directory,
  name?: string,
  onProgress?: (percent: number) => void,
): Promise<SavedFile> {
  await (cleared ??= clearFolders())
  const url = urlOf(address)
  const path = savedName(name || nameIn(url))
  // the transfer takes a URL as its target, which would garble a Chinese name, so the file is renamed afterwards
  const loading = { path: `${OPENED}/loading-${Date.now()}-${++transfers}`, directory: Directory.Cache }
  const { uri: target } = await Filesystem.getUri(loading)
  const listener = await FileTransfer.addListener('progress', (progress) => {
    if (progress.url === url && progress.lengthComputable) onProgress?.(Math.round((progress.bytes / progress.contentLength) * 100))
  })
  try {
    await FileTransfer.downloadFile({ url, path: target, progress: true })
    const to = directory === Directory.Cache ? `${OPENED}/${path}` : path
    // an older Android may not have it yet, and one that has it says so
    if (directory === Directory.Documents) await Filesystem.mkdir({ path: '', directory, recursive: true }).catch(() => {})
    const { uri } = await Filesystem.copy({ from: loading.path, directory: loading.directory, to, toDirectory: directory })
    return { path: `${Capacitor.getPlatform() === 'ios' ? APP : 'Documents'}/${path}`, uri }
  } finally {
    void listener.remove()
    Filesystem.deleteFile(loading).catch(() => {})
  }
}

async function saveInBrowser(address: string, name?: string): Promise<SavedFile> {
  const url = urlOf(address)
  const answer = await fetch(url)
  if (!answer.ok) throw new Error(`the file was answered with ${answer.status}`)
  const blob = await answer.blob()
  const path = savedName(name || (url.startsWith('http') ? nameIn(url) : `图片.${blob.type.split('/')[1]}`))
  const uri = URL.createObjectURL(blob)
  follow(uri, path)
  // the address must last until the file has been saved or opened
  setTimeout(() => URL.revokeObjectURL(uri), 60_000)
  return { path, uri }
}

/** Works like a tap on a link: opens the file in a new tab, or saves it under a name. */
export function follow(address: string, download?: string): void {
  const link = document.createElement('a')
  Object.assign(link, { href: address, target: '_blank', rel: 'noopener' }, download === undefined ? {} : { download })
  link.click()
}

/** Runs an act that can take a while. If it fails the user is told, and it gives undefined. */
async function attempt<T>(failure: string, act: () => Promise<T>): Promise<T | undefined> {
  const endLoading = beginLoading()
  try {
    return await act()
  } catch (error) {
    console.warn(failure, error)
    showToast(failure)
    return undefined
  } finally {
    endLoading()
  }
}

const urlOf = (address: string) => new URL(fullAddress(address)).href

function nameIn(url: string): string {
  const last = new URL(url).pathname.split('/').pop() ?? ''
  try {
    return decodeURIComponent(last)
  } catch {
    return last
  }
}

const typeOf = (name: string) => (/\.(\w+)$/.exec(name)?.[1] ?? '').toLowerCase()

/** A name that can't leave its folder, that every system accepts, and that no earlier file has. */
export function savedName(name: string): string {
  const safe = name.replace(/[\\/:*?"<>|%#\p{C}]+/gu, '_')
  const type = /\.\w{1,8}$/.exec(safe)?.[0] ?? ''
  const stem = [...safe.slice(0, safe.length - type.length).replace(/^[._\s]+/, '')].slice(0, 50).join('')
  const now = new Date()
  return `${stem || '文件'}-${formatDate(now).dateStr}-${now.toTimeString().slice(0, 8).replaceAll(':', '')}${type}`
}
