import { defineStore } from 'pinia'

export const useMyStore = defineStore('my', {
  state: () => ({
    /** The company chosen in the account centre's list, read by the company's own page. */
    companyItem: {} as Record<string, unknown>,
    noReadNumber: 0,
    noNoticeNumber: 0,
  }),
})
