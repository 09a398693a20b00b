import { createPinia, setActivePinia } from 'pinia'

/** One store for the whole app, usable before anything is mounted. */
export const pinia = createPinia()
setActivePinia(pinia)
