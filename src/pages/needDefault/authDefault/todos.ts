/*
 * Maps kinds of to-dos to rows that say what a link in the detail opens, what is loaded, and which
 * buttons or component go with it. The buttons are built from the to-do's own ids and, for
 * `needDefault6`, from what its `load` has read. Their `act` opens a page, except for the consent
 * in `needDefault94`, which is sent from here.
 */
import { todoApi } from '@/api/todoApi'
import { open } from '@/platform/navigation'
import { refused } from '@/request/refusal'
import { idCardPictures, licenceOfCompany, licenceOfOrder } from '../links'
import { todo, type TodoRow } from '../todo'
import SealFlowTodo from './components/SealFlowTodo.vue'
import TargetOrderFlowTodo from './components/TargetOrderFlowTodo.vue'
import { answerJoinRequest } from './joinRequest'

/** The user has not been certified yet. */
const certifyPerson = (code: 5 | 55): TodoRow => ({
  code,
  links: { contractClickHtml: idCardPictures },
  buttons: () => [{ text: '现在去认证', act: () => open('pages/login/personalCertification') }],
})

/** Whether the seals have to be set at a computer first. The gateway may refuse to say, and users are sent there then, too. */
async function areSealsUnset() {
  // Only the reason 'refused' becomes true. A refusal for another reason, such as 'unsent', is
  // handed on as it is, so that it doesn't pass for unset seals.
  const answer = await todoApi.contractStatus()
  return refused(answer) && answer.reason === 'refused' ? true : answer
}

export default {
  needDefault1: { code: 1, links: { contractClickHtml: licenceOfOrder }, body: TargetOrderFlowTodo },
  needDefault3: {
    code: 3,
    links: { contractClickHtml: licenceOfOrder },
    buttons: ({ id, businessId }) => [
      {
        text: '现在去设置',
        act: () => open('pages/needDefault/authDefault/financeSetting', { businessId, needId: id, code: 3 }),
      },
    ],
  },
  needDefault4: { code: 4, links: { contractClickHtml: licenceOfOrder }, load: areSealsUnset, body: SealFlowTodo },
  needDefault5: certifyPerson(5),
  needDefault55: certifyPerson(55),
  needDefault6: todo({
    code: 6,
    links: { contractClickHtml: licenceOfCompany },
    load: ({ id }) => todoApi.getNeedCompId({ id }),
    buttons: ({ businessId, data }) => [
      {
        text: '现在去认证',
        // `data` may be missing; the page then gets an empty name.
        act: () => open('pages/worktable/createCompanyDetail', { id: businessId, companyName: data?.companyName ?? '' }),
      },
    ],
  }),
  needDefault94: {
    asListed: true,
    buttons: ({ code, businessId, page }) => [
      {
        text: '驳回申请',
        look: 'refuse',
        note: '点击“拒绝”后该成员无法加入您的企业，只能重新申请。',
        act: () => open('pages/needDefault/authDefault/needDefault94toReturn', { needCode: code, businessId }),
      },
      {
        text: '同意',
        note: '点击“同意”后该成员成功加入您的企业',
        question: { title: '确认同意该成员加入公司吗?' },
        // Leaving out the fourth argument is what makes this consent: any text there, even an
        // empty one, would refuse the person.
        act: () => answerJoinRequest(page.live, code, businessId),
      },
    ],
  },
} satisfies Record<string, TodoRow>
