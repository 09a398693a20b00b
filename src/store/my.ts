import { defineStore } from 'pinia'
import type { BelongCompanyItem } from '@/records'

export const useMyStore = defineStore('my', {
  state: () => ({
    /** The company that the user has opened from their list, for its page. */
    companyItem: {} as Partial<BelongCompanyItem>,
    noReadNumber: 0,
    noNoticeNumber: 0,
  }),
})
