import { showToast } from 'vant'
import { uploadsSettled } from '@/components/form/useUploads'
import { usePage } from '@/platform/page'
import { refused, type Refusal } from '@/request/refusal'

type Ask<Answer> = () => Promise<Answer | Refusal>

/** What an answer knows of a form. */
const given = <Form extends object>(answer: Partial<Form>) =>
  Object.fromEntries(Object.entries(answer).filter(([, value]) => value != null)) as Partial<Form>

/** Puts an answer into a form. What the user has changed while waiting for it stays. */
export async function fillIn<Form extends object>(form: Form, ask: Ask<Partial<Form>>): Promise<Refusal | undefined> {
  const before = { ...form }
  const answer = await ask()
  if (refused(answer)) return answer
  const values = given(answer)
  for (const key in before) {
    if (key in values && form[key] === before[key]) form[key] = values[key]!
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
  const empty = { ...form }
  let saved = JSON.stringify(empty)
  const restore = useSavedForm(form, async () => {
    const answer = await load()
    if (!refused(answer)) saved = JSON.stringify({ ...empty, ...given(answer) })
    return answer
  })
  async function saveDraft() {
    await uploadsSettled()
    return (await restore()) ?? save()
  }

  usePage().onBack(() => {
    if (JSON.stringify(form) !== saved) void saveDraft().then((answer) => refused(answer) || showToast('已保存草稿'))
  })
  return { restore, saveDraft }
}
