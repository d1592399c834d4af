import type { ImageStyle } from 'react-native'

import type { ValueOf } from '../../core/values'
import type { Strings } from '../../strings/texts'
import type { DeliveryTimeSlot, ShortProduct } from './checkoutRecords'

type TextKey = keyof Strings

/** The sections of the screen on which an order is confirmed. */
export const SECTION_TYPES = {
  ADDRESS: 'ADDRESS',
  DELIVERY_DATE: 'DELIVERY_DATE',
  NORMAL_DELIVERY_TIME: 'NORMAL_DELIVERY_TIME',
  COLD_CHAIN_DELIVERY_TIME: 'COLD_CHAIN_DELIVERY_TIME',
  TAX_INVOICE: 'TAX_INVOICE',
  DELIVERY_PACKAGE: 'DELIVERY_PACKAGE',
  REMARK: 'REMARK',
  REFUND: 'REFUND',
  NORMAL_VALID_PRODUCT: 'NORMAL_VALID_PRODUCT',
  NORMAL_INVALID_PRODUCT: 'NORMAL_INVALID_PRODUCT',
  COLD_CHAIN_VALID_PRODUCT: 'COLD_CHAIN_VALID_PRODUCT',
  COLD_CHAIN_INVALID_PRODUCT: 'COLD_CHAIN_INVALID_PRODUCT',
  SUMMARY: 'SUMMARY',
} as const
export type SectionType = keyof typeof SECTION_TYPES

const deliveries: SectionType[] = [
  'DELIVERY_DATE',
  'NORMAL_DELIVERY_TIME',
  'NORMAL_INVALID_PRODUCT',
  'NORMAL_VALID_PRODUCT',
  'COLD_CHAIN_DELIVERY_TIME',
  'COLD_CHAIN_INVALID_PRODUCT',
  'COLD_CHAIN_VALID_PRODUCT',
]

/** The order of the sections. On phones the summary is not among them, but in the footer. */
export const SECTION_SEQUENCES: {
  MOBILE: SectionType[]
  TABLET: Record<'LEFT' | 'RIGHT', SectionType[]>
} = {
  MOBILE: [...deliveries, 'TAX_INVOICE', 'DELIVERY_PACKAGE', 'REMARK', 'ADDRESS', 'REFUND'],
  TABLET: {
    LEFT: deliveries,
    RIGHT: ['TAX_INVOICE', 'DELIVERY_PACKAGE', 'REMARK', 'ADDRESS', 'SUMMARY', 'REFUND'],
  },
}

export const TAX_INVOICE_TYPES = { COMPANY: 'company', INDIVIDUAL: 'individual' } as const
type TaxInvoiceType = ValueOf<typeof TAX_INVOICE_TYPES>

export const TAX_INVOICE_ARRAY_TYPES = Object.values(TAX_INVOICE_TYPES)

/** The types in the order of the screen. `key` is the key of the label's text. */
export const TAX_INVOICE_TYPES_LIST = TAX_INVOICE_ARRAY_TYPES.map((type) => ({ key: type, type }))

export const TAX_INVOICE_FIELD_TYPES = { NAME: 'NAME', ADDRESS: 'ADDRESS', ID: 'ID' } as const

/** In the order of the screen. */
export const TAX_INVOICE_FIELDS = ['name', 'address', 'id'] as const

export const TAX_INVOICE_INPUT = { MAX_LENGTH_ID: 13 } as const

const taxInvoiceTexts = {
  company: {
    title: 'company',
    name: 'companyName',
    address: 'companyAddress',
    id: 'companyNo',
    namePlaceholder: 'companyNamePlaceholder',
    addressPlaceholder: 'companyAddressPlaceholder',
    idPlaceholder: 'companyIdPlaceholder',
    nameError: 'pleaseFillCompanyTaxName',
    addressError: 'pleaseFillCompanyTaxAddress',
    idError: 'pleaseFillCompanyTaxIdentification',
    idStringLengthError: 'pleaseFillCompanyTaxIdentification',
  },
  individual: {
    title: 'individual',
    name: 'customerName',
    address: 'addressOnIdentifier',
    id: 'identifier',
    namePlaceholder: 'customerNamePlaceholder',
    addressPlaceholder: 'addressOnIdentifierPlaceHolder',
    idPlaceholder: 'identifierPlaceholder',
    nameError: 'pleaseFillIndividualTaxName',
    addressError: 'pleaseFillIndividualIdAddress',
    idError: 'pleaseFillIndividualTaxIdentification13Digits',
    idStringLengthError: 'pleaseFillIndividualTaxIdentification13Digits',
  },
} as const satisfies Record<TaxInvoiceType, Record<string, TextKey>>

/** The keys of the texts for a type of tax invoice, or undefined for an unknown type. */
export const getObjStringKey = (type?: string) =>
  type === 'company' || type === 'individual' ? taxInvoiceTexts[type] : undefined

/** The tax invoice as the customer fills it in. */
export interface TaxInvoiceForm {
  name: string
  nameError: string
  address: string
  addressError: string
  id: string
  idError: string
  /** The customer wants a tax invoice. */
  isChecked: boolean
  /** The fields are hidden. */
  isHidden: boolean
  isConfirmVisible: boolean
  type: string
}

export const taxInvoiceInitialData: TaxInvoiceForm = {
  name: '',
  nameError: '',
  address: '',
  addressError: '',
  id: '',
  idError: '',
  isChecked: false,
  isHidden: true,
  isConfirmVisible: false,
  type: TAX_INVOICE_TYPES.COMPANY,
}

/** The delivery boxes: one that is returned and used again, and one of cardboard. */
export const DELIVERY_PACKAGE_TYPE = { REUSABLE: 'REUSABLE', CARD_BOARD: 'CARD_BOARD' } as const
/** The same boxes under the name that the services use. */
export const DeliveryBoxType = DELIVERY_PACKAGE_TYPE

export interface ChosenBox {
  type: string | null
}

export const DELIVERY_PACKAGE_LIST = [
  { type: DELIVERY_PACKAGE_TYPE.REUSABLE },
  { type: DELIVERY_PACKAGE_TYPE.CARD_BOARD },
] satisfies ChosenBox[]

/** The key of a box's label, or an empty text for an unknown box. */
export function getPackageLabel(type?: string | null) {
  if (type === DELIVERY_PACKAGE_TYPE.REUSABLE) return 'useBoxPlastic'
  return type === DELIVERY_PACKAGE_TYPE.CARD_BOARD ? 'useBoxPaper' : ''
}

/** Whether an order is paid at once or later. */
export const BUYER_TYPES = { PRE_PAID: 'PRE_PAID', POST_PAID: 'POST_PAID' } as const

export const DATE_TIME_STATUS_TYPES = {
  AVAILABLE: 'AVAILABLE',
  UNAVAILABLE: 'UNAVAILABLE',
} as const
export const DATE_TIME_STATUS_ARRAY_TYPES = Object.values(DATE_TIME_STATUS_TYPES)

export const SELECT_DATE_TIME_TYPES = { DATE: 'DATE', TIME: 'TIME' } as const
export const SELECT_DATE_TIME_ARRAY_TYPES = Object.values(SELECT_DATE_TIME_TYPES)

/** The two deliveries of one order. */
export const DeliveryTimeSlotTypes = { NORMAL: 'NORMAL', COLD_CHAIN: 'COLD_CHAIN' } as const

export interface ChosenSlots {
  normal: DeliveryTimeSlot | null
  coldChain: DeliveryTimeSlot | null
}

export const deliveryTimeSlotInitialData: ChosenSlots = { normal: null, coldChain: null }

/** Products that can be delivered in the chosen slot, and those that cannot. */
export const OrderSummaryTypes = { VALID: 'VALID', INVALID: 'INVALID' } as const
export type OrderSummaryTypes = keyof typeof OrderSummaryTypes
export const ORDER_SUMMARY_TYPES = OrderSummaryTypes
export const ORDER_SUMMARY_ARRAY_TYPES = Object.values(ORDER_SUMMARY_TYPES)

export const DROP_DOWN_PROMO_CODE_ALERT_TYPES = { ERROR: 'ERROR', SUCCESS: 'SUCCESS' } as const

/** Tells whether the latest promo code applied. */
export interface PromoCodeAlert {
  type: '' | keyof typeof DROP_DOWN_PROMO_CODE_ALERT_TYPES
  title: '' | TextKey
  message: string
}

export const promoCodeAlertInitialData: PromoCodeAlert = { type: '', title: '', message: '' }

export const MAX_LENGTH_REMARK = 350

const doNothing = () => {}

// The initial data of the checkout's dialogs, which are closed. To open one, copy the data and fill
// in its content.

export const alertDialogDataInitialData = {
  title: '',
  description: '',
  imgSrc: '' as number | '',
  imgStyle: '' as ImageStyle | '',
  buttonLabel: '',
  isVisible: false,
  onPress: doNothing,
}
export type AlertDialogData = typeof alertDialogDataInitialData

export const alertDialogHasAnUpdateCartInitialData = { isVisible: false, onPress: doNothing }

export const confirmDialogDataInitialData = {
  title: '',
  description: '',
  negativeButtonLabel: '',
  positiveButtonLabel: '',
  item: {} as object,
  isVisible: false,
  negativeOnPress: doNothing,
  positiveOnPress: doNothing,
}

export const unavailableModalInitialData = { item: [] as ShortProduct[], isVisible: false }
