import { contractFlows } from './contractFlows'
import type { FlowKind } from './flow'
import { supervisedFlows } from './supervisedFlows'

/** Every approval flow that a company can set. */
export const flowKinds = { ...supervisedFlows, ...contractFlows } satisfies Record<string, FlowKind>

export type FlowName = keyof typeof flowKinds

/** Those for the use of seals, which are set together. */
export const sealFlows: readonly FlowName[] = ['purchaseSeal', 'salesSeal', 'otherSeal']
