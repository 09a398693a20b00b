import { customers } from './customers'
import { suppliers } from './suppliers'

/** The two books of a company, which share their pages. */
export const sides = { customers, suppliers }

export type SideName = keyof typeof sides
