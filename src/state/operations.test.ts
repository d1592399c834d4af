import { connectBackEnd } from '../../backend/testing'
import { BASE_API } from '../core/config'
import { ApiActionTypes, type OperationName } from './actionTypes'
import { authAction, auths } from './auths'
import { grading } from './grading'
import { marketPlace, searchCampaignProductAction } from './marketPlace'
import { masters } from './masters'
import { morvellaPass } from './morvellaPass'
import { notification } from './notification'
import { omisePayment } from './omisePayment'
import { ask } from './operation'
import { orders } from './orders'
import { page } from './page'
import { payments } from './payments'
import { pos } from './pos'
import { products } from './products'
import { promotions } from './promotions'
import { remote } from './remote'
import { restaurants } from './restaurants'
import { store } from './store'
import { users } from './users'

const { world } = connectBackEnd()
const [firstOrder] = world.orders

const credentials = { email: 'restaurant@morvella.example', password: 'Kitchen2026' }
const cartLine = { item: { item_id: 100001 }, quantity: 2 }
const address = {
  province_id: 10,
  district_id: 1007,
  sub_district_id: 100704,
  shipping_address: '88/2',
  delivery_remark: '',
  lat: 13.7,
  lng: 100.5,
  is_default: false,
}

const anything = expect.anything()
const someOf = (fields: object) => expect.arrayContaining([expect.objectContaining(fields)])
const product = { item_id: anything, item_name: anything, item_price_inc_vat: anything }
const productList = { items: someOf(product) }
const campaignList = { campaign_category: someOf({ campaign_id: 1, campaign_name: anything }) }

/** For each operation, an example of its payload and the fields of `data` that the app reads. */
const examples: Partial<Record<OperationName, { payload?: object; data?: unknown }>> = {
  AUTHS_AUTH: { payload: credentials, data: { user_id: 101, token: anything, grading: anything } },
  AUTHS_RESETPASSWORD: {
    payload: { email: credentials.email },
    data: { user_id: 101, reset_password_token: anything },
  },
  AUTHS_CHANGEPASSWORD: {
    payload: {
      user_id: 102,
      reset_password_code: 'mailed ticket',
      new_password: 'Family2026',
    },
  },
  RESTAURANTS_ADDACCOUNT: {
    payload: { email: 'household@morvella.example', password: 'Family2026' },
    data: { shop_name: anything, email: 'household@morvella.example' },
  },

  USERS_REGISTER: {
    payload: {
      email: 'new@morvella.example',
      password: 'Kitchen2026',
      resName: 'New',
      phone: '+66855555555',
    },
    data: { autologin: { is_success: true, data: { email: 'new@morvella.example' } } },
  },
  USERS_VALIDATEEMAIL: { payload: { email: 'nobody@morvella.example' }, data: true },
  USERS_FORGOTPASSWORD: { payload: { email: credentials.email } },
  USERS_USERAUTH: { data: { user_id: 101, cn_balance: anything } },
  USERS_UPDATESETTING: {
    payload: {
      settings: [{ key: 'notification', value: '1' }],
      is_disable_email: false,
      pdf_lang: 'en',
    },
  },
  USERS_USERCHANGEPASSWORD: {
    payload: {
      old_password: credentials.password,
      new_password: credentials.password,
      new_confirm_password: credentials.password,
    },
  },
  USERS_REQUESTOTP: { payload: { phone: '0812345678', isEndUser: false }, data: true },
  USERS_CHECKOTP: { payload: { phone: '0899999999', otp: '4711' }, data: true },
  USERS_FORGOTEMAIL: { payload: { phonenumber: '0812345678' }, data: credentials.email },
  USERS_GETLISTDELIVERYADDRESS: {
    data: {
      address: someOf({ id: 1, shipping_address: anything, is_default: true }),
      has_active_po: expect.any(Boolean),
    },
  },
  USERS_GETDELIVERYADDRESSBYID: { payload: { Id: 1 }, data: { id: 1 } },
  USERS_ADDDELIVERYADDRESS: { payload: address },
  USERS_UPDATEDELIVERYADDRESS: { payload: { ...address, id: 1 } },
  USERS_DELETEDELIVERYADDRESS: { payload: { Id: 10_101 } },
  USERS_SETDEFAULTDELIVERYADDRESS: { payload: { Id: 1 } },

  ORDERS_GETTIMESLOTS: {
    payload: { supplier_id: 1570, delivery_date: '2026-05-01' },
    data: someOf({ time_slot: anything }),
  },
  ORDERS_GETDELIVERYDATE: { data: someOf({ delivery_date_code: anything }) },
  ORDERS_GETITEMSSUPPLIERVALID: {
    payload: { delivery_date: '2026-05-01', Items: [cartLine] },
    data: productList,
  },
  ORDERS_GETNEXTPRIVATEPRICE: {
    payload: { delivery_date: '2026-05-01', Items: [cartLine] },
    data: productList,
  },
  ORDERS_SAVEBASKET: {
    payload: { suppliers: [{ deliveryDate: '2026-05-01', poes: [cartLine] }] },
    data: { po_id: 90_001, grand_total: 64 },
  },
  ORDERS_DELETEFAVITEM: { payload: { itemId: 100002 } },
  ORDERS_SEARCHFAVITEMS: {
    payload: { current_page: 1, page_size: 0, filter: 5 },
    data: { ...productList, categories: someOf({ product_category_id: 1 }) },
  },
  ORDERS_GETINCOMPLETEBYPO: { payload: { po_id: 70_001 }, data: { incompleteitem: [] } },
  POS_GETPOES: {
    payload: { current_page: 1, page_size: 10 },
    data: { items: someOf({ po_id: 90_001 }) },
  },
  POS_GETPO: { payload: { po_id: 90_001 }, data: { po_id: 90_001 } },

  PAYMENTS_GETPAYMENTS: {
    data: {
      payments: {
        items: someOf({ id: anything, grand_total: anything }),
        summary: { total: 1970.5 },
      },
    },
  },
  PAYMENTS_UPLOADFILESLIP: {
    payload: {
      slip_url: `${new URL(BASE_API).origin}/cdn/morvella/image/upload/v1/slip/slip.jpg`,
      total: 1970.5,
      invoices: [{ inv_id: firstOrder.legacyPOID, amount: 1970.5 }],
    },
    data: true,
  },
  PAYMENTS_CREATETHAIQRCODEPAYMENT: {
    data: { thai_qr_code_value: anything, company_name: anything, grand_totals: '1,730.50' },
  },

  PROMOTIONS_VERIFYPROMOCODE: { payload: { promo_code: 'FRESH10' } },
  PROMOTIONS_ADDPROMOCODEBASKET: { payload: { promo_code: 'FRESH10' } },
  PROMOTIONS_GETPROMOCODES: {
    payload: {},
    data: someOf({ promo_title: anything, promo_code: 'FRESH10', end_date_thai: anything }),
  },
  GRADING_GETMASTERREDEEMPOINTS: {
    payload: { grading_id: 1, current_page: 0 },
    data: {
      items: someOf({ redeem_item_id: 1, redeem_type: 'promo', current_grading: anything }),
    },
  },
  GRADING_CONVERPOINTTOPROMO: {
    payload: { redeem_item_id: 1, redeem_qty: 1 },
    data: { message_success: anything, redeem_name: anything },
  },

  MARKETPLACE_SEARCH: {
    payload: { query: 'pork', current_page: 1, page_size: 50 },
    data: { ...productList, total: anything },
  },
  MARKETPLACE_SEARCH_NEW_PRODUCT: { payload: { is_recommended: true }, data: productList },
  MARKETPLACE_AUTOCOMPLETE: { payload: { keyword: 'egg' } },
  MARKETPLACE_GETALLCAMPAIGN: {
    data: { ...campaignList, product_category: someOf({ product_category_id: 1 }) },
  },
  MARKETPLACE_GETALLBANNER: { data: campaignList },
  PRODUCTS_PRODUCTDETAIL: { payload: { item_id: 100001 }, data: productList },
  PRODUCTS_RECHECKPRICES: { payload: [{ item_id: 100001 }], data: someOf(product) },
  PRODUCTS_RELOADITEMS: { payload: { items: [{ item_id: 100001 }] }, data: someOf(product) },
  MORVELLAPASS_SAVE: { payload: { item_id: 100001 } },
  PAGE_SECTION: { payload: { pagename: 'Browse' } },

  MASTERS_GETALLCATEGORIES: { data: someOf({ product_category_id: 1 }) },
  MASTERS_GETAVAILABLEPROVINCES: {
    payload: { country_id: 1 },
    data: someOf({ province_id: 10, province_name: 'กรุงเทพมหานคร' }),
  },
  MASTERS_GETAVAILABLEDISTRICTS: {
    payload: { province_id: 10 },
    data: someOf({ district_id: 1007, district_name: 'ปทุมวัน', area_code: anything }),
  },
  MASTERS_GETAVAILABLESUBDISTRICTS: {
    payload: { area_id: 1007 },
    data: someOf({ sub_district_id: 100704, subdistrict_name: 'ลุมพินี', area_code: anything }),
  },
  MASTERS_GETNOOFBRANCH: { data: someOf({ id: anything, display: anything }) },
  MASTERS_GETAVERAGEBASKETSIZE: { data: someOf({ id: anything, display: anything }) },
}

const slices = {
  auths,
  restaurants,
  users,
  orders,
  pos,
  payments,
  omisePayment,
  promotions,
  grading,
  marketPlace,
  products,
  morvellaPass,
  page,
  masters,
  notification,
  remote,
}

const table = Object.entries(slices).flatMap(([slice, { table: rows }]) =>
  Object.entries<{ type: OperationName }>(rows).map(([key, { type }]) => ({
    slice: slice as keyof typeof slices,
    type,
    model: key === 'getBoxPrice' ? key : `${key}Model`,
  })),
)

beforeAll(async () => {
  jest.spyOn(console, 'info').mockImplementation()
  world.customers[0].record.grading.current_point = 500
  world.oneTimeCodes.set('0899999999', '4711')
  for (const receiver of ['+66855555555', 'household@morvella.example']) {
    world.oneTimeCodes.set(receiver, '4711')
    world.acceptedReceivers.add(receiver)
  }
  world.passwordResets.set('mailed ticket', world.customers[1])
  Object.assign(firstOrder, { paidType: 'POST_PAID', paidAt: undefined })
  firstOrder.summary.grandTotal = 1970.5
  world.olderPayments.slips.set('slip.jpg', Buffer.from('a slip'))
  await ask(authAction(credentials))
})

// A payment that is not finished would block the next one.
beforeEach(() => {
  world.payments.length = 0
})

it.each(table)('$type keeps its reply in $model', async ({ slice, type, model }) => {
  const { payload, data } = examples[type] ?? {}
  const reply = await ask({ type: ApiActionTypes[`${type}_REQUEST`], payload })

  expect(reply).toMatchObject({
    is_success: true,
    updated: anything,
    ...(data === undefined ? {} : { data }),
  })
  expect(store.getState()[slice]).toHaveProperty(model, reply)
})

it('keeps the products of a campaign under its id', async () => {
  const query = { campaign_id: 2, current_page: 1, page_size: 50 }
  const reply = await ask(searchCampaignProductAction(query))
  expect(reply?.data).toMatchObject({
    total: anything,
    categories: anything,
    summarycampaigncategories: someOf({ campaign_id: 2, campaign_name: anything }),
  })
  expect(store.getState().marketPlace.searchCampaignProductModel).toEqual({ 2: reply })
})
