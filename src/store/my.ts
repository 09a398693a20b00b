import { reactive } from 'vue'
import type { BelongCompanyItem } from '@/records'

const my = reactive({
  /** The company that the user has opened from their list, for its page. */
  companyItem: {} as Partial<BelongCompanyItem>,
  noReadNumber: 0,
  noNoticeNumber: 0,
})

export const useMyStore = () => my
