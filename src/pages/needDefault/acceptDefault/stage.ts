import type { AcceptanceType } from '@/records'

/**
 * What people read about papers, which are judged twice: before the delivery and after it. Each text is written out, so
 * that it can be found when a user reads it to us.
 */
const BEFORE = {
  acceptanceType: 2 as AcceptanceType,
  none: '供应商暂未提供预验收材料！',
  handIn: { text: '上传预验收相关材料', missing: '预验收相关材料不能为空，请先上传预验收相关材料' },
  add: { text: '补充预验收相关材料', missing: '补充预验收相关材料不能为空，请先上传预验收相关材料' },
  pass: '确认预验收',
  fail: '不通过预验收',
  undecided: '请先选择是否通过预验收',
  failsWithoutFiles: '不通过预验收时上传文件不能为空，请先上传相关文件',
  passed: '预验收成功',
}
const AFTER: typeof BEFORE = {
  acceptanceType: 1,
  none: '供应商暂未提供验收材料！',
  handIn: { text: '上传验收相关材料', missing: '验收相关材料不能为空，请先上传验收相关材料' },
  add: { text: '补充验收相关材料', missing: '补充验收相关材料不能为空，请先上传验收相关材料' },
  pass: '确认验收',
  fail: '不通过验收',
  undecided: '请先选择是否通过验收',
  failsWithoutFiles: '不通过验收时上传文件不能为空，请先上传相关文件',
  passed: '验收成功',
}

/** The odd code of each pair is the first time. */
export const stageOf = (code: number) => (code % 2 ? BEFORE : AFTER)
