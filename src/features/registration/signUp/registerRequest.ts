import { customer, tax_type } from '../../../core/customer'
import { API_ENDPOINTS } from '../../../core/endpoints'
import type { MapRegion } from '../../../core/mapRegion'
import { answered } from '../../../core/requests'
import { base } from '../../../core/services'
import type { PickerItem, SignUpForm } from '../../../core/signUpForm'
import { startPatience } from '../../../core/timers'
import type { SignInReply } from '../../../state/auths'
import { ask, type ServerReply } from '../../../state/operation'
import { store } from '../../../state/store'
import { registerAction, resetRegisterAction, type RegistrationPayload } from '../../../state/users'
import type { ChosenAreas } from '../../address/deliveryAddresses'
import { houseFieldNames, type House } from '../../address/houseFields'
import { logRegistrationFlowEvent, LogType } from './registrationLog'

/** Fields that the customer has not touched are missing, here and in the request. */
interface NewAddress extends Partial<House> {
  houseNumber: string
  deliveryRemark?: string
  areas: Required<ChosenAreas>
}

export type RegisterReply = ServerReply<{ autologin?: SignInReply } | null>

const chosen = (item?: PickerItem | -1) => (typeof item === 'object' ? item : undefined)

function payloadOf(form: SignUpForm, region: MapRegion, address: NewAddress): RegistrationPayload {
  const { houseNumber, building, alley, street, deliveryRemark, areas } = address
  const { province, district, subdistrict } = areas
  const cuisine = chosen(form.selectType)
  const areaNames = [subdistrict, district, province].map(({ label }) => label)
  const parts = [...houseFieldNames.map((name) => address[name]), ...areaNames]
  return {
    invitation_guid: form.invitationID || null,
    businessTypeId: cuisine?.cuisineId || null,
    primaryCuisineId: cuisine?.value || null,
    resName: form.name,
    phone: form.phone,
    email: form.email,
    latitude: region.latitude,
    longitude: region.longitude,
    shipping_address:
      parts
        .filter((part) => part?.trim())
        .join(' ')
        .trim() || null,
    isEndUser: form.type === customer.END_USER,
    otp: form.otp,
    housenumber: houseNumber,
    building,
    alley,
    street,
    provinceId: province.value,
    provinceName: province.label,
    districtId: district.value,
    districtName: district.label,
    subdistrictId: subdistrict.value,
    subdistrictName: subdistrict.label,
    delivery_remark: deliveryRemark,
    areaCode: subdistrict.areaCode,
    noOfBranchId: chosen(form.selectBranch)?.value || null,
    averageBasketSizeId: chosen(form.selectBasketSize)?.value || null,
    isBillingType: false,
    companyName: form.taxName,
    companyAddress: form.taxAddress,
    companyNo: form.taxIdentification,
    is_accept_consent: false,
    billingInfo: {
      isCompany: form.taxType === tax_type.COMPANY,
      identitiesType: form.identitiesType,
      name: form.taxName,
      firstname: form.taxFirstName,
      lastname: form.taxLastName,
      identitiesNumber: form.taxIdentification,
      address: form.taxAddress,
    },
  }
}

/**
 * Creates the account, once. If the reply to this request or an earlier one was lost, the account
 * may already exist. So after a failure, this signs in with the new e-mail and password.
 */
export async function register(form: SignUpForm, region: MapRegion, address: NewAddress) {
  const { email, password, userLogUuid = '' } = form
  const log = (payload: object, type: LogType) =>
    logRegistrationFlowEvent(userLogUuid, 'SignUpFillAddress', payload, type)

  const payload = payloadOf(form, region, address)
  log(payload, LogType.REQUEST)
  const inTime = startPatience()
  const reply = await ask(registerAction({ password, ...payload }))
  // The stored reply contains a session, so clear it.
  store.dispatch(resetRegisterAction())
  if (reply) log(reply, LogType.RESPONSE)
  if (reply?.is_success) return reply

  const autologin = answered(
    await inTime(base.post<SignInReply>(API_ENDPOINTS.BASEAPI_AUTHS_AUTH, { email, password })),
  )
  const registered: RegisterReply = { is_success: true, data: { autologin }, messages: [] }
  return autologin?.is_success ? registered : reply
}
