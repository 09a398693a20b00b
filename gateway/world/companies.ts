import { daysAgo } from './dates'
import { sampleFile, type FileInfo } from './files'
import type { AuthStatus } from './people'

export const BUYER = '201'
export const SELLER = '202'

export interface Company {
  id: string
  name: string
  /** Unified social credit code, 18 characters; also the tax number. */
  creditCode: string
  address: string
  phone: string
  legalPerson: string
  authStatus: AuthStatus
  companyAuthTime: string
  /** Why the certification was refused, or what is missing. */
  reason: string
  /** 1 for a company of the Tarvex group, whose messages have more filters */
  companyNature: 0 | 1
  /** As handed in: 1 others, 2 held by the Tarvex group, 3 held by Quvera; empty until it is chosen */
  nature: 1 | 2 | 3 | ''
  /** Business licence. */
  licence?: FileInfo
  /** Power-of-attorney letter, signed and sealed. */
  letter?: FileInfo
  /** Whom the letter names; absent until it has been composed. */
  letterPeople?: { superAdministrator: LetterPerson; administrator: LetterPerson }
  auxiliaryFiles: FileInfo[]
  /** How many further documents the platform asks for. */
  remindNum: number
  /** Failed face comparisons of those who stand for it. */
  failedFaces: number
  /** So many comparisons fail before one fits. */
  unlikeFaces: number
  /** Somebody who certifies it without being a member. */
  applicantId?: string
  createTime: string
}

export interface LetterPerson {
  name: string
  phone: string
  idCard: string
}

/** Where a company has its money; every page names this account. */
export const bankOf = ({ id }: Pick<Company, 'id'>) => ({ bankName: '中国工商银行宁波鄞州支行', bankNo: `622202020000${id}018` })

export const seedCompanies = (): Company[] => [
  company({
    id: BUYER,
    name: '澜舟精工有限公司',
    creditCode: '91330203MA2QVR201X',
    address: '浙江省宁波市鄞州区潘火街道金谷中路 88 号',
    phone: '0574-87650201',
    legalPerson: '李婉清',
  }),
  company({
    id: SELLER,
    // odd characters on purpose: whatever shows or passes on a company name must stand them
    name: '苏州澄禾机电&自动化（#2 厂）有限公司',
    creditCode: '91320505MA1QVR202U',
    address: '江苏省苏州市虎丘区科技城锦峰路 199 号',
    phone: '0512-66880202',
    legalPerson: '沈知远',
  }),
  company({
    id: '203',
    name: '宁波远岚贸易有限公司',
    creditCode: '91330206MA2QVR203K',
    address: '浙江省宁波市北仑区新碶街道明州路 301 号',
    phone: '0574-86110203',
    legalPerson: '高远岚',
    companyNature: 1,
  }),
  company({
    id: '204',
    name: '嘉兴禾木传动科技有限公司',
    creditCode: '91330402MA2QVR204D',
    address: '浙江省嘉兴市南湖区亚太路 705 号',
    phone: '0573-82220204',
    legalPerson: '禾木',
    authStatus: 6,
    companyAuthTime: '',
    reason: '请补充近三个月的完税证明',
    remindNum: 2,
    applicantId: '1004',
  }),
  company({
    id: '205',
    name: '舟山晚潮仓储有限公司',
    creditCode: '91330902MA2QVR205B',
    address: '浙江省舟山市定海区海天大道 12 号',
    phone: '0580-2020205',
    legalPerson: '陆晚舟',
    authStatus: 4,
    companyAuthTime: '',
    reason: '营业执照照片不清晰，请重新上传',
    applicantId: '1004',
  }),
]

export function company(seed: Partial<Company> & Pick<Company, 'id' | 'name'>): Company {
  return {
    creditCode: '',
    address: '',
    phone: '',
    legalPerson: '',
    authStatus: 3,
    companyAuthTime: daysAgo(380),
    reason: '',
    companyNature: 0,
    nature: 1,
    licence: sampleFile('licence.jpg'),
    letter: sampleFile('letter.pdf'),
    auxiliaryFiles: [],
    remindNum: 0,
    failedFaces: 0,
    unlikeFaces: 0,
    createTime: daysAgo(400),
    ...seed,
  }
}
