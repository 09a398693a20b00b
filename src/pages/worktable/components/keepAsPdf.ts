import { showFailToast, showToast } from 'vant'
import { orderApi } from '@/api/orderApi'
import { takeLongScreen } from '@/components/longScreen'
import { downloadFile, openFile } from '@/platform/files'
import { beginLoading } from '@/platform/loading'
import { refused } from '@/request/refusal'
import { upload } from '@/request/upload'
import { fullAddress } from '@/utils/common'

const READ = 2000

/**
 * Saves what an element shows as a PDF on the phone, and opens it. The gateway makes the PDF from a picture. If the user
 * leaves the page meanwhile, nothing is saved.
 */
export async function keepAsPdf(element: HTMLElement, name = '详情'): Promise<void> {
  const isLeft = () => !element.isConnected
  const picture = await takeLongScreen(element)
  if (!picture || isLeft()) return
  const endLoading = beginLoading('正在导出')
  const stored = await upload(picture).finally(endLoading)
  if (isLeft()) return
  const address = refused(stored) ? '' : await orderApi.imgToPdf({ url: fullAddress(stored) })
  if (refused(address) || isLeft()) return
  if (!address) return void showFailToast({ message: '生成失败', duration: READ })
  const file = await downloadFile(address, `${name}.pdf`)
  if (!file || isLeft()) return
  showToast({ message: `文件已保存：${file.path}`, duration: READ })
  await new Promise((resolve) => setTimeout(resolve, READ))
  if (!isLeft()) await openFile(file)
}
