import type { World } from './index'

/** An id that nothing else in this world has. */
export const newId = (world: World) => String(++world.lastId)
