import type { UserRecord } from '../../../state/auths'

export interface ShippingAddressFormValues {
  contactName: string
  houseNumber: string
  building: string
  alley: string
  street: string
  deliveryRemark: string
  /** The areas are there to read: they are changed with the address itself. */
  province: string
  district: string
  subdistrict: string
  tax: {
    requested: boolean
    type: 'COMPANY' | 'INDIVIDUAL'
    name: string
    tin: string
    address: string
  }
}

export const initialValues = ({ info = {} }: UserRecord): ShippingAddressFormValues => ({
  contactName: '',
  houseNumber: '',
  building: '',
  alley: '',
  street: info.street ?? '',
  deliveryRemark: info.remark ?? '',
  province: info.privincename ?? '',
  district: info.areaname ?? '',
  subdistrict: info.subdistrictname ?? '',
  tax: { requested: false, type: 'COMPANY', name: '', tin: '', address: '' },
})

export type SearchParts = Partial<Record<keyof ShippingAddressFormValues, string>>

/** What the map looks for, from the house to the province. */
export const searchTextOf = (parts: SearchParts) =>
  [
    parts.houseNumber,
    parts.building,
    parts.alley,
    parts.street,
    parts.subdistrict,
    parts.district,
    parts.province,
  ]
    .filter(Boolean)
    .join(', ')

/** Only what the form shows is sent. It does not know the stored building and alley. */
export function shippingAddressPayload(
  values: ShippingAddressFormValues,
  isEditable: boolean,
  location: { lat: number; lng: number },
) {
  const shown = { ...location, contactname: values.contactName }
  if (!isEditable) return { ...shown, is_show_delievery_address: false }
  return {
    ...shown,
    is_show_delievery_address: true,
    remark: values.deliveryRemark,
    building: values.building || undefined,
    alley: values.alley || undefined,
    street: values.street,
    province: values.province,
    housenumber: values.houseNumber,
    districtname: values.district,
    subdistrictname: values.subdistrict,
  }
}

export const billingAddressPayload = ({ tax }: ShippingAddressFormValues) => ({
  isCompany: tax.type === 'COMPANY',
  name: tax.name,
  address: tax.address,
  tin: tax.tin,
})
