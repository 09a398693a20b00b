import { defineStore } from 'pinia'
import type { BelongCompanyItem } from '@/records'

export const useMyStore = defineStore('my', {
  state: () => ({
    /** The company chosen in the account centre's list, read by the company's own page. */
    companyItem: {} as Partial<BelongCompanyItem>,
    noReadNumber: 0,
    noNoticeNumber: 0,
  }),
})
