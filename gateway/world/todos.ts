import { BUYER } from './companies'
import { now } from './dates'
import { newId, type World } from './index'
import type { Order } from './orders'

/** The workbench to which a todo belongs. */
export type AppId = 'qvra-company-server' | 'qvra-purchase-center' | 'qvra-business-center' | 'qvra-user-server'

/** One step that waits for one person in one company. */
export interface Todo {
  id: string
  /** Which step it is: 31 place an order, 57 approve one … */
  code: number
  /** 1 a todo, 2 an approval */
  type: 1 | 2
  personId: string
  companyId: string
  appId: AppId
  /** What the step is about: mostly an order. */
  businessId: string
  title: string
  content: string
  /** HTML with the links of the step; list rows carry it too. */
  detailContent: string
  /** What some steps need besides; the client gets it as JSON text. */
  queryInfo: Record<string, unknown>
  createTime: string
  openCount: number
  /** When it was handled; empty while it waits. */
  doneTime: string
}

type NewTodo = Pick<Todo, 'code' | 'personId' | 'companyId' | 'title'> & Partial<Todo>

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

/** Marks the waiting todos of these codes about one thing as handled, whoever holds them, and gives them. */
export function finishTodos(world: World, businessId: string, ...codes: number[]): Todo[] {
  const waiting = world.todos.filter((todo) => !todo.doneTime && todo.businessId === businessId && codes.includes(todo.code))
  for (const todo of waiting) todo.doneTime = now()
  return waiting
}

/** A todo as the client knows it. */
export const toDefaultInfo = ({ id, code, businessId, title, content, createTime, openCount, detailContent, queryInfo }: Todo) => ({
  id,
  code,
  businessId,
  title,
  content,
  createTime,
  openCount,
  detailContent,
  queryInfo: JSON.stringify(queryInfo),
})

/** The steps that wait from the start, each following from a record of the world. */
export function seedTodos(world: World): void {
  const order = (status: number) =>
    world.orders.find(({ kind, buyerId, status: its }) => kind === 'quick' && buyerId === BUYER && its === status)!
  const seeds: [code: number, type: Todo['type'], personId: string, order: Order, title: string, content: string][] = [
    [57, 2, '1002', order(4), '采购订单待审批', '提交了采购订单，请审批。'],
    [31, 1, '1001', order(2), '采购订单待下单', '供应商已确认报价，请下订单。'],
    [66, 1, '1001', order(7), '确认收货', '货物已送达，请核对数量后确认收货。'],
  ]
  for (const [code, type, personId, { id, code: number, totalPrice, createTime }, title, content] of seeds) {
    addTodo(world, {
      code,
      type,
      personId,
      companyId: BUYER,
      appId: 'qvra-purchase-center',
      businessId: id,
      title,
      content: `订单 ${number}：${content}`,
      detailContent: `<p>${content}</p><table><tr><td>订单编号</td><td>${number}</td></tr><tr><td>订单总价</td><td>￥${totalPrice.toFixed(2)}</td></tr></table>`,
      queryInfo: { orderId: id },
      createTime,
    })
  }
}
