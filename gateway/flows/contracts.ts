import { refuse } from '../refuse'
import type { Contract } from '../world/contracts'

/** What can be done with a contract at each stage, by the number that the client sends, and the stage that it leads to. */
const STEPS: Record<Contract['stage'], Record<number, Contract['stage']>> = {
  draft: { 1: 'draft', 2: 'review' },
  review: { 3: 'refused', 5: 'seal', 7: 'revoked' },
  seal: { 3: 'refused', 6: 'signed', 7: 'revoked' },
  signed: {},
  refused: {},
  revoked: {},
}

const REVOKE = 7

/** The steps that everybody has who takes part; who handed the contract in may revoke it besides. */
export const stepsOf = ({ stage }: Contract): number[] =>
  Object.keys(STEPS[stage])
    .map(Number)
    .filter((type) => type !== REVOKE)

export function submitStep(contract: Contract, type: number, reason = ''): void {
  const next = STEPS[contract.stage][type]
  if (!next) throw refuse('该合同已处理')
  if (type === REVOKE && !reason.trim()) throw refuse('请输入撤销原因')
  Object.assign(contract, { stage: next, reason })
}
