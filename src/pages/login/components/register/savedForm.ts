import { showToast } from 'vant'
import { usePage } from '@/platform/page'
import { refused, type Refusal } from '@/request/refusal'

type Ask<Answer> = () => Promise<Answer | Refusal>

/** Puts an answer into a form. What the user has changed while waiting for it stays. */
export async function fillIn<Form extends object>(form: Form, ask: Ask<Partial<Form>>): Promise<Refusal | undefined> {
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
 * was saved it answers with a refusal, and an empty form doesn't take the place of a full one.
 */
export function useSavedForm<Form extends object>(form: Form, load: Ask<Partial<Form>>): () => Promise<Refusal | undefined> {
  let loading = fillIn(form, load)
  const noAnswer = async () => {
    const refusal = await loading
    return refusal?.reason === 'unreachable' ? refusal : undefined
  }
  return async () => {
    if (await noAnswer()) loading = fillIn(form, load)
    return noAnswer()
  }
}

/** A saved form of which the gateway also takes drafts: whoever goes back in the middle finds everything there again. */
export function useDraft<Form extends object, Answer>(form: Form, load: Ask<Partial<Form>>, save: Ask<Answer>) {
  const restore = useSavedForm(form, load)
  const saveDraft = async () => (await restore()) ?? save()

  let known = JSON.stringify(form)
  void restore().then(() => (known = JSON.stringify(form)))
  usePage().onBack(async () => {
    if (JSON.stringify(form) === known) return
    void saveDraft().then((answer) => refused(answer) || showToast('已保存草稿'))
  })
  return { restore, saveDraft }
}
