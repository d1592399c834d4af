import { listOf } from '../../core/lists'
import { isSameId, textOf } from '../../core/serverValues'
import { ask } from '../../state/operation'
import {
  addDeliveryAddressAction,
  getListDeliveryAddressAction,
  updateDeliveryAddressAction,
  type DeliveryAddress,
  type DeliveryAddressList,
} from '../../state/users'
import { changeAddress, isStored } from './addressChanges'
import { houseFieldNames, type House } from './houseFields'

export type AreaId = number | string

/** A province, district or sub-district to choose. */
export interface AreaPickerItem {
  label: string
  value: AreaId
  /** Only for a sub-district. */
  areaCode?: number | string
}

export type AreaLevel = 'province' | 'district' | 'subdistrict'

/** The areas of an address. Areas that are not chosen yet are missing. */
export type ChosenAreas = Partial<Record<AreaLevel, AreaPickerItem>>

export const areAllChosen = (areas: ChosenAreas): areas is Required<ChosenAreas> =>
  Boolean(areas.province?.value && areas.district?.value && areas.subdistrict?.value)

export interface AddressFormValues extends House {
  /** The house and its street in one text, for an address that exists already. */
  shippingAddress: string
  province: AreaPickerItem | null
  district: AreaPickerItem | null
  subdistrict: AreaPickerItem | null
  deliveryRemark: string
  lat?: number
  lng?: number
  /** Only for an address that exists already. */
  id?: number
  isDefault?: boolean
  /** The address as the server has stored it. */
  stored?: DeliveryAddress
  /** After a "Save" that failed: the customer's addresses from before it. */
  known?: readonly DeliveryAddress[]
}

export const emptyAddress: AddressFormValues = {
  houseNumber: '',
  building: '',
  alley: '',
  street: '',
  shippingAddress: '',
  province: null,
  district: null,
  subdistrict: null,
  deliveryRemark: '',
}

/** Separates the house from its areas in the stored text of an address. */
const AREAS_SEPARATOR = '::'

const houseOf = (text?: string | null) => (textOf(text) ?? '').split(AREAS_SEPARATOR)[0]

/** The text of an address as it is shown: the house on one line, its areas on the next. */
export function shownAddress(text?: string | null) {
  const [house, ...areas] = (textOf(text) ?? '').split(AREAS_SEPARATOR)
  const names = areas.flatMap((line) => line.split(',')).filter(Boolean)
  return [house, names.join(', ')].filter(Boolean).join('\n')
}

/** A stored area in the form that the pickers use, or undefined when it has no id. */
export const storedArea = (label?: string | null, value?: AreaId | null) =>
  value ? { label: label ?? '', value } : undefined

/** The areas of a stored address. */
export const areasOf = (address: DeliveryAddress): ChosenAreas => ({
  province: storedArea(address.province_name, address.province_id),
  district: storedArea(address.district_name, address.district_id),
  subdistrict: storedArea(address.sub_district_name, address.sub_district_id),
})

/**
 * True when the customer's addresses allow an order. A first order needs no address yet, and while
 * another order is on its way, its address is good enough.
 */
export function isDeliveryPossible({ address: list, has_active_po }: Partial<DeliveryAddressList>) {
  const address = listOf(list)
  return address.length === 0 || has_active_po === true || address.some(isCompleteDefault)
}

/** An address without a place on the map is stored at 0, 0. */
const isCompleteDefault = (address: DeliveryAddress) =>
  address.is_default &&
  [
    address.lat,
    address.lng,
    address.district_id,
    address.sub_district_id,
    address.shipping_address,
  ].every(Boolean)

/** A stored address as values of the form, where the areas have their own fields. */
export function editedAddress(address: DeliveryAddress): AddressFormValues {
  const { province = null, district = null, subdistrict = null } = areasOf(address)
  return {
    ...emptyAddress,
    province,
    district,
    subdistrict,
    id: address.id,
    shippingAddress: houseOf(address.shipping_address),
    deliveryRemark: address.delivery_remark ?? '',
    lat: address.lat,
    lng: address.lng,
    isDefault: address.is_default,
    stored: address,
  }
}

/** Turns values that were prepared for saving back into those that the customer typed. */
export const typedAddress = (values: AddressFormValues): AddressFormValues => ({
  ...values,
  shippingAddress: values.id === undefined ? '' : houseOf(values.shippingAddress),
})

function partsOf({ id, ...values }: AddressFormValues) {
  return {
    house:
      id === undefined ? houseFieldNames.map((name) => values[name]) : [values.shippingAddress],
    areas: [values.subdistrict, values.district, values.province].map((area) => area?.label ?? ''),
  }
}

/**
 * The areas in the stored text, in the language in which they were written. Undefined once the
 * customer has chosen another sub-district.
 */
function storedAreas({ stored, subdistrict, shippingAddress }: AddressFormValues) {
  if (!stored?.sub_district_id || !isSameId(stored.sub_district_id, subdistrict?.value)) return
  const house = houseOf(stored.shipping_address)
  const areas = (textOf(stored.shipping_address) ?? '').slice(house.length)
  // The map screen stores a text without a separator: it keeps its form only while it is untouched.
  return areas || house === shippingAddress ? areas : undefined
}

/** The text that is stored: "99, Green Court, Soi 4, Main Road::Lumpini,Pathum Wan,Bangkok". */
export function buildAddressText(values: AddressFormValues): string {
  const { house, areas } = partsOf(values)
  if ([...house, ...areas].every((part) => part === '')) return ''
  return house.join(', ') + (storedAreas(values) ?? AREAS_SEPARATOR + areas.join(','))
}

export function buildGeocodeQuery(values: AddressFormValues): string {
  const { house, areas } = partsOf(values)
  return [...house, ...areas].filter((part) => part !== '').join(', ')
}

/** True when both have the same house and sub-district. */
export const isSamePlace = (one: AddressFormValues, other: AddressFormValues) =>
  placeOf(one) === placeOf(other)

/** The sub-district is enough, since it belongs to only one district and province. */
const placeOf = (values: AddressFormValues) =>
  [...partsOf(values).house, values.subdistrict?.value].join('\n')

/**
 * Creates the address, or changes it when it exists already. A "Save" that failed may have created it
 * all the same. So the next one looks first, or the customer would have it twice.
 */
export async function saveDeliveryAddress({ known, ...values }: AddressFormValues) {
  let { id, isDefault = false } = values
  if (id === undefined && known) {
    const list = await ask(getListDeliveryAddressAction())
    if (!list?.is_success) return list
    const created = listOf(list.data?.address).find(
      (address) =>
        address.shipping_address === values.shippingAddress &&
        // The customer may want another one with the same text.
        !known.some((earlier) => isSameId(earlier.id, address.id)),
    )
    if (created) ({ id, is_default: isDefault } = created)
  }

  const address = {
    province_id: Number(values.province?.value),
    district_id: Number(values.district?.value),
    sub_district_id: Number(values.subdistrict?.value),
    shipping_address: values.shippingAddress,
    delivery_remark: values.deliveryRemark,
    lat: values.lat ?? 0,
    lng: values.lng ?? 0,
    is_default: isDefault,
  }
  return changeAddress(
    id === undefined
      ? addDeliveryAddressAction(address)
      : updateDeliveryAddressAction({ id, ...address }),
    isStored({ id, ...address }),
  )
}
