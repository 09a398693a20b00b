import { showToast } from 'vant'
import { openAddress } from '@/platform/navigation'

/** Applications that need one of these roles: see `roleTypeEnum` in utils/options. */
const rolesOf: Readonly<Record<string, readonly number[]>> = { '/pages/worktable/underway': [1, 2, 6] }

/** Opens an application of the worktable. `roles` are the user's, if they have been read. */
export function openApplication(address: string, roles: readonly number[] | undefined): void {
  const allowed = rolesOf[address]
  if (!allowed || !roles || roles.some((role) => allowed.includes(Number(role)))) openAddress(address)
  else showToast('您暂无权限！请联系管理员分配权限角色')
}
