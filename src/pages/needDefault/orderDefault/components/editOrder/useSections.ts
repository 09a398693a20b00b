import { reactive, watch } from 'vue'
import { written } from '@/components/form/useForm'
import type { AttachedFile, OrderForm, SectionName, WithFiles } from './orderForm'
import { isComplete, isRight } from './sectionRules'

/**
 * Which sections are complete. A section whose terms are in a file counts as complete until its fields are changed. What
 * a rule refuses makes a section incomplete, unless it came so with the order.
 */
export function useSections(form: OrderForm, given: OrderForm) {
  const marks = reactive<Partial<Record<SectionName, boolean>>>({})
  const sections = Object.keys(form.attached) as WithFiles[]
  for (const section of sections) {
    watch(
      () => form[section],
      () => delete marks[section],
      { deep: true },
    )
  }

  const isChanged = (section: SectionName) => {
    const [now, before] = [form, given].map((state: Partial<Record<SectionName, unknown>>) => written(state[section]))
    return now !== before
  }

  return {
    isDone: (section: SectionName) =>
      (marks[section] ?? isComplete[section]?.(form) ?? true) && (isRight(section, form) || !isChanged(section)),
    attach(section: WithFiles, files: AttachedFile[]) {
      form.attached[section] = files
      if (files.length) marks[section] = true
      else delete marks[section]
    },
    /** Called when the order has been read. */
    markThoseWithFiles() {
      for (const section of sections) if (form.attached[section].length) marks[section] = true
    },
  }
}
