import { daysAgo, day } from './dates'
import { sampleFile, type FileInfo } from './files'

/** 1 not certified, 2 under review, 3 certified, 4 refused, 5 revoked, 6 documents missing, 7 to be changed */
export type AuthStatus = 1 | 2 | 3 | 4 | 5 | 6 | 7

export const AUTH_STATUS: Record<AuthStatus, string> = {
  1: '未认证',
  2: '待审核',
  3: '已认证',
  4: '已拒绝',
  5: '已撤销',
  6: '缺少资料',
  7: '待变更',
}

/** A person with an account. What they are in a company is their `Membership`. */
export interface Person {
  id: string
  /** The same person as the certification knows them; never equal to `id`. */
  consumerId: string
  mobile: string
  userName: string
  /** Name as on the ID card; empty until it has been handed in. */
  fullName: string
  authStatus: AuthStatus
  authTime: string
  rejectReasons: string
  email: string
  address: string
  invitationCode: string
  createTime: string
  idCard: IdCard
  /** Failed face comparisons so far; the third leads to a manual review. */
  failedFaces: number
  /** So many comparisons fail before one fits. */
  unlikeFaces: number
  /** The company of a fresh login; another one can be chosen for a session. */
  defaultCompanyId?: string
  /** The account has been given up: nobody can log in to it any more. */
  isCancelled?: true
}

export interface IdCard {
  number: string
  /** 1 for a card that never expires */
  isLongTime: 0 | 1
  startDate: string
  endDate: string
  /** The side with the emblem. */
  front?: FileInfo
  /** The side with the portrait. */
  back?: FileInfo
}

export const noIdCard = (): IdCard => ({ number: '', isLongTime: 0, startDate: '', endDate: '' })

/** A card with a number that begins with these 17 digits and ends as the rule wants it. */
const idCard = (digits: string): IdCard => ({
  number: digits + '10X98765432'.charAt([...digits].reduce((sum, digit, place) => sum + Number(digit) * (2 ** (17 - place) % 11), 0) % 11),
  isLongTime: 0,
  startDate: day(-2100),
  endDate: day(5200),
  front: sampleFile('idfront.jpg'),
  back: sampleFile('idback.jpg'),
})

type Seed = Pick<Person, 'mobile' | 'fullName'> & Partial<Person>

const people: Seed[] = [
  { mobile: '13800000001', fullName: '李婉清', idCard: idCard('33020319880612452'), defaultCompanyId: '201' },
  { mobile: '13800000002', fullName: '周予安', idCard: idCard('33020419850307881'), defaultCompanyId: '201' },
  { mobile: '13800000003', fullName: '沈知远', idCard: idCard('32050519821123503'), defaultCompanyId: '202' },
  { mobile: '13800000004', fullName: '陆晚舟', idCard: idCard('31011519920401664') },
  { mobile: '13800000005', fullName: '', authStatus: 1 },
  { mobile: '13800000006', fullName: '方以宁', authStatus: 2, idCard: idCard('44030519950819332') },
  // colleagues of the six, so that lists of people fill more than a page
  { mobile: '13800002716', fullName: '顾明川', defaultCompanyId: '201' },
  { mobile: '13800002717', fullName: '林疏桐', defaultCompanyId: '201' },
  { mobile: '13800002718', fullName: '许景行', defaultCompanyId: '201' },
  { mobile: '13800002719', fullName: '苏念', defaultCompanyId: '201' },
  { mobile: '13800002720', fullName: '程砚秋', defaultCompanyId: '201' },
  { mobile: '13800002721', fullName: '温如玉', defaultCompanyId: '201' },
  { mobile: '13800002722', fullName: '韩立群', defaultCompanyId: '201' },
  { mobile: '13800002723', fullName: '叶知秋', defaultCompanyId: '201' },
  { mobile: '13800002724', fullName: '江临川', defaultCompanyId: '201' },
  { mobile: '13800002725', fullName: '宋清和', authStatus: 2, defaultCompanyId: '201' },
  { mobile: '13800002726', fullName: '阿依古丽·买买提江', defaultCompanyId: '201' },
  {
    mobile: '13800002727',
    fullName: '唐糖',
    authStatus: 4,
    rejectReasons: '身份证照片不清晰，请重新上传',
    unlikeFaces: 3,
    defaultCompanyId: '201',
  },
  { mobile: '13800003301', fullName: '秦舒然', defaultCompanyId: '202' },
  { mobile: '13800003302', fullName: '郑柏年', defaultCompanyId: '202' },
  { mobile: '13800003303', fullName: '白露', defaultCompanyId: '202' },
  { mobile: '13800003304', fullName: '何以笙', defaultCompanyId: '202' },
  // these have applied to join the buyer's company
  { mobile: '13800004401', fullName: '罗一舟' },
  { mobile: '13800004402', fullName: '孟晚晴' },
]

export const seedPeople = (): Person[] =>
  people.map((seed, index) =>
    newPerson({
      id: String(1001 + index),
      consumerId: String(5001 + index),
      authStatus: 3,
      authTime: (seed.authStatus ?? 3) === 3 ? daysAgo(400 - index) : '',
      createTime: daysAgo(420 - index),
      idCard: seed.authStatus === 1 ? noIdCard() : idCard(`3302031990010${String(1000 + index)}`),
      ...seed,
    }),
  )

export function newPerson(seed: Partial<Person> & Pick<Person, 'id' | 'consumerId' | 'mobile'>): Person {
  return {
    userName: seed.fullName || `用户${seed.mobile.slice(-4)}`,
    fullName: '',
    authStatus: 1,
    authTime: '',
    rejectReasons: '',
    email: '',
    address: '浙江省宁波市鄞州区',
    invitationCode: `QV${(Number(seed.id) * 7919).toString(36).toUpperCase()}`,
    createTime: daysAgo(0),
    idCard: noIdCard(),
    failedFaces: 0,
    unlikeFaces: 0,
    ...seed,
  }
}
