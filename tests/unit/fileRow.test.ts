// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { createApp } from 'vue'
import FileRow from '@/components/FileRow.vue'

test.each([
  ['its type stands behind the name', { fileName: '合同', fileType: 'PDF' }, '合同.pdf'],
  ['but not twice', { fileName: '合同.PDF', fileType: 'pdf' }, '合同.PDF'],
  ['a name alone is enough', { fileName: '合同' }, '合同'],
  ['the gateway may know no name', { fileType: 'pdf' }, '/'],
])('%s', (_, file, shown) => {
  const box = document.createElement('div')
  createApp(FileRow, { file: { fileUrl: '', ...file } }).mount(box)
  expect(box.textContent.trim()).toBe(shown)
})
