/** The rows of a wheel: as many as show all of a few choices, wherever it stands. */
export const wheelRows = (choices: number) => Math.min(6, Math.max(3, 2 * choices - 1))
