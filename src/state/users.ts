import type { CustomerType } from '../core/customer'
import { deviceSettingSync } from '../core/deviceSettingSync'
import { API_ENDPOINTS } from '../core/endpoints'
import { apiOmsServiceGet } from '../core/http'
import type { SignInReply, UserRecord } from './auths'
import { initialState } from './initialState'
import { get, operations, post, watchOperation, type Reply, type Unspecified } from './operation'

type Id = number | string

/** Everything that a new customer has filled in. */
export interface RegistrationPayload {
  password?: string
  invitation_guid?: string | null
  businessTypeId?: Id | null
  primaryCuisineId?: Id | null
  resName?: string
  phone?: string
  email?: string
  latitude?: number
  longitude?: number
  shipping_address?: string | null
  isEndUser?: boolean
  /** The one-time code that proved the phone. */
  otp?: string
  housenumber?: string
  building?: string
  alley?: string
  street?: string
  provinceId?: Id
  provinceName?: string
  districtId?: Id
  districtName?: string
  subdistrictId?: Id
  subdistrictName?: string
  delivery_remark?: string
  areaCode?: Id
  noOfBranchId?: Id | null
  averageBasketSizeId?: Id | null
  isBillingType?: boolean
  companyName?: string
  companyAddress?: string
  companyNo?: string
  /** Always false: the app asks for marketing consent only after the account exists. */
  is_accept_consent?: boolean
  billingInfo?: {
    isCompany?: boolean
    identitiesType?: string
    name?: string
    firstname?: string
    lastname?: string
    identitiesNumber?: string
    address?: string
  }
}

/** The settings that live on the server; they always travel together. */
export interface UserSettingsPayload {
  /** The notification switch: "1" for on, "2" for off. */
  settings: { key: 'notification'; value: '1' | '2' }[]
  is_disable_email: boolean
  /** Language of order documents; "th_en" for both. */
  pdf_lang: 'th' | 'en' | 'th_en'
}

export interface DeliveryAddress {
  id: number
  area_name?: string
  shipping_address: string
  delivery_remark?: string
  is_default: boolean
  province_id: number
  province_name?: string
  district_id: number
  district_name?: string
  sub_district_id: number
  sub_district_name?: string
  /** 0 where the address could not be found on the map. */
  lat?: number
  lng?: number
}

/** Every field, because an update replaces the whole address. */
type NewDeliveryAddress = Required<
  Omit<
    DeliveryAddress,
    'id' | 'area_name' | 'province_name' | 'district_name' | 'sub_district_name'
  >
>

export interface DeliveryAddressList {
  address: DeliveryAddress[]
  /** An order is on its way. */
  has_active_po?: boolean
}

/** The customer's contact and address as the older address record has them. */
interface ContactAddress {
  lat?: number
  lng?: number
  /** The server's own spelling; the other one came later. */
  is_show_delievery_address?: boolean
  is_show_delivery_address?: boolean
  contactname?: string
  remark?: string
  building?: string
  alley?: string
  street?: string
  province?: string
  housenumber?: string
  districtname?: string
  subdistrictname?: string
}

interface BillingAddress {
  isCompany: boolean
  name: string
  address: string
  tin: string
}

interface PasswordChange {
  old_password: string
  new_password: string
  new_confirm_password: string
}

interface AddressId {
  Id: number
}

export const users = operations(
  {
    register: {
      type: 'USERS_REGISTER',
      path: API_ENDPOINTS.BASEAPI_USERS_REGISTER_TESSEL,
      send: post<RegistrationPayload, { autologin?: SignInReply }>,
    },
    validateEmail: { type: 'USERS_VALIDATEEMAIL', send: checkEmail },
    forgotPassword: { type: 'USERS_FORGOTPASSWORD', send: get<Unspecified, unknown> },
    updateNotiToken: { type: 'USERS_UPDATENOTITOKEN', send: post<Unspecified, unknown> },
    userAuth: { type: 'USERS_USERAUTH', send: refreshUser },
    updateSetting: { type: 'USERS_UPDATESETTING', send: post<UserSettingsPayload, unknown> },
    userChangePassword: {
      type: 'USERS_USERCHANGEPASSWORD',
      send: post<PasswordChange, unknown>,
    },
    requestOtp: {
      type: 'USERS_REQUESTOTP',
      send: post<{ phone: string; isEndUser: CustomerType }, unknown>,
    },
    checkOtp: { type: 'USERS_CHECKOTP', send: post<{ phone: string; otp: string }, unknown> },
    updateSubDistrict: { type: 'USERS_UPDATESUBDISTRICT', send: post<Unspecified, unknown> },
    forgotEmail: { type: 'USERS_FORGOTEMAIL', send: get<{ phonenumber?: string }, string> },
    updateUseBasket: {
      type: 'USERS_UPDATEUSEBASKET',
      send: get<{ use_basket: boolean }, unknown>,
    },
    savePrivacyPolicy: { type: 'USERS_SAVEPRIVACYPOLICY', send: post<void, unknown> },
    saveRestoreId: { type: 'USERS_SAVERESTOREID', send: post<{ restore_id: string }, unknown> },
    saveDeliveryAddress: {
      type: 'USERS_SAVEDELIVERYADDRESS',
      send: post<ContactAddress, unknown>,
    },
    saveBillingAddress: { type: 'USERS_SAVEBILLINGADDRESS', send: post<BillingAddress, unknown> },
    getListDeliveryAddress: {
      type: 'USERS_GETLISTDELIVERYADDRESS',
      send: get<void, DeliveryAddressList>,
    },
    getDeliveryAddressById: {
      type: 'USERS_GETDELIVERYADDRESSBYID',
      send: get<AddressId, DeliveryAddress>,
    },
    addDeliveryAddress: {
      type: 'USERS_ADDDELIVERYADDRESS',
      send: post<NewDeliveryAddress, unknown>,
    },
    updateDeliveryAddress: {
      type: 'USERS_UPDATEDELIVERYADDRESS',
      send: post<NewDeliveryAddress & { id: number }, unknown>,
    },
    deleteDeliveryAddress: {
      type: 'USERS_DELETEDELIVERYADDRESS',
      send: post<AddressId, unknown>,
    },
    setDefaultDeliveryAddress: {
      type: 'USERS_SETDEFAULTDELIVERYADDRESS',
      send: post<AddressId, unknown>,
    },
  },
  initialState.users,
)

export const { registerAction, resetRegisterAction } = users.actions
export const { validateEmailAction, resetValidateEmailAction } = users.actions
export const { forgotPasswordAction, resetForgotPasswordAction } = users.actions
export const { updateNotiTokenAction, resetUpdateNotiTokenAction } = users.actions
export const { userAuthAction, resetUserAuthAction } = users.actions
export const { updateSettingAction, resetUpdateSettingAction } = users.actions
export const { userChangePasswordAction, resetUserChangePasswordAction } = users.actions
export const { requestOtpAction, resetRequestOtpAction } = users.actions
export const { checkOtpAction, resetCheckOtpAction } = users.actions
export const { updateSubDistrictAction, resetUpdateSubDistrictAction } = users.actions
export const { forgotEmailAction, resetForgotEmailAction } = users.actions
export const { updateUseBasketAction, resetUpdateUseBasketAction } = users.actions
export const { savePrivacyPolicyAction, resetSavePrivacyPolicyAction } = users.actions
export const { saveRestoreIdAction, resetSaveRestoreIdAction } = users.actions
export const { saveDeliveryAddressAction, resetSaveDeliveryAddressAction } = users.actions
export const { saveBillingAddressAction, resetSaveBillingAddressAction } = users.actions
export const { getListDeliveryAddressAction, resetGetListDeliveryAddressAction } = users.actions
export const { getDeliveryAddressByIdAction, resetGetDeliveryAddressByIdAction } = users.actions
export const { addDeliveryAddressAction, resetAddDeliveryAddressAction } = users.actions
export const { updateDeliveryAddressAction, resetUpdateDeliveryAddressAction } = users.actions
export const { deleteDeliveryAddressAction, resetDeleteDeliveryAddressAction } = users.actions
export const { setDefaultDeliveryAddressAction, resetSetDefaultDeliveryAddressAction } =
  users.actions

export const { registerSaga, watchRegisterSaga } = users.sagas
export const { validateEmailSaga, watchValidateEmailSaga } = users.sagas
export const { forgotPasswordSaga, watchForgotPasswordSaga } = users.sagas
export const { updateNotiTokenSaga, watchUpdateNotiTokenSaga } = users.sagas
export const { userAuthSaga, watchUserAuthSaga } = users.sagas
export const { userChangePasswordSaga, watchUserChangePasswordSaga } = users.sagas
export const { requestOtpSaga, watchRequestOtpSaga } = users.sagas
export const { checkOtpSaga, watchCheckOtpSaga } = users.sagas
export const { updateSubDistrictSaga, watchUpdateSubDistrictSaga } = users.sagas
export const { forgotEmailSaga, watchForgotEmailSaga } = users.sagas
export const { updateUseBasketSaga, watchUpdateUseBasketSaga } = users.sagas
export const { savePrivacyPolicySaga, watchSavePrivacyPolicySaga } = users.sagas
export const { saveRestoreIdSaga, watchSaveRestoreIdSaga } = users.sagas
export const { saveDeliveryAddressSaga, watchSaveDeliveryAddressSaga } = users.sagas
export const { saveBillingAddressSaga, watchSaveBillingAddressSaga } = users.sagas
export const { getListDeliveryAddressSaga, watchGetListDeliveryAddressSaga } = users.sagas
export const { getDeliveryAddressByIdSaga, watchGetDeliveryAddressByIdSaga } = users.sagas
export const { addDeliveryAddressSaga, watchAddDeliveryAddressSaga } = users.sagas
export const { updateDeliveryAddressSaga, watchUpdateDeliveryAddressSaga } = users.sagas
export const { deleteDeliveryAddressSaga, watchDeleteDeliveryAddressSaga } = users.sagas
export const { setDefaultDeliveryAddressSaga, watchSetDefaultDeliveryAddressSaga } = users.sagas

/**
 * Also passes saved settings on to the customer service, without waiting for it. Without a reply,
 * the request ends in its error action.
 */
export function* updateSettingSaga(
  action: ReturnType<typeof updateSettingAction>,
): ReturnType<typeof users.sagas.updateSettingSaga> {
  const reply = yield* users.sagas.updateSettingSaga(action)
  if (!reply) throw new Error('No reply to the settings update')
  if (reply.is_success) void deviceSettingSync()
  return reply
}

export const watchUpdateSettingSaga = watchOperation('USERS_UPDATESETTING', updateSettingSaga)

export const userSagas = users.watchers({ watchUpdateSettingSaga })

/** Without a reply the customer is asked to try again, whatever the language of the app. */
async function checkEmail(path: string, { email }: { email: string }): Promise<Reply<boolean>> {
  const reply = await get<{ email: string }, boolean>(path, { email })
  return reply ?? { is_success: true, data: false, messages: ['กรุุณาลองใหม่อีกครั้ง'] }
}

/** The refund balance is kept by the order service and may be ahead of the customer's record. */
async function refreshUser(path: string, _payload: void): Promise<Reply<UserRecord>> {
  const [reply, refunds] = await Promise.all([
    get<void, UserRecord>(path, undefined),
    apiOmsServiceGet<{ data?: { totalAvailableAmount?: number } }>(
      API_ENDPOINTS.OMS_API_REFUND_AMOUNT,
      {},
    ),
  ])
  const balance = refunds?.data?.totalAvailableAmount
  if (typeof reply?.data?.cn_balance !== 'number' || typeof balance !== 'number') return reply
  return { ...reply, data: { ...reply.data, cn_balance: balance } }
}
