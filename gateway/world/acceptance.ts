import type { AcceptanceType } from '@/records'
import type { FileInfo } from './files'
import { openOf, round, type NoteRow } from './shipmentNotes'
import type { World } from './index'
import type { Goods, Order, Side } from './orders'

/** What somebody says, with the files that go with it. */
export interface Statement {
  by: Side
  personId: string
  text: string
  files: FileInfo[]
  time: string
}

/** A step in judging the material that the seller hands in for an acceptance. */
export interface MaterialEntry extends Statement {
  orderId: string
  stage: AcceptanceType
  /** 1 passed, 2 refused, 3 handed in, 4 added */
  result: 1 | 2 | 3 | 4
}

/** Received goods that the buyer does not accept. */
export interface AcceptanceFault {
  id: string
  orderId: string
  /** What the buyer wants: 1 other goods for them, 4 something else. */
  wish: 1 | 4
  rows: FaultRow[]
  talk: (Statement & {
    /** How it is to be handled, as the client numbers it. */
    way: number
    /** The shipment that makes up for the goods. */
    noteId?: string
  })[]
  time: string
}

/** The received quantity is that of the moment. */
export type FaultRow = Pick<NoteRow, 'goodsId' | 'received' | 'abnormal' | 'appealed' | 'resent'>

/** Marked at an acceptance. What was sent again counts as never received. */
export const markedOf = (world: World, order: Order, goodsId: string) =>
  round(
    world.acceptanceFaults
      .filter(({ orderId }) => orderId === order.id)
      .flatMap(({ rows }) => rows.filter((row) => row.goodsId === goodsId))
      .reduce((sum, { abnormal, resent }) => sum + abnormal - resent, 0),
  )

/** Received, and not judged yet. */
export const uncheckedOf = (world: World, order: Order, { id, received, accepted }: Goods) =>
  round(received - accepted - markedOf(world, order, id))

export const isOpen = ({ rows }: AcceptanceFault) => rows.some((row) => openOf(row) > 0)
