import { watch } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import { refused, type Refusal } from '@/request/refusal'
import { useTyped } from './useForm'
import { uploadsSettled } from './useUploads'

type Ask<Answer> = () => Promise<Answer | Refusal>

/** What an answer knows of a form. */
const given = <Form extends object>(answer: Partial<Form>) =>
  Object.fromEntries(Object.entries(answer).filter(([, value]) => value !== undefined)) as Partial<Form>

/** Puts an answer into a form. What the user has changed since `before` stays. */
function takeOver<Form extends object>(form: Form, answer: Partial<Form>, before: Form) {
  const values = given(answer)
  for (const key in before) {
    if (key in values && form[key] === before[key]) form[key] = values[key]!
  }
}

/** Asks for what belongs into a form, and puts it there. */
export async function fillIn<Form extends object>(form: Form, ask: Ask<Partial<Form>>): Promise<Refusal | undefined> {
  const before = { ...form }
  const answer = await ask()
  if (refused(answer)) return answer
  takeOver(form, answer, before)
  return undefined
}

/**
 * Brings back what was saved of a form. Ask the function that it gives before sending the form: while nobody can tell what
 * was saved it answers with a refusal, and an empty form doesn't take the place of a full one.
 */
export function useSavedForm<Form extends object>(form: Form, load: Ask<Partial<Form>>): () => Promise<Refusal | undefined> {
  const empty = { ...form }
  let refusal: Refusal | undefined
  const saved = useAnswer(
    async () => {
      const answer = await load()
      refusal = refused(answer) ? answer : undefined
      return answer
    },
    { later: true },
  )
  watch(
    () => saved.value,
    (answer) => takeOver(form, answer ?? {}, empty),
  )
  const first = saved.load()
  const noAnswer = () => (refusal?.reason === 'unreachable' ? refusal : undefined)
  return async () => {
    await first
    if (noAnswer()) await saved.load()
    return noAnswer()
  }
}

/** A saved form of which the gateway also takes drafts. Only the page sends one: going back asks, and changes nothing. */
export function useDraft<Form extends object, Answer>(form: Form, load: Ask<Partial<Form>>, save: Ask<Answer>) {
  const restore = useSavedForm(form, load)
  const { keep } = useTyped(() => form)

  async function submit<Sent>(send: Ask<Sent>): Promise<Sent | Refusal> {
    const answer = (await restore()) ?? (await send())
    if (!refused(answer)) keep()
    return answer
  }
  async function saveDraft() {
    await uploadsSettled()
    return submit(save)
  }
  return { submit, saveDraft }
}
