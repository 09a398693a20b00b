import { computed, type ComputedRef } from 'vue'
import { homeApi } from '@/api/homeApi'
import { useChoices } from '@/composables/useChoices'
import type { Option } from '@/utils/options'

/** The industries by which published work can be picked out; nothing is on offer until they are known. */
export function useIndustries(): ComputedRef<Option[]> {
  const { rows } = useChoices(() => homeApi.industryData())
  return computed(() =>
    rows.value.length ? [{ label: '全部', value: '' }, ...rows.value.map(({ id, name }) => ({ label: name, value: id }))] : [],
  )
}
