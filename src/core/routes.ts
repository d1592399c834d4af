import type { NativeStackNavigationProp } from '@react-navigation/native-stack'

import type { OrderHistoryRecord } from '../features/payments/orders/orders'
import type { MarketSearchPayload } from '../state/marketPlace'
import type { MapRegion } from './mapRegion'
import type { SignUpForm } from './signUpForm'

/** The post from which a product or category was opened. Analytics report it. */
export interface FromPost {
  guid?: string
  name?: string
  type?: string
  modelName?: string
}

/** A campaign of the older market lists; deep links bring its id as a text. */
export interface CampaignParams {
  campaign_id?: number | string
  campaign_name?: string
  campaign_type?: string
  banner_type?: string
  [field: string]: unknown
}

interface CategoryCountParams {
  product_category_id: number
  product_category_name: string
  count?: number
}

/** A new `date` makes an open screen load its data again. */
interface Dated {
  date?: number
}

/** Texts of the stack header, which the older payment screens set themselves. */
interface PaymentHeader {
  title?: string
  back?: string
}

type Container = 'Home' | 'Main' | 'Reorder' | 'PaymentTab' | 'CampaignStack'

interface Route<Params extends object | undefined> {
  /** The navigator that holds the route. */
  parent: Container
  /** Only its type is used. */
  params?: Params
  /** A link leads a guest to the sign-in instead. */
  isForCustomers?: true
}

/** `route<Params>()` needs its params, `route<Params | undefined>()` can be opened without. */
function route<Params extends object | undefined = undefined>(
  parent: Container = 'Home',
): Route<Params> {
  return { parent }
}

const forCustomers = <Params extends object | undefined>(open: Route<Params>): Route<Params> => ({
  ...open,
  isForCustomers: true,
})

/**
 * Every route of the app. `Home` is the main stack inside the account drawer, `Main` the bottom
 * tabs. A link can open any of them by name without params, so screens allow for missing ones.
 */
export const routes = {
  Main: route(),
  Login: route<{ email?: string } | undefined>(),
  Policy: forCustomers(route()),
  StartUp: route(),
  Splash: route(),
  ForgotPassword: route<{ email?: string } | undefined>(),
  ForgotEmail: route(),
  VerifyPass: route<{ email: string }>(),
  CreditNote: forCustomers(route()),
  CampaignStack: route(),
  MarketProductListItem: route<{
    item: { campaign_name?: string; campaign_detail?: CampaignParams; [field: string]: unknown }
    category?: CategoryCountParams[]
  }>(),
  MarketSearchProductListItem: route<{
    typeInt: number
    itemObj?: {
      item_name?: string
      product_category_id?: number | string
      [field: string]: unknown
    }
    autoComplete?: string
  }>(),
  SearchProductResult: route<{ keyword: string; search_type?: 'KEYWORD' | 'SUGGESTED' }>(),
  PinLocation: forCustomers(route()),
  ProductCategory: route<{
    category: string
    name: string
    subCategory?: string
    fromPost?: FromPost
  }>(),
  PromoCodeWallet: forCustomers(route()),
  OrderHistoryItemDetail: route<{ item: OrderHistoryRecord }>(),
  MarketRecipeDetails: route<{
    item: CampaignParams & { image_url?: string; content_html?: string }
  }>(),
  MarketCategoryListItem: route<{
    item?: {
      product_category_id?: number
      product_category_name?: string
      [field: string]: unknown
    }
    is_recommended?: boolean
    setSearchVisible?: (isVisible?: boolean) => void
  }>(),
  MarketBrandListItem: route<{ item?: CampaignParams } | undefined>(),
  MarketBannerListItem: route<{
    item: CampaignParams
    category?: CategoryCountParams[]
    setSearchVisible?: (isVisible?: boolean) => void
  }>(),
  MarketSectionListItem: route<{ item: CampaignParams; setSearchVisible?: () => void }>(),
  ProductDetail: route<{
    item_id?: number | string
    item?: object | null
    fromPost?: FromPost
  }>(),
  ConfirmOrder: forCustomers(route<{ promoCode?: string; newAddress?: object } | undefined>()),
  PromoCode: forCustomers(route()),
  ShippingAddress: forCustomers(route()),
  External: route<{ response?: { code?: number; messages?: string[] } } | undefined>(),
  ChangePass: route(),
  Detail: forCustomers(route<{ msgDetail?: object; fb_id?: string | null }>()),
  PoDetail: route(),
  Referrer: route(),
  PrivilegeTerm: route(),
  CouponPolicy: route(),
  Account: forCustomers(route()),
  AccountVerification: forCustomers(route()),
  Coupon: forCustomers(route()),
  Coin: forCustomers(route()),
  FirstDollarCampaign: route(),
  Tutorial: route(),
  Welcome: route(),
  SignUp: route(),
  SignUpInvitation: route<{ form?: SignUpForm; inviteCode?: string; language?: string }>(),
  SignUpFillEmailAndPassword: route<{ form: SignUpForm }>(),
  SignUpFillPhoneNumber: route<{ form: SignUpForm }>(),
  SignUpFillOtp: route<{ form: SignUpForm }>(),
  SignUpFillInformation: route<{ form: SignUpForm }>(),
  SignUpFillInformationEndUser: route<{ form: SignUpForm }>(),
  SignUpPinLocation: route<{ form: SignUpForm }>(),
  SignUpFillAddress: route<{ form: SignUpForm; region: MapRegion }>(),
  SignUpSuccess: route<{ registerModel: object }>(),
  WebView: route<{ uri: string; title?: string }>(),
  PaymentResult: forCustomers(route<{ userId?: string } | undefined>()),
  PaymentOtp: forCustomers(route<{ otpUri?: string } | undefined>()),
  PaymentDebitCredit: forCustomers(route<{ webViewUri: string }>()),
  PaymentCreditCard: forCustomers(route()),
  AddCreditCard: forCustomers(route()),
  BlogScreen: route<{ urlPath: string }>(),
  ManageCardScreen: forCustomers(route()),
  PaymentSecure: forCustomers(route<{ url: string }>()),
  UploadInvoiceScreen: forCustomers(route()),
  NotificationScreen: route(),
  PersonalInfoScreen: forCustomers(route()),
  MissionProgram: forCustomers(route()),
  AccountAddress: forCustomers(route<{ isFromConfirmOrder?: boolean } | undefined>()),
  Favorite: forCustomers(route()),
  Message: forCustomers(route()),
  Setting: forCustomers(route<{ resetScreen?: boolean } | undefined>()),
  ChangeUserPassword: forCustomers(route()),
  PostDetail: route<{ postId: string }>(),
  Cart: route(),
  Consent: forCustomers(route()),

  Market: route<{ date?: number; showCate?: boolean } | undefined>('Main'),
  Reorder: route('Main'),
  Basket: route('Reorder'),
  /** The tab. The main stack has the same screen without the tab bar, for `replace` and `push`. */
  OrderHistory: route<Dated | undefined>('Main'),
  PaymentTab: route('Main'),
  Payment: route<(Dated & { user_id?: number }) | undefined>('PaymentTab'),
  PaymentMethod: forCustomers(route<PaymentHeader | undefined>('PaymentTab')),
  PayPlus: forCustomers(route<PaymentHeader | undefined>('PaymentTab')),
  PaymentBank: forCustomers(route<PaymentHeader | undefined>('PaymentTab')),
  PaymentCredit: forCustomers(route<PaymentHeader | undefined>('PaymentTab')),
  PaymentNow: forCustomers(route<PaymentHeader | undefined>('PaymentTab')),
  PaymentQrCode: forCustomers(route<PaymentHeader | undefined>('PaymentTab')),

  Campaign: route<{ onSearchClick?: () => void } | undefined>('CampaignStack'),
  CampaignDetails: route<{
    item: CampaignParams
    onSearchClick?: () => void
    searchPayload?: MarketSearchPayload
  }>('CampaignStack'),
} as const

type Routes = typeof routes

/** Any route that `navigate` opens. */
export type RouteName = keyof Routes

export type RouteParams = {
  [Name in RouteName]: Routes[Name] extends Route<infer Params> ? Params : never
}

export const isRouteName = (name: string): name is RouteName =>
  Object.prototype.hasOwnProperty.call(routes, name)

/** The names of the navigators from the outermost one that holds the route down to the route. */
export function pathTo(name: RouteName): RouteName[] {
  const { parent } = routes[name]
  return parent === 'Home' ? [name] : [...pathTo(parent), name]
}

type ParamsOf<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]]

/** Opens a route by its bare name, wherever it lies, or returns to it when it is open. */
export type Navigate = <Name extends RouteName>(name: Name, ...params: ParamsOf<Name>) => void

export type ScreenNavigation<Name extends RouteName = RouteName> = Omit<
  NativeStackNavigationProp<RouteParams, Name>,
  'navigate'
> & { navigate: Navigate }

/** What a screen receives. Without params it gets an empty record. */
export interface ScreenProps<Name extends RouteName> {
  navigation: ScreenNavigation<Name>
  route: Readonly<{ key: string; name: Name; params: NonNullable<RouteParams[Name]> }>
}

/** Names of routes, and of pages that cannot be opened: only analytics and dialogs use those. */
export const RouteName = {
  /** Stands for every route, for dialogs that may open anywhere. */
  ALL: 'All',
  MAIN: 'Main',
  STARTUP: 'StartUp',
  LOGIN: 'Login',
  SIGNUP: 'SignUp',
  SPLASH: 'Splash',
  FORGOTPASSWORD: 'ForgotPassword',
  VERIFYPASS: 'VerifyPass',
  CHANGEPASS: 'ChangePass',
  PRODUCTDETAIL: 'ProductDetail',
  CONFIRMORDER: 'ConfirmOrder',
  SHIPPINGADDRESS: 'ShippingAddress',
  PROMOCODE: 'PromoCode',
  CREDITCARD: 'CreditCard',
  PRIVILEGE: 'Privilege',
  PRIVILEGETERM: 'PrivilegeTerm',
  PAYMENT_CREDIT_CARD: 'PaymentCreditCard',
  PAYMENT_SECURE: 'PaymentSecure',
  ADD_CREDIT_CARD: 'AddCreditCard',
  MANAGE_CARD_SCREEN: 'ManageCardScreen',
  BLOG_SCREEN: 'BlogScreen',
  CONSENT: 'Consent',
  SIGNUP_INVITATION: 'SignUpInvitation',
  SIGNUP_FILL_INFORMATION_B2B: 'SignUpFillInformation',
  SIGNUP_FILL_INFORMATION_B2C: 'SignUpFillInformationEndUser',
  CART: 'Cart',
  PRODUCT_CATEGORY: 'ProductCategory',
  POST_DETAIL: 'PostDetail',
  PRODUCT_DETAIL: 'ProductDetail',
  SEARCH_PRODUCT_RESULT: 'SearchProductResult',
  UPLOAD_INVOICE_SCREEN: 'UploadInvoiceScreen',
  NOTIFICATION_SCREEN: 'NotificationScreen',
  PERSONAL_INFO_SCREEN: 'PersonalInfoScreen',
  MISSION_PROGRAM: 'MissionProgram',
  CATEGORIES: 'Categories',
  PROMOTION: 'Promotion',
  SEARCH: 'Search',
  HIGHTLIGHT: 'Hightlight',
  POST: 'Post',
  CHECKOUT: 'Checkout',
  MARKET: 'Market',
  REORDER: 'Reorder',
  ORDERSTATUS: 'OrderStatus',
  ORDERHISTORY: 'OrderHistory',
  PAYMENT: 'Payment',
  BASKET: 'Basket',
} as const

/** Targets of the bottom tabs. */
export const CONST_ROUTES = {
  MARKET: 'Market',
  REORDER: 'Reorder',
  ORDERHISTORY: 'OrderHistory',
  PAYMENT: 'Payment',
} as const satisfies Record<string, RouteName>
