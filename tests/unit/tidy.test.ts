// @vitest-environment jsdom
import { expect, it } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import { kinds, type Kind } from '@/components/form/tidy'
import TextField from '@/components/form/TextField.vue'

/** What arrives of a text that was pasted, once the field has been left. */
const arrives = ({ typed = String, into = /^/, left = String }: Kind, text: string) => left(into.test(typed(text)) ? typed(text) : text)

it.each<[keyof typeof kinds, Record<string, string>]>([
  [
    'amount',
    {
      '￥82,375.00': '82375.00',
      '¥ 1，200.50 元': '1200.50',
      '60%': '60',
      '30 天': '30',
      '２。5': '2.5',
      '.5': '0.5',
      '-.5': '-0.5',
      '02': '2',
      '000': '0',
      '0.50': '0.50',
      '82375.00': '82375.00',
      '50万': '50万',
      '5.': '5',
      // a point was meant
      '12，5': '12,5',
      '1250,50': '1250,50',
      '1,234,567.5': '1234567.5',
      '': '',
    },
  ],
  [
    'code',
    {
      ' 91330203 ma2qvr201x ': '91330203MA2QVR201X',
      '6222 0202 0000': '622202020000',
      '\u202A6222\u200B0202\u202C': '62220202',
      粤b·12345: '粤B·12345',
    },
  ],
  ['exactCode', { ' aB3 dE ': 'aB3dE' }],
  [
    'mobile',
    {
      '+86 138 0000 0001': '13800000001',
      '0086-138-0000-0001': '13800000001',
      '１３８００００ ０００１': '13800000001',
      '138000000012': '138000000012',
      '0574-88886666': '0574-88886666',
      '1380000': '1380000',
    },
  ],
  ['text', { '陆 知远 ': '陆 知远', '\u202ASF1\u200B234 \u2060': 'SF1234', '👩‍💻 می‌خواهم': '👩‍💻 می‌خواهم' }],
  ['longText', { '宁波\n2 号库\n': '宁波 2 号库' }],
])('%s as people write it', (kind, cases) => {
  for (const [written, arrived] of Object.entries(cases)) expect(arrives(kinds[kind], written)).toBe(arrived)
})

it('an amount typed key by key keeps no comma', () =>
  expect([...'1,082,375.00'].reduce((text, key) => kinds.amount.typed(text + key), '')).toBe('1082375.00'))

it('only what the user has typed is tidied, and only once the field is left', async () => {
  const name = ref('陆知远 ')
  createApp({ render: () => h(TextField, { modelValue: name.value, 'onUpdate:modelValue': (text: string) => (name.value = text) }) }).mount(
    document.body.appendChild(document.createElement('div')),
  )
  const field = document.querySelector('input')!
  field.focus()
  field.blur()
  await nextTick()
  expect(name.value).toBe('陆知远 ')
  field.focus()
  field.value = '秦 '
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect(name.value).toBe('秦 ')
  // at once, as when a tap opens a sheet
  field.value = '秦 书 '
  field.dispatchEvent(new Event('input'))
  field.blur()
  await nextTick()
  expect([name.value, field.value]).toEqual(['秦 书', '秦 书'])
})
