import type { UserRecord } from '../../src/state/auths'
import { gradingOf } from './points'

/** Areas carry the official geocodes of Thailand as ids. */
export interface DeliveryAddress {
  id: number
  area_name: string
  shipping_address: string
  delivery_remark: string
  is_default: boolean
  province_id: number
  province_name: string
  district_id: number
  district_name: string
  sub_district_id: number
  sub_district_name: string
  lat: number
  lng: number
}

/** The review of a customer's documents. Only the types of the documents are kept. */
export interface Verification {
  status: 'UNVERIFIED' | 'PENDING' | 'VERIFIED' | 'REJECTED'
  address: string
  documents: string[]
}

/** The record of a customer, with what every registered customer has. */
export type CustomerRecord = UserRecord &
  Required<Pick<UserRecord, 'user_id' | 'email' | 'shop_name' | 'is_end_user' | 'tax_info'>>

export interface Customer {
  password: string
  record: CustomerRecord
  addresses: DeliveryAddress[]
  /** Money that the customer can have back. */
  refundBalance: number
  /** The most that an order may cost until the customer has sent their documents, in baht. */
  purchaseLimit: number
  verification: Verification
  /** "IN_PROGRESS" while a request to delete the account is being handled. */
  accountStatus?: 'IN_PROGRESS'
}

const lumpini = {
  area_name: 'ลุมพินี, ปทุมวัน',
  province_id: 10,
  province_name: 'กรุงเทพมหานคร',
  district_id: 1007,
  district_name: 'ปทุมวัน',
  sub_district_id: 100704,
  sub_district_name: 'ลุมพินี',
}
const silom = {
  area_name: 'สีลม, บางรัก',
  province_id: 10,
  province_name: 'กรุงเทพมหานคร',
  district_id: 1004,
  district_name: 'บางรัก',
  sub_district_id: 100402,
  sub_district_name: 'สีลม',
}

/** A customer who has just registered. */
export function newCustomer(
  userId: number,
  password: string,
  record: Pick<CustomerRecord, 'email' | 'shop_name' | 'is_end_user'> & Partial<CustomerRecord>,
): Customer {
  return {
    password,
    addresses: [],
    refundBalance: 0,
    purchaseLimit: 50_000,
    verification: { status: 'UNVERIFIED', address: '', documents: [] },
    record: {
      user_id: userId,
      is_key_account: false,
      is_not_in_area: false,
      is_private_only: false,
      is_hidden_price: false,
      is_membership: false,
      is_email_verified: true,
      is_accept_policy: true,
      is_show_company: true,
      has_ordered: false,
      has_address_bill: false,
      use_basket: record.is_end_user,
      credit_term: 0,
      cn_balance: 0,
      suspend_date: '',
      is_show_suspenddate_notify: false,
      consent_policy_status: 'ACCEPT',
      consent_policy_date: '2026-01-05T03:00:00Z',
      privacy_policy_status: 'ACCEPT',
      restore_id: '',
      tax_info: { name: '', id: '', address: '', type: 'individual' },
      settings: [{ key: 'notification', value: '1' }],
      is_disable_email: false,
      pdf_lang: 'th',
      last_login_date: '2026-01-05T03:00:00Z',
      registered_date: '2026-01-05T03:00:00Z',
      grading: gradingOf(0),
      ...record,
    },
  }
}

/** The customers at the start. `npm start` prints the passwords of the first two. */
export function customers(): Customer[] {
  const restaurant = newCustomer(101, 'Kitchen2026', {
    email: 'restaurant@morvella.example',
    shop_name: 'ครัวบ้านริมคลอง',
    is_end_user: false,
    is_membership: true,
    has_ordered: true,
    has_address_bill: true,
    is_show_delievery_address: true,
    cn_balance: 240,
    grading: gradingOf(1460, 1250),
    tax_info: {
      name: 'บริษัท ครัวบ้านริมคลอง จำกัด',
      id: '0105561000013',
      address: '88/2 ซอยหลังสวน ลุมพินี ปทุมวัน กรุงเทพฯ 10330',
      type: 'company',
    },
    info: {
      contact_name: 'ดารณี สวนดี',
      phone: '+66812345678',
      remark: 'ส่งของด้านหลังร้าน',
      res_address_bill: '88/2 ซอยหลังสวน ลุมพินี ปทุมวัน กรุงเทพฯ 10330',
      country_id: 1,
      countryname: 'Thailand',
      privince_id: 10,
      privincename: 'กรุงเทพมหานคร',
      area_id: 1007,
      areaname: 'ปทุมวัน',
      area_code: 'A',
      subdistrict_id: 100704,
      subdistrictname: 'ลุมพินี',
      fulladdress: '88/2 ซอยหลังสวน ลุมพินี ปทุมวัน กรุงเทพฯ 10330',
    },
  })
  restaurant.refundBalance = 240
  restaurant.addresses = [
    {
      id: 1,
      ...lumpini,
      shipping_address: '88/2, ซอยหลังสวน::ลุมพินี,ปทุมวัน,กรุงเทพมหานคร',
      delivery_remark: 'ส่งของด้านหลังร้าน',
      is_default: true,
      lat: 13.7378,
      lng: 100.5432,
    },
  ]

  const household = newCustomer(102, 'Family2026', {
    email: 'household@morvella.example',
    shop_name: 'นก ศรีสุข',
    is_end_user: true,
    grading: gradingOf(320),
    has_ordered: true,
    is_show_delievery_address: false,
    tax_info: {
      name: 'นก ศรีสุข',
      id: '1101700203451',
      address: '19 ถนนคอนแวนต์ สีลม บางรัก กรุงเทพฯ 10500',
      type: 'individual',
    },
    info: {
      contact_name: 'นก ศรีสุข',
      phone: '+66898765432',
      remark: 'ฝากไว้ที่นิติบุคคล',
      res_address_bill: '',
      country_id: 1,
      countryname: 'Thailand',
      privince_id: 10,
      privincename: 'กรุงเทพมหานคร',
      area_id: 1004,
      areaname: 'บางรัก',
      area_code: 'A',
      subdistrict_id: 100402,
      subdistrictname: 'สีลม',
      fulladdress: '19 ถนนคอนแวนต์ สีลม บางรัก กรุงเทพฯ 10500',
    },
  })
  household.addresses = [
    {
      id: 2,
      ...silom,
      shipping_address: '19, ศรีสุขคอนโด, ถนนคอนแวนต์::สีลม,บางรัก,กรุงเทพมหานคร',
      delivery_remark: 'ฝากไว้ที่นิติบุคคล',
      is_default: true,
      lat: 13.7262,
      lng: 100.5339,
    },
    {
      id: 3,
      ...lumpini,
      shipping_address: '5/14, ซอยร่วมฤดี::ลุมพินี,ปทุมวัน,กรุงเทพมหานคร',
      delivery_remark: '',
      is_default: false,
      lat: 13.7389,
      lng: 100.5497,
    },
  ]

  household.verification = {
    status: 'PENDING',
    address: '19 ถนนคอนแวนต์ สีลม บางรัก กรุงเทพฯ 10500',
    documents: ['NATIONAL_ID_CARD'],
  }

  const privatePrices = newCustomer(103, 'Kitchen2026', {
    email: 'private-prices@morvella.example',
    shop_name: 'Chao Phraya Bistro',
    is_end_user: false,
    is_private_only: true,
    grading: gradingOf(5200, 4800),
    is_key_account: true,
    has_ordered: true,
    credit_term: 30,
    tax_info: { ...restaurant.record.tax_info, name: 'บริษัท เจ้าพระยาบิสโทร จำกัด' },
    info: { ...restaurant.record.info, contact_name: 'ชัยวัฒน์ มั่นคง' },
  })
  privatePrices.addresses = [{ ...restaurant.addresses[0], id: 4 }]

  const allDocuments = ['STORE_FRONT_IMAGE', 'NATIONAL_ID_CARD', 'COMPANY_CERTIFICATE']
  const { fulladdress: address = '' } = restaurant.record.info ?? {}
  privatePrices.verification = { status: 'VERIFIED', address, documents: allDocuments }

  const hiddenPrices = newCustomer(104, 'Kitchen2026', {
    email: 'hidden-prices@morvella.example',
    shop_name: 'Silom Canteen',
    is_end_user: false,
    is_hidden_price: true,
    grading: gradingOf(90),
    has_ordered: true,
    credit_term: 15,
    tax_info: { ...restaurant.record.tax_info, name: 'บริษัท สีลมแคนทีน จำกัด' },
    info: { ...restaurant.record.info, contact_name: 'มาลี ใจงาม' },
  })
  hiddenPrices.addresses = [{ ...household.addresses[0], id: 5 }]

  hiddenPrices.verification = { status: 'REJECTED', address, documents: allDocuments }

  return [restaurant, household, privatePrices, hiddenPrices]
}
