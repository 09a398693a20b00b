import { showSuccessToast, showToast } from 'vant'
import { ref } from 'vue'
import { takeOver } from '@/components/form/takeOver'
import { useForm } from '@/components/form/useForm'
import { useAnswer } from '@/composables/useAnswer'
import type { LivePage } from '@/platform/livePage'
import type { ApprovalSignatory, Id } from '@/records'
import { refused } from '@/request/refusal'
import { useLoginStore } from '@/store/login'
import { newLevel, problemIn, type Flow, type FlowKind, type SettingTodo } from './flow'

const PAUSE = 500

/** One flow of a company: read from the gateway, changed on the page, and saved as a whole. `done` runs after a save. */
export function useFlow(
  kind: FlowKind,
  todo: SettingTodo,
  done?: (page: LivePage) => unknown,
  companyId: Id = useLoginStore().userDto.companyId ?? '',
) {
  const flow = ref<Flow>({ lead: newLevel(), levels: [], automatic: false })
  const known = useAnswer(() => kind.load(companyId))
  const settle = takeOver(flow, () => known.value)

  const { busy, changed, keep, mayLeave, submit } = useForm(
    () => flow.value,
    () => kind.save(flow.value, todo),
    async (_, page) => {
      settle()
      if (!kind.saved) return done?.(page)
      // `done` shows a message of its own once this one has been read
      showSuccessToast({ message: kind.saved, duration: done ? PAUSE : 2000 })
      await new Promise((resolve) => setTimeout(resolve, PAUSE))
      await (done ? done(page) : known.load())
    },
    { isHarmless: true },
  )

  async function save() {
    const problem = problemIn(flow.value) ?? kind.check(flow.value)
    if (problem) showToast(problem)
    else await submit()
  }

  /** Gives the lead's role to a person. Other edits on the page stay, still unsaved. */
  async function appoint(person: ApprovalSignatory) {
    const answer = await kind.lead.appoint?.({ userId: person.userId, companyId })
    if (!refused(answer)) await readLead([person])
    // it may have happened although the answer was lost
    else if (answer.reason === 'unreachable') await readLead(flow.value.lead.people)
  }

  /** `people` stand there if it can't be read. */
  async function readLead(people: ApprovalSignatory[]) {
    const answer = await kind.load(companyId)
    const edited = changed()
    const { appMoney, isMaximum } = flow.value.lead
    if (refused(answer)) flow.value.lead.people = people
    else flow.value.lead = edited ? { ...answer.lead, appMoney, isMaximum } : answer.lead
    if (!edited) keep()
  }

  return { flow, known, busy, changed, mayLeave, save, appoint }
}
