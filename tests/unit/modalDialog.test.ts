// @vitest-environment jsdom
import { afterEach, expect, it } from 'vitest'
import { createApp, h, nextTick, ref, type App } from 'vue'
import ModalDialog from '@/components/ModalDialog.vue'
import { wayBack } from '@/shell/wayBack'

let app: App
afterEach(() => app.unmount())

/** A page that notes every event and never closes the dialog by itself. */
async function place(props: InstanceType<typeof ModalDialog>['$props']) {
  const events: unknown[][] = []
  const show = ref(true)
  const note =
    (name: string) =>
    (...values: unknown[]) =>
      void events.push([name, ...values])
  app = createApp(() =>
    h(ModalDialog, {
      ...props,
      show: show.value,
      onConfirm: note('confirm'),
      onCancel: note('cancel'),
      onClose: note('close'),
      onConfirmApprove: note('confirmApprove'),
      onConfirmContract: note('confirmContract'),
      onConfirmCanAcc: note('confirmCanAcc'),
    }),
  )
  app.mount(document.body.appendChild(document.createElement('div')))
  await nextTick()
  return { events, show }
}

const buttons = () => [...document.querySelectorAll<HTMLElement>('[role=dialog] button')]
const labels = () => buttons().map((button) => button.textContent?.trim())
async function tap(label: string) {
  buttons()
    .find((button) => button.textContent?.trim() === label)!
    .click()
  await nextTick()
}
async function type(text: string) {
  const field = document.querySelector('textarea')!
  field.value = text
  field.dispatchEvent(new Event('input'))
  await nextTick()
}

it.each([
  [undefined, ['不', '好'], [['cancel'], ['confirm']]],
  ['warning', ['不', '好'], [['cancel'], ['confirm']]],
  ['warningTwo', ['好'], [['confirm']]],
  ['success', ['不', '好'], [['cancel'], ['confirm']]],
  ['success_login', ['好'], [['confirm']]],
  ['isSave', ['不', '好'], [['cancel'], ['confirm']]],
  ['isSaveAuthOk', ['好'], [['confirm']]],
  [
    'approve_reject',
    ['不', '好'],
    [
      ['confirmApprove', false, ''],
      ['confirmApprove', true, ''],
    ],
  ],
  [
    'cancel_account',
    ['继续注销', '暂不注销'],
    [
      ['confirmCanAcc', true],
      ['confirmCanAcc', false],
    ],
  ],
] as const)('%s: its buttons and what they tell', async (layout, expected, told) => {
  const { events } = await place({ type: layout, title: '题', info: '文', content: '文', confirmText: '好', cancelText: '不' })
  expect(labels()).toEqual(expected)
  for (const label of expected) await tap(label)
  expect(events).toEqual(told)
})

it.each([
  [{ type: 'isSave' }, ['cancel']],
  [{ type: 'isSave', closable: true }, ['close']],
  [{ type: 'warningTwo' }, ['confirm']],
  [{ type: 'warningTwo', closable: true }, ['close']],
  [{ type: 'approve_reject' }, ['close']],
  [{ type: 'contract_not' }, ['close']],
  [{ type: 'cancel_account' }, ['confirmCanAcc', false]],
] as const)('%j: what the way back tells', async (props, told) => {
  const { events } = await place({ ...props, title: '题' })
  expect(await wayBack()).toBe('held')
  expect(events).toEqual([told])
})

it('asks for the reason of a revocation before it goes on', async () => {
  const { events } = await place({ type: 'contract_not', title: '撤销合同' })
  await tap('确定')
  expect(document.querySelector('textarea')).not.toBeNull()
  await tap('确定')
  expect(document.body.textContent).toContain('请输入撤销原因')
  expect(events).toEqual([])
  await type('价格有误')
  await tap('确定')
  expect(events).toEqual([['confirmContract', true, '价格有误']])
})

it('keeps the typed reason for the next time', async () => {
  const { events, show } = await place({ type: 'approve_reject', title: '驳回' })
  await type('交货期太晚')
  show.value = false
  await nextTick()
  show.value = true
  await nextTick()
  await tap('确定')
  expect(events).toEqual([['confirmApprove', true, '交货期太晚']])
})
