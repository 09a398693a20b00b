/** Why a call brought no result. The user has been told already. */
export class Refusal {
  constructor(
    /**
     * refused: the gateway said no; expired: the session has ended; unreachable: no answer came; unsent: something was
     * missing, or the same act was still on its way.
     */
    readonly reason: 'refused' | 'expired' | 'unreachable' | 'unsent',
    readonly code?: number,
    readonly message = '',
  ) {}
}

/** For a call that only reads, or prepares an act: without an answer to it, nothing has been sent that might have arrived. */
export const asUnsent = <Answer>(answer: Answer) => (refused(answer) && answer.reason !== 'refused' ? new Refusal('unsent') : answer)

/** Whether a call was refused. An answer of null, or one with a `code` of its own, is no refusal. */
export function refused(answer: unknown): answer is Refusal {
  return answer instanceof Refusal
}
