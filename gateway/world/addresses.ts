/** Where somebody has goods and invoices sent to. */
export interface Address {
  id: string
  personId: string
  consigneeName: string
  consigneePhone: string
  /** Province, city and area, joined by "/". */
  consigneeRegion: string
  firstAreaCode: string
  secondAreaCode: string
  thirdAreaCode: string
  addressDetails: string
  zipCode?: string
  isDefault: 0 | 1
}

/**
 * The area is the six-digit code of the district; the codes of province and city are derived from
 * it and need no columns of their own.
 */
type Row = [personId: string, name: string, phone: string, region: string, area: string, details: string, zipCode?: string]

const rows: Row[] = [
  ['1001', '李婉清', '13800000001', '浙江省/宁波市/鄞州区', '330212', '潘火街道金谷中路 88 号 3 号仓库', '315100'],
  ['1001', '顾明川', '13800002716', '浙江省/宁波市/北仑区', '330206', '新碶街道明州路 301 号', '315800'],
  [
    '1001',
    '阿依古丽·买买提江',
    '13800002726',
    '新疆维吾尔自治区/乌鲁木齐市/天山区',
    '650102',
    '解放北路街道人民路 2 号 "天山 & 绿洲" 大厦 B 座 17 层 1706 室（送货前请先打电话，工作日 10:00 至 19:00 收货）',
  ],
  ['1003', '沈知远', '13800000003', '江苏省/苏州市/虎丘区', '320505', '科技城锦峰路 199 号发货中心', '215163'],
  ['1003', '郑柏年', '13800003302', '浙江省/嘉兴市/南湖区', '330402', '亚太路 705 号', '314001'],
]

/**
 * Area 330212 gives 330000 for the province, 330200 for the city and itself for the district. The
 * first row of a person becomes the default, here 7401 and 7404, so the order of rows decides it.
 * Ids count up from 7401 by position, which means that a row put in between shifts those after it.
 */
export const seedAddresses = (): Address[] =>
  rows.map(([personId, consigneeName, consigneePhone, consigneeRegion, area, addressDetails, zipCode], index) => ({
    id: String(7401 + index),
    personId,
    consigneeName,
    consigneePhone,
    consigneeRegion,
    firstAreaCode: `${area.slice(0, 2)}0000`,
    secondAreaCode: `${area.slice(0, 4)}00`,
    thirdAreaCode: area,
    addressDetails,
    zipCode,
    isDefault: rows.findIndex((row) => row[0] === personId) === index ? 1 : 0,
  }))
