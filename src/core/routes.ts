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

/** The navigators, which hold the other routes. `Home` is the main stack and no route itself. */
type NavigatorName = 'Home' | 'Main' | 'Reorder' | 'PaymentTab' | 'CampaignStack'

/** What other code needs to know about a route, such as links, banners and the status bar. */
interface RouteFacts {
  /** The navigator that holds the route: the main stack unless given. */
  parent?: NavigatorName
  /** Only for signed-in customers: for a guest, a link to this route opens `Login`. */
  isForCustomers?: boolean
  /** When another customer signs in, the screen forgets the params that it was opened with. */
  isPersonal?: boolean
  /** The customer may have unfinished work here: a push opens another screen only when tapped. */
  holdsWork?: boolean
  /** This screen signs a customer in, so it is not reset when the customer changes. */
  signsIn?: boolean
  /**
   * Only for guests: for a signed-in customer, a link to this route opens the market. The sign-in
   * form would even end the session.
   */
  greetsGuests?: boolean
  /** The route that a link opens instead: this screen needs params, or has no content yet. */
  linkOpens?: 'OrderHistory' | 'Payment' | 'Welcome'
  /** The screen has a green header, so the status bar above it has light texts. */
  hasGreenTop?: boolean
  /** The chat button would lie over what the customer has to press. */
  hidesChatButton?: boolean
  /** Hides the banner on overdue payments, because the customer is paying or registering here. */
  hidesOverdueBanner?: boolean
  /**
   * The phone's back button closes the screen. On other screens that leave the button to the app, a
   * second press closes the app.
   */
  closesOnBack?: boolean
  /** Customers choose products here: those outside the delivery area see a banner. */
  isForShopping?: boolean
}

interface Route<Params extends object | undefined> extends RouteFacts {
  parent: NavigatorName
  /** Only its type is used. */
  params?: Params
}

/** A route for guests and customers. It keeps its params when another customer signs in. */
const forAll = <Params extends object | undefined = undefined>(
  facts?: RouteFacts,
): Route<Params> => ({ parent: 'Home', ...facts })

/** A route for guests and customers. Its params belong to one customer: hide them from others. */
const personal = <Params extends object | undefined = undefined>(facts?: RouteFacts) =>
  forAll<Params>({ isPersonal: true, ...facts })

/** A route for signed-in customers only. `holdsWork` is true unless the route sets it to false. */
const forCustomers = <Params extends object | undefined = undefined>(facts?: RouteFacts) =>
  personal<Params>({ isForCustomers: true, holdsWork: true, ...facts })

/**
 * Every route of the app. To add one, call the function that says who may open it: `forAll`,
 * `personal` or `forCustomers`.
 *
 * A route with `<Params>` needs params, one with `<Params | undefined>` can be opened without.
 * Links open routes by name and without params, so every screen must cope with missing ones.
 */
export const routes = {
  // The introduction, signing in and registration.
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
  }>({ isForShopping: true, closesOnBack: true }),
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

  // Rarely used: opened by links, or by the older market, cart and payment screens.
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

  // Opened by nothing yet: a link with such a name opens the route in `linkOpens`.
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

/** A route with a screen of its own. */
export type ScreenName = Exclude<RouteName, NavigatorName>

export type RouteParams = {
  [Name in RouteName]: Routes[Name] extends Route<infer Params> ? Params : never
}

export const isRouteName = (name: string): name is RouteName =>
  Object.prototype.hasOwnProperty.call(routes, name)

/** The facts about a route; an empty record for an unknown name. */
export const factsOf = (name = ''): RouteFacts => (isRouteName(name) ? routes[name] : {})

const navigators = new Set<string>(Object.values(routes).map(({ parent }) => parent))

export const isScreenName = (name: string): name is ScreenName =>
  isRouteName(name) && !navigators.has(name)

/** The routes with a screen that a navigator holds, in the order of `routes`. */
export const screensIn = (navigator: NavigatorName) =>
  Object.keys(routes)
    .filter(isScreenName)
    .filter((name) => routes[name].parent === navigator)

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

/** Names of pages that have no route. Dialogs and analytics use them. */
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

/** The routes that pages of the web platform may open, and `pageNames`. */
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

/** The name of a route, or one of `pageNames`. */
export type PageName = RouteName | (typeof pageNames)[keyof typeof pageNames]

/** Targets of the bottom tabs. */
export const CONST_ROUTES = {
  MARKET: 'Market',
  REORDER: 'Reorder',
  ORDERHISTORY: 'OrderHistory',
  PAYMENT: 'Payment',
} as const satisfies Record<string, RouteName>
