import type { ComponentType } from 'react'

import type { ScreenName, ScreenProps } from '../core/routes'
import { ServerStatusScreen } from '../dialogs/ServerStatusScreen'
import { Account } from '../features/account/Account'
import { PersonalInfoScreen } from '../features/account/PersonalInfoScreen'
import { Referrer } from '../features/account/Referrer'
import { Setting } from '../features/account/Setting'
import { AccountVerification } from '../features/account/verification/AccountVerification'
import { AccountAddress } from '../features/address/AccountAddress'
import { ShippingAddress } from '../features/address/older/ShippingAddress'
import { PinLocation } from '../features/address/PinLocation'
import { Cart } from '../features/cart/Cart'
import { Favorite } from '../features/cart/older/Favorite'
import { Basket } from '../features/cart/reorder/Basket'
import { ProductCategory } from '../features/catalogue/ProductCategory'
import { ProductDetail } from '../features/catalogue/ProductDetail'
import { SearchProductResult } from '../features/catalogue/search/SearchProductResult'
import { ConfirmOrder } from '../features/checkout/ConfirmOrder'
import { Campaign } from '../features/market/older/Campaign'
import { CampaignDetails } from '../features/market/older/CampaignDetails'
import { FirstDollarCampaign } from '../features/market/older/FirstDollarCampaign'
import {
  MarketBannerListItem,
  MarketBrandListItem,
  MarketCategoryListItem,
  MarketProductListItem,
  MarketSearchProductListItem,
} from '../features/market/older/marketLists'
import { MarketRecipeDetails } from '../features/market/older/MarketRecipeDetails'
import { MarketSectionListItem } from '../features/market/older/MarketSectionListItem'
import { PostDetail } from '../features/market/post/PostDetail'
import { BlogScreen } from '../features/market/webPages/BlogScreen'
import { WebViewScreen } from '../features/market/webPages/WebViewScreen'
import { Detail } from '../features/notifications/Detail'
import { Message } from '../features/notifications/Message'
import { NotificationScreen } from '../features/notifications/NotificationScreen'
import { PaymentAddNewCardScreen } from '../features/payments/cards/PaymentAddNewCardScreen'
import { PaymentCreditCardScreen } from '../features/payments/cards/PaymentCreditCardScreen'
import { PaymentSecureScreen } from '../features/payments/cards/PaymentSecureScreen'
import { PaymentDebitCredit, PaymentOtp } from '../features/payments/older/GatewayPages'
import { PaymentBank } from '../features/payments/older/PaymentBank'
import { PaymentCredit } from '../features/payments/older/PaymentCredit'
import { PaymentMethod } from '../features/payments/older/PaymentMethod'
import { PaymentNow } from '../features/payments/older/PaymentNow'
import { PaymentQrCode } from '../features/payments/older/PaymentQrCode'
import { PaymentResult } from '../features/payments/older/PaymentResult'
import { PayPlus } from '../features/payments/older/PayPlus'
import { OrderHistory } from '../features/payments/orders/OrderHistory'
import { OrderHistoryItemDetail } from '../features/payments/orders/OrderHistoryItemDetail'
import { PoDetail } from '../features/payments/orders/PoDetail'
import { PaymentWebViewScreen } from '../features/payments/page/PaymentWebViewScreen'
import {
  ManageCardScreen,
  RefundWebViewScreen,
  UploadInvoiceScreen,
} from '../features/payments/page/PlatformPages'
import { Coin } from '../features/promotions/coins/Coin'
import { MissionProgram } from '../features/promotions/missions/MissionProgram'
import { Coupon } from '../features/promotions/olderCoupons/Coupon'
import { CouponPolicy } from '../features/promotions/olderCoupons/CouponPolicy'
import { PrivilegeTerm } from '../features/promotions/privileges/PrivilegeTerm'
import { PromoCode } from '../features/promotions/PromoCode'
import { PromoCodeWallet } from '../features/promotions/PromoCodeWallet'
import { ConsentScreen } from '../features/registration/consent/ConsentScreen'
import { Policy } from '../features/registration/consent/Policy'
import { ChangePass } from '../features/registration/passwords/ChangePass'
import { ChangeUserPassword } from '../features/registration/passwords/ChangeUserPassword'
import { ForgotEmail } from '../features/registration/passwords/ForgotEmail'
import { ForgotPassword } from '../features/registration/passwords/ForgotPassword'
import { VerifyPass } from '../features/registration/passwords/VerifyPass'
import { RegistrationConsentScreen } from '../features/registration/signUp/RegistrationConsentScreen'
import { SignUpFillAddress } from '../features/registration/signUp/SignUpFillAddress'
import { SignUpFillEmailAndPassword } from '../features/registration/signUp/SignUpFillEmailAndPassword'
import { SignUpFillInformation } from '../features/registration/signUp/SignUpFillInformation'
import { SignUpFillInformationEndUser } from '../features/registration/signUp/SignUpFillInformationEndUser'
import { SignUpFillOtp } from '../features/registration/signUp/SignUpFillOtp'
import { SignUpFillPhoneNumber } from '../features/registration/signUp/SignUpFillPhoneNumber'
import { SignUpInvitationScreen } from '../features/registration/signUp/SignUpInvitationScreen'
import { SignUpPinLocation } from '../features/registration/signUp/SignUpPinLocation'
import { SignUpSelectTypeOfCustomer } from '../features/registration/signUp/SignUpSelectTypeOfCustomer'
import { firstScreens } from './firstScreens'

type Screens = {
  [Name in ScreenName]: () => ComponentType<ScreenProps<Name>>
}

/**
 * The screen of each route. Each is returned by a function, so that its code runs only when it is
 * first opened.
 */
export const screens: Screens = {
  ...firstScreens,
  Account: () => Account,
  AccountAddress: () => AccountAddress,
  AccountVerification: () => AccountVerification,
  AddCreditCard: () => PaymentAddNewCardScreen,
  Basket: () => Basket,
  BlogScreen: () => BlogScreen,
  Campaign: () => Campaign,
  CampaignDetails: () => CampaignDetails,
  Cart: () => Cart,
  ChangePass: () => ChangePass,
  ChangeUserPassword: () => ChangeUserPassword,
  Coin: () => Coin,
  ConfirmOrder: () => ConfirmOrder,
  Consent: () => ConsentScreen,
  Coupon: () => Coupon,
  CouponPolicy: () => CouponPolicy,
  CreditNote: () => RefundWebViewScreen,
  Detail: () => Detail,
  External: () => ServerStatusScreen,
  Favorite: () => Favorite,
  FirstDollarCampaign: () => FirstDollarCampaign,
  ForgotEmail: () => ForgotEmail,
  ForgotPassword: () => ForgotPassword,
  ManageCardScreen: () => ManageCardScreen,
  MarketBannerListItem: () => MarketBannerListItem,
  MarketBrandListItem: () => MarketBrandListItem,
  MarketCategoryListItem: () => MarketCategoryListItem,
  MarketProductListItem: () => MarketProductListItem,
  MarketRecipeDetails: () => MarketRecipeDetails,
  MarketSearchProductListItem: () => MarketSearchProductListItem,
  MarketSectionListItem: () => MarketSectionListItem,
  Message: () => Message,
  MissionProgram: () => MissionProgram,
  NotificationScreen: () => NotificationScreen,
  OrderHistory: () => OrderHistory,
  OrderHistoryItemDetail: () => OrderHistoryItemDetail,
  PayPlus: () => PayPlus,
  Payment: () => PaymentWebViewScreen,
  PaymentBank: () => PaymentBank,
  PaymentCredit: () => PaymentCredit,
  PaymentCreditCard: () => PaymentCreditCardScreen,
  PaymentDebitCredit: () => PaymentDebitCredit,
  PaymentMethod: () => PaymentMethod,
  PaymentNow: () => PaymentNow,
  PaymentOtp: () => PaymentOtp,
  PaymentQrCode: () => PaymentQrCode,
  PaymentResult: () => PaymentResult,
  PaymentSecure: () => PaymentSecureScreen,
  PersonalInfoScreen: () => PersonalInfoScreen,
  PinLocation: () => PinLocation,
  PoDetail: () => PoDetail,
  Policy: () => Policy,
  PostDetail: () => PostDetail,
  PrivilegeTerm: () => PrivilegeTerm,
  ProductCategory: () => ProductCategory,
  ProductDetail: () => ProductDetail,
  PromoCode: () => PromoCode,
  PromoCodeWallet: () => PromoCodeWallet,
  Referrer: () => Referrer,
  SearchProductResult: () => SearchProductResult,
  Setting: () => Setting,
  ShippingAddress: () => ShippingAddress,
  SignUp: () => SignUpSelectTypeOfCustomer,
  SignUpFillAddress: () => SignUpFillAddress,
  SignUpFillEmailAndPassword: () => SignUpFillEmailAndPassword,
  SignUpFillInformation: () => SignUpFillInformation,
  SignUpFillInformationEndUser: () => SignUpFillInformationEndUser,
  SignUpFillOtp: () => SignUpFillOtp,
  SignUpFillPhoneNumber: () => SignUpFillPhoneNumber,
  SignUpInvitation: () => SignUpInvitationScreen,
  SignUpPinLocation: () => SignUpPinLocation,
  SignUpSuccess: () => RegistrationConsentScreen,
  UploadInvoiceScreen: () => UploadInvoiceScreen,
  VerifyPass: () => VerifyPass,
  WebView: () => WebViewScreen,
}
