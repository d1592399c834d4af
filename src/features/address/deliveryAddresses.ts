import { listOf } from '../../core/lists'
import { isSameId, textOf } from '../../core/serverValues'
import {
  addDeliveryAddressAction,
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
  /** Of a sub-district. */
  areaCode?: number | string
}

export type AreaLevel = 'province' | 'district' | 'subdistrict'

/** Where an address lies; areas that are not chosen yet are missing. */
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
  /** What the server has of it. */
  stored?: DeliveryAddress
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

/** Stands between the house and its areas in the one text that is stored. */
const AREAS_FOLLOW = '::'

const houseOf = (text: string) => text.split(AREAS_FOLLOW)[0]

/** The house on one line, its areas on the next. */
export function shownAddress(text?: string | null) {
  const [house, ...areas] = (textOf(text) ?? '').split(AREAS_FOLLOW)
  const names = areas.flatMap((line) => line.split(',')).filter(Boolean)
  return [house, names.join(', ')].filter(Boolean).join('\n')
}

/** An area as somebody else has stored it; without an id none is chosen. */
export const storedArea = (label?: string | null, value?: AreaId | null) =>
  value ? { label: label ?? '', value } : undefined

/** The areas in which a stored address lies. */
export const areasOf = (address: DeliveryAddress): ChosenAreas => ({
  province: storedArea(address.province_name, address.province_id),
  district: storedArea(address.district_name, address.district_id),
  subdistrict: storedArea(address.sub_district_name, address.sub_district_id),
})

/** A first order needs no address yet, and with an order on its way it has been found before. */
export function isDeliveryPossible({ address: list, has_active_po }: Partial<DeliveryAddressList>) {
  const address = listOf(list)
  return address.length === 0 || has_active_po === true || address.some(isCompleteDefault)
}

/** An address that was found on no map is stored at 0, 0. */
const isCompleteDefault = (address: DeliveryAddress) =>
  address.is_default &&
  [
    address.lat,
    address.lng,
    address.district_id,
    address.sub_district_id,
    address.shipping_address,
  ].every(Boolean)

/** A stored address as the form edits it: its areas have fields of their own. */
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

/** What was typed, from values that were ready to be saved. */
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

/** Their names as they were written, in whatever language, while nobody has chosen others. */
function storedAreas({ stored, subdistrict }: AddressFormValues) {
  if (!stored?.sub_district_id || !isSameId(stored.sub_district_id, subdistrict?.value)) return
  return stored.shipping_address.slice(houseOf(stored.shipping_address).length)
}

/** The text that is stored: "99, Green Court, Soi 4, Main Road::Lumpini,Pathum Wan,Bangkok". */
export function buildAddressText(values: AddressFormValues): string {
  const { house, areas } = partsOf(values)
  if ([...house, ...areas].every((part) => part === '')) return ''
  return house.join(', ') + (storedAreas(values) ?? AREAS_FOLLOW + areas.join(','))
}

export function buildGeocodeQuery(values: AddressFormValues): string {
  const { house, areas } = partsOf(values)
  return [...house, ...areas].filter((part) => part !== '').join(', ')
}

/** Only the remark differs, if anything. */
export const isSamePlace = (one: AddressFormValues, other: AddressFormValues) =>
  placeOf(one) === placeOf(other)

/** A sub-district says enough: it lies in one district and province only. */
const placeOf = (values: AddressFormValues) =>
  [...partsOf(values).house, values.subdistrict?.value].join('\n')

/** Creates the address, or changes it when it exists already. */
export function saveDeliveryAddress({ id, ...values }: AddressFormValues) {
  const address = {
    province_id: Number(values.province?.value),
    district_id: Number(values.district?.value),
    sub_district_id: Number(values.subdistrict?.value),
    shipping_address: values.shippingAddress,
    delivery_remark: values.deliveryRemark,
    lat: values.lat ?? 0,
    lng: values.lng ?? 0,
    is_default: values.isDefault ?? false,
  }
  return changeAddress(
    id === undefined
      ? addDeliveryAddressAction(address)
      : updateDeliveryAddressAction({ id, ...address }),
    isStored({ id, ...address }),
  )
}
