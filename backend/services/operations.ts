import type { BackEndApp, Language } from '../app'
import { districtsOf, provinces, servedProvinces, subDistrictsOf, zoneOf } from '../areas'
import {
  baseOperations,
  forCustomers,
  pageOf,
  refusal,
  success,
  type OperationRequest,
} from '../baseApi'
import { itemById, itemCategories, productItems } from '../productItems'
import type { Customer } from '../seed/customers'
import { DAY_MS } from '../time'
import type { World } from '../world'

/**
 * The operations of the base API that only the app's global store requests. Screens that need more
 * data ask the services.
 */
export function operationRoutes(app: BackEndApp, world: World) {
  masterRoutes(app, world)
  productRoutes(app, world)
  orderRoutes(app, world)
  notificationRoutes(app)
  passRoutes(app, world)
}

type Values = Record<string, unknown>

const missing = { th: 'ไม่พบข้อมูล', en: 'Nothing found' }

const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
const isRecord = (value: unknown): value is Values => typeof value === 'object' && value !== null

function masterRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'GET Masters/GetAllCategories': (request) => success(itemCategories(world, request)),
    'GET Masters/GetTypesOfBusiness': ({ language }) =>
      success(choices(language, ['ร้านอาหาร', 'Restaurant'], ['คาเฟ่', 'Café'], ['โรงแรม', 'Hotel'])),
    'GET Masters/GetNoOfBranch': ({ language }) =>
      success(choices(language, ['1 สาขา', '1 branch'], ['2-5 สาขา', '2-5 branches'])),
    'GET Masters/GetAverageBasketSize': ({ language }) =>
      success(
        choices(language, ['ไม่เกิน 5,000 บาท', 'Up to ฿5,000'], ['มากกว่า 5,000 บาท', 'Over ฿5,000']),
      ),
    'GET Masters/GetAvailableCountries': ({ language }) =>
      success([{ country_id: 1, country_name: language === 'th' ? 'ประเทศไทย' : 'Thailand' }]),
    'GET Masters/GetAllAreas': async ({ language }) =>
      success(
        (await Promise.all(servedProvinces.map((id) => districtRecords(id, language)))).flat(),
      ),

    'POST Masters/GetAvailableProvinces': async ({ values, language }) => {
      const offered = (await provinces()).filter(
        ({ code }) => values.disable_out_of_area !== true || servedProvinces.includes(code),
      )
      return success([
        { province_id: 0, province_name: none[language] },
        ...offered.map(({ code, name }) => ({
          province_id: Number(code),
          province_name: name[language],
        })),
      ])
    },
    'POST Masters/GetAvailableDistricts': async ({ values, language }) =>
      success([
        { district_id: 0, district_name: none[language] },
        ...(await districtRecords(String(values.province_id), language)),
      ]),
    'POST Masters/GetAvailableSubDistricts': async ({ values, language }) =>
      success([
        { sub_district_id: 0, subdistrict_name: none[language] },
        ...(await subDistrictsOf(String(values.area_id))).map(({ code, name }) => ({
          sub_district_id: Number(code),
          subdistrict_name: name[language],
          area_code: zoneOf(code),
        })),
      ]),
  })
}

/** The first row of each list of areas to choose from. */
const none = { th: 'ไม่ระบุ', en: 'None' }

const districtRecords = async (province: string, language: Language) =>
  (await districtsOf(province)).map(({ code, name }) => ({
    district_id: Number(code),
    district_name: name[language],
    area_code: zoneOf(code),
  }))

const choices = (language: Language, ...names: [th: string, en: string][]) =>
  names.map(([th, en], index) => ({ id: index + 1, display: language === 'th' ? th : en }))

function productRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'POST Products/ProductDetail': (request) => {
      const item = itemById(request.values.item_id, world, request)
      return item ? success({ items: [item] }) : refusal(missing[request.language])
    },
    'POST Products/ReCheckPrices': (request) =>
      success(knownItems(Object.values(request.values), world, request)),
    'POST Products/ReloadItems': (request) =>
      success(knownItems(list(request.values.items), world, request)),
  })
}

/** The current records of the products in cart lines, without those that are no longer sold. */
const knownItems = (lines: unknown[], world: World, request: OperationRequest) =>
  lines.flatMap((line) => {
    const product = isRecord(line) && isRecord(line.item) ? line.item : line
    return (isRecord(product) && itemById(product.item_id, world, request)) || []
  })

interface PurchaseOrder {
  po_id: number
  owner: Customer
  created_date: string
  delivery_date: string
  grand_total: number
  poes: unknown[]
}

function orderRoutes(app: BackEndApp, world: World) {
  const orders: PurchaseOrder[] = []

  const ordersOf = (customer: Customer) =>
    orders.filter(({ owner }) => owner === customer).map(({ owner: _owner, ...order }) => order)

  const orderById = (customer: Customer, id: unknown) =>
    ordersOf(customer).find(({ po_id }) => String(po_id) === String(id))

  /** The next seven days. */
  const deliveryDates = () =>
    Array.from({ length: 7 }, (_, day) => {
      const date = new Date(world.now() + (day + 1) * DAY_MS)
      return { delivery_date_code: date.toISOString().slice(0, 10) }
    })

  baseOperations(app, {
    'POST Orders/GetOrders': forCustomers(({ customer, values }) =>
      success(pageOf(ordersOf(customer), values)),
    ),
    'POST Orders/GetInvoices': forCustomers(({ values }) => success(pageOf([], values))),
    'POST Orders/GetLastOrders': forCustomers(({ customer }) =>
      success({ items: ordersOf(customer).slice(-5) }),
    ),
    'POST Orders/GetTimeSlots': ({ language }) =>
      success(
        ['06:00 - 09:00', '09:00 - 12:00', '13:00 - 16:00'].map((time_slot) => ({
          time_slot,
          display: language === 'th' ? `${time_slot} น.` : time_slot,
        })),
      ),
    'GET Orders/GetDeliveryDate': () => success(deliveryDates()),
    'GET Orders/GetShippingCost': () => success({ shipping_cost: 0 }),
    'GET Orders/GetBoxPrice': () => success({ box_price: 20 }),
    'POST Orders/GetItemsSupplierValid': (request) =>
      success({ items: knownItems(list(request.values.Items), world, request) }),
    'POST Orders/GetNextPrivatePrice': (request) =>
      success({ items: knownItems(list(request.values.Items), world, request) }),

    'POST Orders/SaveBasket': forCustomers((request) => {
      const { customer, values, language } = request
      const supplier = list(values.suppliers).find(isRecord)
      const lines = list(supplier?.poes).filter(isRecord)
      if (!supplier || lines.length === 0) return refusal(missing[language])
      const total = lines.reduce((sum, { item, quantity }) => {
        const product = isRecord(item) && itemById(item.item_id, world, request)
        return sum + (product ? product.item_price_inc_vat * Number(quantity) : 0)
      }, 0)
      const order = {
        po_id: 90_001 + orders.length,
        owner: customer,
        created_date: new Date(world.now()).toISOString(),
        delivery_date: String(supplier.deliveryDate),
        grand_total: total,
        poes: lines,
      }
      orders.push(order)
      customer.record.has_ordered = true
      return success({ po_id: order.po_id, grand_total: total })
    }),

    'POST Pos/GetPoes': forCustomers(({ customer, values }) =>
      success(pageOf(ordersOf(customer), values)),
    ),
    'GET Pos/GetPo': forCustomers(({ customer, values, language }) => {
      const order = orderById(customer, values.po_id)
      return order ? success(order) : refusal(missing[language])
    }),
    'GET Pos/VoidCurrentPayment': forCustomers(() => success()),
  })
}

function notificationRoutes(app: BackEndApp) {
  baseOperations(app, {
    'POST Notification/Send': forCustomers(() => success()),
    'POST Notification/SendForgotPassword': () => success(),
  })
}

function passRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'GET MorvellaPass/Categories': (request) => success(itemCategories(world, request)),
    'GET MorvellaPass/PeriodValues': () =>
      success([
        { id: 1, months: 1 },
        { id: 2, months: 3 },
      ]),
    'GET MorvellaPass/Items': (request) =>
      success({ items: productItems(world, request).slice(0, 20) }),
    'POST MorvellaPass/Save': forCustomers((request) => {
      const result = itemById(request.values.item_id, world, request)
      return result ? { ...success(), result } : refusal(missing[request.language])
    }),
  })
}
