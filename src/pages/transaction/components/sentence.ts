/** Messages are sentences, but some come without their full stop. */
export const sentence = (text: string | null | undefined) => (!text || text.endsWith('。') ? (text ?? '') : `${text}。`)
