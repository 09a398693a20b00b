/** An answer of "no" with its reason, which the client shows to the user. */
export class Refused extends Error {
  constructor(
    message: string,
    readonly code = 500,
  ) {
    super(message)
  }
}

/** `throw refuse('库存不足')` */
export const refuse = (message: string, code?: number) => new Refused(message, code)

export const expired = (message = '登录已过期，请重新登录') => new Refused(message, 401)

/** The client has asked in a way that no endpoint function does, or for something that this gateway does not offer. */
export class WrongCall extends Refused {}
