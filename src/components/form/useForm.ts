import { useTemplateRef } from 'vue'
import type { Refusal } from '@/request/refusal'
import { useSubmit, type Submit } from '@/utils/useSubmit'
import type PageForm from './PageForm.vue'

export interface FormSubmit<Arguments extends unknown[]> extends Submit<Arguments> {
  /** Checks the fields only, for a page that asks once more before it sends; or one field, by its `name`. */
  check: (name?: string) => Promise<boolean>
  /** Takes the messages below the fields away. */
  clear: () => void
}

/**
 * The button of a page with `<PageForm ref="form">`: checks the fields, then sends as `useSubmit` does. A file that is
 * still on its way counts as a field that fails.
 */
export function useForm<Arguments extends unknown[], Answer>(
  call: (...values: Arguments) => Promise<Answer | Refusal>,
  onDone?: (answer: Answer, ...values: Arguments) => unknown,
): FormSubmit<Arguments> {
  const form = useTemplateRef<InstanceType<typeof PageForm>>('form')
  const { busy, submit } = useSubmit(call, onDone)
  const check = async (name?: string) => (await form.value?.check(name)) ?? true
  return { busy, check, clear: () => form.value?.clear(), submit: async (...values) => (await check()) && submit(...values) }
}
