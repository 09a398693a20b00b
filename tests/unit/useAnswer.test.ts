// @vitest-environment jsdom
import { createApp, defineComponent, ref } from 'vue'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { fieldText } from '@/components/display'
import { amount, onceKnown } from '@/components/fields'
import { onceAnswered, useAnswer, type Answer } from '@/composables/useAnswer'
import { createPage, type LivePage } from '@/platform/livePage'
import { livePageKey } from '@/platform/page'
import { beginLoading, loadingHolds } from '@/platform/loading'
import { Refusal } from '@/request/refusal'

let page: LivePage
/** The calls that wait for their answer. */
let asked: ((answer: string | Refusal) => Promise<void>)[]
let unmount = () => {}

beforeEach(() => {
  page = createPage({ path: 'pages/my/about', title: '' }, {}, false)
  asked = []
})
afterEach(() => unmount())

const call = () =>
  new Promise<string | Refusal>((resolve) =>
    asked.push(async (answer) => {
      resolve(answer)
      await new Promise((done) => setTimeout(done))
    }),
  )

function mount(options?: Parameters<typeof useAnswer>[1], ask: () => ReturnType<typeof call> | undefined = call): Answer<string> {
  let answer!: Answer<string>
  const app = createApp(defineComponent({ setup: () => ((answer = useAnswer(ask, options)), () => null) })).provide(livePageKey, page)
  app.mount(document.createElement('div'))
  unmount = () => app.unmount()
  return answer
}

const refusal = new Refusal('unreachable')
const lacking = () => [...page.unread].map(({ quiet }) => (quiet ? 'quietly' : 'aloud'))

describe('what a page reads', () => {
  it.each([
    [false, 'aloud'],
    [true, 'quietly'],
  ])('is lacking after a refusal (quiet: %s) until it has been read again', async (quiet, how) => {
    const answer = mount({ quiet })
    await asked[0]!(refusal)
    expect([answer.state, lacking()]).toEqual(['refused', [how]])
    for (const { load } of page.unread) void load()
    await asked[1]!('read')
    expect([answer.state, answer.value, lacking()]).toEqual(['read', 'read', []])
    // what has been read stays
    void answer.load()
    await asked[2]!(refusal)
    expect([answer.state, answer.value, lacking()]).toEqual(['read', 'read', []])
  })

  it('keeps what stands below it, also while it is read again after a refusal', async () => {
    const answer = mount()
    const isRestShown = onceAnswered(answer)
    expect(isRestShown.value).toBe(false)
    await asked[0]!(refusal)
    expect(isRestShown.value).toBe(true)
    void answer.load()
    expect([answer.state, isRestShown.value]).toEqual(['waiting', true])
  })

  it('is what was asked last, whichever answer comes first', async () => {
    const id = ref(1)
    const answer = mount({ about: () => id.value })
    id.value = 2
    await asked[1]!('second')
    await asked[0]!('first')
    expect(answer.value).toBe('second')
    id.value = 3
    expect([answer.state, answer.value]).toEqual(['waiting', undefined])
  })

  it('is "/" where there is no record to ask for, amounts too', async () => {
    const show = (answer: Answer<string>) => fieldText(onceKnown(answer, [amount('金额', undefined)])[0]!)
    const known = mount()
    expect(show(known)).toBe('')
    await asked[0]!('read')
    expect(show(known)).toBe('￥0.00')
    const unasked = mount({}, () => undefined)
    await unasked.ready()
    expect(show(unasked)).toBe('/')
  })

  it('is waited for by a tap that needs it, and asked for again only after a refusal', async () => {
    const answer = mount()
    const first = answer.ready()
    await asked[0]!(refusal)
    expect(await first).toBe(false)
    const second = answer.ready()
    await asked[1]!('read')
    expect(await second).toBe(true)
    expect(await answer.ready()).toBe(true)
    expect(asked).toHaveLength(2)
  })
})

describe('taps wait', () => {
  /** Asks as the gateway's client does. */
  const loading = () => {
    const end = beginLoading()
    return call().finally(end)
  }
  beforeEach(() => {
    loadingHolds.value = false
  })

  it('for a first answer, also once it is asked for anew, and then for nothing more', async () => {
    const answer = mount({}, loading)
    void answer.renew()
    // the first question may never be answered
    expect(loadingHolds.value).toBe(true)
    await asked[1]!('read')
    loadingHolds.value = false
    void answer.renew()
    expect(loadingHolds.value).toBe(false)
  })

  it('for what follows an act, and for the question that takes its place', async () => {
    const answer = mount({}, loading)
    await asked[0]!('read')
    void answer.load()
    loadingHolds.value = false
    void answer.renew()
    expect(loadingHolds.value).toBe(true)
    await asked[2]!('read')
  })

  it.each(['another tab', 'something else in its place', 'its end'])('no longer after %s', async (what) => {
    const tab = ref(0)
    const isShown = ref(true)
    const answer = mount({ tab: () => tab.value, isShown: () => isShown.value }, loading)
    await asked[0]!('read')
    tab.value = 1
    void answer.load()
    expect(loadingHolds.value).toBe(true)
    if (what === 'another tab') {
      tab.value = 0
      void answer.renew()
    } else if (what === 'its end') unmount()
    else isShown.value = false
    expect(loadingHolds.value).toBe(false)
    // whoever comes back to what has never been answered waits for it
    if (what === 'another tab') void ((tab.value = 1), answer.renew())
    isShown.value = true
    expect(loadingHolds.value).toBe(what !== 'its end')
  })
})
