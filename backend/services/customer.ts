import { signedIn, textOf, type BackEndApp } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { deviceOf } from '../devices'
import type { Customer, CustomerRecord } from '../seed/customers'
import type { World } from '../world'

const wrongPassword = { th: 'อีเมลหรือรหัสผ่านไม่ถูกต้อง', en: 'Wrong email or password' }

/** The customer's record with the tokens of one session. */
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

export const customerByEmail = ({ customers }: World, email: unknown) =>
  customers.find(({ record }) => record.email.toLowerCase() === textOf(email).toLowerCase())

/** Sign-in, and what customers change about themselves. */
export function customerRoutes(app: BackEndApp, world: World) {
  function authenticate({ email, password }: Record<string, unknown>) {
    const customer = customerByEmail(world, email)
    return customer?.password === password ? customer : undefined
  }

  baseOperations(app, {
    'POST Auths/Auth': ({ values, language }) => {
      const customer = authenticate(values)
      return customer ? success(openSession(world, customer)) : refusal(wrongPassword[language])
    },
    'POST Restaurants/AddAccount': ({ c, values, language }) => {
      const customer = authenticate(values)
      if (!customer) return refusal(wrongPassword[language])
      deviceOf(world, c)?.customers.add(customer.record.user_id)
      return success(openSession(world, customer))
    },
    'POST Restaurants/UpdateRestaurant': forCustomers(() => success()),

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
      customer.record.restore_id = textOf(values.restore_id)
      return success()
    }),
    'POST Users/SaveNotifyStatus': forCustomers(({ customer }) => {
      customer.record.is_show_suspenddate_notify = false
      return success()
    }),
    'POST Users/SaveBillingAddress': forCustomers(({ values, customer }) => {
      const { isCompany, name, address, tin } = values
      customer.record.tax_info = {
        name: textOf(name),
        address: textOf(address),
        id: textOf(tin),
        type: isCompany === true ? 'company' : 'individual',
      }
      customer.record.has_address_bill = true
      return success()
    }),
    'POST Users/SaveTaxInvoice': forCustomers(({ values, customer }) => {
      const { name, id, address, type } = values
      customer.record.tax_info = {
        name: textOf(name),
        id: textOf(id),
        address: textOf(address),
        type: textOf(type),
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
