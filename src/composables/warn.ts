import { closeNotify, showNotify } from 'vant'
import { watch } from 'vue'
import { currentPage } from '@/platform/navigation'
import { asMessage } from '@/platform/popups'

const DURATION = 3000

/** The bar below the title that says why a step does not go on. It goes with its page. */
export function warn(message: string): void {
  showNotify({ ...asMessage(), message, duration: DURATION, className: 'warning', background: '#f0ba53', color: 'var(--q-text)' })
  const stop = watch(currentPage, closeNotify, { once: true, flush: 'sync' })
  setTimeout(stop, DURATION)
}
