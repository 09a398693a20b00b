import { day } from './dates'
import { roleId, ROLES, type RoleType } from './memberships'

/** A role as the company's administrators read about it. */
export interface Role {
  id: string
  roleUserType: RoleType
  roleName: string
  /** What its members may do. */
  noteInfo: string
  /** Absent for the roles that every company has from the start. */
  createTime?: string
}

const notes: Record<RoleType, string> = {
  1: '可发起采购订单、维护供应商信息、申请付款与确认收货。',
  2: '可维护客户信息、确认销售订单、安排发货与上传发票凭证。',
  3: '可查看所属项目的订单，提交交付物并办理验收。',
  4: '可办理已审批的付款，登记银行回单。',
  5: '可审批付款与开票申请，查看对账与资金信息。',
  6: '可管理企业成员、角色、审批流程与企业认证信息。\n每家企业至少保留一名管理员。',
  7: '可查看与本人有关的待办与订单。',
  8: '可代表企业查看企业级订单与合同。',
  9: '可在平台发布标讯与业务信息。',
  10: '可审批集团内的付款与资金调拨。',
  11: '可审批集团内的采购与销售订单。',
  12: '可办理集团内的用印申请。',
}

export const roles: readonly Role[] = Object.entries(ROLES).map(([key, roleName]) => {
  const roleUserType = Number(key) as RoleType
  return {
    id: roleId(roleUserType),
    roleUserType,
    roleName,
    noteInfo: notes[roleUserType],
    createTime: roleUserType > 7 ? `${day(-300 + roleUserType)} 10:00:00` : undefined,
  }
})
