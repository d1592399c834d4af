import type { UserRecord } from '../../../state/auths'
import { houseFieldNames, type House } from '../houseFields'

export interface ShippingAddressFormValues extends House {
  contactName: string
  deliveryRemark: string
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
  tax: { requested: false, type: 'COMPANY', name: '', tin: '', address: '' },
})

/** The text to search for on the map, from the house to the province. */
export const searchTextOf = (house: Partial<House>, info: UserRecord['info'] = {}) =>
  [
    ...houseFieldNames.map((name) => house[name]),
    info.subdistrictname,
    info.areaname,
    info.privincename,
  ]
    .filter(Boolean)
    .join(', ')

/**
 * Sends only what the form shows. The form does not load the stored building and alley, so these
 * are left out when they are empty. The areas are read-only here.
 */
export function shippingAddressPayload(
  values: ShippingAddressFormValues,
  info: UserRecord['info'] = {},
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
    province: info.privincename ?? '',
    housenumber: values.houseNumber,
    districtname: info.areaname ?? '',
    subdistrictname: info.subdistrictname ?? '',
  }
}

export const billingAddressPayload = ({ tax }: ShippingAddressFormValues) => ({
  isCompany: tax.type === 'COMPANY',
  name: tax.name,
  address: tax.address,
  tin: tax.tin,
})
