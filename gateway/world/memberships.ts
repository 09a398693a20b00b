import { BUYER, SELLER } from './companies'
import { daysAgo } from './dates'
import { HOSTILE } from './hostile'
import type { World } from './index'

/** What a person may be in a company. */
export const ROLES = {
  1: '采购部',
  2: '销售部',
  3: '项目部',
  4: '出纳部',
  5: '财务部',
  6: '管理员',
  7: '普通用户',
  8: '企业用户',
  9: '第三方业务发布角色',
  10: 'Tarvex财务部',
  11: 'Tarvex商贸部',
  12: 'Tarvex行政部',
} as const

export type RoleType = keyof typeof ROLES

export const ADMINISTRATOR = 6

/** Id of a role: the same in every company. */
export const roleId = (type: RoleType) => String(600 + type)

export interface Membership {
  /** The member's id in the company. */
  id: string
  personId: string
  companyId: string
  roles: RoleType[]
  /** The one administrator who cannot be disabled. */
  isSuperAdmin: boolean
  /** Position in words. */
  userDuties: string
  /** 0 for a member who has been disabled */
  status: 0 | 1
  /** When they were disabled. */
  leftTime?: string
  createName: string
  createTime: string
}

export function roleNames(member: Membership): string {
  const names = member.roles.map((role) => ROLES[role])
  return [...(member.isSuperAdmin ? ['超级管理员'] : []), ...names].join('，')
}

/** Who has this role in a company. */
export const holdersOf = ({ memberships }: World, companyId: string, role: number): string[] =>
  memberships
    .filter((member) => member.companyId === companyId && member.status === 1 && member.roles.some((one) => one === role))
    .map(({ personId }) => personId)

type Row = [personId: string, companyId: string, roles: RoleType[], userDuties: string]

const rows: Row[] = [
  ['1001', BUYER, [6, 1], '采购总监'],
  ['1001', SELLER, [7], '顾问'],
  ['1002', BUYER, [5, 4], '财务经理'],
  ['1003', SELLER, [6, 2], '销售总监'],
  ['1007', BUYER, [1], '采购主管'],
  ['1008', BUYER, [1], '采购专员'],
  ['1009', BUYER, [3], '项目经理'],
  ['1010', BUYER, [5], '会计'],
  ['1011', BUYER, [4], '出纳'],
  ['1012', BUYER, [3], '质量工程师'],
  ['1013', BUYER, [7], '仓库主管'],
  ['1014', BUYER, [7], '行政专员'],
  ['1015', BUYER, [3], '设备工程师'],
  ['1016', BUYER, [7], '实习生'],
  ['1017', BUYER, [1], '采购专员'],
  ['1018', BUYER, [7], ''],
  ['1019', SELLER, [2], '销售经理'],
  ['1020', SELLER, [5, 4], '财务主管'],
  ['1021', SELLER, [2], '销售助理'],
  ['1022', SELLER, [7], '物流专员'],
]

const superAdmins: Record<string, string> = { [BUYER]: '1001', [SELLER]: '1003' }

export const seedMemberships = (): Membership[] =>
  rows.map(([personId, companyId, roles, userDuties], index) => ({
    id: String(7001 + index),
    personId,
    companyId,
    roles,
    isSuperAdmin: superAdmins[companyId] === personId,
    userDuties,
    status: 1,
    createName: companyId === BUYER ? '李婉清' : '沈知远',
    createTime: daysAgo(360 - index * 7),
  }))

/** A person's wish to become a member. */
export interface JoinRequest {
  id: string
  personId: string
  companyId: string
  joinReason: string
  /** 1 waiting, 2 accepted, 3 refused */
  joinStatus: 1 | 2 | 3
  refuseReason: string
  createTime: string
}

export const seedJoinRequests = (): JoinRequest[] => [
  {
    id: '7201',
    personId: '1023',
    companyId: BUYER,
    joinReason: '新入职采购部，工号 3107',
    joinStatus: 1,
    refuseReason: '',
    createTime: daysAgo(1),
  },
  // whoever shows this reason must show it as text
  { id: '7202', personId: '1024', companyId: BUYER, joinReason: HOSTILE, joinStatus: 1, refuseReason: '', createTime: daysAgo(3) },
  { id: '7203', personId: '1016', companyId: BUYER, joinReason: '暑期实习', joinStatus: 2, refuseReason: '', createTime: daysAgo(150) },
  {
    id: '7204',
    personId: '1004',
    companyId: SELLER,
    joinReason: '合作洽谈',
    joinStatus: 3,
    refuseReason: '请联系人事部',
    createTime: daysAgo(40),
  },
]

/** Somebody whom a member has asked to join. */
export interface Invitation {
  id: string
  companyId: string
  fullName: string
  phone: string
  /** 1 waiting, 2 joined, 3 lapsed */
  status: 1 | 2 | 3
  createName: string
  createTime: string
}

export const INVITATION_STATUS = { 1: '待加入', 2: '已加入', 3: '已失效' } as const

export const seedInvitations = (): Invitation[] => [
  { id: '7301', companyId: BUYER, fullName: '陆晚舟', phone: '13800000004', status: 1, createName: '李婉清', createTime: daysAgo(2) },
  { id: '7302', companyId: BUYER, fullName: '江临川', phone: '13800002724', status: 2, createName: '李婉清', createTime: daysAgo(200) },
  { id: '7303', companyId: BUYER, fullName: '陈旧年', phone: '13800009999', status: 3, createName: '顾明川', createTime: daysAgo(90) },
]
