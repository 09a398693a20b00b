import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Preferences } from '@capacitor/preferences'
import type { DoneItem, Invitation, UserDto } from '@/records'

/** An account that has logged in on this device. One at most is logged in now (`status` 1). */
export interface Account {
  phone: string
  /** Empty for users who have not been certified. */
  fullName: string
  status: 0 | 1
}

/** Everything that the app stores on the device. */
export interface Stored {
  Authorization: string
  userDto: UserDto | ''
  login_phone: string
  /** The accounts that have logged in on this device. */
  phoneList: Account[]
  platform: 'ios' | 'android'
  pushClientId: string
  checkAndrondPermission: string
  carouselLastId: string
  /** The user has closed the guide of the first start. */
  isInstallCheck: boolean
  /** The form of an order that was interrupted with unsaved changes: whose it is, and the order as it was then. */
  orderDraft: { key: string; before: string; form: object }
  /** The approvals stand on the left of the todos. */
  approvalsFirst: boolean
  /** The reminders that "下一条" goes through. */
  doneList: DoneItem[]
  /** The data for inviting friends. They outlive the session. */
  inviteObj: Partial<Invitation>
}

type Key = keyof Stored

/** The token is stored in the keychain, everything else in the app's ordinary settings. */
const SECRET: Key = 'Authorization'

/** All values in memory, so that pages read them without waiting. */
const values = new Map<string, unknown>()

/** Reads everything into memory. The app mounts after this. */
export async function loadStorage(): Promise<void> {
  const { keys } = await Preferences.keys()
  for (const key of keys) {
    const { value } = await Preferences.get({ key })
    try {
      values.set(key, JSON.parse(value ?? 'null'))
    } catch {
      // a value that an older version has stored in another form is ignored
    }
  }
  // the keychain outlives an uninstalled app, so a token without a user record is ignored
  const token = values.has('userDto') ? await SecureStorage.get(SECRET).catch(() => null) : null
  if (token && typeof token === 'string') values.set(SECRET, token)
  // and so is a user record without a token: a new phone gets the settings of the old one, but not its keychain
  else values.delete('userDto')
}

/** The token stays on this device, even if its settings are restored on another one. */
const setSecret = (key: Key, value: string) => SecureStorage.set(key, value, false, false, KeychainAccess.afterFirstUnlockThisDeviceOnly)

export const storage = {
  get<K extends Key>(key: K): Stored[K] | undefined {
    return values.get(key) as Stored[K] | undefined
  },

  has(key: Key): boolean {
    return values.has(key)
  },

  /** The value can be read at once. The device stores it a moment later. */
  set<K extends Key>(key: K, value: Stored[K]): void {
    values.set(key, value)
    const written = key === SECRET ? setSecret(key, value as string) : Preferences.set({ key, value: JSON.stringify(value) })
    written.catch((error: unknown) => console.warn(`could not store ${key}`, error))
  },

  remove(key: Key): void {
    values.delete(key)
    const removed = key === SECRET ? SecureStorage.remove(key) : Preferences.remove({ key })
    removed.catch((error: unknown) => console.warn(`could not remove ${key}`, error))
  },
}
