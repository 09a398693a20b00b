import { PUBLIC, get, getPlain, post } from './define'
import type {
  Agreement,
  AuthBookBody,
  AuthBookInfo,
  CompanyAuthBody,
  CompanyData,
  FaceVerifyResult,
  FileInfo,
  Id,
  IdCardText,
  LoginDevice,
  LoginResult,
  MetaInfo,
  PersonAuthBody,
  RegisterBody,
  SendSmsVo,
  SmsType,
  UserAuth,
} from './records'

export const loginApi = {
  // Agreements, login and registration
  getAgreement: get('/qvra-user/web/agreement/query/agreement/code?code', PUBLIC).answers<Agreement | null>(),
  getAgreementFace: get('/qvra-user/mobile/agreement/query/agreement/title?title={type}', PUBLIC).answers<Agreement | null>(),
  getLoginCode: post<{ phone: string; type: SmsType }>('/qvra-user/send', PUBLIC),
  sendCode: post<{ phone: string; type: SmsType }>('/qvra-user/send', PUBLIC),
  loginByMobile: post<LoginDevice & { sendSmsVo: SendSmsVo }>('/qvra-user/web/mobile/to/login', PUBLIC).answers<LoginResult>(),
  initLoginFace: post<{ metaInfo: MetaInfo; phone: string }>('/qvra-user/web/mobile/by/face/init', PUBLIC).answers<string>(),
  loginFace: post<LoginDevice & { certifyId: string; phone: string }>('/qvra-user/web/mobile/by/face/login', PUBLIC).answers<LoginResult>(),
  loginInfo: post<{ phone: string; type: SmsType }>('/qvra-user/web/user/mobile/check/exit', PUBLIC).answers<number>(),
  registerAuth: post<RegisterBody>('/qvra-user/web/mobile/register/register/consumer/company', PUBLIC).answers<{
    companyId: Id
    consumerId: Id
    mobile: string
  }>(),

  // Certification of a person
  IdCardInfo: post<{ uploadFileBack: FileInfo } | { uploadFileFront: FileInfo }>(
    '/qvra-user/web/mobile/register/parse/user/info',
    PUBLIC,
  ).answers<IdCardText>(),
  notAuthPerson: post<PersonAuthBody>('/qvra-user/web/mobile/register/temporarily/save/basic/user/info', PUBLIC).answers<LoginResult>(),
  postUserInfo: post<PersonAuthBody>('/qvra-user/web/mobile/register/save/basic/user/info', PUBLIC).answers<LoginResult>(),
  notAuthPersonToken: post<PersonAuthBody>('/qvra-user/mobile/myAuthentication/temporarily/save/basic/user/info'),
  postUserInfoToken: post<PersonAuthBody>('/qvra-user/mobile/myAuthentication/v2/write/basic/user/info'),
  getAuthPersonInfo: get('/qvra-user/web/mobile/register/select/personal/auth/info?consumerId={id}', PUBLIC).answers<UserAuth>(),
  authUserInfo: get('/qvra-user/mobile/myAuthentication/select/personal/auth/info?consumerId={id}').answers<UserAuth>(),
  initPersonFace: post<{ metaInfo: MetaInfo; consumerId: Id }>('/qvra-user/web/mobile/user/face/init').answers<string>(),
  resultPersonFace: post<{ certifyId: string; consumerId: Id }>('/qvra-user/web/mobile/user/face/verify').answers<FaceVerifyResult>(),

  // Certification of a company
  notAuthCompany: post<CompanyAuthBody>('/qvra-user/web/mobile/register/temporarily/save/basic/company/info', PUBLIC),
  okAuthCompany: post<CompanyAuthBody>('/qvra-user/web/mobile/register/save/basic/company/info', PUBLIC).answers<LoginResult>(),
  notAuthCompanyToken: post<CompanyAuthBody>('/qvra-user/mobile/myAuthentication/temporarily/save/basic/company/info'),
  okAuthCompanyToken: post<CompanyAuthBody>('/qvra-user/mobile/myAuthentication/upload/before/enterprise'),
  uploadAuxiliaryFile: post<CompanyAuthBody>('/qvra-user/mobile/myAuthentication/upload/auxiliary/file'),
  getAuthCompanyInfo: get('/qvra-user/web/mobile/register/select/company/auth/detail?companyId={id}', PUBLIC).answers<CompanyData>(),
  getAuthCompanyInfoToken: get('/qvra-user/mobile/myAuthentication/select/company/auth/detail?companyId={id}').answers<CompanyData>(),
  createCompany: post<{ name: string }>('/qvra-user/mobile/myAuthentication/save/temp/company/info').answers<{ id: Id }>(),
  getAuthBookIsNot: get('/qvra-user/web/mobile/register/get/is/or/not?id', PUBLIC).answers<boolean>(),
  getAuthBookInfo: get('/qvra-user/web/mobile/register/select/company/authUser?companyId={id}', PUBLIC).answers<AuthBookInfo>(),
  companyPlatL: get('/qvra-user/web/mobile/register/is/current/plat?userName&phone', PUBLIC).answers<number>(),
  videAuthFile: post<AuthBookBody>('/qvra-user/web/mobile/register/get/powerOfAttorney/file', PUBLIC).answers<string>(),

  // Change of the mobile number
  isPhoneCheck: get('/qvra-user/mobile/login/mobileCheckExit?phone').answers<number>(),
  checkCode: post<{ code: string; mobile: string; type: SmsType }>('/qvra-user/mobile/center/check/code'),
  initPhoneFace: post<{ metaInfo: MetaInfo; phone: string }>('/qvra-user/mobile/center/update/phone/faceinit').answers<string>(),
  resultPhoneFace: post<{ certifyId: string; oldMobile: string; newMobile: string; userId: Id }>(
    '/qvra-user/mobile/center/update/phone/confirm',
  ),
  updateMobile: post('/qvra-user/mobile/center/update/mobile'),
  userInfo: getPlain('/qvra-user/mobile/user/get/user/info'),
}
