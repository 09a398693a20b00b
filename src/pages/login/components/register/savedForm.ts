import { refused, type Refusal } from '@/request/refusal'
import type { FileInfo } from '@/utils/common'

/** Puts an answer into a form. What the user has changed while waiting for it stays. */
export async function fillIn<Form extends object>(form: Form, ask: () => Promise<Partial<Form> | Refusal>): Promise<Refusal | undefined> {
  const before = { ...form }
  const answer = await ask()
  if (refused(answer)) return answer
  for (const key in before) {
    if (form[key] === before[key] && answer[key] != null) form[key] = answer[key]
  }
  return undefined
}

/**
 * Brings back what was saved of a form. Ask the function that it gives before sending the form: while nobody can tell what
 * was saved it answers with a refusal, and an empty form doesn't take the place of a draft.
 */
export function useSavedForm<Form extends object>(form: Form, ask: () => Promise<Partial<Form> | Refusal>) {
  let loading = fillIn(form, ask)
  const noAnswer = async () => {
    const refusal = await loading
    return refusal?.reason === 'unreachable' ? refusal : undefined
  }
  return async () => {
    if (await noAnswer()) loading = fillIn(form, ask)
    return noAnswer()
  }
}

/** A saved file as the fields of a form hold it. */
export const fileList = (file: FileInfo | null | undefined) => (file?.fileUrl ? [file] : [])
