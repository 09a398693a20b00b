import type { World } from '../world'

/** So many ms are a moment: long enough to see that something is on its way. */
const MOMENT = 30_000

/** Lets something happen in a moment that nobody does on the phone: at a computer, at the bank, at the platform. */
export function later(world: World, act: () => void): void {
  world.pending.push({ at: Date.now() + MOMENT, act })
}

/** Does what was to happen by now, or all of it at once. */
export function catchUp(world: World, until = Date.now()): void {
  for (let due = next(world, until); due; due = next(world, until)) {
    world.pending.splice(world.pending.indexOf(due), 1)
    due.act()
  }
}

const next = ({ pending }: World, until: number) => pending.find(({ at }) => at <= until)
