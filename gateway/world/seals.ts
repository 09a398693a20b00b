import { BUYER, SELLER } from './companies'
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
}

export const seedServiceContracts = (): ServiceContract[] =>
  [BUYER, SELLER].map((companyId, index) => ({
    id: String(8501 + index),
    companyId,
    name: '平台服务合同',
    sealId: '',
    signerId: '',
    signTime: '',
  }))
