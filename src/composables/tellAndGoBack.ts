import { showSuccessToast } from 'vant'
import { run, type LivePage } from '@/platform/livePage'
import { close, currentPage, pagesUnder } from '@/platform/navigation'

/** So long the message can be read, in ms. */
const READING = 2000

/**
 * Tells the user that something has been done, and then closes the page of the act. Users who have opened another one since
 * stay there. `closeAfter` is for acts whose page closes at once. The page's buttons are disabled until then.
 */
export async function tellAndGoBack(page: LivePage, message: string, closeAfter = READING): Promise<void> {
  page.isDone.value = true
  showSuccessToast({ message, duration: READING })
  // what the act has changed there is read by the time the page below is seen
  if (closeAfter) void run(pagesUnder(page)[0], 'show')
  await new Promise((resolve) => setTimeout(resolve, closeAfter))
  close(page)
  // the last page of all stays open
  if (currentPage.value === page) page.isDone.value = false
}
