import type { InjectionKey } from 'vue'

/** What `useForm` asks of a PageForm. */
export interface PageFields {
  check: (name?: string) => Promise<boolean>
  clear: () => void
}

/** The PageForms whose fields a `useForm` checks. They enter themselves. Stands here because pages without `useForm` do without its code. */
export const pageFormsKey: InjectionKey<Set<PageFields>> = Symbol('forms')
