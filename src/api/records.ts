/**
 * Shapes for asking for one page and for its answer.
 */
export interface PageParams {
  /** From 1. */
  pageNum: number
  pageSize: number
}

export interface PageResult<Row> {
  records: Row[]
  total: number
  pages: number
}
