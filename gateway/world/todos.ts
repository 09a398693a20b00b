import { refuse } from '../refuse'
import { now } from './dates'
import type { World } from './index'
import { newId } from './ids'
import { TODO } from './todoSteps'

/** The workbench to which a todo belongs. */
export type AppId = 'qvra-company-server' | 'qvra-purchase-center' | 'qvra-business-center' | 'qvra-user-server'

/** One step that waits in one company. */
export interface Todo {
  id: string
  /** What it asks for: one of `TODO`. */
  code: number
  /** 1 a todo, 2 an approval */
  type: 1 | 2
  /** Everybody who may take it. Once one of them has, it is done for all. */
  personIds: readonly string[]
  companyId: string
  appId: AppId
  /** What the step is about: mostly an order. */
  businessId: string
  title: string
  content: string
  /** HTML with the links of the step; list rows carry it too. */
  detailContent: string
  /** Words both as things are now. Once it is done, a todo goes on saying what whoever did it has read. */
  compose?: () => Pick<Todo, 'content' | 'detailContent'>
  /** What some steps need besides; the client gets it as JSON text. */
  queryInfo: Record<string, unknown>
  createTime: string
  openCount: number
  /** When it was handled; empty while it waits. */
  doneTime: string
}

/** How people have arranged the two cards of their inbox, by person and company. */
export type CardOrders = Record<string, { type: number; sequence: number }[]>

type NewTodo = Pick<Todo, 'code' | 'personIds' | 'companyId' | 'title'> & Partial<Todo>

export function addTodo(world: World, todo: NewTodo): Todo {
  const added: Todo = {
    id: newId(world),
    type: 1,
    appId: 'qvra-company-server',
    businessId: '',
    content: '',
    detailContent: '',
    queryInfo: {},
    createTime: now(),
    openCount: 0,
    doneTime: '',
    ...todo,
  }
  world.todos.unshift(added)
  return added
}

/** What a person has to do, or has done, for a company, and what is their own wherever they are. */
export const todosOf = (world: World, personId: string, company: string | undefined) =>
  world.todos.filter(({ personIds, companyId }) => personIds.includes(personId) && (!companyId || companyId === company))

/** Whoever has to take this step about one thing. */
export const waitingTodo = (world: World, businessId: string, code: number) =>
  world.todos.find((todo) => todo.businessId === businessId && todo.code === code && !todo.doneTime)

/** Steps at which the buyer decides whether an order is placed. */
export const PLACING = [
  TODO.checkContractAndPlace,
  TODO.checkNewContractAndPlace,
  TODO.checkQuotationAndPlace,
  TODO.checkNewQuotationAndPlace,
  TODO.uploadContractAndPlace,
  TODO.uploadSealedContract,
  TODO.checkCorrectionAndPlace,
] as const

export const isToPlace = (world: World, orderId: string) => PLACING.some((code) => waitingTodo(world, orderId, code))

/** Steps at which the contract of an order waits for the buyer's seal. */
export const SEALING = [
  TODO.applyForSeal,
  TODO.applyForSecondSeal,
  TODO.approveContractSeal,
  TODO.checkOrderAndSeal,
  TODO.sealConfirmedContract,
] as const

export const isToSeal = (world: World, orderId: string) => SEALING.some((code) => waitingTodo(world, orderId, code))

/** Marks the waiting todos of these codes about one thing as handled, whoever holds them, and gives them. */
export function finishTodos(world: World, businessId: string, ...codes: number[]): Todo[] {
  const waiting = world.todos.filter((todo) => !todo.doneTime && todo.businessId === businessId && codes.includes(todo.code))
  for (const todo of waiting) todo.doneTime = now()
  return waiting
}

/** Refuses the answer to a todo that is done. The same thing may wait in a newer one, which whoever answers has not read. */
export function refuseIfFinished(world: World, todoId: unknown, what = '订单'): void {
  if (world.todos.some(({ id, doneTime }) => id === String(todoId) && doneTime)) throw refuse(`该${what}已处理`)
}

/** A todo as the client knows it. */
export function toDefaultInfo(todo: Todo) {
  if (!todo.doneTime) Object.assign(todo, todo.compose?.())
  const { id, code, businessId, title, content, createTime, openCount, detailContent, queryInfo } = todo
  return { id, code, businessId, title, content, createTime, openCount, detailContent, queryInfo: JSON.stringify(queryInfo) }
}
