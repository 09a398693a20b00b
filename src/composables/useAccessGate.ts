import { computed, ref } from 'vue'
import { open } from '@/platform/navigation'
import { usePage } from '@/platform/page'
import { useLoginStore } from '@/store/login'
import { CERTIFIED, UNDER_REVIEW } from '@/utils/enumeration'
import { renewUser } from './renewUser'
import { useLatest } from './useLatest'

/** Why something stays closed, and where the dialog leads. */
const reasons = {
  guest: { type: 'isSave', content: '您还未登录，请先登录', confirmText: '去登录', path: 'pages/login/index' },
  uncertified: {
    type: 'isSave',
    content: '您还未完成实名认证，请先完成认证',
    confirmText: '去个人认证',
    path: 'pages/login/personalCertification',
  },
  underReview: { type: 'isSaveAuthOk', content: '个人认证信息审核中，请耐心等待审核结果', confirmText: '我知道了', path: undefined },
} as const

/**
 * Keeps guests and people without a certificate out, and shows them the way in.
 * The page places the dialog: `<ModalDialog v-bind="gate" />`. `gate` is undefined until somebody has been kept out.
 */
export function useAccessGate() {
  const page = usePage()
  const ask = useLatest()
  const login = useLoginStore()
  const reason = ref<keyof typeof reasons>()
  const show = ref(false)

  const close = () => (show.value = false)
  const gate = computed(() => {
    if (!reason.value) return undefined
    const { path, ...texts } = reasons[reason.value]
    return { ...texts, show: show.value, onCancel: close, onConfirm: () => (close(), path && open(path)) }
  })

  /** Opens the dialog. Gives false, so that a check may end with it. */
  function refuse(why: keyof typeof reasons): false {
    reason.value = why
    show.value = true
    return false
  }

  return {
    gate,
    refuse,
    requireLogin: () => login.isLoggedIn || refuse('guest'),
    /**
     * For people who are logged in: asks for the certificate of the person, which may have been given since they were read.
     * Users who have gone on before the answer are led nowhere.
     */
    async requireCertificate(): Promise<boolean> {
      const isLatest = ask()
      if (login.userDto.authStatus !== CERTIFIED) await renewUser()
      if (!isLatest() || !page.isInFront) return false
      const status = login.userDto.authStatus
      return status === CERTIFIED || refuse(status === UNDER_REVIEW ? 'underReview' : 'uncertified')
    },
  }
}
