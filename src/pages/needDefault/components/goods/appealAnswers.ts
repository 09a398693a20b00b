/**
 * What the buyer reads while it takes its mark back after an appeal, or turns the appeal down. Each text is written out,
 * so that it can be found when a user reads it to us.
 */
export const REVOKE = {
  label: '撤销数量',
  wrong: '撤销数量是数字，且最多保留两位小数，请重新输入！',
  none: '请先勾选需要撤销的物料！',
  empty: '您所选的物料中存在撤销数量为空的物料，请填写撤销数量或重新选中物料！',
}
export const REJECT: typeof REVOKE = {
  label: '驳回数量',
  wrong: '驳回数量是数字，且最多保留两位小数，请重新输入！',
  none: '请先勾选需要驳回的物料！',
  empty: '您所选的物料中存在驳回数量为空的物料，请填写驳回数量或重新选中物料！',
}
