import { getByGeocode, getDistricts, getSubDistricts } from 'thai-address-universal'
import type { BackEndApp } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import type { Customer, DeliveryAddress } from '../seed/customers'

const missing = { th: 'ไม่พบที่อยู่นี้', en: 'This address does not exist' }

const byId = ({ addresses }: Customer, id: unknown) =>
  addresses.find((address) => String(address.id) === String(id))

function makeDefault({ addresses }: Customer, chosen: DeliveryAddress) {
  for (const address of addresses) address.is_default = address === chosen
}

/** The fields of an address as a customer sends them, with the names of their areas. */
async function addressFields(values: Record<string, unknown>) {
  const [province, district, subDistrict] = ['province_id', 'district_id', 'sub_district_id'].map(
    (field) => String(values[field]),
  )
  const districts = await getDistricts(province)
  const subDistricts = await getSubDistricts(district)
  const names = {
    province_name: (await getByGeocode(province))?.nameTh ?? '',
    district_name: districts.find(({ code }) => code === district)?.nameTh ?? '',
    sub_district_name: subDistricts.find(({ code }) => code === subDistrict)?.nameTh ?? '',
  }
  return {
    ...names,
    area_name: `${names.sub_district_name}, ${names.district_name}`,
    province_id: Number(province),
    district_id: Number(district),
    sub_district_id: Number(subDistrict),
    shipping_address: String(values.shipping_address ?? ''),
    delivery_remark: String(values.delivery_remark ?? ''),
    lat: Number(values.lat ?? 0),
    lng: Number(values.lng ?? 0),
  }
}

/** The delivery addresses of a customer; one of them is where orders go. */
export function addressRoutes(app: BackEndApp) {
  baseOperations(app, {
    'GET Users/GetListDeliveryAddress': forCustomers(({ customer }) =>
      success({ address: customer.addresses, has_active_po: false }),
    ),
    'GET Users/GetDeliveryAddressById': forCustomers(({ customer, values, language }) => {
      const address = byId(customer, values.Id)
      return address ? success(address) : refusal(missing[language])
    }),
    'POST Users/AddDeliveryAddress': forCustomers(async ({ customer, values }) => {
      const fields = await addressFields(values)
      const id = Math.max(customer.record.user_id * 100, ...customer.addresses.map((a) => a.id)) + 1
      const address = { id, ...fields, is_default: customer.addresses.length === 0 }
      customer.addresses.push(address)
      return success(address)
    }),
    'POST Users/UpdateDeliveryAddress': forCustomers(async ({ customer, values, language }) => {
      const address = byId(customer, values.id)
      if (!address) return refusal(missing[language])
      Object.assign(address, await addressFields(values))
      if (values.is_default === true) makeDefault(customer, address)
      return success(address)
    }),
    'POST Users/DeleteDeliveryAddress': forCustomers(({ customer, values, language }) => {
      const address = byId(customer, values.Id)
      if (!address) return refusal(missing[language])
      customer.addresses = customer.addresses.filter((each) => each !== address)
      if (address.is_default && customer.addresses[0]) makeDefault(customer, customer.addresses[0])
      return success()
    }),
    'POST Users/SetDefaultDeliveryAddress': forCustomers(({ customer, values, language }) => {
      const address = byId(customer, values.Id)
      if (!address) return refusal(missing[language])
      makeDefault(customer, address)
      return success(address)
    }),
    // The older form of the same: it describes the default address by the names of its areas.
    'POST Users/SaveDeliveryAddress': forCustomers(({ customer, values }) => {
      const address = customer.addresses.find(({ is_default }) => is_default)
      if (address) {
        address.lat = Number(values.lat ?? address.lat)
        address.lng = Number(values.lng ?? address.lng)
        address.delivery_remark = String(values.remark ?? address.delivery_remark)
      }
      return success()
    }),
  })
}
