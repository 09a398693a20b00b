import { showToast } from 'vant'
import { holdsTyped } from '@/platform/livePage'
import { livePages, open, relaunch } from '@/platform/navigation'
import { useLoginStore } from '@/store/login'

/** Gives the user time to read why. */
const LEAVE_AFTER = 2000

/**
 * Says why the session has ended, and opens the login page, unless the user has logged in meanwhile. What they have typed
 * stays under it, see `enterApp`.
 */
export async function leadToLogin(message: string): Promise<void> {
  showToast({ message: message || '登录已过期，请重新登录', duration: LEAVE_AFTER, forbidClick: true })
  await new Promise((resolve) => setTimeout(resolve, LEAVE_AFTER))
  if (useLoginStore().isLoggedIn) return
  if (livePages.some(holdsTyped)) open('pages/login/index')
  else relaunch('pages/login/index')
}
