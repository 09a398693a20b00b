import type { LoginDevice, LoginResult } from '@/api/records'
import { deviceId } from '@/platform/device'
import { relaunch } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { loginOrOutSaveData } from '@/store/login'

/** An account that has logged in on this device; at most one of them is logged in now (`status` 1). */
export interface Account {
  phone: string
  /** Empty for somebody who has not been certified. */
  fullName: string
  status: 0 | 1
}

/** What every login tells the gateway about this phone. */
export async function loginDevice(): Promise<LoginDevice> {
  return { appId: 'qvra-mall', imei: await deviceId(), pushClientId: storage.get('pushClientId') ?? '' }
}

/** Begins the session that the gateway has opened for this number, and enters the app. */
export function openSession(login: LoginResult, phone: string, code = ''): void {
  keepSession(login, phone, code)
  relaunch('pages/transaction/index')
}

/** The same for a page that has something to say before the app opens. */
export function keepSession(login: LoginResult, phone: string, code = ''): void {
  loginOrOutSaveData({ phone, code }, `${login.token_type} ${login.access_token}`, login.userDto)
  storage.set('login_phone', phone)
  storage.set('phoneList', updatePhoneList(storage.get('phoneList'), phone, login.userDto?.fullName))
}

/** Logs out on this phone. The gateway is not told, and the account stays among the remembered ones. */
export function endSession(): void {
  loginOrOutSaveData({ phone: '', code: '' }, '', '')
}

/** The accounts that this device remembers, that of the last login first. */
export const rememberedAccounts = () => readAccounts(storage.get('phoneList'))

/** The remembered accounts after a login: this one first, and none of them twice. */
export function updatePhoneList(stored: unknown, phone: string, fullName?: string | null): Account[] {
  const others = readAccounts(stored).filter((account) => account.phone !== phone)
  return [{ phone, fullName: fullName ?? '', status: 1 }, ...others.map((account) => ({ ...account, status: 0 as const }))]
}

/** A list that cannot be read counts as empty. */
function readAccounts(stored: unknown): Account[] {
  return (Array.isArray(stored) ? stored : []).filter((account: Account | null) => account?.phone)
}
