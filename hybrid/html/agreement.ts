import { agreementTitle } from '../../src/utils/agreementTitles'
import { safeHtml } from '../../src/utils/safeHtml'

/** A page of its own for a web view: shows the agreement that its address names (`agreement.html?code=qvra-code-09`). */
const code = new URLSearchParams(location.search).get('code') ?? ''
document.title = agreementTitle(code)

async function show() {
  const gateway = import.meta.env.VITE_GATEWAY ?? ''
  const answer = await fetch(`${gateway}/qvra-user/app/agreement/query/agreement/code?code=${encodeURIComponent(code)}`)
  if (!answer.ok) throw new Error(answer.statusText)
  const { result } = await answer.json()
  document.querySelector('main')!.innerHTML = safeHtml(result?.content)
}
show().catch((error: unknown) => console.warn('no agreement text', error))
