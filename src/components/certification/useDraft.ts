import { takeOver } from '@/components/form/takeOver'
import { useTyped } from '@/components/form/useForm'
import { uploadsSettled } from '@/components/form/useUploads'
import { onceAnswered, useAnswer } from '@/composables/useAnswer'
import { Refusal, refused } from '@/request/refusal'
import type { Road } from './calls'

type Ask<Answer> = () => Promise<Answer | Refusal>

/**
 * A certification of which the gateway also takes drafts. Only the page sends one: going back asks, and changes nothing.
 * A draft takes the place of what was saved before, so it is sent only once that has been read. During a registration
 * it is sent in any case: the gateway has nothing to tell yet and may refuse the question, and its answer to the draft opens the session.
 */
export function useDraft<Form extends object, Answer>(road: Road, form: Form, load: Ask<Partial<Form>>, save: Ask<Answer>) {
  const isNew = road === 'register'
  const saved = useAnswer(load, { quiet: isNew })
  takeOver(form, () => saved.value)
  const { keep, mayLeave, sending } = useTyped(() => form)

  /** Asks again for what could not be read. Gives whether the form may take the place of what was saved. */
  const isKnown = async () => (await saved.ready()) || isNew

  async function submit<Sent>(send: Ask<Sent>): Promise<Sent | Refusal> {
    const answer = await sending(send)
    if (!refused(answer)) keep()
    return answer
  }

  return {
    /** Files that were saved before would push away what stands below them. */
    isShown: onceAnswered(saved),
    isKnown,
    submit,
    /** Saves the form as it is, unfinished. Gives nothing when it may not: then the user leaves without. */
    async saveDraft(): Promise<Answer | Refusal | undefined> {
      await uploadsSettled()
      if (await isKnown()) return submit(save)
      return (await mayLeave()) ? undefined : new Refusal('unsent')
    },
  }
}
