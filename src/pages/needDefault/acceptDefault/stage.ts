import type { AcceptanceType } from '@/records'

/** Papers are judged twice, before the delivery and after it. The odd code of each pair is the first time. */
export const stageOf = (code: number): { word: string; acceptanceType: AcceptanceType } =>
  code % 2 ? { word: '预验收', acceptanceType: 2 } : { word: '验收', acceptanceType: 1 }
