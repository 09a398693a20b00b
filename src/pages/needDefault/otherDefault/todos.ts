import { showToast } from 'vant'
import { acceptanceTodoApi } from '@/api/acceptanceTodoApi'
import { refused } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { storedFiles } from '../links'
import type { OpenTodo, TodoRow } from '../todo'

const unsignedContract = storedFiles((tmpCttInfoId) => acceptanceTodoApi.getUnsignFile({ tmpCttInfoId }))

/**
 * The company is taken from the login store at the press of the button, so it belongs to whoever
 * is logged in then, and the store is not touched while the module loads.
 */
async function chooseSeal({ code: needCode, businessId, page }: OpenTodo) {
  const seals = await acceptanceTodoApi.companySeal({ companyId: useLoginStore().userDto.companyId })
  if (refused(seals)) return seals
  // An empty list ends here with a message, since the next page would have nothing to offer.
  // `void` makes the result undefined instead of the toast object.
  if (!seals.length) return void showToast('无可用签章，请联系管理员添加！')
  // The seals travel along as `fileAry`, so the next page need not ask for them again.
  return page.leadTo('pages/needDefault/otherDefault/needDefault100toChoose', { fileAry: seals, businessId, needCode })
}

export default {
  /** The service contract with the platform waits for the company's seal. */
  needDefault100: {
    asListed: true,
    links: { contractClickHtml: unsignedContract },
    buttons: (todo) => [{ text: '同意签核', act: () => chooseSeal(todo) }],
  },
} satisfies Record<string, TodoRow>
