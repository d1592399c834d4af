import type { Strings } from '../../strings/texts'

interface PasswordRule {
  isMet: (password: string) => boolean
  /** The text of the rule in the list of rules. */
  text: keyof Strings
}

/** The rules for a strong password. */
export const passwordSchema = {
  min: { isMet: (password) => password.length >= 8, text: 'passwordValidate4' },
  uppercase: { isMet: (password) => /[A-Z]/.test(password), text: 'passwordValidate2' },
  lowercase: { isMet: (password) => /[a-z]/.test(password), text: 'passwordValidate1' },
  digits: { isMet: (password) => /[0-9]/.test(password), text: 'passwordValidate3' },
} satisfies Record<string, PasswordRule>

export type PasswordRuleName = keyof typeof passwordSchema

/** The names of the rules that a password does not meet. Empty for a strong password. */
export const passwordValidator = (password: string) =>
  (Object.keys(passwordSchema) as PasswordRuleName[]).filter(
    (name) => !passwordSchema[name].isMet(password),
  )

const extended = '\\u00A0-\\uD7FF\\uF900-\\uFDCF\\uFDF0-\\uFFEF'
const letter = `a-zA-Z${extended}`
const atom = `[${letter}\\d!#$%&'*+\\-/=?^_\`{|}~]+`
const quotedCharacter = `[\\x01-\\x08\\x0B\\x0C\\x0E-\\x1F\\x7F\\x21\\x23-\\x5B\\x5D-\\x7E${extended}]`
const escapedCharacter = `\\\\[\\x01-\\x09\\x0B-\\x7F${extended}]`

// Each character matches only one branch, so these patterns never backtrack and stay fast.
const plainName = new RegExp(`^${atom}(?:\\.${atom})*$`)
const quotedName = new RegExp(`^"(?:${quotedCharacter}|${escapedCharacter}|\\t|\\r\\n\\t)*"$`)
const domainCharacters = new RegExp(`^[${letter}\\d][${letter}\\d\\-._~]*[${letter}]$`)
const dotBeforeLastLabel = new RegExp(`[${letter}\\d]\\.[${letter}]`)

export function validateEmail(email: string) {
  if (email.includes('..')) return false
  const at = email.lastIndexOf('@')
  const name = email.slice(0, Math.max(at, 0))
  const domain = email.slice(at + 1).replace(/\.$/, '')
  return (
    (plainName.test(name) || quotedName.test(name)) &&
    domainCharacters.test(domain) &&
    dotBeforeLastLabel.test(domain)
  )
}

interface FirstStepForm {
  restaurantName?: string
  phone?: string
  email?: string
  password?: string
}

/** Checks the first page of the older registration form. */
export function validateRegisterFirstStep(form: FirstStepForm, strings: Strings) {
  const checks: [keyof FirstStepForm, boolean, string][] = [
    ['restaurantName', Boolean(form.restaurantName?.trim()), strings.pleaseInsertRestaurant],
    ['phone', /^0\d{8,9}$/.test(form.phone ?? ''), strings.register_invalid_phone],
    ['email', validateEmail(form.email ?? ''), strings.pleaseInserttrueEmail],
    ['password', passwordValidator(form.password ?? '').length === 0, strings.pleaseInsertPassword],
  ]
  const errors = checks
    .filter(([, isRight]) => !isRight)
    .map(([field, , message]) => ({ field, message }))
  return { isValid: errors.length === 0, errors }
}
