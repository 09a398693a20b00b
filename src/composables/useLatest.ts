import { onScopeDispose } from 'vue'

/**
 * Tells a late answer from the one that counts: `const isLatest = ask()` before the call, `isLatest()` after it.
 * An answer is late when something newer has been asked since, or when the asking component is gone.
 */
export function useLatest(): () => () => boolean {
  let question = 0
  onScopeDispose(() => question++)
  return () => {
    const mine = ++question
    return () => mine === question
  }
}
