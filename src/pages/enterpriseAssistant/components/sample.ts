import type { Field, FieldRow } from '@/components/display'

// What stands where the order screens have no order yet.

export const text = (label: string): Field => ({ label, value: 'xxxxxx' })
export const texts = (...labels: string[]) => labels.map(text)
export const amount = (label: string): Field => ({ label, value: '￥xxxxxx' })

export const files = (label: string, count: number): FieldRow => ({
  label,
  files: Array.from({ length: count }, () => ({ fileName: 'xxxxxxxx', fileType: 'pdf', fileUrl: '' })),
})

/** Whether an order belongs to a project. */
export const LINKED = [
  { label: '是', value: 1 },
  { label: '否', value: 0 },
]
