// @vitest-environment jsdom
import { describe, expect, it } from 'vitest'
import { reactive, ref, shallowRef } from 'vue'
import { merge, snapshot, takeOver } from '@/components/form/takeOver'

describe('an answer meets a form', () => {
  const empty = () => ({ name: '', sum: 0, long: false, days: ['1'], to: { city: '', street: '' } })
  const saved = { name: '林', sum: 5, long: true, days: ['2', '3'], to: { city: '宁波', street: '江东路' } }

  it.each<[string, object, object]>([
    ['fills what is untouched', {}, {}],
    ['leaves what was typed, field by field', { to: { city: '温州', street: '' } }, { to: { city: '温州', street: '江东路' } }],
    ['leaves a list that was changed as a whole', { days: ['1', '9'] }, { days: ['1', '9'] }],
    ['leaves what was switched on and typed', { name: '唐', long: true }, { name: '唐' }],
    // Vant's fields hand a number back as text when they mount, and pickers an empty value as null
    ['takes a restated value for untouched', { sum: '0', name: null }, {}],
  ])('%s', (_, typed, kept) => {
    expect(merge({ ...empty(), ...typed }, saved, empty())).toEqual({ ...saved, ...kept })
  })

  it('keeps what the answer does not know', () => {
    const form = { name: '林', photo: ['a.jpg'] }
    expect(merge(form, { name: undefined }, snapshot(form))).toEqual(form)
  })

  it('leaves rows in place about which the answer says the same', () => {
    const rows = [{ name: '林', photos: [] }]
    expect(merge({ rows }, { rows: [{ name: '林', photos: [] }] }, snapshot({ rows })).rows).toBe(rows)
  })

  it('brings a newer state over the one before it, and leaves what was typed since', () => {
    const answer = shallowRef<{ name: string; phone: string }>()
    const form = reactive({ name: '', phone: '' })
    takeOver(form, () => answer.value)
    form.phone = '138'
    answer.value = { name: '林', phone: '136' }
    expect(form).toEqual({ name: '林', phone: '138' })
    answer.value = { name: '林晚', phone: '137' }
    expect(form).toEqual({ name: '林晚', phone: '138' })
  })

  it('takes what the gateway has made of a form that was saved', () => {
    const answer = shallowRef({ levels: [{ id: 1, most: '5' }] })
    const form = ref<{ levels: { id?: number; most: string }[] }>({ levels: [] })
    const settle = takeOver(form, () => answer.value)
    form.value = { levels: [{ most: '8' }] }
    settle()
    answer.value = { levels: [{ id: 2, most: '8' }] }
    expect(form.value).toEqual({ levels: [{ id: 2, most: '8' }] })
  })
})
