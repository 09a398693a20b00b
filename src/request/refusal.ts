/** Why a call brought no result. The user has been told already. */
export class Refusal {
  constructor(
    /** refused: the gateway said no; expired: the session has ended; unreachable: no answer came. */
    readonly reason: 'refused' | 'expired' | 'unreachable',
    readonly code?: number,
    readonly message = '',
  ) {}
}

/** Whether a call was refused. A payload of null, or one with a `code` of its own, is not. */
export function refused(answer: unknown): answer is Refusal {
  return answer instanceof Refusal
}

/** The rows of an answer. A refusal has none; neither has what the gateway says in place of an empty list: nothing, or an empty record. */
export const listOf = <Row>(answer: readonly Row[] | Refusal | null | undefined): Row[] => (Array.isArray(answer) ? answer : [])
