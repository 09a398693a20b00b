export type { FileInfo } from '@/utils/common'
export type { UserDto } from '@/store/login'

/** Never read, only compared and passed on. */
export type Id = string

/** Yuan, a quantity or a percentage: some calls give the number, some its decimal text. */
export type Amount = number | string

/** Some calls say true and false, others 1 and 0. */
export type Flag = boolean | number

export interface PageParams {
  /** From 1. */
  pageNum: number
  pageSize: number
}

export interface PageResult<Row> {
  records: Row[]
  /** Rows of the whole list. */
  total: number
  /** Some calls don't tell: their list ends with an empty page. */
  pages?: number
}
