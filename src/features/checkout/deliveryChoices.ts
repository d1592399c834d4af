import type { DeliveryTimeSlot } from './checkoutRecords'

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
