/**
 * Holds the legal texts as ready HTML, built once when the module loads. A lookup with an unknown
 * key gives undefined, which callers have to handle.
 */
export interface Agreement {
  title: string
  /** Rich text. */
  content: string
}

/**
 * The numeral comes from a string of six characters, so an agreement can have six clauses at most.
 * Title and clauses go into the markup unescaped and must be valid HTML themselves.
 */
const agreement = (title: string, ...clauses: string[]): Agreement => ({
  title,
  content:
    `<h2 style="text-align:center">${title}</h2><p>欢迎使用 Quvera。请在使用前仔细阅读并理解本协议的全部内容。</p>` +
    clauses.map((clause, index) => `<p><strong>第${'一二三四五六'[index]}条</strong>　${clause}</p>`).join('') +
    '<p style="text-align:right">Quvera 平台</p>',
})

/** By code, and one by its title. */
export const AGREEMENTS: Record<string, Agreement | undefined> = {
  'qvra-code-02': agreement(
    '用户服务协议',
    '用户应以真实身份注册账号，并妥善保管手机号与验证码。',
    '用户在平台上提交的订单、合同与审批记录，对其所代表的企业具有约束力。',
    '平台为企业之间的交易提供信息服务，不是交易的任何一方。',
  ),
  'qvra-code-09': agreement(
    '隐私协议',
    '我们仅为提供服务之目的收集您的手机号、实名信息与设备标识。',
    '您的身份证照片与人脸信息仅用于实名认证，不会提供给其他用户。',
    '您可以随时在“我的”中查询、更正您的信息，或注销账号。',
  ),
  'qvra-code-12': agreement(
    '用户注销协议',
    '注销后，账号下的个人信息将被删除，且无法恢复。',
    '仍有未完成的订单或待办时，请先处理完毕再申请注销。',
  ),
  'qvra-code-04': agreement(
    '平台电子签章使用协议',
    '电子签章与实物印章具有同等法律效力。',
    '企业应指定专人管理电子签章，并设置用印审批流程。',
  ),
  'qvra-code-11': agreement('数字证书申请及使用协议', '数字证书由企业授权的管理员申请。', '证书信息发生变化时，应及时申请更新。'),
  人脸识别服务用户授权书: agreement(
    '人脸识别服务用户授权书',
    '您同意平台为实名认证之目的采集并比对您的人脸信息。',
    '比对完成后，平台不保留原始影像。',
  ),
}
