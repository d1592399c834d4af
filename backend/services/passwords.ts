import { randomBytes } from 'node:crypto'

import { passwordValidator } from '../../src/features/registration/passwordRules'
import { textOf, type BackEndApp } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { acceptCode, sendCode, spendCode } from '../oneTimeCodes'
import type { World } from '../world'
import { customerByEmail } from './customer'

const messages = {
  wrongOldPassword: { th: 'รหัสผ่านเดิมไม่ถูกต้อง', en: 'The current password is wrong' },
  unequalPasswords: { th: 'รหัสผ่านไม่ตรงกัน', en: 'The passwords differ' },
  weakPassword: { th: 'รหัสผ่านนี้เดาง่ายเกินไป', en: 'This password is too weak' },
  unknownEmail: { th: 'ไม่พบอีเมลนี้ในระบบ', en: 'No account has this email' },
  unknownPhone: { th: 'ไม่พบเบอร์โทรศัพท์นี้ในระบบ', en: 'No account has this phone number' },
  wrongCode: { th: 'รหัสยืนยันไม่ถูกต้อง', en: 'The code is wrong' },
}

const isWeak = (password: unknown): boolean =>
  typeof password !== 'string' || passwordValidator(password).length > 0

/** Forgotten and changed passwords, and the codes that prove who has a phone or an e-mail address. */
export function passwordRoutes(app: BackEndApp, world: World) {
  const byPhone = (phone: string) =>
    phone.length >= 9
      ? world.customers.find(({ record }) => record.info?.phone?.endsWith(phone.slice(-9)))
      : undefined

  baseOperations(app, {
    'POST Auths/ResetPassword': ({ values, language }) => {
      const customer = customerByEmail(world, values.email)
      if (!customer) return refusal(messages.unknownEmail[language])
      // Cancel earlier resets and codes: the new reset needs a code of its own.
      for (const [token, owner] of world.passwordResets) {
        if (owner === customer) world.passwordResets.delete(token)
      }
      spendCode(world, customer.record.email)
      const resetToken = randomBytes(12).toString('hex')
      world.passwordResets.set(resetToken, customer)
      return success({ user_id: customer.record.user_id, reset_password_token: resetToken })
    },
    'POST Auths/ChangePassword': ({ values, language }) => {
      const resetToken = textOf(values.reset_password_code)
      const customer = world.passwordResets.get(resetToken)
      if (customer?.record.user_id !== Number(values.user_id)) {
        return refusal(messages.wrongCode[language])
      }
      if (isWeak(values.new_password)) return refusal(messages.weakPassword[language])
      if (!spendCode(world, customer.record.email)) return refusal(messages.wrongCode[language])
      world.passwordResets.delete(resetToken)
      customer.password = String(values.new_password)
      return success()
    },
    'POST Users/UserChangePassword': forCustomers(({ values, customer, language }) => {
      if (values.old_password !== customer.password) {
        return refusal(messages.wrongOldPassword[language])
      }
      if (values.new_password !== values.new_confirm_password) {
        return refusal(messages.unequalPasswords[language])
      }
      if (isWeak(values.new_password)) return refusal(messages.weakPassword[language])
      customer.password = String(values.new_password)
      return success()
    }),
    'GET Users/ForgotPassword': ({ values, language }) =>
      customerByEmail(world, values.email) ? success() : refusal(messages.unknownEmail[language]),
    'GET Users/ForgotEmail': ({ values, language }) => {
      const customer = byPhone(textOf(values.phonenumber))
      return customer ? success(customer.record.email) : refusal(messages.unknownPhone[language])
    },

    'POST Users/RequestOtp': ({ values, language }) => {
      const phone = textOf(values.phone)
      if (!phone) return refusal(messages.unknownPhone[language])
      sendCode(world, phone)
      return success(true)
    },
    'POST Users/CheckOtp': ({ values, language }) =>
      acceptCode(world, textOf(values.phone), values.otp)
        ? success(true)
        : refusal(messages.wrongCode[language]),
  })

  app.post('/oms/otp/request', async (c) => {
    const { email, language } = await c.req.json<Record<string, unknown>>()
    const customer = customerByEmail(world, email)
    if (!customer) {
      const message = messages.unknownEmail[language === 'en' ? 'en' : 'th']
      return c.json({ error: 'Not Found', statusCode: 404, message: [message] }, 404)
    }
    sendCode(world, customer.record.email)
    return c.json({ otpRef: randomBytes(3).toString('hex').toUpperCase() })
  })

  app.post('/oms/otp/verify', async (c) => {
    const { email, otp, language } = await c.req.json<Record<string, unknown>>()
    const receiver = customerByEmail(world, email)?.record.email ?? ''
    return c.json(
      acceptCode(world, receiver, otp)
        ? { status: 'success', message: '' }
        : { status: 'failed', message: messages.wrongCode[language === 'en' ? 'en' : 'th'] },
    )
  })
}
