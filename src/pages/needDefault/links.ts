import { showToast } from 'vant'
import { acceptanceTodoApi } from '@/api/acceptanceTodoApi'
import { todoApi } from '@/api/todoApi'
import type { FileInfo } from '@/records'
import { viewFile } from '@/platform/files'
import { open } from '@/platform/navigation'
import { refused, type Refusal } from '@/request/refusal'
import { stageOf } from './acceptDefault/stage'
import type { OpenTodo } from './todo'

/** Every function that links in the server's details call. */
export type LinkName =
  | 'orderClickHtml'
  | 'contractClickHtml'
  | 'fileClickHtml'
  | 'materialClickHtml'
  | 'orderMaterialClickHtml'
  | 'asnClickHtml'
  | 'errClickHtml'
  | 'invoiceOrderClickHtml'
  | 'invoiceDetailClickHtml'
  | 'invoiceFileClickHtml'
  | 'feedbackLevelClickHtml'
  | 'feedbackProClickHtml'
  | 'acceptFileClickHtml'

/** Answers a link; `given` are its arguments, mostly one id. */
export type LinkAnswer = (given: string[], todo: OpenTodo) => unknown

/** The links that a todo page answers: `{ ...order(2), ...shipment, contractClickHtml: storedFiles(…) }` */
export type Links = { readonly [Name in LinkName]?: LinkAnswer }

/** 1 shows the supplier of the order, 2 its customer. */
export const order = (orderType: 1 | 2): Links => ({
  orderClickHtml: ([id]) => open('pages/needDefault/orderDefault/orderDetails', { id, orderType }),
})

export const materials: Links = {
  materialClickHtml: ([id]) => open('pages/needDefault/materialInfo', { id }),
}

export const shippedMaterials: Links = {
  orderMaterialClickHtml: ([orderId]) => open('pages/needDefault/receiptAndShipmentDefault/receiptMaterial', { orderId }),
}

export const shipment: Links = {
  asnClickHtml: ([id]) => open('pages/needDefault/receiptAndShipmentDefault/asnDetail', { id }),
}

export const abnormalReceipt: Links = {
  errClickHtml: ([id]) => open('pages/needDefault/receiptAndShipmentDefault/abnormalRecord', { id }),
}

export const invoicing: Links = {
  invoiceOrderClickHtml: ([orderId]) => open('pages/needDefault/invoiceDefault/invoiceMaterial', { orderId }),
  invoiceDetailClickHtml: ([applyId, invoiceId]) => open('pages/needDefault/invoiceDefault/needDefault73inforDet', { applyId, invoiceId }),
}

export const acceptanceRecords: Links = {
  feedbackLevelClickHtml: ([todoId]) => open('pages/needDefault/acceptDefault/acceptLevelRecord', { todoId }),
  feedbackProClickHtml: ([orderId]) => open('pages/needDefault/acceptDefault/acceptProjectRecord', { orderId }),
}

/** A file that the link itself names. The server writes "null" for the address of a missing file. */
export const acceptanceFile: Links = {
  acceptFileClickHtml: ([fileType = '', fileName = '', fileUrl = '']) =>
    showFiles(fileUrl === 'null' ? [] : [{ fileType, fileName, fileUrl }]),
}

/** A link to stored files. `none` is the message when there are none. */
export const storedFiles =
  (ask: (id: string, todo: OpenTodo) => Promise<Partial<FileInfo> | FileInfo[] | Refusal>, none = '暂未查询到文件'): LinkAnswer =>
  async ([id = ''], todo) => {
    const answer = await ask(id, todo)
    if (!refused(answer) && todo.page.isInFront) showFiles(answer, none)
  }

/** Opens a single file at once, and lists several. */
export function showFiles(found: Partial<FileInfo> | FileInfo[], none = '暂未查询到文件'): void {
  const list = [found].flat().filter((file): file is FileInfo => !!file.fileUrl)
  const [first] = list
  if (!first) {
    if (none) showToast(none)
  } else if (list.length > 1) open('pages/needDefault/moreFilesView', { fileList: list })
  else void viewFile(first.fileUrl, first.fileType)
}

/** The papers that a seller has handed in for an acceptance. The link names the order. */
export const acceptancePapers: Links = {
  acceptFileClickHtml(given, todo) {
    const { acceptanceType, none } = stageOf(todo.code)
    const ask = (orderId: string) => acceptanceTodoApi.getAcceptFile({ orderId, acceptanceType })
    return storedFiles(ask, none)(given, todo)
  },
}

const contractFiles = storedFiles((id) => todoApi.needContractFileInfo({ id }))

/** The contract of an order. */
export const contract: Links = { contractClickHtml: contractFiles }

/** The licence of the company that has placed an order. */
export const licenceOfOrder = storedFiles((orderId) => todoApi.getTradePictureByOrder({ orderId }), '暂无营业执照可查看')
export const licenceOfCompany = storedFiles((companyId) => todoApi.getTradePicture({ companyId }), '暂无营业执照可查看')
export const idCardPictures = storedFiles((consumerId) => todoApi.getCardPicture({ consumerId }), '暂无身份证照片可查看')

/** The links in todos about an order: the order, its contract under either of two names, and its goods. */
export const orderLinks = (orderType: 1 | 2): Links => ({
  ...order(orderType),
  ...materials,
  ...contract,
  fileClickHtml: contractFiles,
})
