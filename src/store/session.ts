import { showToast } from 'vant'
import { deviceId } from '@/platform/device'
import { storage, type Account } from '@/platform/storage'
import type { LoginDevice, LoginResult } from '@/records'
import { loginOrOutSaveData, type LoginData } from './login'

/** The data about this phone that every login sends. */
export async function loginDevice(): Promise<LoginDevice> {
  return { appId: 'qvra-mall', imei: await deviceId(), pushClientId: storage.get('pushClientId') ?? '' }
}

/** Begins the session that the gateway has opened, without entering the app. Gives whether there is a session now. */
export function keepSession(login: Partial<LoginResult>, phone: string, code = ''): boolean {
  if (!changeSession(login, { phone, code })) return false
  storage.set('login_phone', phone)
  storage.set('phoneList', updatePhoneList(storage.get('phoneList'), phone, login.userDto?.fullName))
  return true
}

/** Takes over a session that the gateway has opened. An answer without one changes nothing, and the user is told. */
export function changeSession({ token_type, access_token, userDto }: Partial<LoginResult>, login: LoginData = {}): boolean {
  if (access_token) loginOrOutSaveData(login, `${token_type} ${access_token}`, userDto ?? '')
  else showToast('登录失败，请重试')
  return !!access_token
}

/** Logs out on this phone only: the gateway is not told, and the account stays among the remembered ones. */
export function endSession(): void {
  // others may use the phone next
  storage.remove('orderDraft')
  loginOrOutSaveData({ phone: '', code: '' }, '', '')
}

/** The accounts that this device remembers, the last one first. */
export const rememberedAccounts = () => readAccounts(storage.get('phoneList'))

/** The remembered accounts after a login: this one first, each of them once. */
export function updatePhoneList(stored: unknown, phone: string, fullName?: string | null): Account[] {
  const others = readAccounts(stored).filter((account) => account.phone !== phone)
  return [{ phone, fullName: fullName ?? '', status: 1 }, ...others.map((account) => ({ ...account, status: 0 as const }))]
}

/** The account has a new number. A login with the old one would open a second, empty account, so it is no longer offered. */
export function replacePhone(old: string, phone: string): void {
  storage.set('login_phone', phone)
  const accounts = rememberedAccounts().map((account) => (account.phone === old ? { ...account, phone } : account))
  storage.set(
    'phoneList',
    accounts.filter((account, index) => accounts.findIndex((other) => other.phone === account.phone) === index),
  )
}

/** A list that cannot be read counts as empty. */
function readAccounts(stored: unknown): Account[] {
  return (Array.isArray(stored) ? stored : []).filter((account: Account | null) => account?.phone)
}
