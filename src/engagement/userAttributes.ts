import type { UserRecord } from '../state/auths'

type Info = NonNullable<UserRecord['info']>

const text = (value: unknown) =>
  value === undefined || value === null || value === '' ? null : String(value)
const id = (value: unknown) => (value === undefined || value === null ? undefined : String(value))

/** The details of the signed-in customer for analytics; every value is a text or null. */
export function transformUserAuthToUserAttributeGA4(user: UserRecord) {
  const info: Partial<Info> = user.info ?? {}
  return {
    email: text(user.email),
    user_id: text(user.user_id),
    user_id_dimension: text(user.user_id),
    shop_name: text(user.shop_name),
    last_login_date: text(user.last_login_date),
    registered_date: text(user.registered_date),
    is_not_in_area: text(user.is_not_in_area),
    is_end_user: text(user.is_end_user),
    credit_term: text(user.credit_term),
    cn_balance: text(user.cn_balance),
    is_key_account: text(user.is_key_account),
    privacy_policy_status: text(user.privacy_policy_status),
    consent_policy_date: text(user.consent_policy_date),
    consent_policy_status: text(user.consent_policy_status),
    suspend_date: text(user.suspend_date),
    contact_name: text(info.contact_name),
    country_name: text(info.countryname),
    province_name: text(info.privincename),
    subdistrict_name: text(info.subdistrictname),
    phone: text(info.phone),
    platform_language: text(user.pdf_lang),
    delivery_area: text(info.areaname),
    area_code: text(info.area_code),
  }
}

/** The details of the signed-in customer for the engagement service. */
export function transformUserAuthToUserAttribute(user: UserRecord) {
  const info: Partial<Info> = user.info ?? {}
  return {
    email: user.email,
    user_id: id(user.user_id),
    shop_name: user.shop_name,
    last_login_date: user.last_login_date,
    registered_date: user.registered_date,
    is_not_in_area: Boolean(user.is_not_in_area),
    is_end_user: Boolean(user.is_end_user),
    credit_term: user.credit_term,
    cn_balance: user.cn_balance,
    is_key_account: Boolean(user.is_key_account),
    privacy_policy_status: user.privacy_policy_status,
    consent_policy_date: user.consent_policy_date,
    consent_policy_status: user.consent_policy_status,
    suspend_date: user.suspend_date,
    restaurant_info_contact_name: info.contact_name,
    restaurant_info_phone: info.phone,
    restaurant_info_country_id: id(info.country_id),
    restaurant_info_country_name: info.countryname,
    restaurant_info_province_id: id(info.privince_id),
    restaurant_info_province_name: info.privincename,
    restaurant_info_area_id: id(info.area_id),
    restaurant_info_area_name: info.areaname,
    restaurant_info_area_code: info.area_code,
    restaurant_info_subdistrict_id: id(info.subdistrict_id),
    restaurant_info_subdistrict_name: info.subdistrictname,
    restaurant_info_full_address: info.fulladdress,
  }
}

export type UserAttributeGA4 = ReturnType<typeof transformUserAuthToUserAttributeGA4>
export type UserAttribute = ReturnType<typeof transformUserAuthToUserAttribute>

/** The details of the signed-in customer for crash reports, which take flags as texts. */
export function transformUserAuthToUserAttributeGA(user: UserRecord) {
  const attributes = transformUserAuthToUserAttribute(user)
  return {
    ...attributes,
    is_not_in_area: String(attributes.is_not_in_area),
    is_end_user: String(attributes.is_end_user),
    is_key_account: String(attributes.is_key_account),
    suspend_date: attributes.suspend_date || '',
  }
}

export type UserAttributeGA = ReturnType<typeof transformUserAuthToUserAttributeGA>
