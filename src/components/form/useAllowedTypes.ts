import { ref, type Ref } from 'vue'
import type { FileInfo } from '@/records'
import { checkFileType } from '@/utils/common'

/**
 * Files that have arrived with a type that the field doesn't take, as a photo may, are taken out again: the first one at
 * each change.
 */
export function useAllowedTypes(files: Ref<FileInfo[]>, formats: () => string) {
  /** For below the field: why a file has vanished. The page takes it away when the form is checked. */
  const error = ref('')

  function take(given: FileInfo[]) {
    const { value: allRight, index } = checkFileType(given, formats())
    if (!allRight) error.value = '文件类型错误'
    files.value = allRight ? given : given.filter((_, other) => other !== index)
  }

  return { error, take }
}
