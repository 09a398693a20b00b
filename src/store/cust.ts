import { defineStore } from 'pinia'

export const useCustStore = defineStore('cust', {
  state: () => ({
    /** Where the customer-service button rests, in px. It is forgotten when the app ends. */
    location: { x: 375, y: 600 },
  }),
})
