import { SecureStorage } from '@aparajita/capacitor-secure-storage'
import { afterAll } from 'vitest'
import { addPages } from '@/platform/navigation'
import { routes } from '@/routes'

// as after the start of the app
addPages(routes, true)

// the device writes what a test has stored a moment later; a test without a browser has nowhere to
afterAll(() => SecureStorage.keys().catch(() => []))
