import { ref, watch, type Ref } from 'vue'
import { useTyped, type Typed } from './useForm'

interface DialogText extends Pick<Typed, 'sending'> {
  /** For the way back, which asks before it closes the dialog. */
  leave: () => Promise<void>
  /** The gateway has answered, so that the text needs no further try. */
  settle: () => void
}

/**
 * What the user types in a dialog counts from its first letter on, as on a page. A dialog may close before the text is sent: then
 * it also counts until it has arrived, or the dialog is closed by "取消".
 */
export function useDialogText(shown: Ref<boolean>, text: () => string): DialogText {
  const unsent = ref(false)
  watch(shown, (isOpen) => isOpen && settle())
  const settle = () => void (unsent.value = false)

  const typed = useTyped(() => (shown.value || unsent.value ? text() : ''))
  return {
    settle,
    async leave() {
      if (!(await typed.mayLeave())) return
      shown.value = false
      typed.keep()
    },
    sending(call) {
      unsent.value = !shown.value
      return typed.sending(call)
    },
  }
}
