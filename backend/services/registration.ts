import type { PreRegistrationLead } from '../../src/core/signUpForm'
import { textOf, type BackEndApp, type BackEndContext } from '../app'
import { areaNames, servedProvinces } from '../areas'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { spendCode } from '../oneTimeCodes'
import { newCustomer, type Customer } from '../seed/customers'
import { cuisines, leads } from '../seed/registration'
import type { World } from '../world'
import { addressFields } from './addresses'
import { openSession } from './customer'

type Values = Record<string, unknown>

const record = (value: unknown) => (typeof value === 'object' && value ? (value as Values) : {})

const messages = {
  takenEmail: { th: 'อีเมลนี้ถูกใช้งานแล้ว', en: 'This email is already in use' },
  takenPhone: { th: 'เบอร์โทรศัพท์นี้ถูกใช้งานแล้ว', en: 'This phone number is already in use' },
  takenIdentity: {
    th: 'เลขประจำตัวนี้ถูกใช้งานแล้ว',
    en: 'This identity number is already in use',
  },
  unprovedPhone: { th: 'กรุณายืนยันเบอร์โทรศัพท์อีกครั้ง', en: 'Please confirm your phone number again' },
  unknownCode: { th: 'ไม่พบรหัสแนะนำนี้', en: 'This referral code does not exist' },
}

const askedLanguage = (c: BackEndContext) => (c.req.query('lang') === 'en' ? 'en' : 'th')

/** The requests of the registration screens. */
export function registrationRoutes(app: BackEndApp, world: World) {
  const isAnyone = (matches: (customer: Customer) => boolean) => world.customers.some(matches)

  const isTakenEmail = (email: unknown) =>
    isAnyone(({ record: { email: other } }) => other.toLowerCase() === textOf(email).toLowerCase())
  /** The country code may or may not stand before the last nine digits. */
  const isTakenPhone = (phone: unknown) =>
    isAnyone(({ record: { info } }) => info?.phone?.slice(-9) === textOf(phone).slice(-9))
  const isTakenIdentity = (number: unknown) =>
    textOf(number) !== '' && isAnyone(({ record: { tax_info } }) => tax_info.id === textOf(number))

  baseOperations(app, {
    'GET Users/ValidateEmail': ({ values, language }) =>
      isTakenEmail(values.email)
        ? { ...refusal(messages.takenEmail[language]), data: false }
        : success(true),
    'GET Users/ValidatePhone': ({ values, language }) =>
      isTakenPhone(values.phone) ? refusal(messages.takenPhone[language]) : success(true),
    'POST Users/ValidateIdentitiesNumber': ({ values, language }) =>
      isTakenIdentity(values.IdentitiesNumber)
        ? refusal({ message: messages.takenIdentity[language] })
        : success(true),

    'POST Users/RegisterTessel': async ({ values, language }) => {
      const billing = record(values.billingInfo)
      if (isTakenEmail(values.email)) return refusal(messages.takenEmail[language])
      if (isTakenPhone(values.phone)) return refusal(messages.takenPhone[language])
      if (isTakenIdentity(billing.identitiesNumber)) {
        return refusal({ message: messages.takenIdentity[language] })
      }
      if (!spendCode(world, textOf(values.phone))) return refusal(messages.unprovedPhone[language])
      const customer = await register(values, billing)
      return success({ autologin: success(openSession(world, customer)) })
    },
    'POST Users/SavePolicy': forCustomers(({ values, customer }) => {
      customer.record.consent_policy_status = values.is_accept === true ? 'ACCEPT' : 'OPT-OUT'
      return success()
    }),
  })

  async function register(values: Values, billing: Values) {
    const address = await addressFields({
      province_id: values.provinceId,
      district_id: values.districtId,
      sub_district_id: values.subdistrictId,
      delivery_remark: values.delivery_remark,
      lat: values.latitude,
      lng: values.longitude,
    })
    const house = [values.housenumber, values.building, values.alley, values.street]
    const areas = [values.subdistrictName, values.districtName, values.provinceName]
    const userId = Math.max(...world.customers.map((each) => each.record.user_id)) + 1
    const customer = newCustomer(userId, textOf(values.password), {
      email: textOf(values.email),
      shop_name: textOf(values.resName),
      is_end_user: values.isEndUser === true,
      is_not_in_area: !servedProvinces.includes(String(address.province_id)),
      consent_policy_status: 'PENDING',
      registered_date: new Date(world.now()).toISOString(),
      has_address_bill: textOf(billing.address) !== '',
      tax_info: {
        name: textOf(billing.name),
        id: textOf(billing.identitiesNumber),
        address: textOf(billing.address),
        type: billing.isCompany === true ? 'company' : 'individual',
      },
      info: {
        contact_name: textOf(values.resName),
        phone: textOf(values.phone),
        remark: address.delivery_remark,
        res_address_bill: textOf(billing.address),
        country_id: 1,
        countryname: 'Thailand',
        privince_id: address.province_id,
        privincename: address.province_name,
        area_id: address.district_id,
        areaname: address.district_name,
        area_code: textOf(values.areaCode),
        subdistrict_id: address.sub_district_id,
        subdistrictname: address.sub_district_name,
        fulladdress: textOf(values.shipping_address),
      },
    })
    customer.addresses = [
      {
        ...address,
        id: userId * 100 + 1,
        shipping_address: `${house.map(textOf).filter(Boolean).join(', ')}::${areas.map(textOf).join(',')}`,
        is_default: true,
      },
    ]
    world.customers.push(customer)
    return customer
  }

  app.get('/crm/customer/public/masterdata', (c) => {
    const language = askedLanguage(c)
    return c.json({
      primary_cuisines: cuisines.map(({ id, parent_id, [language]: value }) => ({
        id,
        value,
        parent_id,
      })),
    })
  })

  app.get('/crm/customer/public/leads/:code', async (c) => {
    const language = askedLanguage(c)
    const lead = leads[c.req.param('code')]
    if (!lead) {
      const message = messages.unknownCode[language]
      return c.json({ code: 'LEAD_NOT_FOUND', message, errors: [message] }, 404)
    }
    const names = await areaNames(lead, language)
    const data: PreRegistrationLead = {
      guid: lead.guid,
      restaurant_name: lead.restaurant_name[language],
      province: names.province,
      province_id: Number(lead.province),
      district: names.district,
      district_id: Number(lead.district),
      sub_district: names.subDistrict,
      sub_district_id: Number(lead.subDistrict),
      primary_cuisine_id: lead.primary_cuisine_id,
    }
    return c.json({ code: 'SUCCESS', data })
  })

  app.post('/oms/product-sync-worker/public/logs/requests', async (c) => {
    world.registrationLog.push(await c.req.json())
    return c.json({ code: 'SUCCESS' })
  })
}
