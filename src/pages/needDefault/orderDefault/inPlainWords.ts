const NUMBER = /^-?\d{1,15}(\.\d+)?$/

/**
 * What a form sends and what the gateway makes of it, in the same words, to be compared: it gives "88.80" back as 88.8, and
 * a number that was left empty as 0.
 */
export const inPlainWords = (value: unknown): string =>
  JSON.stringify(value, (_, part: unknown) => {
    if (typeof part === 'object') return part ?? undefined
    return (part === true || NUMBER.test(String(part)) ? Number(part) : part) || undefined
  })
