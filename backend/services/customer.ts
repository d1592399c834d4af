import { signedIn, type BackEndApp } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import type { Customer, CustomerRecord } from '../seed/customers'
import type { World } from '../world'

const text = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

const messages = {
  wrongPassword: { th: 'อีเมลหรือรหัสผ่านไม่ถูกต้อง', en: 'Wrong email or password' },
  wrongOldPassword: { th: 'รหัสผ่านเดิมไม่ถูกต้อง', en: 'The current password is wrong' },
  unequalPasswords: { th: 'รหัสผ่านไม่ตรงกัน', en: 'The passwords differ' },
  unknownEmail: { th: 'ไม่พบอีเมลนี้ในระบบ', en: 'No account has this email' },
  unknownPhone: { th: 'ไม่พบเบอร์โทรศัพท์นี้ในระบบ', en: 'No account has this phone number' },
  wrongCode: { th: 'รหัสยืนยันไม่ถูกต้อง', en: 'The code is wrong' },
}

/** The customer's record as one of their sessions gets it. */
const recordFor = ({ record }: Customer, token: string): CustomerRecord => ({
  ...record,
  token,
  api_token: `api.${token}`,
  usertoken: `web.${token}`,
})

/** Signs a customer in; the reply carries their record. */
export function openSession(world: World, customer: Customer) {
  customer.record.last_login_date = new Date(world.now()).toISOString()
  return recordFor(customer, world.sessions.open(customer))
}

/** Sign-in, passwords, one-time codes, and what customers change about themselves. */
export function customerRoutes(app: BackEndApp, world: World) {
  const byEmail = (email: unknown) =>
    world.customers.find(({ record }) => record.email.toLowerCase() === text(email).toLowerCase())
  const byPhone = (phone: unknown) =>
    world.customers.find(({ record }) => record.info?.phone?.endsWith(text(phone).slice(-9)))

  /** There is no text message or mail here: whoever runs the back end reads the code from it. */
  function sendCode(receiver: string) {
    const code = String(Math.floor(world.random() * 10_000)).padStart(4, '0')
    world.oneTimeCodes.set(receiver, code)
    console.info(`One-time code for ${receiver}: ${code}`)
  }

  function authenticate({ email, password }: Record<string, unknown>) {
    const customer = byEmail(email)
    return customer?.password === password ? customer : undefined
  }

  baseOperations(app, {
    'POST Auths/Auth': ({ values, language }) => {
      const customer = authenticate(values)
      return customer
        ? success(openSession(world, customer))
        : refusal(messages.wrongPassword[language])
    },
    'POST Restaurants/AddAccount': ({ values, language }) => {
      const customer = authenticate(values)
      return customer
        ? success(openSession(world, customer))
        : refusal(messages.wrongPassword[language])
    },
    'POST Restaurants/UpdateRestaurant': forCustomers(() => success()),

    'POST Auths/ResetPassword': ({ values, language }) => {
      const customer = byEmail(values.email)
      if (!customer) return refusal(messages.unknownEmail[language])
      const resetToken = world.sessions.open(customer)
      world.passwordResets.set(resetToken, customer)
      return success({ user_id: customer.record.user_id, reset_password_token: resetToken })
    },
    'POST Auths/ChangePassword': ({ values, language }) => {
      const resetToken = text(values.reset_password_code)
      const customer = world.passwordResets.get(resetToken)
      if (!customer || customer.record.user_id !== Number(values.user_id)) {
        return refusal(messages.wrongCode[language])
      }
      world.passwordResets.delete(resetToken)
      customer.password = text(values.new_password)
      return success()
    },
    'POST Users/UserChangePassword': forCustomers(({ values, customer, language }) => {
      if (values.old_password !== customer.password) {
        return refusal(messages.wrongOldPassword[language])
      }
      if (values.new_password !== values.new_confirm_password) {
        return refusal(messages.unequalPasswords[language])
      }
      customer.password = text(values.new_password)
      return success()
    }),
    'GET Users/ForgotPassword': ({ values, language }) =>
      byEmail(values.email) ? success() : refusal(messages.unknownEmail[language]),
    'GET Users/ForgotEmail': ({ values, language }) => {
      const customer = byPhone(values.phonenumber)
      return customer ? success(customer.record.email) : refusal(messages.unknownPhone[language])
    },

    'POST Users/RequestOtp': ({ values }) => {
      sendCode(text(values.phone))
      return success(true)
    },
    'POST Users/CheckOtp': ({ values, language }) =>
      world.oneTimeCodes.get(text(values.phone)) === values.otp
        ? success(true)
        : refusal(messages.wrongCode[language]),

    'GET Users/UserAuth': forCustomers(({ customer, token }) =>
      success(recordFor(customer, token)),
    ),
    'POST Users/UpdateSetting': forCustomers(({ values, customer }) => {
      const { settings, is_disable_email, pdf_lang } = values
      Object.assign(customer.record, { settings, is_disable_email, pdf_lang })
      return success()
    }),
    'GET Users/UpdateUseBasket': forCustomers(({ values, customer }) => {
      customer.record.use_basket = values.use_basket === 'true' || values.use_basket === '1'
      return success()
    }),
    'POST Users/SavePrivacyPolicy': forCustomers(({ customer }) => {
      customer.record.is_accept_policy = true
      customer.record.privacy_policy_status = 'ACCEPT'
      return success()
    }),
    'POST Users/SaveRestoreId': forCustomers(({ values, customer }) => {
      customer.record.restore_id = text(values.restore_id)
      return success()
    }),
    'POST Users/SaveNotifyStatus': forCustomers(({ customer }) => {
      customer.record.is_show_suspenddate_notify = false
      return success()
    }),
    'POST Users/SaveBillingAddress': forCustomers(({ values, customer }) => {
      const { isCompany, name, address, tin } = values
      customer.record.tax_info = {
        name: text(name),
        address: text(address),
        id: text(tin),
        type: isCompany === true ? 'company' : 'individual',
      }
      customer.record.has_address_bill = true
      return success()
    }),
    'POST Users/SaveTaxInvoice': forCustomers(({ values, customer }) => {
      const { name, id, address, type } = values
      customer.record.tax_info = {
        name: text(name),
        id: text(id),
        address: text(address),
        type: text(type),
      }
      return success(customer.record.tax_info)
    }),
    'POST Users/UpdateNotiToken': forCustomers(() => success()),
    'POST Users/UpdateSubDistrict': forCustomers(() => success()),
  })

  app.get('/api/payment/payments/refunds/summary', (c) =>
    c.json({ code: 'SUCCESS', data: { totalAvailableAmount: signedIn(c).refundBalance } }),
  )
  app.post('/crm/customer/device-setting-sync', (c) => {
    signedIn(c)
    return c.json({ code: 'SUCCESS' })
  })
}
