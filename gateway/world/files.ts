/** An attachment as the client holds it: the name stands without its type. */
export interface FileInfo {
  fileName: string
  fileType: string
  fileUrl: string
}

/**
 * Stands for this gateway's own host in everything the world stores: a phone reaches it by another address
 * than the browser beside it. Answers and requests are translated on their way.
 */
export const FILE_HOST = 'http://sample.files/'

/** The files that exist from the start, each with the name that people see. */
export const SAMPLE_FILES = {
  'licence.jpg': '营业执照',
  'letter.pdf': '企业授权书',
  'idfront.jpg': '身份证国徽面',
  'idback.jpg': '身份证人像面',
  'contract.pdf': '采购合同',
  'contract1.jpg': '采购合同第1页',
  'contract2.jpg': '采购合同第2页',
  'contract3.jpg': '采购合同第3页',
  'agreement.pdf': '委托付款授权协议',
  'invoice.pdf': '增值税专用发票',
  'invoice1.jpg': '增值税专用发票',
  'receipt.jpg': '签收单',
  'acceptance.pdf': '验收报告',
  'drawing.pdf': '装配图纸',
  'seal1.png': '合同专用章',
  'seal2.png': '公章',
  'truck1.jpg': '装车照片',
  'truck2.jpg': '车牌照片',
  'console.png': '网页控制台的登录二维码',
  'banner1.png': '年末开票与对账',
  'banner2.png': '收货验收一步到位',
  'banner3.png': '邀请同事一起用',
  'news1.png': '集装箱码头',
  'news2.png': '仓库',
  'news3.png': '采购指数',
  'film.mp4': '平台介绍',
  'film.jpg': '平台介绍',
  'service1.png': '采购订单',
  'service2.png': '电子签章',
  'service3.png': '物流跟踪',
  'service4.png': '发票管理',
  'tools.png': '小工具',
  'guide1.png': '下单与审批',
  'guide2.png': '发货与收货',
  'guide3.png': '开票与回款',
} as const

export type SampleFile = keyof typeof SAMPLE_FILES

export function sampleFile(file: SampleFile): FileInfo {
  const fileType = file.slice(file.indexOf('.') + 1)
  return { fileName: SAMPLE_FILES[file], fileType, fileUrl: FILE_HOST + file }
}
