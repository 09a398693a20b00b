import { ref, type Ref } from 'vue'
import { homeApi } from '@/api/homeApi'
import { refused } from '@/request/refusal'
import type { Option } from '@/utils/options'

/** The industries by which published work can be picked out; nothing is on offer until they are known. */
export function useIndustries(): Ref<Option[]> {
  const industries = ref<Option[]>([])
  void homeApi.industryData().then((answer) => {
    if (!refused(answer)) industries.value = [{ label: '全部', value: '' }, ...answer.map(({ id, name }) => ({ label: name, value: id }))]
  })
  return industries
}
