import { orderApi } from '@/api/orderApi'
import { holdsTyped, type LivePage } from '@/platform/livePage'
import { back, currentPage, livePages, pagesUnder, relaunch } from '@/platform/navigation'
import type { LoginResult } from '@/records'
import { refused } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { changeSession, keepSession } from '@/store/session'

/** Begins the session that the gateway has opened, and enters the app. Users who have left the page of the login have given it up. */
export async function openSession(page: LivePage, session: Partial<LoginResult>, phone: string, code = ''): Promise<void> {
  if (currentPage.value === page && keepSession(session, phone, code)) await enterApp()
}

/**
 * Enters the app after a login: where users were when they came to the login page, if they have typed something there, or else
 * at the home tab.
 */
export async function enterApp(): Promise<void> {
  const login = useLoginStore()
  const { expired = login.userDto } = login
  login.expired = undefined
  const isTheirs = expired.id === login.userDto.id && livePages.some(holdsTyped)
  if (isTheirs && (await actFor(expired.companyId)) && leaveLogin()) return
  relaunch('pages/transaction/index')
}

/** A login begins with the user's default company, but a form belongs to the one in which it was filled in. */
async function actFor(companyId: string | undefined): Promise<boolean> {
  if (companyId === useLoginStore().userDto.companyId) return true
  const session = await orderApi.companyChange({ companyId })
  return !refused(session) && changeSession(session)
}

/** Goes back over the login pages to what the user has typed. Gives whether there was anything. */
function leaveLogin(): boolean {
  const page = currentPage.value!
  const pages = [page, ...pagesUnder(page)]
  const entrance = pages.map(({ route }) => route.path).lastIndexOf('pages/login/index')
  const hasTyped = entrance >= 0 && pages.slice(entrance + 1).some(holdsTyped)
  if (hasTyped) back(entrance + 1)
  return hasTyped
}
