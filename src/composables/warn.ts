import { closeNotify, showNotify } from 'vant'
import { watch } from 'vue'
import { currentPage } from '@/platform/navigation'
import { asMessage } from '@/platform/popups'

const DURATION = 3000

/** The bar below the title that says why a step does not go on. It goes with its page, and at the next tap on a button. */
export function warn(message: string): void {
  showNotify({ ...asMessage(), message, duration: DURATION, className: 'warning', background: '#f0ba53', color: 'var(--q-text)' })
  const stop = watch(currentPage, closeNotify, { once: true, flush: 'sync' })
  const endAtButton = ({ target }: Event) => {
    if ((target as Element).closest('button, [role=button]')) closeNotify()
  }
  // heard before the button itself, which may have another reason to tell
  document.addEventListener('click', endAtButton, true)
  setTimeout(() => {
    stop()
    document.removeEventListener('click', endAtButton, true)
  }, DURATION)
}
