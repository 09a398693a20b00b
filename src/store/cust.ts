import { reactive } from 'vue'

const cust = reactive({
  /** Where the customer-service button rests, in px. It is forgotten when the app ends. */
  location: { x: 375, y: 600 },
})

export const useCustStore = () => cust
