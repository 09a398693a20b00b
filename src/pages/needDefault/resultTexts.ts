/** The result page's texts about an act, by the todo's code. The first one that fits is shown. */
export interface ResultTexts {
  /**
   * `resultText` turns the given code into a number, so "31" from a query finds 31, and takes the
   * first entry that lists it. That choice is final: if no text of the entry fits, the result is
   * empty and later entries are not tried. A code therefore belongs in one entry only, as a second
   * would never be reached. Codes share an entry where their wording is the same, such as 58 and
   * 63. Code 61 has a text for status 2 alone, so any other outcome shows nothing.
   */
  codes: readonly number[]
  /** The record that the acting page hands over. */
  record: 'orderInfo' | 'asnInfo'
  /**
   * The order carries meaning, and a text without conditions has to come last because it fits
   * everything. For code 57, status 2 takes the first text whatever the record holds. With status
   * 1 and `lastPerson` 0 the first is passed over and the second fits; with `lastPerson` 1, or
   * none, the third is left. For code 31 the refusal has to stand first: after a refusal the
   * record may still hold status 2 and `isApprove` 0, which would fit the text for a placed order.
   */
  texts: readonly ResultText[]
}

/**
 * Both conditions must be met, and one that is left out does not restrict. The outer `status` is
 * the outcome of the act, while a `status` within `holds` is a field of the record: placing order
 * 31 has outcome 1, and a record with status 2 and `isApprove` 0 then gets the second text. Values
 * are compared as numbers, so false fits 0 and true fits 1. A missing, null or empty value fits
 * nothing, not even 0: without `checkedContract`, code 34 finds no text. With a list, one equal
 * number is enough.
 */
export interface ResultText {
  /** Outcome of the act; several where one text serves them. */
  status?: number | readonly number[]
  /** Values that the record must hold. */
  holds?: Readonly<Record<string, number | readonly number[]>>
  /** `{field}` shows a field of the record, `[word]` is a link that works on a computer only, `[word|target]` one that works here. */
  text: string
}

// odd punctuation included, these texts are agreed with the web console
export const resultTexts: readonly ResultTexts[] = [
  {
    codes: [31, 60],
    record: 'orderInfo',
    texts: [
      {
        status: 2,
        text: '您已驳回{directionalCompanyName}的订单， 平台同步通知至{directionalCompanyName}， 您可以选择与{directionalCompanyName}负责人协商尽快完成合同的修订并重新上传合同，以免耽误您下订单。',
      },
      {
        holds: { status: 2, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}， 平台同步通知至您的供应商{directionalCompanyName}， 2个工作日内平台自动完成订单信息录入，您也可以现在去“[维护订单信息]”（点击"维护订单信息"即可访问维护订单界面)或者稍后从[维护订单列表]中查看状态并完成订单信息录入工作。',
      },
      {
        holds: { status: 2, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后， 下单至{directionalCompanyName}，同时订单将进入“ 维护订单 ”阶段。平台将在2个工作日内自动完成订单信息录入，您也可以在审核通过后访问“维护订单 ”界面自行完成订单信息录入工作。',
      },
      {
        holds: { status: 3, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName},平台同步通知至{directionalCompanyName}负责人， 目前订单信息录入已完成，请您在“[跟踪订单列表]”中查看订单的状态。',
      },
      {
        holds: { status: 3, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单至{directionalCompanyName}。目前订单信息“复核中”，复核成功后，订单将进入跟踪阶段。',
      },
    ],
  },
  {
    codes: [32],
    record: 'orderInfo',
    texts: [
      {
        status: 2,
        text: '您已驳回{directionalCompanyName}订单， 平台同步通知至{directionalCompanyName}， 您也可以选择与{directionalCompanyName}负责人协商尽快完成合同的修订后重新上传，以免耽误您下订单。',
      },
      {
        holds: { status: 2, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动完成订单信息录入，您也可以现在去“[维护订单信息]”、 或者稍后选择从[维护订单列表]中访问，查看订单与合同状态。',
      },
      {
        holds: { status: 2, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单至{directionalCompanyName}。同时，订单将进入“维护订单”阶段，您可以在此阶段完成用印相关操作。',
      },
      {
        holds: { status: 3, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动完成订单信息录入，您也可以现在去“[维护订单信息]”（点击"维护订单信息"即可访问维护订单界面)、去“[合同用印]”（点击"合同用印"即可访问合同用印界面）或者稍后选择从[维护订单列表]中访问，查看订单与合同状态。',
      },
      {
        holds: { status: 3, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单至{directionalCompanyName}。目前订单信息“复核中”，复核成功后，订单将进入跟踪阶段。',
      },
    ],
  },
  {
    codes: [33],
    record: 'orderInfo',
    texts: [
      {
        status: 2,
        text: '您已驳回{directionalCompanyName}订单，平台会消息通知对方公司，您也可以选择与对方负责人协商尽快完成“报价单”以及其他相关资料的修订后重新上传以免耽误您下订单。',
      },
      {
        holds: { status: 2, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}， 2个工作日内平台完成订单信息录入，您可以选择去“[维护订单信息]”完成订单信息录入。',
      },
      {
        holds: { status: 2, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}， 2个工作日内平台完成订单信息录入，待审批通过后您可以选择去“ 维护订单信息 ”完成订单信息录入。',
      },
      {
        holds: { status: 3, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}， 您现在可以选择[合同用印]或者稍后从维护订单列表中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 3, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}， 您可以在审核通过后选择合同用印或者从维护订单列表中进入去查看订单与合同的状态。',
      },
    ],
  },
  {
    codes: [40],
    record: 'orderInfo',
    texts: [
      {
        status: 2,
        text: '您已驳回{directionalCompanyName}订单，平台会消息通知对方公司，您也可以选择与对方负责人协商尽快完成“报价单”以及其他相关资料的修订后重新上传以免耽误您下订单。',
      },
      {
        holds: { status: 2, isSign: 0, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]或者稍后从[维护订单列表]中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 2, isSign: 1, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]或者稍后从[维护订单列表]中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 2, isSign: 0, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以在审批通过后去“维护订单信息“或者从维护订单列表中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 2, isSign: 1, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以在审核通过后去“维护订单信息” 或者从维护订单列表中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 3, isSign: 0, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会同步消息给{directionalCompanyName}，您去”[合同用印]”或者稍后选择从维护订单列表中访问查看订单与合同状态。',
      },
      {
        holds: { status: 3, isSign: 1, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}负责人， 目前订单信息与合同信息对比中可在“[订单维护列表]”中查看，当订单信息与合同对比完成后将进入订单跟踪阶段。',
      },
      {
        holds: { status: 3, isSign: 0, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台会同步消息给{directionalCompanyName}，审核通过后您可以去”合同用印”或者选择从维护订单列表中访问查看订单与合同状态。',
      },
      {
        holds: { status: 3, isSign: 1, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}负责人， 目前订单信息与合同信息对比中可在“[订单维护列表]”中查看，当订单信息与合同对比完成后将进入订单跟踪阶段。',
      },
    ],
  },
  {
    codes: [34],
    record: 'orderInfo',
    texts: [
      {
        holds: { status: 2, checkedContract: 0, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]或者稍后从[维护订单列表]中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 2, checkedContract: 1, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]或者稍后从[维护订单列表]中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 2, checkedContract: 0, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以在审核通过后去“维护订单信息或者从维护订单列表中进入去查看订单与合同的状态或申请合同用印。',
      },
      {
        holds: { status: 2, checkedContract: 1, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台会消息通知{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以在审核通过后去“维护订单信息“或者从维护订单列表中进入去查看订单与合同的状态。',
      },
      {
        holds: { status: 3, checkedContract: 0, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台会同步消息给{directionalCompanyName}，您去”[合同用印]”或者稍后选择从维护订单列表中访问查看订单与合同状态。',
      },
      {
        holds: { status: 3, checkedContract: 1, isApprove: 0 },
        text: '您已经下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}负责人， 目前订单信息与合同信息对比中可在“[订单维护列表]”中查看，当订单信息与合同对比完成后将进入订单跟踪阶段。',
      },
      {
        holds: { status: 3, checkedContract: 0, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台会同步消息给{directionalCompanyName}，在审核通过后您可以去” 合同用印”或者选择从维护订单列表中访问查看订单与合同状态。',
      },
      {
        holds: { status: 3, checkedContract: 1, isApprove: 1 },
        text: '您的订单已进入审批流程，待审核通过后，下单给{directionalCompanyName}，平台同步通知至{directionalCompanyName}负责人， 目前订单信息与合同信息对比中可在“[订单维护列表]”中查看，当订单信息与合同对比完成后将进入订单跟踪阶段。',
      },
    ],
  },
  {
    codes: [36],
    record: 'orderInfo',
    texts: [
      {
        holds: { checkedContract: 1, isPlaceOrder: 1 },
        text: '您已经上传合同成功平台同步通知至{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]”（这几个字点进去可以进入维护订单的界面)、或者稍后从[维护订单列表]中进入去完成订单信息的录入。',
      },
      {
        holds: { checkedContract: 0, isPlaceOrder: 1 },
        text: '您已经上传合同成功 平台同步通知至{directionalCompanyName}， 2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]”（这几个字点进去可以进入维护订单的界面)、“现在去[合同用印]”（这几个字点进去可以进入合同用印的界面）或者稍后从[维护订单列表]中进入去完成订单信息录入并且去合同用印。',
      },
      {
        holds: { checkedContract: 1, isPlaceOrder: 0 },
        text: '合同上传后,请您及时下订单给{directionalCompanyName}， 平台在2个工作日内会以您用印的合同为准来完成订单信息录入 ，您也可以去[维护订单信息]中自主去完成订单信息录入，订单信息录入完成后会进入到跟踪订单阶段，您将会收到跟踪订单的各类待办事项',
      },
      {
        holds: { checkedContract: 0, isPlaceOrder: 0 },
        text: '合同上传后,请您及时下订单给对方{directionalCompanyName}，2个工作日内平台自动会完成订单信息录入，您可以选择去“[维护订单信息]”（点击""维护订单信息""即可访问维护订单界面)、自主完成订单信息录入 也可以去”[合同用印]”完成合同盖章（点击""合同用印""即可访问合同用印界面）、或者稍后从[维护订单列表]中进入去完成订单信息录入并且去合同用印。"',
      },
    ],
  },
  {
    codes: [56],
    record: 'orderInfo',
    texts: [
      {
        status: 2,
        text: '您已驳回{companyName}的合同，平台同步通知至{companyName}， 您可以选择与{companyName}负责人协商尽快完成合同的修订并重新上传合同，以免耽误双方订单生效。',
      },
      {
        holds: { isPlaceOrder: 1, isSign: 1 },
        text: '您已经确认合同成功，2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]”、“或者稍后从[维护订单列表]中进入去完成订单信息录入。',
      },
      {
        holds: { isPlaceOrder: 1, isSign: 0 },
        text: '您已经确认合同成功，2个工作日内平台自动会完成订单信息录入，您也可以现在去“[维护订单信息]”、“[现在去合同用印]”或者稍后从[维护订单列表]中进入去完成订单信息录入并且去合同用印。',
      },
      {
        holds: { isPlaceOrder: 0, isSign: 1 },
        text: '您已经确认合同成功 您的客户还未下订单给您，请您联系对方公司{companyName}负责人尽快下订单给您。 平台在2个工作日内以您用印的合同为准来完成订单信息录入 ，也可以去[已发布定向产品清单]中自主去完成订单信息录入 ，订单信息完成录入、对方完成下订单后 订单会进入到跟踪订单阶段，您将会收到跟踪订单的各类待办事项。',
      },
      {
        holds: { isPlaceOrder: 0, isSign: 0 },
        text: '您已经确认合同成功, 您的客户还未下订单给您，请您联系对方公司{companyName}负责人尽快下订单给您。 合同还未完成用印，您可以现在去用印 ，平台在2个工作日内以您用印的合同为准来完成订单信息录入 ，也可以去[已发布定向产品清单]中自主去完成订单信息录入 ，订单信息完成录入、合同用印完成、对方完成下订单后 订单会进入到跟踪订单阶段，您将会收到跟踪订单的各类待办事项。',
      },
    ],
  },
  {
    codes: [57],
    record: 'orderInfo',
    texts: [
      { status: 2, text: '您已经驳回了{roleName}{placeUserName}下订单请求，平台会同步消息给发起人{placeUserName} 。' },
      {
        holds: { lastPerson: 0 },
        text: '您已经审批成功！采购订单{orderCodeLastsix}（订单号后6位）按照审批流，审批结束后方可下订单给供应商{supplierInfo}，平台会同步消息给发起人{placeUserName}。',
      },
      {
        text: '您已经审批成功！采购订单{orderCodeLastsix}（订单号后6位）可以直接下订单给供应商{supplierInfo}，平台会同步消息给发起人{placeUserName}。',
      },
    ],
  },
  {
    codes: [58, 63],
    record: 'orderInfo',
    texts: [
      { status: 2, text: '您已经驳回了{contractTypeName}申请，平台会同步消息给{contractTypeName}发起人{placeUserName}。' },
      { holds: { lastPerson: 0 }, text: '您已审批成功 ！您审批“同意”后，{contractTypeName}按照审批流审批结束后方可用印。' },
      { text: '您已审批成功 ！{contractTypeName} 贵司{roleName}{placeUserName}已经可以直接用印了，平台会同步消息给{placeUserName}。' },
    ],
  },
  {
    codes: [61],
    record: 'orderInfo',
    texts: [
      {
        status: 2,
        text: '您已驳回{directionalCompanyName}的订单， 平台同步通知至{directionalCompanyName}， 您可以选择与{directionalCompanyName}负责人协商尽快完成合同的修订并重新上传合同，以免耽误您下订单。',
      },
    ],
  },
  {
    codes: [38],
    record: 'orderInfo',
    texts: [{ text: '重新上传后平台将会把您最新上传资料通知到您的客户{companyName}，请注意查收客户下单提醒消息。' }],
  },
  {
    codes: [39],
    record: 'orderInfo',
    texts: [{ text: '重新修改后平台将会把您最新修改的订单信息通知到您的客户{companyName}，请注意查收客户下单提醒消息。' }],
  },
  {
    codes: [45],
    record: 'orderInfo',
    texts: [
      {
        text: '您已经提交了{supplierName}付款申请，付款日期为{payDate}，付款后成功后 平台会消息提醒您和您的供应商{supplierName}，请在[跟踪订单列表]中查看状态',
      },
    ],
  },
  {
    codes: [47],
    record: 'orderInfo',
    texts: [{ text: '您已经完成确认，平台也会同步消息通知您的客户{companyName}，让您的客户放心。' }],
  },
  {
    codes: [64],
    record: 'orderInfo',
    texts: [
      { status: 2, text: "您已经拒绝了“授权支付'协议，平台会待办方式提醒您和订单相关的付款事项。" },
      { text: '您成功设定了“授权支付“平台将按照您设定的付款条件和付款时间安排付款，付款记录可在跟踪订单列表中查询。' },
    ],
  },
  {
    codes: [99],
    record: 'orderInfo',
    texts: [
      { status: 2, text: '您已拒绝了签核协议。' },
      { text: '您已签核成功，平台会按您的委托执行付款，您可以在[付款记录]中查看付款结果。' },
    ],
  },
  {
    codes: [1],
    record: 'asnInfo',
    texts: [
      {
        text: '您已设置“定向产品订单审批”成功，平台将按照您设置的审批流程推送对应的审批人， 审批结束后，订单方可被您的供应商收到，您可以前往“控制台”---[审批设置|settings]-- 定向产品采购审批设置中查看审批流。',
      },
    ],
  },
  {
    codes: [3],
    record: 'asnInfo',
    texts: [
      {
        text: "您已完成“财务审批设置'，贵司转账制单、提现需要按照您设置的审批流程推送对应的审批人，审批结束后，方可完成转账制单、提现操作，您可以前往“控制台”---审批设置--[财务审批设置]中查看审批流。",
      },
    ],
  },
  {
    codes: [4],
    record: 'asnInfo',
    texts: [
      {
        holds: { isPass: 1 },
        text: '您已将采购合同用印审批/销售合同用印审批/其他文件用印审批设置为自动审批，当发起采购合同用印/销售合同用印/其他文件用印, 用印时将不需要经过审批可以直接用印',
      },
      {
        holds: { isPass: 0 },
        text: '您已经完成了采购合同用印审批设置、销售合同用印审批设置、其他文件用印审批设置 ，平台将按照您设置的审批流程推送对应的审批人。',
      },
    ],
  },
  {
    codes: [94],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '同意成员{fullName}{mobile}加入成功，可至PC端“控制台”用户管理中查看和分配角色。' },
      { status: 2, text: '已拒绝{fullName}{mobile}加入企业的申请。' },
    ],
  },
  {
    codes: [100],
    record: 'asnInfo',
    texts: [{ text: '您已签核成功，可在[我的-企业认证|certification]中查看签核后的服务合同内容。' }],
  },
  {
    codes: [65],
    record: 'asnInfo',
    texts: [
      { holds: { resultCode: 3 }, text: '您已经完成发货, 您可至PC端打印发货单号{asnCode}, 您可在PC端发货记录中注意查看订单的发货记录。' },
      {
        holds: { resultCode: [1, 2] },
        text: '您已经完成备货，您可至PC端打印发货单号{asnCode}, 请您在PC端发货记录中注意查看订单的发货记录。',
      },
    ],
  },
  {
    codes: [66],
    record: 'asnInfo',
    texts: [
      { status: 2, text: '确认收料后也代表了货物已经验收，物料状态会在收货记录、验收记录里更新。' },
      { status: 3, text: '您确认收货成功，请将货物转交给质检人员，货物将进行质量检验，物料状态会在收货记录中更新。' },
      { status: 1, text: '您已经反馈异常成功，平台会同步消息给您的供应商，可在PC端收货记录查看详情。' },
    ],
  },
  {
    codes: [67, 72],
    record: 'asnInfo',
    texts: [
      { status: [1, 2], text: '您已经选好物料，可在PC端打印发运单{asnCode},可在PC端发货记录里查看进度。' },
      { status: 3, text: '您已经补发完成，可在PC端打印发运单{asnCode},可在PC端发货记录里查看进度。' },
      { status: 4, text: '您已经申诉完成，平台会同步消息给您的客户，可在PC端发货记录查看详情。' },
    ],
  },
  {
    codes: [68],
    record: 'asnInfo',
    texts: [{ text: '您已经填写完成，你可以PC端打印发货单{asnCode},可在PC端发货记录里查看详情。' }],
  },
  {
    codes: [69],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '撤销成功，可在PC端收货记录里查看最新状态。' },
      { status: 2, text: '您已驳回成功，可在PC端收货记录里查看进度。' },
    ],
  },
  {
    codes: [70],
    record: 'asnInfo',
    texts: [{ text: '您已成功上传，对方确认收货后，您可以在PC端发货记录中查看进度。' }],
  },
  {
    codes: [71],
    record: 'asnInfo',
    texts: [
      { status: 1, text: "您已确认，供应商{supplierName}将按您确认的地址发货, 您可在PC端'收货记录中'查看进度。" },
      { status: 2, text: "您已经修改地址成功，供应商{supplierName}将按您最新的地址发货, 您可在PC端'收货记录中'查看进度。" },
    ],
  },
  {
    codes: [73],
    record: 'asnInfo',
    texts: [
      { holds: { approveStatus: 2 }, text: '您已经提交成功，目前待{waitApproveUserName}审批,[查看审批流|progress]。' },
      { holds: { approveStatus: 1 }, text: '您的发票申请已通过，可在pc端填写发票信息，您可在pc端的开票记录中填写' },
    ],
  },
  {
    codes: [74],
    record: 'asnInfo',
    texts: [
      { holds: { isWriteAddress: 2 }, text: '请您及时填写发票寄送地址，或者您可在PC端 开票记录 中查看并寄送。' },
      { holds: { isWriteAddress: 1 }, text: '发票已开并寄送成功，您可在pc端的开票记录中填写' },
      { holds: { isWriteAddress: 3 }, text: '电子发票已开具成功，您可在pc端的开票记录中填写' },
    ],
  },
  {
    codes: [75],
    record: 'asnInfo',
    texts: [{ text: '发票已寄送成功！您可在pc端的开票记录中填写' }],
  },
  {
    codes: [76, 77],
    record: 'asnInfo',
    texts: [
      { holds: { isShowType: 2 }, text: '您已经审核完成，您可在PC端 收票记录 中确认发票内容。' },
      { holds: { isShowType: 1 }, text: '您已反馈异常成功，平台会同步通知您的供应商{companyName},您可在PC端 收票记录 中查看详情。' },
      { holds: { isShowType: 3 }, text: '您已完成发票签收，您可在PC端 收票记录 中查看详情。' },
    ],
  },
  {
    codes: [78],
    record: 'asnInfo',
    texts: [{ holds: { success: 0 }, text: '您已经驳回了开票申请，平台会同步消息给发起人{userName} 。' }, { text: '您已审批成功 ！' }],
  },
  {
    codes: [79],
    record: 'asnInfo',
    texts: [{ text: '您已成功上传，对方确认收票后，您可以在 收票记录 中查看进度。' }],
  },
  {
    codes: [80],
    record: 'asnInfo',
    texts: [{ text: '您已设置“开票审批”成功，您可以前往pc端“控制台”--- 审批设置 -- 销售开票审批设置中查看审批流。' }],
  },
  {
    codes: [81],
    record: 'asnInfo',
    texts: [{ text: '您已上传预验收材料，平台将同步对方的确认结果，请及时查看。' }],
  },
  {
    codes: [82],
    record: 'asnInfo',
    texts: [{ text: '您已上传验收材料，平台将同步对方的确认结果，请及时查看。' }],
  },
  {
    codes: [83],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '您已确认了对方提供的材料，预验收成功，请在PC端预验收记录中查看详情。' },
      { status: 2, text: '您已驳回了对方预验收的请求，平台将您的预验收结果和理由同步反馈至对方。' },
    ],
  },
  {
    codes: [84],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '您已确认了对方提供的材料，验收成功，请在PC端验收记录中查看详情。' },
      { status: 2, text: '您已驳回了对方验收的请求，平台将您的验收结果和理由同步反馈至对方。' },
    ],
  },
  {
    codes: [85, 86],
    record: 'asnInfo',
    texts: [{ text: '您已补充材料成功，平台会反馈对方确认结果给您。' }],
  },
  {
    codes: [87],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '您已全部确认验收成功，可在PC端验收记录中查看详情。' },
      { status: 2, text: '您已验收了{num}{unit}物料，还剩下{otherNum}{unit}物料没有处理，您可以[继续处理|continue]。' },
      { status: 3, text: '您已标记异常了{num}{unit}物料，还剩下{otherNum}{unit}物料没有处理，您可以[继续处理|continue]。' },
      { status: 4, text: '您已成功提交反馈，平台将通知您的供应商,并可在PC端验收记录中查看详情。' },
    ],
  },
  {
    codes: [88, 92],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '您已经补发完成，可在PC端打印发货单{asnCode},请您尽快填写物流信息，可在PC端发货记录查看进度。' },
      { status: 2, text: '您已经选好物料，可在PC端打印发货单{asnCode},,请您尽快填写物流信息，可在PC端发货记录进行填写。' },
      { status: 3, text: '您已处理完成待对方确认，平台会把对方确认结果反馈给您。' },
      { status: 4, text: '您已经申诉完成，可在PC端验收记录里查看进度。' },
    ],
  },
  {
    codes: [89],
    record: 'asnInfo',
    texts: [{ text: '您已上传成功，待对方反馈结果。' }],
  },
  {
    codes: [90],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '撤销成功，可在PC端验收记录里看出最新状态。' },
      { status: 2, text: '您已驳回成功，可在PC端验收记录里查看进度。' },
    ],
  },
  {
    codes: [91],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '您已确认对方对于验收物料异常的处理方式，此次验收异常处理结束，您可在PC端验收记录查看详情。' },
      { status: 2, text: '您已驳回了对方对于验收物料异常的处理方式，您可在PC端验收记录查看详情。' },
    ],
  },
  {
    codes: [93],
    record: 'asnInfo',
    texts: [
      { status: 1, text: '您已处理完成，对方确认后，平台会把对方确认结果反馈给您。' },
      { status: 2, text: '您已成功提交申诉，对方确认后，您可以在PC端验收记录中查看进度。' },
    ],
  },
]
