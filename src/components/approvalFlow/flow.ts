import type { ApprovalNode, ApprovalSeal, ApprovalSignatory, Id } from '@/records'
import type { Refusal } from '@/request/refusal'

/** One level of an approval: any one of its people passes it. */
export interface Level {
  /** The largest amount that it may pass, in yuan, as typed. */
  appMoney: string
  /** It may pass any amount. */
  isMaximum: boolean
  people: ApprovalSignatory[]
}

/** An approval flow as the editor holds it, whatever the gateway calls its parts. */
export interface Flow {
  /** The level of the one person who is always asked: a supervisor at the start, or whoever has the last word. */
  lead: Level & { record?: ApprovalNode }
  levels: Level[]
  /** Everything passes by itself. */
  automatic: boolean
  /** The seals that the flow is for. */
  seals?: readonly ApprovalSeal[]
  copies?: Copies
}

/** Who gets a copy. The list stays as it is while the switch hides its button. */
export interface Copies {
  shown: boolean
  people: ApprovalSignatory[]
}

/** The todo that asks for a flow. */
export interface SettingTodo {
  needId?: Id
  businessId?: Id
}

/** A kind of flow: what its editor shows, what it checks, and how it travels. A check gives what is wrong, in the user's words. */
export interface FlowKind {
  title: string
  /** When the other party confirms. */
  counterpart?: string
  /** Above the levels. */
  heading: string
  lead: Lead
  /** "choice": a level has an amount or no limit. "amount": it has an amount. */
  limits?: 'choice' | 'amount'
  /** No level before another one can be set to have no limit. */
  limitsInOrder?: true
  /** On the button that opens the people of a level. */
  add: string
  /** Members can be locked: then nobody exchanges them when a contract is handed in. */
  lockable?: true
  /** Stands where the flow begins. */
  first?: string
  /** Asked before a member is taken out, in place of the usual question. */
  removal?: string
  automatic?: true
  /** The user says for which seals it is. */
  choosesSeals?: true

  load: (companyId: Id) => Promise<Flow | Refusal>
  people: () => Promise<ApprovalSignatory[] | Refusal>
  copyPeople?: () => Promise<ApprovalSignatory[] | Refusal>
  /** Looks at an amount that the user has just typed. */
  checkAmount?: (flow: Flow, level: Level) => string | undefined
  /** Whether another level may follow those that are there. */
  checkLast: (flow: Flow) => string | undefined
  check: (flow: Flow) => string | undefined
  save: (flow: Flow, todo: SettingTodo) => Promise<unknown>
  /** Said after a save. Without it the save ends at once, and nothing is read anew. */
  saved?: string
}

export interface Lead {
  place: 'first' | 'last'
  /** What the lead is; without it the role of the person tells. */
  label?: string
  /** In place of a missing person. */
  missing?: string
  /** Gives somebody the role at once. Without this the choice is saved together with the flow. */
  appoint?: (person: { userId: Id; companyId: Id }) => Promise<unknown>
  /** The role is given on a computer; this tells where. */
  elsewhere?: string
  lockable?: true
}

/** A level takes no more people, and neither do the copies. */
export const MOST_PEOPLE = 9

export const newLevel = (): Level => ({ appMoney: '', isMaximum: false, people: [] })

/** A level as the gateway gives it. An amount of 0 has never been set. */
export const readLevel = ({ appMoney, isMaximum }: ApprovalNode, people: ApprovalSignatory[] = []): Level => ({
  appMoney: Number(appMoney) ? String(appMoney) : '',
  isMaximum: !!isMaximum,
  people,
})

const AMOUNT = /^(0|[1-9]\d*)(\.\d{1,2})?$/

export const NO_AMOUNT = '最大审批金额不能为空'
export const NOT_AN_AMOUNT = '金额必须为正整数且只能有两位小数'

/** Why the amount of a level will not do; what is no amount is emptied. */
export function wrongAmount(level: Level): string | undefined {
  if (!level.appMoney) return NO_AMOUNT
  if (AMOUNT.test(level.appMoney) && Number(level.appMoney) > 0) return undefined
  level.appMoney = ''
  return NOT_AN_AMOUNT
}
