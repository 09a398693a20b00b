import type { ApprovalNode, ApprovalSeal, ApprovalSignatory, Id } from '@/records'
import type { Refusal } from '@/request/refusal'

/** One level of an approval: any one of its people passes it. */
export interface Level {
  /** The largest amount that it may pass, in yuan, as typed. */
  appMoney: string
  /** Why the amount that the user had typed was taken out. */
  problem?: string
  /** It may pass any amount. */
  isMaximum: boolean
  people: ApprovalSignatory[]
}

/** An approval flow as the editor holds it, whatever the gateway calls its parts. */
export interface Flow {
  /** The level of the one person who is always asked: the supervisor at the start, or the final approver. */
  lead: Level & { record?: ApprovalNode }
  levels: Level[]
  /** Everything passes without an approver. */
  automatic: boolean
  /** The seals that the flow is for. */
  seals?: readonly ApprovalSeal[]
  copies?: Copies
}

/** The people who get a copy. The list is kept while the switch is off. */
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
  /** Tells when the other party confirms. */
  counterpart?: string
  heading: string
  lead: Lead
  /** "choice": a level has an amount or no limit. "amount": it has an amount. */
  limits?: 'choice' | 'amount'
  /** Only the last level can have no limit. */
  limitsInOrder?: true
  /** Text of the button that adds people to a level. */
  add: string
  /** Members can be locked: users who hand in a contract can't exchange them. */
  lockable?: true
  /** Text above the first level. */
  first?: string
  /** The question before a member is removed, where it is not the usual one. */
  removal?: string
  automatic?: true
  /** The user chooses the seals that the flow is for. */
  choosesSeals?: true

  load: (companyId: Id) => Promise<Flow | Refusal>
  people: () => Promise<ApprovalSignatory[] | Refusal>
  copyPeople?: () => Promise<ApprovalSignatory[] | Refusal>
  /** Looks at an amount that the user has just typed. The editor empties a wrong one. */
  checkAmount?: (flow: Flow, level: Level) => string | undefined
  /** What has to be mended before another level can be added. */
  checkLast: (flow: Flow) => string | undefined
  check: (flow: Flow) => string | undefined
  save: (flow: Flow, todo: SettingTodo) => Promise<unknown>
  /** The message after a save. Without one, only `done` follows. */
  saved?: string
}

export interface Lead {
  position: 'first' | 'last'
  /** The title of the lead. Without it the person's role is shown. */
  label?: string
  /** Text without a person. */
  missing?: string
  /** Gives the person the role at once. Without this the choice is saved together with the flow. */
  appoint?: (person: { userId: Id; companyId: Id }) => Promise<unknown>
  /** The message where the role can only be given on a computer. */
  elsewhere?: string
  lockable?: true
}

/** The most people of a level, and of the copies. */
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

/** Why the amount of a level will not do. */
export function wrongAmount({ appMoney }: Level): string | undefined {
  if (!appMoney) return NO_AMOUNT
  return AMOUNT.test(appMoney) && Number(appMoney) > 0 ? undefined : NOT_AN_AMOUNT
}

/**
 * Why an amount is missing that the user had typed. A tap on a button leaves the field first; without this it would save the
 * flow without the amount, or only say that it is missing.
 */
export const problemIn = ({ lead, levels }: Flow): string | undefined =>
  [lead, ...levels].find(({ appMoney, isMaximum, problem }) => problem && !appMoney && !isMaximum)?.problem
