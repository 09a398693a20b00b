import { beforeEach, expect, it } from 'vitest'
import { byId } from '../../gateway/find'
import { catchUp } from '../../gateway/flows/later'
import { sandbox } from '../../gateway/sandbox'
import { visitor, type Asked } from '../../gateway/visitor'
import type { World } from '../../gateway/world'
import { contractOf } from '../../gateway/world/contracts'
import { isAgreed, termsOf } from '../../gateway/world/orderTerms'
import { TODO } from '../../gateway/world/todoSteps'
import { waitingTodo } from '../../gateway/world/todos'

/** Orders of the sample world. */
const TO_UPLOAD = '3002'
const TO_CONFIRM = '3008'
const TO_SEAL = '3031'
const DRAFTED = '3037'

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
  // the seal would start the order
  expect(waits(TO_UPLOAD, TODO.applyForSeal)).toBeUndefined()
  await approve(1)
  expect(waits(TO_UPLOAD, TODO.ship)).toBeTruthy()
  expect(waits(TO_UPLOAD, TODO.applyForSeal)).toBeTruthy()
  expect(await place()).toMatchObject({ isSuccess: false })
})

it('brings a corrected contract to the seller who had refused it', async () => {
  for (const isSign of [false, true]) {
    await ask(SELLER, 'todoApi.needRejectOrder56', { body: { orderId: TO_CONFIRM, reason: '缺少附件' } })
    expect(waits(TO_CONFIRM, TODO.uploadSealedContract)).toContain('缺少附件')
    await ask(PURCHASER, 'todoApi.needConfirmOrderFour', { body: { orderId: TO_CONFIRM, contractInfo: FILES, isSign } })
    expect(waits(TO_CONFIRM, TODO.confirmContract)).toBeTruthy()
    expect(!!waits(TO_CONFIRM, TODO.applyForSeal)).toBe(!isSign)
  }
})

it('seals a contract once all levels have agreed, and lets a refused request be made again', async () => {
  const decide = (mobile: string, type: number) =>
    ask(mobile, 'todoApi.sealConfirm', { body: { contractId: `58${TO_SEAL}`, type, refuseDesc: '份数不符' } })
  const standsUnder = async (type: number) => {
    const { result } = await ask(PURCHASER, 'orderApi.approvePurchaseInvoiceList', { query: { pageNum: 1, pageSize: 50 }, body: { type } })
    return result.records.some(({ contractId }: { contractId: string }) => contractId === TO_SEAL)
  }
  const isSealed = async () => (await ask(PURCHASER, 'todoApi.needContractInfo', { query: { id: TO_SEAL } })).result.isSign
  const contractType = async () => (await ask(PURCHASER, 'orderApi.contractType', { query: { orderId: TO_SEAL } })).result.contractType

  await decide(PURCHASER, 3)
  expect(waits(TO_SEAL, TODO.applyForSeal)).toContain('份数不符')
  expect([await standsUnder(1), await contractType(), await isSealed()]).toEqual([true, 3, 0])
  // the form of the order has been saved meanwhile
  world.orderTerms[TO_SEAL] = termsOf(world, byId(world.orders, TO_SEAL))

  await ask(PURCHASER, 'todoApi.needCountAdd', { query: { id: waitingTodo(world, TO_SEAL, TODO.applyForSeal)!.id } })
  catchUp(world, Infinity)
  await decide(PURCHASER, 4)
  await decide(DIRECTOR, 6)
  // the form can still be opened, and others have approved this price
  expect(isAgreed(world, byId(world.orders, TO_SEAL))).toBe(true)
  expect([await standsUnder(1), await contractType()]).toEqual([true, 2])
  catchUp(world, Infinity)
  expect([await standsUnder(1), await standsUnder(3), await isSealed()]).toEqual([false, true, 1])
})

it('tells of those who approve a contract once they have been asked', async () => {
  /** Who has passed each level of the text, and of the seal. */
  const flowOf = async (mobile: string, id: string) => {
    const { result } = await ask(mobile, 'orderApi.approveInvoiceDetails', { query: { id } })
    return [result.contractApprove, result.sealApprove].map((levels?: { userInfo: { passType: number }[] }[]) =>
      levels?.map(({ userInfo }) => userInfo.map(({ passType }) => (passType ? '…' : '✓')).join('')).join(' '),
    )
  }
  const submit = (mobile: string, type: number, refuseDesc = '') =>
    ask(mobile, 'orderApi.invoiceSubmit', { body: { contractId: DRAFTED, type, refuseDesc } })
  const [SEND, REFUSE, PASS_ON, PASS_TO_SEAL, SEAL] = [2, 3, 4, 5, 6]

  expect(await flowOf(PURCHASER, TO_SEAL)).toEqual(['', '… …'])
  expect(await flowOf(PURCHASER, DRAFTED)).toEqual([undefined, undefined])
  await submit(PURCHASER, SEND)
  await submit(MANAGER, PASS_ON)
  expect(await flowOf(PURCHASER, DRAFTED)).toEqual(['✓ …', undefined])
  await submit(DIRECTOR, PASS_TO_SEAL)
  await submit(PURCHASER, SEAL)
  expect(await flowOf(PURCHASER, DRAFTED)).toEqual(['✓ ✓', '✓ …'])
  await submit(DIRECTOR, REFUSE, '缺少附件')
  expect(await flowOf(PURCHASER, DRAFTED)).toEqual([undefined, undefined])

  await submit(PURCHASER, SEND)
  await submit(MANAGER, PASS_ON)
  await submit(DIRECTOR, PASS_TO_SEAL)
  expect(await flowOf(PURCHASER, DRAFTED)).toEqual(['✓ ✓', '… …'])
  expect(await flowOf(SELLER, DRAFTED)).toEqual([undefined, undefined])
  expect(await submit(DIRECTOR, SEAL)).toMatchObject({ isSuccess: false })
  await submit(PURCHASER, SEAL)
  expect(await submit(PURCHASER, SEAL)).toMatchObject({ isSuccess: false })
  await submit(DIRECTOR, SEAL)
  expect(await flowOf(PURCHASER, DRAFTED)).toEqual(['✓ ✓', '✓ ✓'])
  expect(await flowOf(SELLER, DRAFTED)).toEqual(['', ''])
})

it('asks nobody about a seal where the company has its approval done by itself', async () => {
  for (const level of world.approvals['201']!.seal[1]) level.isPass = true
  const todo = world.todos.find(({ code, doneTime }) => code === TODO.applyForSecondSeal && !doneTime)!
  const isSealed = () => termsOf(world, byId(world.orders, todo.businessId)).isSign
  expect(isSealed()).toBe(false)
  await ask(PURCHASER, 'todoApi.needCountAdd', { query: { id: todo.id } })
  catchUp(world, Infinity)
  expect(waits(todo.businessId, TODO.approveContractSeal)).toBeUndefined()
  expect(world.contracts[todo.businessId]?.stage).toBe('signed')
  expect(isSealed()).toBe(true)

  // whoever has drafted a contract seals it alone
  world.contracts[DRAFTED] = { ...contractOf(world, byId(world.orders, DRAFTED)), stage: 'seal' }
  await ask(PURCHASER, 'orderApi.invoiceSubmit', { body: { contractId: DRAFTED, type: 6 } })
  expect(world.contracts[DRAFTED].stage).toBe('signed')
})
