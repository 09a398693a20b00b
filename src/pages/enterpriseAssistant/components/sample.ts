import type { Field, FieldRow } from '@/components/display'

// What stands where the order screens have no order yet.

export const sampleText = (label: string): Field => ({ label, value: 'xxxxxx' })
export const sampleTexts = (...labels: string[]) => labels.map(sampleText)
export const sampleAmount = (label: string): Field => ({ label, value: '￥xxxxxx' })

export const sampleFiles = (label: string, count: number): FieldRow => ({
  label,
  files: Array.from({ length: count }, () => ({ fileName: 'xxxxxxxx', fileType: 'pdf', fileUrl: '' })),
})

/** Whether an order belongs to a project. */
export const LINKED = [
  { label: '是', value: 1 },
  { label: '否', value: 0 },
]
