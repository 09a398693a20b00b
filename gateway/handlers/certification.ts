/*
 * Answers the client's calls about certifying people and companies, and keeps the results on
 * records in the shared world. A person's data can be saved as a draft or handed in, which checks
 * the required fields first and then saves through the same function; a face comparison that fits
 * is what leads on to certification. A company goes the same way with its licence and letter, but
 * handing it in starts a review. Views flatten the records into the names the client reads, while
 * the rules for faces, sessions and reviews sit in the flows called from here.
 */
import type { Call, Handlers } from '../call'
import { keepFile } from '../files'
import { byConsumerId, byId } from '../find'
import { certifyPerson, foundCompany, reviewCompany } from '../flows/certification'
import { compareFace, startFace } from '../flows/faces'
import { companiesOf, membershipOf, openSession, userDto } from '../flows/session'
import { pdf } from '../pdf'
import { refuse } from '../refuse'
import { renumber } from '../world/approvals'
import type { Company, LetterPerson } from '../world/companies'
import { day } from '../world/dates'
import { AUTH_STATUS, type Person } from '../world/people'

/**
 * Object keys are strings, so a nature held as 1 or as '1' finds the same label.
 */
const NATURES = { '': '', 1: '其他企业', 2: 'Tarvex系统(太原)控股的企业', 3: 'Quvera控股企业' }

/** How people and companies are certified: their data, the letter that names the administrators, the face check. */
export default {
  loginApi: {
    // Nothing is read from the picture: only the declared file type is checked, in lower case, and
    // the answer depends on which side was sent. With both sides in one body the back decides.
    IdCardInfo({ body }) {
      // The empty object at the end lets a body without any upload reach the check below, where an
      // undefined type is refused like an unsupported one.
      const { fileType } = body.uploadFileBack ?? body.uploadFileFront ?? {}
      if (!['jpg', 'jpeg', 'png'].includes(fileType)) throw refuse('无法识别身份证，请重新拍摄')
      if (body.uploadFileBack) return { fullName: '陈书衡', expertsIdentityCard: '330203199308153212' }
      return { startDate: day(-1500), endDate: day(5805) }
    },
    getAuthPersonInfo: ({ world, query }) => toUserAuth(byConsumerId(world.people, query.consumerId)),
    authUserInfo: ({ world, query }) => toUserAuth(byConsumerId(world.people, query.consumerId)),
    // The variants with and without Token do the same work. They differ in the answer: this one
    // opens a session, the other uses void to drop the record, so that no person leaks into the
    // response.
    notAuthPerson: (call) => openSession(call.world, savePerson(call)),
    notAuthPersonToken: (call) => void savePerson(call),
    postUserInfo: (call) => openSession(call.world, handInPerson(call)),
    postUserInfoToken: (call) => void handInPerson(call),

    initPersonFace: ({ world, body }) => startFace(world, byConsumerId(world.people, body.consumerId)),
    // A comparison that does not fit is a normal answer here, subCode 201 with the number of
    // failures, and not a refusal. The call may come without a signed-in user, so the person is
    // found by the id in the body, and the first of their companies stands in when the call has
    // none.
    resultPersonFace({ world, me, body, company }) {
      const person = byConsumerId(world.people, body.consumerId)
      const fits = compareFace(world, person, body.certifyId)
      // Read after the comparison and before the certification, so the answer carries the count
      // exactly as the comparison left it.
      const isFailFaceNum = person.failedFaces
      if (fits) certifyPerson(world, person, !!me)
      return { subCode: fits ? 200 : 201, isFailFaceNum, userDto: userDto(world, person, company ?? companiesOf(world, person)[0]) }
    },
    // Only a phone number is known at this point, so the person is looked up by it and not by
    // consumer id.
    initPhoneFace({ world, body }) {
      const person = world.people.find(({ mobile }) => mobile === body.phone)
      if (!person) throw refuse('未查询到相应用户信息')
      return startFace(world, person)
    },
    // The order matters: the face is compared first, then the new number is checked, and only then
    // is anything changed. A refusal at either check leaves the old number in place.
    resultPhoneFace({ world, me, body }) {
      if (!compareFace(world, me, body.certifyId)) throw refuse('人脸比对失败')
      // The search does not leave out the user, so entering one's own present number is refused as
      // well.
      if (world.people.some(({ mobile }) => mobile === body.newMobile)) throw refuse('该手机号已注册')
      me.mobile = body.newMobile
      // Has to follow the assignment, because it is handed the person and not the new number.
      renumber(world.approvals, me)
      return null
    },

    getAuthCompanyInfo: ({ world, query }) => toCompanyData(byId(world.companies, query.companyId, '企业')),
    notAuthCompany: (call) => void saveCompany(call),
    notAuthCompanyToken: (call) => void saveCompany(call),
    // Handing in throws when something is lacking, and then no session is opened.
    okAuthCompany(call) {
      handInCompany(call)
      return openSession(call.world, byConsumerId(call.world.people, call.body.consumerId))
    },
    okAuthCompanyToken: (call) => void handInCompany(call),
    // Extra papers are taken in status 6 alone. They replace the earlier list as a whole, and the
    // status stays as it is here.
    uploadAuxiliaryFile({ world, body }) {
      const company = byId(world.companies, body.companyId, '企业')
      if (company.authStatus !== 6) throw refuse('该企业无需补充资料')
      company.auxiliaryFiles = body.otherFiles
      return null
    },
    createCompany: ({ world, me, body }) => ({ id: foundCompany(world, body.name, me).id }),

    // Either an uploaded letter or the people named for one is enough for true.
    getAuthBookIsNot({ world, query }) {
      const { letter, letterPeople } = byId(world.companies, query.id, '企业')
      return !!(letter || letterPeople)
    },
    getAuthBookInfo({ world, query }) {
      const { name, letterPeople } = byId(world.companies, query.companyId, '企业')
      // Before anybody has been named the fallback is an empty object, so the answer holds the
      // company's name and undefined for the rest.
      const { superAdministrator, administrator } = letterPeople ?? {}
      return {
        companyName: name,
        supertubeName: superAdministrator?.name,
        supertubePhone: superAdministrator?.phone,
        supertubeIdentityCard: superAdministrator?.idCard,
        authorityName: administrator?.name,
        authorityPhone: administrator?.phone,
        authorityIdentityCard: administrator?.idCard,
      }
    },
    // Gives 2 for a person of status 3 whose name matches, and 0 for one of status 3 under another
    // name. Somebody with that phone in any other status gives 1, whatever name was asked about.
    // An unknown phone gives 0.
    companyPlatL({ world, query }) {
      const person = world.people.find(({ mobile }) => mobile === query.phone)
      if (person?.authStatus === 3) return person.fullName === query.userName ? 2 : 0
      return person ? 1 : 0
    },
    // Stores the people on the company before the letter is composed, so getAuthBookInfo later
    // shows the same names as the file. A second call replaces both administrators.
    videAuthFile({ world, body }) {
      const company = byId(world.companies, body.companyId, '企业')
      company.letterPeople = {
        superAdministrator: { name: body.supName, phone: body.superPhone, idCard: body.supIdCard },
        administrator: { name: body.authName, phone: body.authPhone, idCard: body.authIdCard },
      }
      // The document comes back from pdf as text, while the file store is given bytes, hence the
      // encoder.
      return keepFile(new TextEncoder().encode(composeLetter(company.name, company.letterPeople)), 'pdf')
    },
  },

  myApi: {
    companyDetail({ world, query, me }) {
      const company = byId(world.companies, query.companyId, '企业')
      const isMember = !!membershipOf(world, me, company)
      return {
        ...toCompanyData(company),
        authUserStatus: isMember ? me.authStatus : 1,
        isDefault: me.defaultCompanyId === company.id ? 1 : 0,
      }
    },
    // Works from the consumer id in the query, not from the signed-in user; ownCompanies needs no
    // more of a call than the world and a person.
    useAuthCompanyInfo: ({ world, query }) => ({
      companyInfoDtoList: ownCompanies({ world, me: byConsumerId(world.people, query.consumerId) }).map(({ id, name }) => ({ id, name })),
    }),
    companyAuthList: (call) =>
      call.page(
        ownCompanies(call).map((company) => ({
          companyName: company.name,
          status: company.authStatus,
          statusName: AUTH_STATUS[company.authStatus],
          creditCode: company.creditCode,
          companyNatureName: NATURES[company.nature],
          createTime: company.createTime,
          companyAuthTime: company.companyAuthTime,
        })),
      ),
    remindNum: ({ world, query }) => byId(world.companies, query.companyId, '企业').remindNum,
  },

  acceptanceTodoApi: {
    // The need for a seal is looked at first: a contract without it has signStatus 3 even if a
    // sealId is set. Otherwise a sealId gives 2 and its absence 1. A signer who cannot be found
    // leaves the name blank.
    getSignRecode: ({ world, query }) =>
      world.serviceContracts
        .filter(({ companyId }) => companyId === query.companyId)
        .map(({ id, name, needsSeal, sealId, signerId, signTime }) => ({
          tmpCttInfoId: id,
          tmpCttName: name,
          signStatus: !needsSeal ? 3 : sealId ? 2 : 1,
          signName: world.people.find((person) => person.id === signerId)?.fullName ?? '',
          signTime,
        })),
  },

  // the faces of those who stand for a company are compared like any, but the company counts the failures
  orderApi: {
    initFaceLegalVerify: ({ world, body }) => startFace(world, byId(world.companies, body.companyId, '企业')),
    initFaceVerify: ({ world, body }) => startFace(world, byId(world.companies, body.companyId, '企业')),
    describeFaceLegalVerify: (call) => compareRepresentative(call),
    describeFaceVerify: (call) => compareRepresentative(call),
  },
} satisfies Handlers

/**
 * The identity card is nested in the record but flat for the client, where front and back become
 * two separate pictures.
 */
const toUserAuth = (person: Person) => ({
  authStatus: person.authStatus,
  fullName: person.fullName,
  expertsIdentityCard: person.idCard.number,
  expertsEmail: person.email,
  isLongTime: person.idCard.isLongTime,
  startDate: person.idCard.startDate,
  endDate: person.idCard.endDate,
  identityPicture: person.idCard.front,
  backIdentityPicture: person.idCard.back,
  authTime: person.authTime,
  rejectReasons: person.rejectReasons,
})

type Sent = Pick<Call, 'world' | 'body'>

/**
 * In status 2 or 3 the record comes back untouched and without an error, so a caller that must
 * tell the user about it has to check the status itself, as handInPerson does.
 */
function savePerson({ world, body }: Sent): Person {
  const person = byConsumerId(world.people, body.consumerId)
  // what has been certified, or is being looked at, stays as it is
  if ([2, 3].includes(person.authStatus)) return person
  person.fullName = body.fullName
  person.email = body.expertsEmail
  // The card is replaced as a whole. A picture that was not sent falls back to the earlier one,
  // but a number or date that was not sent overwrites the old value with undefined.
  person.idCard = {
    number: body.expertsIdentityCard,
    isLongTime: body.isLongTime,
    startDate: body.startDate,
    endDate: body.endDate,
    front: body.identityPicture ?? person.idCard.front,
    back: body.backIdentityPicture ?? person.idCard.back,
  }
  return person
}

/**
 * Required fields are checked before saving, so an incomplete form changes nothing. Both pictures
 * must be in this very request; those of an earlier draft do not count.
 */
function handInPerson(call: Sent): Person {
  const { fullName, expertsIdentityCard, identityPicture, backIdentityPicture } = call.body
  if (!fullName || !expertsIdentityCard) throw refuse('请填写姓名与身份证号')
  if (!identityPicture?.fileUrl || !backIdentityPicture?.fileUrl) throw refuse('请上传身份证照片')
  // Saving before the two status checks does no harm, since savePerson leaves a record of status 2
  // or 3 alone.
  const person = savePerson(call)
  if (person.authStatus === 3) throw refuse('您已完成实名认证，无需重复提交')
  if (person.authStatus === 2) throw refuse('您的实名认证正在审核中')
  return person
}

const toCompanyData = (company: Company) => ({
  id: company.id,
  name: company.name,
  creditCode: company.creditCode,
  address: company.address,
  authStatus: company.authStatus,
  authStatusName: AUTH_STATUS[company.authStatus],
  companyAuthTime: company.companyAuthTime,
  reason: company.reason,
  companyNature: company.nature || undefined,
  imageUrlType: company.licence,
  legalAuthorization: company.letter,
  auxiliaryData: company.auxiliaryFiles,
})

/**
 * Unlike savePerson, this refuses a certified company aloud. The four fields are overwritten
 * together, so a request has to repeat the files it wants to keep: one left out clears the earlier
 * one.
 */
function saveCompany({ world, body }: Sent): Company {
  const company = byId(world.companies, body.companyId, '企业')
  if (company.authStatus === 3) throw refuse('该企业已完成认证，无需重复提交')
  company.nature = body.companyNature
  company.licence = body.creditFile
  company.letter = body.legalAuthorization
  company.auxiliaryFiles = body.auxiliaryData ?? []
  return company
}

function handInCompany(call: Sent): void {
  const { companyNature, creditFile, legalAuthorization } = call.body
  if (!companyNature) throw refuse('请选择企业性质')
  if (!creditFile?.fileUrl || !legalAuthorization?.fileUrl) throw refuse('请上传营业执照与授权书')
  // The argument is worked out first, so a refusal in saveCompany means that no review starts.
  reviewCompany(call.world, saveCompany(call))
}

/** The companies to which the person belongs, and those that they certify for others. */
const ownCompanies = ({ world, me }: Pick<Call, 'world' | 'me'>) => [
  ...companiesOf(world, me),
  ...world.companies.filter(({ applicantId }) => applicantId === me.id),
]

/**
 * The company takes the place of the person as the one compared, and its failures are read only
 * after the comparison, so they include its outcome.
 */
function compareRepresentative({ world, body }: Sent) {
  const company = byId(world.companies, body.companyId, '企业')
  const subCode = compareFace(world, company, body.certifyId) ? 200 : 201
  return { subCode, isFaceAuthFailNum: company.failedFaces }
}

/**
 * The second administrator is optional: without a name the spread adds an empty array, and the
 * letter has no line for them. The first is printed in any case.
 */
function composeLetter(company: string, { superAdministrator, administrator }: NonNullable<Company['letterPeople']>): string {
  const describe = ({ name, phone, idCard }: LetterPerson) => `${name}，手机号 ${phone}，身份证号 ${idCard}`
  return pdf(
    '企业授权书',
    `${company}授权以下人员管理本企业在 Quvera 平台的账号：`,
    '',
    `超级管理员：${describe(superAdministrator)}`,
    ...(administrator.name ? [`权限管理员：${describe(administrator)}`] : []),
    '',
    '企业公章：',
    '',
    '法定代表人签字：',
    '',
    '日期：',
  )
}
