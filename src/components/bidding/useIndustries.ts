import { computed, type ComputedRef } from 'vue'
import { homeApi } from '@/api/homeApi'
import { useAnswer } from '@/composables/useAnswer'
import type { Option } from '@/utils/options'

/** The industries by which published work is filtered. Empty until they have been read. */
export function useIndustries(): ComputedRef<Option[]> {
  const industries = useAnswer(() => homeApi.industryData(), { quiet: true })
  return computed(() =>
    industries.value?.length ? [{ label: '全部', value: '' }, ...industries.value.map(({ id, name }) => ({ label: name, value: id }))] : [],
  )
}
