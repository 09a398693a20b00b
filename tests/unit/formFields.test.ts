// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, ref, type App, type VNode } from 'vue'
import RowBlocks from '@/components/form/RowBlocks.vue'
import NearScreen from '@/components/NearScreen.vue'
import DeliveryTermsFields from '@/pages/needDefault/orderDefault/components/editOrder/DeliveryTermsFields.vue'

// A browser's own filling in, or a choice that brings more than one value, changes several fields before the next drawing.

let app: App | undefined
/** What a scroll does: says whether a row of a long list is near the screen. */
let scroll: (isNear: boolean) => void
beforeEach(() =>
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(tell: (entries: object[]) => void) {
        scroll = (isIntersecting) => tell([{ isIntersecting, boundingClientRect: { height: 100 } }])
      }
      observe() {}
      disconnect() {}
    },
  ),
)
afterEach(() => app?.unmount())

const draw = (render: () => VNode) => {
  app = createApp({ render })
  app.mount(document.body.appendChild(document.createElement('div')))
}

it('fields of one record that change at once are all kept', async () => {
  const address = ref({ fullName: '', mobile: '', addressDetail: '' })
  draw(() => h(DeliveryTermsFields, { modelValue: address.value, 'onUpdate:modelValue': (next) => (address.value = next), specials: [] }))
  document.querySelectorAll<HTMLInputElement>('input, textarea').forEach((field, place) => {
    field.value = `${place}`
    field.dispatchEvent(new Event('input'))
  })
  await nextTick()
  expect(address.value).toEqual({ fullName: '0', mobile: '1', addressDetail: '2' })
})

it('so are those of a row, and of rows beside each other', async () => {
  const rows = ref([
    { name: '', age: 0 },
    { name: '', age: 0 },
  ])
  type Row = (typeof rows.value)[number]
  draw(() =>
    h(
      RowBlocks<Row>,
      { modelValue: rows.value, 'onUpdate:modelValue': (next: Row[]) => (rows.value = next), blank: () => ({ name: '', age: 0 }) },
      {
        default: ({ index, change }: { index: number; change: (change: Partial<Row>) => void }) =>
          h('i', { onClick: () => (change({ name: `${index}` }), change({ age: 30 + index })) }),
      },
    ),
  )
  document.querySelectorAll('i').forEach((mark) => mark.click())
  await nextTick()
  expect(rows.value).toMatchObject([
    { name: '0', age: 30 },
    { name: '1', age: 31 },
  ])
})

it('a row that is scrolled away keeps its field until the user has left that', async () => {
  draw(() => h(NearScreen, { among: 100 }, () => h('input')))
  const field = () => document.querySelector('input')
  scroll(true)
  await nextTick()
  field()!.focus()
  scroll(false)
  await nextTick()
  expect(document.activeElement).toBe(field())
  field()!.blur()
  await nextTick()
  expect(field()).toBeNull()
})
