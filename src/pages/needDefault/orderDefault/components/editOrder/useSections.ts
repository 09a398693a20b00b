import { reactive, watch } from 'vue'
import { isComplete, type AttachedFile, type OrderForm, type SectionName, type WithFiles } from './orderForm'

/** Which sections are complete. A section whose terms are in a file counts as complete until its fields are changed. */
export function useSections(form: OrderForm) {
  const marks = reactive<Partial<Record<SectionName, boolean>>>({})
  const sections = Object.keys(form.attached) as WithFiles[]
  for (const section of sections) {
    watch(
      () => form[section],
      () => delete marks[section],
      { deep: true },
    )
  }

  return {
    isDone: (section: SectionName) => marks[section] ?? isComplete[section]?.(form) ?? true,
    attach(section: WithFiles, files: AttachedFile[]) {
      form.attached[section] = files
      marks[section] = files.length > 0
    },
    /** Called when the order has been read. */
    markThoseWithFiles() {
      for (const section of sections) if (form.attached[section].length) marks[section] = true
    },
  }
}
