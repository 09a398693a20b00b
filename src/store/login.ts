import { defineStore } from 'pinia'
import { storage } from '@/platform/storage'
import type { UserDto } from '@/records'

export interface LoginData {
  phone?: string
  code?: string
}

export const useLoginStore = defineStore('login', {
  state: () => ({
    /** Who is logging in right now: the login pages hand the number on through here. */
    userData: { phone: '', code: '' } as LoginData,
    userDto: (storage.get('userDto') || {}) as UserDto,
    /** Session token; empty without a session. */
    Authorization: storage.get('Authorization') ?? '',
  }),
  getters: {
    /** Everybody else is a guest, whatever is known of them. */
    isLoggedIn: ({ Authorization }) => !!Authorization,
  },
})

/** Opens, changes or ends (everything empty) the session, in memory and on the device. */
export function loginOrOutSaveData(login: LoginData, token: string, user: UserDto | ''): void {
  const store = useLoginStore()
  store.userData = { phone: login.phone, code: login.code }
  storage.set('Authorization', token)
  storage.set('userDto', user)
  store.userDto = user || {}
  store.Authorization = token
}

/** A refreshed user record, so that it is still known after a restart. An empty answer replaces nobody. */
export function keepUserDto(user: UserDto | null): void {
  if (!user?.id) return
  storage.set('userDto', user)
  useLoginStore().userDto = user
}
