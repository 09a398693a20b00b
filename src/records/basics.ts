/** Never read, only compared and passed on. */
export type Id = string

/** Yuan, a quantity or a percentage: some calls give the number, some its decimal text. */
export type Amount = number | string

/**
 * A yes or no that goes back to the gateway as it came: true and false, or 1 and 0. Ask whether it holds, and compare it
 * with nothing. What only comes is read as a boolean.
 */
export type Flag = boolean | number

/** An attachment, as pages hold it and send it. */
export interface FileInfo {
  /** Name without its type, or a picked file's own name. */
  fileName: string
  fileType?: string
  /** Address to open the file with. */
  fileUrl: string
  /** Where a file picked on this device lies. */
  url?: string
  name?: string
  type?: string
}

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
