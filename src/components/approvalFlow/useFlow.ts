import { showSuccessToast, showToast } from 'vant'
import { ref } from 'vue'
import type { ApprovalSignatory, Id } from '@/api/records'
import { refused } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { useLatest } from '@/utils/useLatest'
import { useSubmit } from '@/utils/useSubmit'
import { newLevel, type Flow, type FlowKind, type SettingTodo } from './flow'

const PAUSE = 500

/** One flow of a company: read from the gateway, changed on the page, and saved as a whole. `done` runs after a save. */
export function useFlow(kind: FlowKind, todo: SettingTodo, done?: () => unknown, companyId: Id = useLoginStore().userDto.companyId ?? '') {
  const flow = ref<Flow>({ lead: newLevel(), levels: [], automatic: false })
  /** Until the flow has been read there is nothing to save: it would put an empty flow in the place of the real one. */
  const state = ref<'asked' | 'read' | 'refused'>('asked')

  /** The flow as the gateway has it. */
  let kept = ''
  const written = () => JSON.stringify(flow.value)
  const changed = () => state.value === 'read' && written() !== kept

  const ask = useLatest()
  async function load() {
    const isLatest = ask()
    const answer = await kind.load(companyId)
    // what has been changed since the question stays
    if (!isLatest() || changed()) return
    if (refused(answer)) {
      if (state.value !== 'read') state.value = 'refused'
      return
    }
    flow.value = answer
    kept = written()
    state.value = 'read'
  }

  const { busy, submit } = useSubmit(
    (_sent: string) => kind.save(flow.value, todo),
    async (_, sent) => {
      kept = sent
      // what follows says it again, and is not to be covered
      showSuccessToast({ message: kind.saved, duration: done ? PAUSE : 2000 })
      await new Promise((resolve) => setTimeout(resolve, PAUSE))
      await (done ?? load)()
    },
  )

  async function save() {
    if (state.value !== 'read') return load()
    const problem = kind.check(flow.value)
    if (problem) showToast(problem)
    else await submit(written())
  }

  /** Gives somebody the role of the lead. What else has been changed here is neither saved nor lost by that. */
  async function appoint(person: ApprovalSignatory) {
    if (refused(await kind.lead.appoint?.({ userId: person.userId, companyId }))) return
    const edited = changed()
    const answer = await kind.load(companyId)
    const { appMoney, isMaximum } = flow.value.lead
    if (refused(answer)) flow.value.lead.people = [person]
    else flow.value.lead = edited ? { ...answer.lead, appMoney, isMaximum } : answer.lead
    if (!edited) kept = written()
  }

  void load()
  return { flow, state, busy, changed, load, save, appoint }
}
