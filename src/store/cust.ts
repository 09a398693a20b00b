import { defineStore } from 'pinia'

export const useCustStore = defineStore('cust', {
  state: () => ({
    /** Where the customer-service button rests, in px; forgotten with the process. */
    location: { x: 375, y: 600 },
  }),
})
