/*
 * Gives the login and the registration the same two agreements, with equal codes and steps in the
 * same order; only the texts of the links differ.
 */
import type { AgreementLink } from '@/components/certification/AgreementConsent.vue'

/** The agreements of the login and of the registration. */
export const loginAgreements: readonly AgreementLink[] = [
  { text: '《隐私政策》', code: 'qvra-code-09', step: '2' },
  { text: '《Quvera用户协议》', code: 'qvra-code-02', step: '1' },
]

export const registerAgreements: readonly AgreementLink[] = [
  { text: '《Quvera用户隐私协议》', code: 'qvra-code-09', step: '2' },
  { text: '《Quvera用户注册协议》', code: 'qvra-code-02', step: '1' },
]
