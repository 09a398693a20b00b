import { BUYER, SELLER } from './companies'
import { daysAgo } from './dates'
import type { SampleFile } from './files'

/** An electronic seal of a company. */
export interface Seal {
  id: string
  companyId: string
  name: string
  picture: SampleFile
  /** Whether somebody has said for which contracts it is used. */
  hasKinds: boolean
}

export const seedSeals = (): Seal[] => [
  { id: '8401', companyId: BUYER, name: '合同专用章', picture: 'seal1.png', hasKinds: true },
  { id: '8402', companyId: BUYER, name: '公章', picture: 'seal2.png', hasKinds: true },
  { id: '8403', companyId: SELLER, name: '合同专用章', picture: 'seal1.png', hasKinds: false },
]

/** A contract between a company and the platform. */
export interface ServiceContract {
  id: string
  companyId: string
  name: string
  /** Empty until it is signed. */
  sealId: string
  signerId: string
  signTime: string
  /** False for terms that hold without a signature. */
  needsSeal: boolean
}

export const seedServiceContracts = (): ServiceContract[] => [
  contract({ id: '8501', companyId: BUYER, name: '平台服务合同' }),
  contract({ id: '8502', companyId: SELLER, name: '平台服务合同' }),
  contract({
    id: '8503',
    companyId: BUYER,
    name: '平台电子签章使用协议',
    sealId: '8402',
    signerId: '1001',
    signTime: daysAgo(379, '15:20:00'),
  }),
  contract({ id: '8504', companyId: BUYER, name: '数字证书申请及使用协议', needsSeal: false }),
]

const contract = (seed: Pick<ServiceContract, 'id' | 'companyId' | 'name'> & Partial<ServiceContract>): ServiceContract => ({
  sealId: '',
  signerId: '',
  signTime: '',
  needsSeal: true,
  ...seed,
})
