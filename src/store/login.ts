import { reactive } from 'vue'
import { storage } from '@/platform/storage'
import type { UserDto } from '@/records'

export interface LoginData {
  phone?: string
  code?: string
}

const readLogin = () =>
  reactive({
    /** The number with which the user is logging in, for the next login page. */
    userData: { phone: '', code: '' } as LoginData,
    userDto: (storage.get('userDto') || {}) as UserDto,
    /** The session token. Empty without a session. */
    Authorization: storage.get('Authorization') ?? '',
    /** Whose session has ended by itself. What they had typed waits under the login for them. */
    expired: undefined as UserDto | undefined,
    /** Users without a token are guests, whatever else is stored of them. */
    get isLoggedIn(): boolean {
      return !!this.Authorization
    },
  })

let login: ReturnType<typeof readLogin> | undefined

/** Made at its first use: what the device has stored is read only after this file has loaded. */
export const useLoginStore = () => (login ??= readLogin())

/** Opens, changes or ends the session, in memory and on the device. Empty values end it. */
export function loginOrOutSaveData(login: LoginData, token: string, user: UserDto | ''): void {
  const store = useLoginStore()
  store.userData = { phone: login.phone, code: login.code }
  storage.set('Authorization', token)
  storage.set('userDto', user)
  store.userDto = user || {}
  store.Authorization = token
}

/** Stores a refreshed user record for the next start. An empty answer changes nothing, nor does one that says the same. */
export function keepUserDto(user: UserDto | null): void {
  const login = useLoginStore()
  if (!user?.id || JSON.stringify(user) === JSON.stringify(login.userDto)) return
  storage.set('userDto', user)
  login.userDto = user
}
