import type { Amount } from '../../core/money'
import type { CartSku, CartTotals } from '../cart/cartModel'
import type { FreeSku, PromotionRecord } from '../product/promotions'

type Availability = 'AVAILABLE' | 'UNAVAILABLE'

export interface DeliveryDate {
  /** A calendar day, sent back exactly as the server sent it. */
  date: string
  status: Availability
}

/** A delivery slot. The chosen one is sent back with every field that the server sent. */
export interface DeliveryTimeSlot {
  start: string
  end: string
  status: Availability
}

export interface DeliveryDates {
  dates?: DeliveryDate[]
  /** When the reply arrived, as ISO text. */
  updated?: string
}

/** The slots of both deliveries. An empty list means that the cart does not need that delivery. */
export interface DeliveryTimeSlots {
  timeSlots?: DeliveryTimeSlot[]
  coldChainTimeSlots?: DeliveryTimeSlot[]
}

export interface CartValidationRequest {
  promoCode: string
  deliveryTimeslot: DeliveryTimeSlot | null
  coldChainDeliveryTimeslot: DeliveryTimeSlot | null
  /** "REUSABLE" or "CARD_BOARD". */
  boxType: string | null
  platform: 'APP'
}

/** Why a product cannot be delivered as ordered. */
export interface SkuProblem {
  reason: string
  type?: string
}

export type CheckoutSku = CartSku & { problems?: SkuProblem[] }

/** The products of one delivery. */
export interface SkuGroup {
  validSkus?: CheckoutSku[]
  invalidSkus?: CheckoutSku[]
  /** The free products that completed promotions add to this delivery. */
  promotion?: { freeSkus?: FreeSku[] } | null
}

export interface PromoCodeNotice {
  title: string
  /** A warning names its rule in `name`, an error gives a `reason` and the `type` of its rule. */
  data?: { name?: string; reason?: string; type?: string }[] | null
  description?: string | null
}

interface AppliedCode {
  code?: string | null
  warningInformation?: PromoCodeNotice[]
  errorInformation?: PromoCodeNotice[]
  problems?: unknown[]
}

/** In baht. */
export interface BoxPrice {
  amountExVat?: Amount
  vat?: Amount
}

/** The server's cart, validated for the customer's choices. */
export interface CartValidationResult {
  normalSkus?: SkuGroup | null
  coldChainSkus?: SkuGroup | null
  promoCode?: AppliedCode | null
  promotion?: { promotions?: PromotionRecord[] } | null
  summary?: Partial<CartTotals> | null
  availableBoxType?: string[]
  boxPrices?: Partial<Record<string, BoxPrice>> | null
}

export interface CreateOrderRequest {
  deliveryTimeslot: DeliveryTimeSlot | null
  coldChainDeliveryTimeslot: DeliveryTimeSlot | null
  boxType: string
  promoCode: string
  buyerRemark: string
  /** Only completed promotions, with all their fields. */
  promotions: PromotionRecord[]
  platform: 'APP'
  skus: { guid: string; quantity: number }[]
}

export interface CreatedOrder {
  guid: string
  /** "PRE_PAID" or "POST_PAID". */
  paidType?: string
  summary?: {
    grandTotal?: number
    vatTotal?: number
    shippingCost?: number
    promoCode?: string
    serviceFee?: { totalExVat?: number }
  }
  promoCode?: { code?: string } | null
  skus?: CheckoutSku[]
  deliveryTimeSlot?: Pick<DeliveryTimeSlot, 'start' | 'end'> | null
  boxType?: string
  buyerRemark?: string
}

export interface CreatedOrders {
  orders?: CreatedOrder[]
}

/** A product with less stock than the customer ordered. */
export interface ShortProduct {
  name?: string
  sellingSize?: string
  /** Code of the unit. */
  sellingUnitName?: string
  quantity?: number
  remainingAmount?: number | null
}

/** The body of a refused order creation. */
export interface OrderRefusal {
  code?: number
  data?: unknown
}

/** Notes for customers who choose the cardboard box. */
export interface CustomMessage {
  cardbox?: string[]
  /** `code` or `error` means that the request failed. */
  code?: number | string
  error?: unknown
}

export interface PrivatePriceValidateResult {
  /** The delivery date is after the end of the customer's private prices. */
  isPVPWarning?: boolean
}
