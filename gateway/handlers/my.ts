/*
 * Answers with the caller's own name, mobile number and invitation code.
 */
import type { Handlers } from '../call'

/** The account centre. */
export default {
  myApi: {
    invitationData: ({ me: { fullName, mobile, invitationCode } }) => ({ fullName, mobile, invitationCode }),
  },
} satisfies Handlers
