/*
 * Builds the filter for a list of people as data, where the caller's status key decides which
 * property the one status picker fills, in what form, and whether roles can be offered.
 */
import type { FilterField } from '@/components/form/filter'
import type { Option } from '@/utils/options'

export interface MemberFilter {
  fullName?: string
  /**
   * Shares one `dates` field with `createEndDate`, start first.
   */
  createStartDate?: string
  createEndDate?: string
  authStatus?: number
  /**
   * A list of strings, as its picker is set to `texts`; for `authStatus` that setting stays
   * undefined.
   */
  joinStatus?: string[]
  joinStatusSelect?: string[]
  /**
   * Has a picker only beside `authStatus`, and none when `roles` is empty.
   */
  roleIdList?: (number | string)[]
}

/** People of a company. Members have a status of their own kind, and only they have roles. */
export const memberFields = (
  statusKey: 'authStatus' | 'joinStatus' | 'joinStatusSelect',
  states: readonly Option[],
  roles: readonly Option[],
): FilterField<MemberFilter>[] => [
  { kind: 'text', key: 'fullName', label: '姓名', placeholder: '请输入姓名' },
  {
    kind: 'picker',
    key: statusKey,
    label: '加入状态',
    placeholder: '请选择加入状态',
    options: states,
    as: statusKey === 'authStatus' ? undefined : 'texts',
  },
  ...(statusKey === 'authStatus' && roles.length
    ? [{ kind: 'picker', key: 'roleIdList', label: '账号角色', placeholder: '请选择账号角色', options: roles, as: 'list' } as const]
    : []),
  { kind: 'dates', keys: ['createStartDate', 'createEndDate'], label: '加入时间' },
]
