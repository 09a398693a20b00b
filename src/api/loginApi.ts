import type {
  Agreement,
  AuthBookBody,
  AuthBookInfo,
  CertifyId,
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
} from '@/records'
import { PUBLIC, get, getPlain, post } from './define'

export const loginApi = {
  // Agreements, login and registration
  getAgreement: get('/qvra-user/web/agreement/query/agreement/code?code', PUBLIC).record<Agreement>(),
  getAgreementFace: get('/qvra-user/mobile/agreement/query/agreement/title?title={type}', PUBLIC).record<Agreement>(),
  getLoginCode: post<{ phone: string; type: SmsType }>('/qvra-user/send', PUBLIC),
  sendCode: post<{ phone: string; type: SmsType }>('/qvra-user/send', PUBLIC),
  loginByMobile: post<LoginDevice & { sendSmsVo: SendSmsVo }>('/qvra-user/web/mobile/to/login', PUBLIC).record<LoginResult>(),
  initLoginFace: post<{ metaInfo: MetaInfo; phone: string }>('/qvra-user/web/mobile/by/face/init', PUBLIC).text(),
  loginFace: post<LoginDevice & { certifyId: CertifyId; phone: string }>('/qvra-user/web/mobile/by/face/login', PUBLIC).record<LoginResult>(),
  /** 0: the number is not registered yet. */
  loginInfo: post<{ phone: string; type: SmsType }>('/qvra-user/web/user/mobile/check/exit', PUBLIC).number(),
  registerAuth: post<RegisterBody>('/qvra-user/web/mobile/register/register/consumer/company', PUBLIC).record<{ companyId: Id; consumerId: Id; mobile: string }>(),

  // Certification of a person
  IdCardInfo: post<{ uploadFileBack: FileInfo } | { uploadFileFront: FileInfo }>('/qvra-user/web/mobile/register/parse/user/info', PUBLIC).record<IdCardText>(),
  notAuthPerson: post<PersonAuthBody>('/qvra-user/web/mobile/register/temporarily/save/basic/user/info', PUBLIC).record<LoginResult>(),
  postUserInfo: post<PersonAuthBody>('/qvra-user/web/mobile/register/save/basic/user/info', PUBLIC).record<LoginResult>(),
  notAuthPersonToken: post<PersonAuthBody>('/qvra-user/mobile/myAuthentication/temporarily/save/basic/user/info'),
  postUserInfoToken: post<PersonAuthBody>('/qvra-user/mobile/myAuthentication/v2/write/basic/user/info'),
  getAuthPersonInfo: get('/qvra-user/web/mobile/register/select/personal/auth/info?consumerId={id}', PUBLIC).record<UserAuth>(),
  authUserInfo: get('/qvra-user/mobile/myAuthentication/select/personal/auth/info?consumerId={id}').record<UserAuth>(),
  initPersonFace: post<{ metaInfo: MetaInfo; consumerId: Id }>('/qvra-user/web/mobile/user/face/init').text(),
  resultPersonFace: post<{ certifyId: CertifyId; consumerId: Id }>('/qvra-user/web/mobile/user/face/verify').record<FaceVerifyResult>(),

  // Certification of a company
  notAuthCompany: post<CompanyAuthBody>('/qvra-user/web/mobile/register/temporarily/save/basic/company/info', PUBLIC),
  okAuthCompany: post<CompanyAuthBody>('/qvra-user/web/mobile/register/save/basic/company/info', PUBLIC).record<LoginResult>(),
  notAuthCompanyToken: post<CompanyAuthBody>('/qvra-user/mobile/myAuthentication/temporarily/save/basic/company/info'),
  okAuthCompanyToken: post<CompanyAuthBody>('/qvra-user/mobile/myAuthentication/upload/before/enterprise'),
  /** Only for companies of which the platform has asked more documents. */
  uploadAuxiliaryFile: post<CompanyAuthBody>('/qvra-user/mobile/myAuthentication/upload/auxiliary/file'),
  getAuthCompanyInfo: get('/qvra-user/web/mobile/register/select/company/auth/detail?companyId={id}', PUBLIC).record<CompanyData>(),
  getAuthCompanyInfoToken: get('/qvra-user/mobile/myAuthentication/select/company/auth/detail?companyId={id}').record<CompanyData>(),
  createCompany: post<{ name: string }>('/qvra-user/mobile/myAuthentication/save/temp/company/info').record<{ id: Id }>(),
  /** Whether the company holds a power-of-attorney letter. */
  getAuthBookIsNot: get('/qvra-user/web/mobile/register/get/is/or/not?id', PUBLIC).yes(),
  getAuthBookInfo: get('/qvra-user/web/mobile/register/select/company/authUser?companyId={id}', PUBLIC).record<AuthBookInfo>(),
  /** 0 not registered, 1 not certified, 2 certified */
  companyPlatL: get('/qvra-user/web/mobile/register/is/current/plat?userName&phone', PUBLIC).number(),
  /** Makes the letter and gives its stored path. */
  videAuthFile: post<AuthBookBody>('/qvra-user/web/mobile/register/get/powerOfAttorney/file', PUBLIC).text(),

  // Change of the mobile number
  /** 1: the number is taken. */
  isPhoneCheck: get('/qvra-user/mobile/login/mobileCheckExit?phone').yes(),
  checkCode: post<{ code: string; mobile: string; type: SmsType }>('/qvra-user/mobile/center/check/code'),
  initPhoneFace: post<{ metaInfo: MetaInfo; phone: string }>('/qvra-user/mobile/center/update/phone/faceinit').text(),
  resultPhoneFace: post<{ certifyId: CertifyId; oldMobile: string; newMobile: string; userId: Id }>('/qvra-user/mobile/center/update/phone/confirm'),
  updateMobile: post('/qvra-user/mobile/center/update/mobile'),
  userInfo: getPlain('/qvra-user/mobile/user/get/user/info'),
}
