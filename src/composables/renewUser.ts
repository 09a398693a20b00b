import { myApi } from '@/api/myApi'
import { refused } from '@/request/refusal'
import { keepUserDto } from '@/store/login'

/** Reads the user's own record anew, also for the next start. What is known of them stays when it can't be read. */
export async function renewUser(): Promise<void> {
  const user = await myApi.userInfo()
  if (!refused(user)) keepUserDto(user)
}
