import { showSuccessToast } from 'vant'
import type { LivePage } from '@/platform/livePage'
import { back, currentPage } from '@/platform/navigation'

const READ = 2000

/**
 * Says that something has been done, and closes the page of the act once that has been read. A user who has gone on
 * meanwhile loses no other page. As the end of useSubmit it keeps the button busy until then, so nothing is sent twice.
 */
export async function tellAndGoBack(page: LivePage, message: string, after = READ): Promise<void> {
  showSuccessToast({ message, duration: READ })
  await new Promise((resolve) => setTimeout(resolve, after))
  if (currentPage.value === page) back()
}
