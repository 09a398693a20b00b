/*
 * Builds the address books of customers and suppliers from short rows. make expands a row into a
 * full record, deriving ids, bank, account and phone from its position, and lets the details of a
 * seeded company override those of the row. seedCounterparties fills the books of the two main
 * companies with it. registered runs the same expansion over the rows of both books and some
 * further companies, to look one up by tax number, and its results belong to no book.
 */
import { bankOf, BUYER, SELLER, seedCompanies } from './companies'
import { daysAgo } from './dates'

/** What a company has noted down of somebody that it sells to or buys from. */
export interface Counterparty {
  id: string
  /** In whose book it stands, and in which of the two. */
  ownerId: string
  side: 'customer' | 'supplier'
  /** The company itself, where it is registered on the platform. */
  linkedId: string
  name: string
  /** Tax number. */
  rate: string
  bank: Branch
  account: string
  address: string
  contactAddress: string
  contactName: string
  contactPhone: string
  contactEmail: string
  titles: InvoiceTitle[]
  contacts: Contact[]
  createName: string
  createTime: string
}

/** Somebody in a company's book of those whom it pays. */
export interface Payee {
  ownerId: string
  name: string
  phone: string
  companyName: string
}

export interface InvoiceTitle {
  id: string
  supplierName: string
  supplierRate: string
  supplierAddress: string
  supplierBankName: string
  supplierBankCode: string
  supplierLinkPhone: string
}

export interface Contact {
  id: string
  name: string
  phone: string
  email: string
  address: string
}

export interface Branch {
  bankCode: string
  bankName: string
  code: string
  name: string
}

/** Head banks with their branches. */
export const BANKS = [
  { code: '102100099996', name: '中国工商银行', branches: ['宁波鄞州支行', '苏州高新技术产业开发区支行', '嘉兴南湖支行'] },
  { code: '105100000017', name: '中国建设银行', branches: ['宁波江北支行', '上海浦东分行', '杭州西湖支行'] },
  { code: '103100000026', name: '中国农业银行', branches: ['宁波北仑支行', '合肥蜀山支行'] },
  { code: '308584000013', name: '招商银行', branches: ['宁波分行营业部', '苏州科技城支行'] },
  { code: '313332082914', name: '宁波银行', branches: ['总行营业部', '鄞州中心区支行'] },
]

/**
 * A branch code is the first nine digits of the head bank's code and a number from 101:
 * 102100099996 gives 102100099101 for the first branch. An unknown code, or one that is not a
 * string, gives an empty list.
 */
export const branchesOf = (bankCode: unknown): Branch[] =>
  BANKS.filter(({ code }) => code === bankCode).flatMap(({ code: bankCode, name: bankName, branches }) =>
    branches.map((name, index) => ({ bankCode, bankName, code: `${bankCode.slice(0, 9)}${String(101 + index)}`, name: bankName + name })),
  )

type Row = [name: string, rate: string, address: string, contactName: string, linkedId?: string]

/**
 * The first two rows here and in BOUGHT_FROM are used again for the opposite book, so they should
 * stay in front.
 */
const SOLD_TO: Row[] = [
  ['澜舟精工有限公司', '913302030000002018', '浙江省宁波市鄞州区潘火街道金谷中路 88 号', '李婉清', BUYER],
  ['宁波远岚贸易有限公司', '913302060000002031', '浙江省宁波市北仑区新碶街道明州路 301 号', '顾明川', '203'],
  ['绍兴镜湖纺织机械有限公司', '913306020000004105', '浙江省绍兴市越城区镜湖大道 620 号', '竺青禾'],
  ['合肥云杉新能源科技有限公司', '913401000000004113', '安徽省合肥市蜀山区创新大道 2800 号', '汪启明'],
  ['杭州 "湖&山" 智能装备（集团）有限公司', '913301060000004121', '浙江省杭州市西湖区三墩镇西园五路 16 号 2 幢 #301 室', '欧阳 <静>'],
  ['上海浦潮轨道交通设备制造股份有限公司第二分公司', '913101150000004130', '上海市浦东新区川沙路 955 号', '陆晚舟'],
  ['温州东瓯阀门有限公司', '913303020000004148', '浙江省温州市鹿城区炬光园中路 119 号', '叶知秋'],
  ['无锡太湖精密铸造有限公司', '913202110000004156', '江苏省无锡市滨湖区胡埭工业园联合路 8 号', '尤嘉'],
  ['常州天宁电梯部件有限公司', '913204020000004164', '江苏省常州市天宁区青洋北路 143 号', '钱一诺'],
  ['湖州南浔木业机械有限公司', '913305030000004172', '浙江省湖州市南浔区强园西路 669 号', '沈木'],
  ['金华婺江包装有限公司', '913307020000004180', '浙江省金华市婺城区临江东路 233 号', '方婺'],
  ['台州椒江缝制设备有限公司', '913310020000004199', '浙江省台州市椒江区海虹大道 56 号', '应海虹'],
]

const BOUGHT_FROM: Row[] = [
  ['苏州澄禾机电&自动化（#2 厂）有限公司', '913205050000002026', '江苏省苏州市虎丘区科技城锦峰路 199 号', '沈知远', SELLER],
  ['嘉兴禾木传动科技有限公司', '913304020000005208', '浙江省嘉兴市南湖区亚太路 705 号', '郑柏年'],
  ['宁波宁桥金属制品有限公司', '913302050000005216', '浙江省宁波市江北区长兴路 689 号', '桥本安'],
  ['洛阳锐转轴承有限公司', '914103050000005224', '河南省洛阳市涧西区建设路 96 号', '锐志远'],
]

/** Registered on the platform, and in nobody's book yet. */
const REGISTERED: Row[] = [
  ['宁波甬江线缆有限公司', '913302040000006017', '浙江省宁波市江北区洪塘中路 101 号', '江一帆', '206'],
  ['南京钟山仪器仪表有限公司', '913201020000006025', '江苏省南京市玄武区玄武大道 699 号', '钟岚', '207'],
]

/**
 * Each fourth row gets no invoice title, so that case occurs in the data as well. Creation times
 * go back 11 days per row, starting 3 days ago.
 */
const make = (rows: Row[], firstId: number, ownerId: string, side: Counterparty['side']): Counterparty[] =>
  rows.map(([name, number, address, contactName, knownId = ''], index) => {
    // Titles and contacts append 1 and 2 to this id: 4501 has the title 45011 and the contact
    // 45012.
    const id = String(firstId + index)
    // what a company of the platform has told of itself holds
    const own = seedCompanies().find((company) => company.name === name)
    // A seeded company is linked by its name even if its row has no id, as with the second
    // supplier, which gets 204. An empty result means not registered, and registered passes over
    // such rows.
    const linkedId = own?.id ?? knownId
    // The credit code replaces the number in the row, so a lookup of a seeded company has to use
    // the credit code.
    const rate = own?.creditCode ?? number
    // Seeded companies get the first branch of the first bank, the one that bankOf names; the
    // others take turns through the list.
    const [bank] = branchesOf(BANKS[own ? 0 : index % BANKS.length]!.code)
    // The third customer, whose number ends in 000004105, gets 62220, 000004105 and 1002, joined
    // to 622200000041051002.
    const account = own ? bankOf(own).bankNo : `62220${rate.slice(-9)}${String(1000 + index)}`
    // Four digits complete the eleven of a mobile number: id 4501 at index 0 gives 8601 and so
    // 13800008601.
    const phone = `1380000${String(4100 + firstId + index).slice(-4)}`
    return {
      id,
      ownerId,
      side,
      linkedId,
      name,
      rate,
      bank: bank!,
      account,
      address,
      contactAddress: address,
      contactName,
      contactPhone: phone,
      contactEmail: `contact${id}@example.com`,
      titles: index % 4 === 3 ? [] : [titleOf(`${id}1`, { name, rate, address, bank: bank!, account, phone })],
      contacts: [{ id: `${id}2`, name: contactName, phone, email: `contact${id}@example.com`, address }],
      createName: side === 'customer' ? '沈知远' : '李婉清',
      createTime: daysAgo(3 + index * 11, '10:12:00'),
    }
  })

type Titled = Pick<Counterparty, 'name' | 'rate' | 'address' | 'bank' | 'account'> & { phone: string }

/**
 * The bank name is that of the head bank without the branch, and supplierBankCode takes the
 * account number, not a code of the bank.
 */
const titleOf = (id: string, { name, rate, address, bank, account, phone }: Titled): InvoiceTitle => ({
  id,
  supplierName: name,
  supplierRate: rate,
  supplierAddress: address,
  supplierBankName: bank.bankName,
  supplierBankCode: account,
  supplierLinkPhone: phone,
})

/**
 * The first ids lie far enough apart for the lists not to overlap: the twelve customers end at
 * 4512, before the suppliers begin at 4541. A longer list must stay within its gap.
 */
export const seedCounterparties = (): Counterparty[] => [
  ...make(SOLD_TO, 4501, SELLER, 'customer'),
  ...make(BOUGHT_FROM, 4541, BUYER, 'supplier'),
  // each of the two buys and sells
  ...make(BOUGHT_FROM.slice(0, 2), 4561, BUYER, 'customer'),
  ...make(SOLD_TO.slice(0, 2), 4571, SELLER, 'supplier'),
]

/** What a company that is registered on the platform has told about itself, by its tax number. */
export const registered = (rate: unknown): Counterparty | undefined =>
  make([...SOLD_TO, ...BOUGHT_FROM, ...REGISTERED], 4601, '', 'customer').find((one) => one.linkedId && one.rate === rate)
