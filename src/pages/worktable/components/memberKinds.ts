import { WITH_TOKEN } from '@/api/define'
import { orderApi } from '@/api/orderApi'
import type { CardField, Status, StatusKind } from '@/components/display'
import { date, text } from '@/components/fields'
import type { PageParams, PageResult } from '@/records'
import type { Refusal } from '@/request/refusal'

/** A person in one of the lists: a member, a person who asks to join, or an invited one. */
export interface MemberRow {
  id?: string
  consumerId?: string
  fullName: string
  mobile?: string
  phone?: string
  roleInfo?: string
  userDuties?: string
  /** The short lists give the code under the first key, the full ones under the second. */
  referralCode?: string
  invitationCode?: string
  authStatus?: number
  authStatusName?: string
  joinReason?: string
  /** A number from 1 to 3 for a request to join, a word for an invitation. */
  joinStatus?: number | string
  createName?: string
  createTime?: string
}

export interface MemberKind {
  name: string
  load: (page: PageParams, filter?: object) => Promise<PageResult<MemberRow> | Refusal>
  /** The key of the list's filter, whose values count from 1. */
  statusKey: 'authStatus' | 'joinStatus' | 'joinStatusSelect'
  states: readonly string[]
  status: (row: MemberRow) => Status | undefined
  fields: (row: MemberRow) => CardField[]
}

/** The company has not decided yet. */
export const UNDECIDED = 1

const authKinds: Record<number, StatusKind> = { 1: 'pending', 2: 'pending', 3: 'done', 4: 'refused', 5: 'refused' }
const joinStates: Record<string, Status> = {
  1: { text: '待企业确认', kind: 'pending' },
  2: { text: '审核通过', kind: 'done' },
  3: { text: '审核拒绝', kind: 'refused' },
}
const invitationKinds: Record<string, StatusKind> = { 待加入: 'pending', 已加入: 'done', 已失效: 'refused' }

const joinState = ({ joinStatus = '' }: MemberRow) => joinStates[joinStatus]
const code = (row: MemberRow) => text('邀请码', row.referralCode || row.invitationCode)
const origin = (row: MemberRow) => [text('创建人', row.createName), date('加入时间', row.createTime)]

export const memberKinds: readonly MemberKind[] = [
  {
    name: '用户列表',
    load: (page, filter = {}) => orderApi.userManagementData(filter, WITH_TOKEN, page),
    statusKey: 'authStatus',
    states: ['未认证', '待审核', '已通过', '已拒绝', '已撤销'],
    status({ authStatus = 0, authStatusName }) {
      const kind = authKinds[authStatus]
      return kind && { kind, text: authStatusName }
    },
    fields: (row) => [text('手机号', row.mobile), text('账号角色', row.roleInfo), text('职位', row.userDuties), code(row), ...origin(row)],
  },
  {
    name: '申请加入',
    load: (page, filter = {}) => orderApi.joinData(filter, WITH_TOKEN, page),
    statusKey: 'joinStatus',
    states: Object.values(joinStates).map(({ text }) => text!),
    status: joinState,
    fields: (row) => [
      text('登陆用户名', row.fullName),
      text('手机号', row.mobile),
      code(row),
      { ...text('加入理由', row.joinReason), wide: true },
      text('加入状态', joinState(row)?.text),
      ...origin(row),
    ],
  },
  {
    name: '邀请加入',
    load: (page, filter = {}) => orderApi.inviteJoinData(filter, WITH_TOKEN, page),
    statusKey: 'joinStatusSelect',
    states: Object.keys(invitationKinds),
    status({ joinStatus = '' }) {
      const kind = invitationKinds[joinStatus]
      return kind && { kind, text: String(joinStatus) }
    },
    fields: (row) => [
      text('登陆用户名', row.fullName),
      text('手机号', row.phone),
      code(row),
      text('加入状态', row.joinStatus),
      ...origin(row),
    ],
  },
]
