import { loginApi } from '@/api/loginApi'

/** During a registration there is no session yet: the data go by calls of their own, whose answer opens one. */
export type Road = 'register' | 'auth'

export const personCalls = {
  register: { load: loginApi.getAuthPersonInfo, saveDraft: loginApi.notAuthPerson, submit: loginApi.postUserInfo },
  auth: { load: loginApi.authUserInfo, saveDraft: loginApi.notAuthPersonToken, submit: loginApi.postUserInfoToken },
}

export const companyCalls = {
  register: { load: loginApi.getAuthCompanyInfo, saveDraft: loginApi.notAuthCompany, submit: loginApi.okAuthCompany },
  auth: { load: loginApi.getAuthCompanyInfoToken, saveDraft: loginApi.notAuthCompanyToken, submit: loginApi.okAuthCompanyToken },
}
