import { homeApi } from '@/api/homeApi'
import { loadAside } from '@/platform/loading'
import { refused } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { useMyStore } from '@/store/my'

/** Counts the user's unread messages and notices, for the dot on the bell. */
export async function countUnread(): Promise<void> {
  const login = useLoginStore()
  const counts = useMyStore()
  const { id, companyId, authStatus } = login.userDto
  if (!login.isLoggedIn || !authStatus) {
    // the numbers still are those of the user who was logged in before
    counts.noReadNumber = counts.noNoticeNumber = 0
    return
  }
  const [messages, notices] = await loadAside(() =>
    Promise.all([homeApi.noMessageNum({ isRead: false, isDelete: false, companyId, userId: id }), homeApi.noNoticeNum()]),
  )
  if (!refused(messages)) counts.noReadNumber = messages ?? 0
  if (!refused(notices)) counts.noNoticeNumber = notices ?? 0
}
