import type { CustomerType, IdentitiesTypes, TaxType } from './customer'

/** An entry of a list to choose from. */
export interface PickerItem {
  label: string
  value: number | string
  /** The kind of business that a cuisine belongs to. */
  cuisineId?: number | string
  /** Only sub-districts have an area code. */
  areaCode?: number | string
}

type NotChosen = -1

/** A restaurant that our sales team knows already, found by its referral code. */
export interface PreRegistrationLead {
  guid?: string
  restaurant_name?: string
  province?: string
  province_id?: number
  district?: string
  district_id?: number
  sub_district?: string
  sub_district_id?: number
  primary_cuisine_id?: number
}

/** What the registration has collected so far: each step hands on a copy with its own fields. */
export interface SignUpForm {
  /** The id of this registration, the same in all its steps. The server logs the steps under it. */
  userLogUuid?: string
  type?: CustomerType
  /** True when the restaurant registers with a referral code. */
  isPreRegistration?: boolean
  preRegistrationData?: PreRegistrationLead

  email?: string
  password?: string
  /** "+66" and nine digits. */
  phone?: string
  /** The one-time code that the server has accepted. */
  otp?: string

  /** The name of the restaurant or of the person. */
  name?: string
  /** The `guid` of the lead. */
  invitationID?: string | null
  selectType?: PickerItem | NotChosen
  selectBranch?: PickerItem | NotChosen
  selectBasketSize?: PickerItem | NotChosen

  taxType?: TaxType
  taxFirstName?: string
  taxLastName?: string
  /** The company, or first and last name. */
  taxName?: string
  taxAddress?: string
  taxIdentification?: string
  isNonThaiNational?: boolean
  identitiesType?: IdentitiesTypes
}
