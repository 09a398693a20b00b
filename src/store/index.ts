import { createPinia, setActivePinia } from 'pinia'

/** One store for the whole app, which also works before the app is mounted. */
export const pinia = createPinia()
setActivePinia(pinia)
