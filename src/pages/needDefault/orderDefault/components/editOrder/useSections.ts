import { reactive, watch } from 'vue'
import { isComplete, type AttachedFile, type OrderForm, type Section, type WithFiles } from './orderForm'

/** Which sections of the form are done. The terms of some may stand in a file; that counts until their fields are changed. */
export function useSections(form: OrderForm) {
  const marks = reactive<Partial<Record<Section, boolean>>>({})
  const sections = Object.keys(form.attached) as WithFiles[]
  for (const section of sections) {
    watch(
      () => form[section],
      () => delete marks[section],
      { deep: true },
    )
  }

  return {
    isDone: (section: Section) => marks[section] ?? isComplete[section]?.(form) ?? true,
    attach(section: WithFiles, files: AttachedFile[]) {
      form.attached[section] = files
      marks[section] = files.length > 0
    },
    /** For an order that has just been read. */
    markThoseWithFiles() {
      for (const section of sections) if (form.attached[section].length) marks[section] = true
    },
  }
}
