import type { FieldRule } from 'vant'

/**
 * Rules for the fields of a form. A field shows the message of its first rule that fails, so `required` stands first;
 * the others pass an empty field.
 */
const WHILE_TYPING: FieldRule['trigger'] = ['onChange', 'onBlur']

export function required(message: string, trigger = WHILE_TYPING): FieldRule {
  return { required: true, pattern: /\S/, message, trigger }
}

/** A text of a certain form, looked at when the user leaves the field. */
export function matches(pattern: RegExp, message: string): FieldRule {
  return { pattern, validateEmpty: false, message, trigger: 'onBlur' }
}

/** Fails never, but tells that the form is being checked as a whole. */
export const whenChecked = (tell: () => void): FieldRule => ({ trigger: 'onSubmit', validator: () => (tell(), true) })

/** Whether a field of this rule would take the value, for what stands in no field just now. Nothing at all passes. */
export const passes = (value: unknown, { pattern }: FieldRule) => !pattern || String(value ?? '') === '' || pattern.test(String(value))

/** A mobile number of mainland China. */
export const mobile = (message = '手机号码不正确') => matches(/^1[3-9]\d{9}$/, message)

/** A mobile number or a landline, of which only a mobile number with a digit too many is surely wrong. */
export const phone = (message = '电话号码不正确') => matches(/^(?!(\+86)?\D*1(\D*\d){11})/, message)

export const chineseName = (message = '姓名必须为中文') => matches(/^\p{Script=Han}+$/u, message)

export const email = (message = '邮箱不正确') => matches(/^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/, message)

/** Of a company: older ones are digits only. */
export const taxNumber = (message = '税号格式不正确') => matches(/^[\dA-Z]{18}$/, message)

const NO_MONEY = '金额为数字且最多只能含有两位小数'
export const money = (message = NO_MONEY) => matches(/^\d+(\.\d{1,2})?$/, message)

/** What is added to a price, or taken off. */
export const surcharge = (message = NO_MONEY) => matches(/^-?\d+(\.\d{1,2})?$/, message)

/** Of papers or parcels, or of days without a limit. */
export const count = (message = '请输入整数') => matches(/^\d+$/, message)

/** The number of a bank account. */
export const account = (message = '请输入正确的开户账号') => matches(/^\d+$/, message)

/** What was agreed lies at most 300 days ahead. */
export const days = (message = '时长请输入整数且不能超过300天') => matches(/^([1-9]\d?|[12]\d\d|300)$/, message)

export function idCard(message = '身份证格式不正确'): FieldRule {
  return { validator: isIdCard, validateEmpty: false, message, trigger: 'onBlur' }
}

/** Whether a resident ID number holds a date that exists and ends with its right check digit. */
export function isIdCard(number: string): boolean {
  const parts = /^\d{6}(\d{4})(\d{2})(\d{2})\d{3}[\dXx]$/.exec(number)
  if (!parts) return false
  const [year, month, day] = parts.slice(1).map(Number) as [number, number, number]
  const born = new Date(year, month - 1, day)
  if (born.getMonth() !== month - 1 || born > new Date()) return false
  const sum = [...number.slice(0, 17)].reduce((total, digit, index) => total + Number(digit) * (2 ** (17 - index) % 11), 0)
  return '10X98765432'.charAt(sum % 11) === number.charAt(17).toUpperCase()
}
