import type { TransactionProjectDetail, UserDto } from '@/records'

type Project = Partial<Pick<TransactionProjectDetail, 'publishType' | 'companyId' | 'isShowContracts' | 'isShowPublisher'>>

/** Where the gateway says nothing, it may be either. */
const no = (flag?: boolean) => flag !== undefined && !flag

export const isTender = ({ publishType }: Project) => publishType === 1

/** Companies that have applied for a business opportunity learn more of its publisher, and everything once they have been put in touch. */
export const knowsPublisher = (project: Project, isOwn: boolean) =>
  isOwn || !!project.isShowContracts || (!isTender(project) && !!project.isShowPublisher)

export const knowsCustomer = (project: Project, isOwn: boolean) => !isTender(project) && (isOwn || !!project.isShowContracts)

/** Only companies can take part, once each, and not in their own work. */
export const mayJoin = (project: Project, { isVirtual, companyId }: Pick<UserDto, 'isVirtual' | 'companyId'>) =>
  no(isTender(project) ? project.isShowContracts : project.isShowPublisher) && no(isVirtual) && project.companyId !== companyId
