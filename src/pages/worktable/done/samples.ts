import type { Field } from '@/components/display'

/** What stands where a page has no record yet. */
export const samples = (...labels: string[]): Field[] => labels.map((label) => ({ label, value: 'xxxxxxxx' }))
