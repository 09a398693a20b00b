import type { AcceptanceType } from '@/records'

/** Material is judged twice, before the delivery and after it; the odd code of each pair is about the first time. */
export const stageOf = (code: number): { word: string; acceptanceType: AcceptanceType } =>
  code % 2 ? { word: '预验收', acceptanceType: 2 } : { word: '验收', acceptanceType: 1 }
