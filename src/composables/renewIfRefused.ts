import type { Refusal } from '@/request/refusal'
import type { Answer } from './useAnswer'

/**
 * Has what the page shows read anew when the gateway refuses an act: a colleague may have been quicker, or the answer to the last
 * try was lost. What has been typed stays, and nobody waits.
 */
export async function renewIfRefused(shown: Pick<Answer<unknown>, 'renew'>, sending: Promise<Refusal | undefined>): Promise<void> {
  if ((await sending)?.reason === 'refused') await shown.renew()
}
