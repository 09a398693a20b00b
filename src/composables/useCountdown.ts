import { onScopeDispose, readonly, ref } from 'vue'

/** The seconds until something may be done again, 0 when it may. They go on while the phone sleeps. */
export function useCountdown() {
  const left = ref(0)
  let end = 0
  let timer = 0

  function tick() {
    left.value = Math.max(0, Math.round((end - Date.now()) / 1000))
    if (!left.value) clearInterval(timer)
  }

  function start(seconds: number) {
    clearInterval(timer)
    end = Date.now() + seconds * 1000
    timer = window.setInterval(tick, 1000)
    tick()
  }

  onScopeDispose(() => clearInterval(timer))
  return { left: readonly(left), start, stop: () => start(0) }
}
