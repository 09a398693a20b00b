import { myApi } from '@/api/myApi'
import { refused } from '@/request/refusal'
import { keepUserDto } from '@/store/login'

/**
 * Reads the user's own record anew, also for the next start. What is known of them stays when it can't be read, or when
 * `isWanted` says no by then.
 */
export async function renewUser(isWanted = () => true): Promise<void> {
  const user = await myApi.userInfo()
  if (!refused(user) && isWanted()) keepUserDto(user)
}
