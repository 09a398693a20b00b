/*
 * Lets people in by face and registers new accounts. A face login takes two calls: initLoginFace
 * starts the comparison, and loginFace opens a session only after it succeeds. registerAuth makes
 * all its checks before its first write, because personByMobile creates the account for a new
 * number.
 */
import type { Handlers } from '../call'
import { foundCompany } from '../flows/certification'
import { compareFace, startFace } from '../flows/faces'
import { checkSmsCode, openSession, personByMobile } from '../flows/session'
import { refuse } from '../refuse'

/** The other ways to an account: with one's face, and by registering. */
export default {
  loginApi: {
    initLoginFace({ world, body }) {
      // A plain search instead of personByMobile, so that an unknown number is refused and gets no
      // account.
      const person = world.people.find(({ mobile }) => mobile === body.phone)
      if (!person) throw refuse('未查询到相应用户信息')
      return startFace(world, person)
    },
    loginFace({ world, body }) {
      const person = personByMobile(world, String(body.phone))
      if (!compareFace(world, person, body.certifyId)) throw refuse('人脸比对失败，请重试')
      return openSession(world, person)
    },

    loginInfo: ({ world, body }) => (world.people.some(({ mobile }) => mobile === body.phone) ? 1 : 0),
    registerAuth({ world, body }) {
      const { phone, code } = body.sendSmsVo
      // Comes first, so a wrong code ends the registration before any other answer is given.
      checkSmsCode(code)
      if (world.people.some(({ mobile }) => mobile === phone)) throw refuse('该手机号已经注册')
      const { invitationCode, companyName } = body
      if (invitationCode && !world.people.some((person) => person.invitationCode === invitationCode)) throw refuse('邀请码不存在')
      const name = String(companyName ?? '').trim()
      // a refused company must leave no account behind
      if (world.companies.some((company) => company.name === name)) throw refuse('该企业已在平台注册，请申请加入')
      const person = personByMobile(world, phone)
      // The company needs its founder, so the person is made first. A name that is blank after
      // trimming founds nothing, and companyId comes back empty.
      const company = name ? foundCompany(world, name, person) : undefined
      return { companyId: company?.id ?? '', consumerId: person.consumerId, mobile: phone }
    },
  },
} satisfies Handlers
