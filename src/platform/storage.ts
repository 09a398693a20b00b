import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Preferences } from '@capacitor/preferences'
import type { DoneItem, Invitation, UserDto } from '@/records'

/** An account that has logged in on this device; at most one of them is logged in now (`status` 1). */
export interface Account {
  phone: string
  /** Empty for somebody who has not been certified. */
  fullName: string
  status: 0 | 1
}

/** What the app keeps on the device between two starts. */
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
  /** The guide of the first start has been closed. */
  isInstallCheck: boolean
  /** The reminders that "下一条" goes through. */
  doneList: DoneItem[]
  /** What the user invites friends with. It outlives their session. */
  inviteObj: Partial<Invitation>
}

type Key = keyof Stored

/** The token lies in the keychain; everything else in the ordinary settings of the app. */
const SECRET: Key = 'Authorization'

/** All values in memory, so that pages read them without waiting. */
const values = new Map<string, unknown>()

/** Reads everything into memory; the app mounts only after this. */
export async function loadStorage(): Promise<void> {
  const { keys } = await Preferences.keys()
  for (const key of keys) {
    const { value } = await Preferences.get({ key })
    try {
      values.set(key, JSON.parse(value ?? 'null'))
    } catch {
      // a value that an older version wrote in another form counts as absent
    }
  }
  // the keychain outlives an uninstalled app: a token without its user record belongs to nobody
  const token = values.has('userDto') ? await SecureStorage.get(SECRET).catch(() => null) : null
  if (token && typeof token === 'string') values.set(SECRET, token)
  // nor is anybody logged in without one: a new phone gets the settings of the old one, but not its keychain
  else values.delete('userDto')
}

/** Stays on this device, also when its settings are restored on another one. */
const setSecret = (key: Key, value: string) => SecureStorage.set(key, value, false, false, KeychainAccess.afterFirstUnlockThisDeviceOnly)

export const storage = {
  get<K extends Key>(key: K): Stored[K] | undefined {
    return values.get(key) as Stored[K] | undefined
  },

  has(key: Key): boolean {
    return values.has(key)
  },

  /** The value is there at once; the device writes it a moment later. */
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
