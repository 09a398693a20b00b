import { PUBLIC, get, getPlain, post } from './define'

export const loginApi = {
  // Agreements, login and registration
  getAgreement: get('/qvra-user/web/agreement/query/agreement/code?code', PUBLIC),
  getAgreementFace: get('/qvra-user/mobile/agreement/query/agreement/title?title={type}', PUBLIC),
  getLoginCode: post('/qvra-user/send', PUBLIC),
  sendCode: post('/qvra-user/send', PUBLIC),
  loginByMobile: post('/qvra-user/web/mobile/to/login', PUBLIC),
  initLoginFace: post('/qvra-user/web/mobile/by/face/init', PUBLIC),
  loginFace: post('/qvra-user/web/mobile/by/face/login', PUBLIC),
  loginInfo: post('/qvra-user/web/user/mobile/check/exit', PUBLIC),
  registerAuth: post('/qvra-user/web/mobile/register/register/consumer/company', PUBLIC),

  // Certification of a person
  IdCardInfo: post('/qvra-user/web/mobile/register/parse/user/info', PUBLIC),
  notAuthPerson: post('/qvra-user/web/mobile/register/temporarily/save/basic/user/info', PUBLIC),
  postUserInfo: post('/qvra-user/web/mobile/register/save/basic/user/info', PUBLIC),
  notAuthPersonToken: post('/qvra-user/mobile/myAuthentication/temporarily/save/basic/user/info'),
  postUserInfoToken: post('/qvra-user/mobile/myAuthentication/v2/write/basic/user/info'),
  getAuthPersonInfo: get('/qvra-user/web/mobile/register/select/personal/auth/info?consumerId={id}', PUBLIC),
  authUserInfo: get('/qvra-user/mobile/myAuthentication/select/personal/auth/info?consumerId={id}'),
  initPersonFace: post('/qvra-user/web/mobile/user/face/init'),
  resultPersonFace: post('/qvra-user/web/mobile/user/face/verify'),

  // Certification of a company
  notAuthCompany: post('/qvra-user/web/mobile/register/temporarily/save/basic/company/info', PUBLIC),
  okAuthCompany: post('/qvra-user/web/mobile/register/save/basic/company/info', PUBLIC),
  notAuthCompanyToken: post('/qvra-user/mobile/myAuthentication/temporarily/save/basic/company/info'),
  okAuthCompanyToken: post('/qvra-user/mobile/myAuthentication/upload/before/enterprise'),
  uploadAuxiliaryFile: post('/qvra-user/mobile/myAuthentication/upload/auxiliary/file'),
  getAuthCompanyInfo: get('/qvra-user/web/mobile/register/select/company/auth/detail?companyId={id}', PUBLIC),
  getAuthCompanyInfoToken: get('/qvra-user/mobile/myAuthentication/select/company/auth/detail?companyId={id}'),
  createCompany: post('/qvra-user/mobile/myAuthentication/save/temp/company/info'),
  getAuthBookIsNot: get('/qvra-user/web/mobile/register/get/is/or/not?id', PUBLIC),
  getAuthBookInfo: get('/qvra-user/web/mobile/register/select/company/authUser?companyId={id}', PUBLIC),
  companyPlatL: get('/qvra-user/web/mobile/register/is/current/plat?userName&phone', PUBLIC),
  videAuthFile: post('/qvra-user/web/mobile/register/get/powerOfAttorney/file', PUBLIC),

  // Change of the mobile number
  isPhoneCheck: get('/qvra-user/mobile/login/mobileCheckExit?phone'),
  checkCode: post('/qvra-user/mobile/center/check/code'),
  initPhoneFace: post('/qvra-user/mobile/center/update/phone/faceinit'),
  resultPhoneFace: post('/qvra-user/mobile/center/update/phone/confirm'),
  updateMobile: post('/qvra-user/mobile/center/update/mobile'),
  userInfo: getPlain('/qvra-user/mobile/user/get/user/info'),
}
