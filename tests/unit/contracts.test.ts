// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { catchUp } from '../../gateway/flows/later'
import { sandbox } from '../../gateway/sandbox'
import { visitor, type Asked } from '../../gateway/visitor'
import type { World } from '../../gateway/world'
import { TODO } from '../../gateway/world/todoSteps'
import { waitingTodo } from '../../gateway/world/todos'

/** Orders of the sample world. */
const TO_UPLOAD = '3002'
const TO_CONFIRM = '3008'
const TO_SEAL = '3031'

const [PURCHASER, MANAGER, DIRECTOR, SELLER] = ['13800000001', '13800000002', '13800002716', '13800000003']
const FILES = [{ fileName: '合同', fileType: 'pdf', fileUrl: 'http://files.test/1.pdf' }]

let world: World
let ask: (mobile: string, call: string, request: object) => Promise<Asked>

beforeEach(() => {
  const name = crypto.randomUUID()
  world = sandbox(name).world
  ask = async (mobile, call, request) => {
    const one = visitor(name)
    await one.login(mobile)
    return one.ask(call, request)
  }
})

const waits = (order: string, code: number) => waitingTodo(world, order, code)?.content

it('asks the approver again about an order that was refused and placed anew with its contract', async () => {
  const place = () => ask(PURCHASER, 'todoApi.needConfirmOrderThree', { body: { orderId: TO_UPLOAD, contractInfo: FILES } })
  const approve = (type: number) => ask(MANAGER, 'todoApi.orderAprPass', { body: { businessId: TO_UPLOAD, type, reason: '预算不足' } })
  await place()
  await approve(2)
  expect(waits(TO_UPLOAD, TODO.uploadContractAndPlace)).toContain('预算不足')
  await place()
  await approve(1)
  expect(waits(TO_UPLOAD, TODO.ship)).toBeTruthy()
  expect(await place()).toMatchObject({ isSuccess: false })
})

it('brings a corrected contract to the seller who had refused it', async () => {
  await ask(SELLER, 'todoApi.needRejectOrder56', { body: { orderId: TO_CONFIRM, reason: '缺少附件' } })
  expect(waits(TO_CONFIRM, TODO.uploadSealedContract)).toContain('缺少附件')
  await ask(PURCHASER, 'todoApi.needConfirmOrderFour', { body: { orderId: TO_CONFIRM, contractInfo: FILES } })
  expect(waits(TO_CONFIRM, TODO.confirmContract)).toBeTruthy()
})

it('seals a contract once all levels have agreed, and lets a refused request be made again', async () => {
  const decide = (mobile: string, type: number) =>
    ask(mobile, 'todoApi.sealConfirm', { body: { contractId: `58${TO_SEAL}`, type, refuseDesc: '份数不符' } })
  const standsUnder = async (type: number) => {
    const { result } = await ask(PURCHASER, 'orderApi.approvePurchaseInvoiceList', { query: { pageNum: 1, pageSize: 50 }, body: { type } })
    return result.records.some(({ contractId }: { contractId: string }) => contractId === TO_SEAL)
  }
  const contractType = async () => (await ask(PURCHASER, 'orderApi.contractType', { query: { orderId: TO_SEAL } })).result.contractType

  await decide(PURCHASER, 3)
  expect(waits(TO_SEAL, TODO.applyForSeal)).toContain('份数不符')
  expect([await standsUnder(1), await contractType()]).toEqual([true, 3])

  await ask(PURCHASER, 'todoApi.needCountAdd', { query: { id: waitingTodo(world, TO_SEAL, TODO.applyForSeal)!.id } })
  catchUp(world, Infinity)
  await decide(PURCHASER, 4)
  await decide(DIRECTOR, 6)
  expect([await standsUnder(1), await contractType()]).toEqual([true, 2])
  catchUp(world, Infinity)
  expect([await standsUnder(1), await standsUnder(3)]).toEqual([false, true])
})

it('asks nobody about a seal where the company has its approval done by itself', async () => {
  for (const level of world.approvals['201']!.seal[1]) level.isPass = true
  const todo = world.todos.find(({ code, doneTime }) => code === TODO.applyForSecondSeal && !doneTime)!
  await ask(PURCHASER, 'todoApi.needCountAdd', { query: { id: todo.id } })
  catchUp(world, Infinity)
  expect(waits(todo.businessId, TODO.approveContractSeal)).toBeUndefined()
  expect(world.contracts[todo.businessId]?.stage).toBe('signed')
})
