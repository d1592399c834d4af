import type { BackEndApp, Language } from '../app'
import { areaNames, zoneOf } from '../areas'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { addressText, ordersOf } from '../orders'
import type { Customer, DeliveryAddress } from '../seed/customers'
import type { World } from '../world'

const missing = { th: 'ไม่พบที่อยู่นี้', en: 'This address does not exist' }

const byId = ({ addresses }: Customer, id: unknown) =>
  addresses.find((address) => String(address.id) === String(id))

function makeDefault(customer: Customer, chosen: DeliveryAddress) {
  for (const address of customer.addresses) address.is_default = address === chosen
  moveTo(customer, chosen)
}

/**
 * Copies the default address into the customer's record, and whether we deliver there
 * (`is_not_in_area`).
 */
function moveTo({ record }: Customer, address: DeliveryAddress) {
  const zone = zoneOf(String(address.sub_district_id))
  record.is_not_in_area = zone === undefined
  record.info = {
    ...record.info,
    privince_id: address.province_id,
    privincename: address.province_name,
    area_id: address.district_id,
    areaname: address.district_name,
    area_code: zone,
    subdistrict_id: address.sub_district_id,
    subdistrictname: address.sub_district_name,
    fulladdress: addressText(address.shipping_address),
    remark: address.delivery_remark,
  }
}

type AreaIds = Pick<DeliveryAddress, 'province_id' | 'district_id' | 'sub_district_id'>

async function namesOf(areas: AreaIds, language: Language) {
  const { province, district, subDistrict } = await areaNames(
    {
      province: String(areas.province_id),
      district: String(areas.district_id),
      subDistrict: String(areas.sub_district_id),
    },
    language,
  )
  return {
    province_name: province,
    district_name: district,
    sub_district_name: subDistrict,
    area_name: [subDistrict, district].filter(Boolean).join(', '),
  }
}

/** An address as its customer reads it: the areas in their language, the rest as it was written. */
const written = async (address: DeliveryAddress, language: Language) => ({
  ...address,
  ...(await namesOf(address, language)),
})

/** The fields of an address as a customer sends them, with the names of their areas. */
export async function addressFields(values: Record<string, unknown>) {
  const areas = {
    province_id: Number(values.province_id),
    district_id: Number(values.district_id),
    sub_district_id: Number(values.sub_district_id),
  }
  return {
    ...areas,
    ...(await namesOf(areas, 'th')),
    shipping_address: String(values.shipping_address ?? ''),
    delivery_remark: String(values.delivery_remark ?? ''),
    lat: Number(values.lat ?? 0),
    lng: Number(values.lng ?? 0),
  }
}

/** Whether an order is still being packed. Until it has left, its address must stay as it is. */
const hasActiveOrder = (world: World, customer: Customer) =>
  ordersOf(world, customer).some(
    ({ status, deliveryStatus, deliveryTimeSlot }) =>
      status === 'ACTIVE' &&
      !deliveryStatus &&
      Date.parse(deliveryTimeSlot?.end ?? '') > world.now(),
  )

/** The delivery addresses of a customer. Orders go to the default one. */
export function addressRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'GET Users/GetListDeliveryAddress': forCustomers(async ({ customer, language }) =>
      success({
        address: await Promise.all(customer.addresses.map((each) => written(each, language))),
        has_active_po: hasActiveOrder(world, customer),
      }),
    ),
    'GET Users/GetDeliveryAddressById': forCustomers(async ({ customer, values, language }) => {
      const address = byId(customer, values.Id)
      return address ? success(await written(address, language)) : refusal(missing[language])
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
      else if (address.is_default) moveTo(customer, address)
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
    // The older form of `UpdateDeliveryAddress`, for the default address only. It names areas
    // instead of sending their ids.
    'POST Users/SaveDeliveryAddress': forCustomers(({ customer, values }) => {
      const address = customer.addresses.find(({ is_default }) => is_default)
      if (address) {
        // 0, 0 says that no place was chosen on a map.
        address.lat = Number(values.lat) || address.lat
        address.lng = Number(values.lng) || address.lng
        address.delivery_remark = String(values.remark ?? address.delivery_remark)
      }
      return success()
    }),
  })
}
