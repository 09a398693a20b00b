import { myApi } from '@/api/myApi'
import { refused } from '@/request/refusal'
import { keepUserDto, useLoginStore } from '@/store/login'
import { replacePhone } from '@/store/session'

/**
 * Reads the user's own record anew, also for the next start. What is known of them stays when it can't be read, or when
 * `isWanted` says no by then.
 */
export async function renewUser(isWanted = () => true): Promise<void> {
  const user = await myApi.userInfo()
  if (refused(user) || !isWanted()) return
  const { id, mobile } = useLoginStore().userDto
  // it was changed on another phone, or here, and the answer was lost
  if (id === user.id && mobile && user.mobile && mobile !== user.mobile) replacePhone(mobile, user.mobile)
  keepUserDto(user)
}
