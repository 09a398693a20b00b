import { addPages } from '@/platform/navigation'
import { routes } from '@/routes'

// as after the start of the app
addPages(routes, true)
