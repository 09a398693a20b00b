import type { Field } from '@/components/display'

/** Made-up values for pages that have no record yet. */
export const samples = (...labels: string[]): Field[] => labels.map((label) => ({ label, value: 'xxxxxxxx' }))
