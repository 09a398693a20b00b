import { showToast } from 'vant'
import { relaunch } from '@/platform/navigation'
import { useLoginStore } from '@/store/login'

/** Gives the user time to read why. */
const LEAVE_AFTER = 2000

/** Says why the session has ended, and opens the login page, unless the user has logged in meanwhile. */
export async function leadToLogin(message: string): Promise<void> {
  showToast({ message, duration: LEAVE_AFTER, forbidClick: true })
  await new Promise((resolve) => setTimeout(resolve, LEAVE_AFTER))
  if (!useLoginStore().isLoggedIn) relaunch('pages/login/index')
}
