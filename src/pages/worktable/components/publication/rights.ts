import type { Flag, TransactionProjectDetail, UserDto } from '@/records'

type Project = Partial<Pick<TransactionProjectDetail, 'publishType' | 'companyId' | 'isShowContracts' | 'isShowPublisher'>>

const yes = (flag?: Flag) => Number(flag) === 1
const no = (flag?: Flag) => Number(flag) === 0

export const isTender = ({ publishType }: Project) => publishType === 1

/** Of a business opportunity whoever has applied for it learns more, and all once the publisher has put them in touch. */
export const knowsPublisher = (project: Project, isOwn: boolean) =>
  isOwn || yes(project.isShowContracts) || (!isTender(project) && yes(project.isShowPublisher))

export const knowsCustomer = (project: Project, isOwn: boolean) => !isTender(project) && (isOwn || yes(project.isShowContracts))

/** Only companies take part, each once, and none in its own work. */
export const mayJoin = (project: Project, { isVirtual, companyId }: Pick<UserDto, 'isVirtual' | 'companyId'>) =>
  no(isTender(project) ? project.isShowContracts : project.isShowPublisher) && no(isVirtual) && project.companyId !== companyId
