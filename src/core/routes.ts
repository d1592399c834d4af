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

/** The navigators that hold routes; `Home` is the main stack. */
type Container = 'Home' | 'Main' | 'Reorder' | 'PaymentTab' | 'CampaignStack'

/** What the app has to know of a route before it opens it, or while it is on the screen. */
interface RouteFacts {
  /** The navigator that holds the route; `Home` when the line names none. */
  parent?: Container
  /** A link leads a guest to the sign-in instead. */
  isForCustomers?: boolean
  /** When another customer signs in, the screen forgets the params that it was opened with. */
  isPersonal?: boolean
  /** Leaving would lose what is half done: a push that nobody has tapped leads nowhere else. */
  holdsWork?: boolean
  /** It changes the customer itself, and goes on with the new one. */
  signsIn?: boolean
  /** A link leads a customer to the market instead. The sign-in form would even end the session. */
  greetsGuests?: boolean
  /** What a link opens in place of a screen that only shows what it is handed, or nothing yet. */
  linkOpens?: 'OrderHistory' | 'Payment' | 'Welcome'
  /** The time and the battery are written in white over its header. */
  hasGreenTop?: boolean
  /** The chat button would lie over what the customer has to press. */
  hidesChatButton?: boolean
  /** The customer is paying already, or not signed in yet: no banner tells of overdue payments. */
  hidesOverdueBanner?: boolean
  /** Customers choose products here: a banner tells those to whom we cannot deliver yet. */
  isForShopping?: boolean
}

interface Route<Params extends object | undefined> extends RouteFacts {
  parent: Container
  /** Only its type is used. */
  params?: Params
}

/** Anybody may see it, and also the params that somebody else has opened it with. */
const forAll = <Params extends object | undefined = undefined>(
  facts?: RouteFacts,
): Route<Params> => ({ parent: 'Home', ...facts })

/** Guests may open it, too, but its params tell of one person, whom the next one must not meet. */
const personal = <Params extends object | undefined = undefined>(facts?: RouteFacts) =>
  forAll<Params>({ isPersonal: true, ...facts })

/** A page of the customer's own, params included. It holds work unless its line denies that. */
const forCustomers = <Params extends object | undefined = undefined>(facts?: RouteFacts) =>
  personal<Params>({ isForCustomers: true, holdsWork: true, ...facts })

/**
 * Every route of the app, with what has to be known of it outside its screen. A new one begins with
 * whom it is for: `forAll`, `personal` or `forCustomers`.
 *
 * A route with `<Params>` needs them, one with `<Params | undefined>` can be opened without. A link can
 * open any route by name without params, so screens allow for missing ones.
 */
export const routes = {
  // The way in.
  Tutorial: forAll({ greetsGuests: true }),
  Welcome: forAll({ greetsGuests: true }),
  Login: personal<{ email?: string } | undefined>({ signsIn: true, greetsGuests: true }),
  ForgotPassword: personal<{ email?: string } | undefined>(),
  VerifyPass: personal<{ email: string }>(),
  ChangePass: forAll(),
  SignUp: forAll(),
  SignUpInvitation: personal<{ form?: SignUpForm; inviteCode?: string; language?: string }>({
    hidesOverdueBanner: true,
  }),
  SignUpFillEmailAndPassword: personal<{ form: SignUpForm }>(),
  SignUpFillPhoneNumber: personal<{ form: SignUpForm }>(),
  SignUpFillOtp: personal<{ form: SignUpForm }>(),
  SignUpFillInformation: personal<{ form: SignUpForm }>(),
  SignUpFillInformationEndUser: personal<{ form: SignUpForm }>(),
  SignUpPinLocation: personal<{ form: SignUpForm }>(),
  SignUpFillAddress: personal<{ form: SignUpForm; region: MapRegion }>(),
  SignUpSuccess: personal<{ registerModel: object }>({ signsIn: true }),

  // The bottom tabs.
  Main: forAll(),
  Market: forAll<{ date?: number; showCate?: boolean } | undefined>({
    parent: 'Main',
    hasGreenTop: true,
    isForShopping: true,
  }),
  Reorder: forAll({ parent: 'Main', isForShopping: true }),
  Basket: forAll({ parent: 'Reorder', isForShopping: true }),
  /** The tab. The main stack has the same screen without the tab bar, for `replace` and `push`. */
  OrderHistory: forAll<Dated | undefined>({ parent: 'Main', hasGreenTop: true }),
  PaymentTab: forAll({ parent: 'Main' }),
  Payment: forAll<(Dated & { user_id?: number }) | undefined>({
    parent: 'PaymentTab',
    hidesOverdueBanner: true,
  }),

  // Products and posts.
  ProductCategory: forAll<{
    category: string
    name: string
    subCategory?: string
    fromPost?: FromPost
  }>({ isForShopping: true }),
  ProductDetail: forAll<{
    item_id?: number | string
    item?: object | null
    fromPost?: FromPost
  }>({ isForShopping: true }),
  SearchProductResult: forAll<{ keyword: string; search_type?: 'KEYWORD' | 'SUGGESTED' }>({
    isForShopping: true,
  }),
  PostDetail: forAll<{ postId: string }>({ isForShopping: true }),
  MarketBannerListItem: forAll<{
    item: CampaignParams
    category?: CategoryCountParams[]
    setSearchVisible?: (isVisible?: boolean) => void
  }>(),
  MarketCategoryListItem: forAll<{
    item?: {
      product_category_id?: number
      product_category_name?: string
      [field: string]: unknown
    }
    is_recommended?: boolean
    setSearchVisible?: (isVisible?: boolean) => void
  }>(),
  WebView: forAll<{ uri: string; title?: string }>({ linkOpens: 'Welcome' }),
  BlogScreen: forAll<{ urlPath: string }>(),

  // The cart, orders and payments.
  Cart: forAll({ isForShopping: true }),
  PinLocation: forCustomers(),
  ConfirmOrder: forCustomers<{ promoCode?: string; newAddress?: object } | undefined>({
    hidesOverdueBanner: true,
  }),
  PromoCode: forCustomers({ holdsWork: false }),
  OrderHistoryItemDetail: personal<{ item: OrderHistoryRecord }>({ linkOpens: 'OrderHistory' }),
  PaymentCreditCard: forCustomers({ hidesOverdueBanner: true }),
  AddCreditCard: forCustomers({ hidesOverdueBanner: true }),
  PaymentSecure: forCustomers<{ url: string }>({ hidesOverdueBanner: true }),

  // The customer's own pages.
  Account: forCustomers(),
  AccountAddress: forCustomers<{ isFromConfirmOrder?: boolean } | undefined>(),
  AccountVerification: forCustomers(),
  ChangeUserPassword: forCustomers(),
  Coin: forCustomers({ holdsWork: false }),
  Consent: forCustomers({ holdsWork: false }),
  CreditNote: forCustomers(),
  ManageCardScreen: forCustomers(),
  MissionProgram: forCustomers({ holdsWork: false }),
  NotificationScreen: forAll(),
  PersonalInfoScreen: forCustomers(),
  PromoCodeWallet: forCustomers({ holdsWork: false }),
  Setting: forCustomers<{ resetScreen?: boolean } | undefined>({ holdsWork: false }),
  UploadInvoiceScreen: forCustomers(),

  // Opened by link alone, or from one another.
  Splash: forAll({ greetsGuests: true, hasGreenTop: true, hidesChatButton: true }),
  StartUp: forAll(),
  ForgotEmail: forAll(),
  Policy: forCustomers({ holdsWork: false }),
  ShippingAddress: forCustomers(),
  Favorite: forCustomers({ holdsWork: false }),
  Message: forCustomers({ holdsWork: false }),
  Detail: forCustomers<{ msgDetail?: object; fb_id?: string | null }>({ holdsWork: false }),
  Coupon: forCustomers({ holdsWork: false }),
  CouponPolicy: forAll(),
  PrivilegeTerm: forAll(),
  FirstDollarCampaign: forAll(),
  CampaignStack: forAll(),
  Campaign: forAll<{ onSearchClick?: () => void } | undefined>({ parent: 'CampaignStack' }),
  CampaignDetails: forAll<{
    item: CampaignParams
    onSearchClick?: () => void
    searchPayload?: MarketSearchPayload
  }>({ parent: 'CampaignStack' }),
  MarketProductListItem: forAll<{
    item: { campaign_name?: string; campaign_detail?: CampaignParams; [field: string]: unknown }
    category?: CategoryCountParams[]
  }>(),
  MarketSearchProductListItem: forAll<{
    typeInt: number
    itemObj?: {
      item_name?: string
      product_category_id?: number | string
      [field: string]: unknown
    }
    autoComplete?: string
  }>(),
  MarketRecipeDetails: forAll<{
    item: CampaignParams & { image_url?: string; content_html?: string }
  }>(),
  MarketBrandListItem: forAll<{ item?: CampaignParams } | undefined>(),
  MarketSectionListItem: forAll<{ item: CampaignParams; setSearchVisible?: () => void }>(),
  PaymentMethod: forCustomers<PaymentHeader | undefined>({ parent: 'PaymentTab' }),
  PayPlus: forCustomers<PaymentHeader | undefined>({ parent: 'PaymentTab' }),
  PaymentBank: forCustomers<PaymentHeader | undefined>({ parent: 'PaymentTab' }),
  PaymentCredit: forCustomers<PaymentHeader | undefined>({ parent: 'PaymentTab' }),
  PaymentNow: forCustomers<PaymentHeader | undefined>({ parent: 'PaymentTab' }),
  PaymentQrCode: forCustomers<PaymentHeader | undefined>({ parent: 'PaymentTab' }),
  PaymentDebitCredit: forCustomers<{ webViewUri: string }>({ linkOpens: 'Payment' }),
  PaymentOtp: forCustomers<{ otpUri?: string } | undefined>({
    linkOpens: 'Payment',
    hidesChatButton: true,
  }),
  PaymentResult: forCustomers<{ userId?: string } | undefined>({
    holdsWork: false,
    hidesChatButton: true,
  }),

  // Opened by nothing yet: a link of their name leads elsewhere.
  External: forAll<{ response?: { code?: number; messages?: string[] } } | undefined>({
    linkOpens: 'Welcome',
    hasGreenTop: true,
  }),
  PoDetail: forAll({ linkOpens: 'OrderHistory' }),
  Referrer: forAll({ linkOpens: 'Welcome' }),
} as const

type Routes = typeof routes

/** Any route that `navigate` opens. */
export type RouteName = keyof Routes

export type RouteParams = {
  [Name in RouteName]: Routes[Name] extends Route<infer Params> ? Params : never
}

export const isRouteName = (name: string): name is RouteName =>
  Object.prototype.hasOwnProperty.call(routes, name)

/** What the line of a route says of it; nothing for a name that is no route. */
export const factsOf = (name = ''): RouteFacts => (isRouteName(name) ? routes[name] : {})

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

/** Pages that dialogs and analytics name, but nobody can open. */
const pageNames = {
  /** Stands for every route, for dialogs that may open anywhere. */
  ALL: 'All',
  CREDITCARD: 'CreditCard',
  PRIVILEGE: 'Privilege',
  CATEGORIES: 'Categories',
  PROMOTION: 'Promotion',
  SEARCH: 'Search',
  HIGHTLIGHT: 'Hightlight',
  POST: 'Post',
  CHECKOUT: 'Checkout',
  ORDERSTATUS: 'OrderStatus',
} as const

/** The names under which the app's web pages open routes, and analytics tell of them. */
export const RouteName = {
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
  MARKET: 'Market',
  REORDER: 'Reorder',
  ORDERHISTORY: 'OrderHistory',
  PAYMENT: 'Payment',
  BASKET: 'Basket',
  ...pageNames,
} as const satisfies Record<string, PageName>

/** What can be on the screen, as far as dialogs and analytics know. */
export type PageName = RouteName | (typeof pageNames)[keyof typeof pageNames]

/** Targets of the bottom tabs. */
export const CONST_ROUTES = {
  MARKET: 'Market',
  REORDER: 'Reorder',
  ORDERHISTORY: 'OrderHistory',
  PAYMENT: 'Payment',
} as const satisfies Record<string, RouteName>
