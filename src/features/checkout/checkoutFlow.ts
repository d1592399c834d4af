import type { Strings } from '../../strings/texts'
import { PromotionStatus } from '../product/promotions'
import type {
  CartValidationResult,
  CreateOrderRequest,
  DeliveryDate,
  DeliveryDates,
  DeliveryTimeSlot,
  DeliveryTimeSlots,
  SkuGroup,
} from './checkoutRecords'
import {
  DATE_TIME_STATUS_TYPES,
  DELIVERY_PACKAGE_TYPE,
  deliveryTimeSlotInitialData,
  type ChosenBox,
  type ChosenSlots,
} from './deliveryChoices'
import type { OrderOutcome, RefusalDialog } from './placeOrder'
import {
  getObjStringKey,
  TAX_INVOICE_INPUT,
  taxInvoiceInitialData,
  type TaxInvoiceForm,
} from './taxInvoiceForm'

/** Whether an order is paid at once or later. */
export const BUYER_TYPES = { PRE_PAID: 'PRE_PAID', POST_PAID: 'POST_PAID' } as const

export const DROP_DOWN_PROMO_CODE_ALERT_TYPES = { ERROR: 'ERROR', SUCCESS: 'SUCCESS' } as const

/** Tells whether the latest promo code applied. */
export interface PromoCodeAlert {
  type: '' | keyof typeof DROP_DOWN_PROMO_CODE_ALERT_TYPES
  title: '' | keyof Strings
  message: string
}

export const promoCodeAlertInitialData: PromoCodeAlert = { type: '', title: '', message: '' }

type CheckoutDialog =
  RefusalDialog | { kind: 'remark' } | { kind: 'orderSuccessful'; isPrePaid: boolean }

/** Everything that the customer has chosen, and the state of the order. */
export interface CheckoutState {
  date?: DeliveryDate
  slots: ChosenSlots
  box: ChosenBox
  /**
   * The box that the customer pressed. `box` differs from it when the server no longer offers that
   * box.
   */
  pressedBox?: ChosenBox['type']
  remark: string
  taxInvoice: TaxInvoiceForm
  promoCode: string
  /**
   * The result of a new promo code is shown once the validation that includes it has started and
   * ended.
   */
  promoReport: 'none' | 'submitted' | 'validating'
  promoNotice: PromoCodeAlert
  order: 'open' | 'requested' | 'placed'
  /** An order may have been placed although its reply has none. Then the cart is empty now. */
  isOrderInDoubt: boolean
  dialog?: CheckoutDialog
  /** The number of times a slot was chosen. Each time, the selectors scroll to the chosen tiles. */
  slotChoices: number
}

export const initialCheckout: CheckoutState = {
  slots: deliveryTimeSlotInitialData,
  box: { type: null },
  remark: '',
  taxInvoice: taxInvoiceInitialData,
  promoCode: '',
  promoReport: 'none',
  promoNotice: promoCodeAlertInitialData,
  order: 'open',
  isOrderInDoubt: false,
  slotChoices: 0,
}

/** The current state of the cart's validation. */
export interface Validation {
  result?: CartValidationResult | null
  isLoading: boolean
  isFailed: boolean
}

export type CheckoutAction =
  | { type: 'customerKnown'; usesBasket?: boolean }
  | { type: 'dateChosen'; date: DeliveryDate }
  | { type: 'slotChosen'; kind: keyof ChosenSlots; slot: DeliveryTimeSlot }
  | { type: 'boxChosen'; box: ChosenBox }
  | { type: 'remarkSaved'; remark: string }
  | { type: 'taxInvoiceChanged'; taxInvoice: Partial<TaxInvoiceForm> }
  | { type: 'promoCodeSubmitted'; promoCode: string }
  | { type: 'promoCodeRemoved' }
  | { type: 'promoNoticeClosed' }
  | { type: 'validationChanged'; validation: Validation }
  | { type: 'orderRequested' }
  | { type: 'orderEnded'; outcome: OrderOutcome }
  | { type: 'dialogOpened'; dialog: CheckoutDialog }
  | { type: 'dialogClosed' }

export function checkoutReducer(state: CheckoutState, action: CheckoutAction): CheckoutState {
  switch (action.type) {
    case 'customerKnown':
      return state.box.type ? state : { ...state, box: usualBox(action.usesBasket) }
    case 'dateChosen':
      return { ...state, date: action.date, slots: deliveryTimeSlotInitialData, slotChoices: 0 }
    case 'slotChosen':
      return {
        ...state,
        slots: { ...state.slots, [action.kind]: action.slot },
        slotChoices: state.slotChoices + 1,
      }
    case 'boxChosen':
      return { ...state, box: action.box, pressedBox: action.box.type }
    case 'remarkSaved':
      return { ...state, remark: action.remark, dialog: undefined }
    case 'taxInvoiceChanged':
      return { ...state, taxInvoice: { ...state.taxInvoice, ...action.taxInvoice } }
    case 'promoCodeSubmitted':
      return { ...state, promoCode: action.promoCode, promoReport: 'submitted' }
    case 'promoCodeRemoved':
      return { ...state, promoCode: '', promoNotice: promoCodeAlertInitialData, dialog: undefined }
    case 'promoNoticeClosed':
      return { ...state, promoNotice: promoCodeAlertInitialData }
    case 'validationChanged':
      return reportPromoCode(takeValidation(state, action.validation), action.validation)
    case 'orderRequested':
      return { ...state, order: 'requested' }
    case 'orderEnded':
      return endOrder(state, action.outcome)
    case 'dialogOpened':
      return { ...state, dialog: action.dialog }
    case 'dialogClosed':
      return { ...state, dialog: undefined }
  }
}

function endOrder(state: CheckoutState, outcome: OrderOutcome): CheckoutState {
  switch (outcome.kind) {
    case 'created': {
      const isPrePaid = outcome.orders[0].paidType === BUYER_TYPES.PRE_PAID
      const dialog = { kind: 'orderSuccessful', isPrePaid } as const
      return { ...state, order: 'placed', isOrderInDoubt: false, dialog }
    }
    case 'found':
      return { ...state, order: 'placed' }
    case 'withheld':
      return { ...state, order: 'open', dialog: outcome.dialog }
    case 'refused':
      return {
        ...state,
        order: 'open',
        isOrderInDoubt: outcome.isInDoubt,
        dialog: outcome.dialog,
      }
  }
}

const isFree = ({ status }: { status: string }) => status !== DATE_TIME_STATUS_TYPES.UNAVAILABLE

/** The chosen date, unless the server no longer offers it. */
export function freeDate(
  chosen: DeliveryDate | undefined,
  offered: DeliveryDates | null | undefined,
) {
  const isGone = offered?.dates?.every((each) => !isFree(each) || each.date !== chosen?.date)
  return isGone ? undefined : chosen
}

/** The chosen slots, without those that are no longer free. */
export function freeSlots(
  chosen: ChosenSlots,
  offered: DeliveryTimeSlots | null | undefined,
): ChosenSlots {
  const free = (slot: DeliveryTimeSlot | null, slots?: DeliveryTimeSlot[]) =>
    slots?.length && !slots.some((each) => isFree(each) && each.start === slot?.start) ? null : slot
  return {
    normal: free(chosen.normal, offered?.timeSlots),
    coldChain: free(chosen.coldChain, offered?.coldChainTimeSlots),
  }
}

export const isEmptyGroup = (group?: SkuGroup | null) =>
  !group?.validSkus?.length && !group?.invalidSkus?.length

/** The chosen slots, without that of a delivery that the cart does not need. */
export function neededSlots(slots: ChosenSlots, result?: CartValidationResult | null): ChosenSlots {
  if (!result) return slots
  const normal = isEmptyGroup(result.normalSkus) ? null : slots.normal
  const coldChain = isEmptyGroup(result.coldChainSkus) ? null : slots.coldChain
  const isSame = normal === slots.normal && coldChain === slots.coldChain
  return isSame ? slots : { normal, coldChain }
}

/** Replaces chosen slots and boxes that the server does not offer for this cart. */
function takeValidation(
  state: CheckoutState,
  { result, isLoading, isFailed }: Validation,
): CheckoutState {
  if (isLoading || isFailed) return state
  const slots = neededSlots(state.slots, result)
  const boxes = result?.availableBoxType ?? []
  const isBoxOffered = boxes.length === 0 || boxes.includes(state.box.type ?? '')
  const box = isBoxOffered ? state.box : { type: boxes[0] }
  return slots === state.slots && isBoxOffered ? state : { ...state, slots, box }
}

function reportPromoCode(
  state: CheckoutState,
  { result, isLoading, isFailed }: Validation,
): CheckoutState {
  if (state.promoReport === 'submitted' && isLoading) return { ...state, promoReport: 'validating' }
  const code = result?.promoCode
  if (state.promoReport !== 'validating' || isLoading || isFailed || !code) return state

  const { warningInformation = [], errorInformation = [], problems = [] } = code
  const isFlawless = [warningInformation, errorInformation, problems].every(
    ({ length }) => length === 0,
  )
  return {
    ...state,
    promoReport: 'none',
    promoNotice: isFlawless
      ? { type: 'SUCCESS', title: 'promoCodeApplySuccessfully', message: '' }
      : { type: 'ERROR', title: 'promoCodeApplyFailed', message: '' },
  }
}

/** The box that is selected at first. */
const usualBox = (usesBasket?: boolean): ChosenBox => ({
  type: usesBasket ? DELIVERY_PACKAGE_TYPE.REUSABLE : DELIVERY_PACKAGE_TYPE.CARD_BOARD,
})

/**
 * The parts of a validated cart that an order repeats. The server refuses the order when they have
 * changed.
 */
export const orderedIn = (result?: CartValidationResult | null) => ({
  promoCode: result?.promoCode?.code ?? '',
  promotions: (result?.promotion?.promotions ?? []).filter(
    ({ status }) => status === PromotionStatus.COMPLETED,
  ),
  skus: [result?.coldChainSkus, result?.normalSkus]
    .flatMap((group) => group?.validSkus ?? [])
    .map(({ guid, quantity }) => ({ guid, quantity })),
})

const hasUndeliverable = (result?: CartValidationResult | null) =>
  [result?.normalSkus, result?.coldChainSkus].some((group) => Boolean(group?.invalidSkus?.length))

const hasRefusedCode = (result?: CartValidationResult | null) =>
  Boolean(result?.promoCode?.errorInformation?.length)

/** True when the validation found something that prevents the order. */
export const hasFault = (result?: CartValidationResult | null) =>
  hasUndeliverable(result) || hasRefusedCode(result)

/** What keeps the customer from ordering. The checkout says it right above the order button. */
export type Obstacle =
  'loading' | 'addressMissing' | 'pinMissing' | 'pricesMissing' | 'undeliverable' | 'codeRefused'

interface Surroundings {
  timeSlots?: DeliveryTimeSlots | null
  validation: Validation
  /** What is wrong with the delivery address. */
  address?: 'addressMissing' | 'pinMissing'
  /**
   * The cart is changing or must be validated again, or the customer or their addresses are still
   * loading.
   */
  isSettling: boolean
}

function obstacleIn({ validation, address, isSettling }: Surroundings): Obstacle | undefined {
  const { result, isFailed } = validation
  if (isSettling) return 'loading'
  if (address) return address
  if (isFailed) return 'pricesMissing'
  if (hasUndeliverable(result)) return 'undeliverable'
  return hasRefusedCode(result) ? 'codeRefused' : undefined
}

/**
 * Works out from the choices and the server's replies whether the customer can order, and the body
 * of the order.
 */
export function deriveCheckout(
  { date, slots, box, remark, order }: CheckoutState,
  surroundings: Surroundings,
) {
  const { timeSlots, validation } = surroundings
  const { result, isLoading } = validation
  const isComplete = (offered: DeliveryTimeSlot[] | undefined, chosen: DeliveryTimeSlot | null) =>
    !offered?.length || chosen !== null
  const isReady =
    date !== undefined &&
    isComplete(timeSlots?.timeSlots, slots.normal) &&
    isComplete(timeSlots?.coldChainTimeSlots, slots.coldChain) &&
    !isLoading &&
    Boolean(result)
  const body: CreateOrderRequest = {
    deliveryTimeslot: slots.normal,
    coldChainDeliveryTimeslot: slots.coldChain,
    boxType: box.type ?? '',
    ...orderedIn(result),
    buyerRemark: remark,
    platform: 'APP',
  }
  const obstacle = obstacleIn(surroundings)
  return {
    isReady,
    obstacle,
    isBusy: isLoading || order !== 'open',
    /** True only when the last validation was for exactly these choices, and found no fault. */
    canConfirm: isReady && !obstacle && order === 'open',
    body,
  }
}

const isFull = (slots: DeliveryTimeSlot[] = []) => slots.length > 0 && !slots.some(isFree)

/** True when one of the deliveries has no free slot on the chosen date. */
export const hasFullDelivery = (reply?: DeliveryTimeSlots | null) =>
  isFull(reply?.timeSlots) || isFull(reply?.coldChainTimeSlots)

/** The form, with an error text for each field that is wrong. */
export function checkTaxInvoice(form: TaxInvoiceForm, strings: Strings): TaxInvoiceForm {
  const keys = getObjStringKey(form.type)
  if (!keys) return form
  const isIdComplete = form.id.length >= TAX_INVOICE_INPUT.MAX_LENGTH_ID
  return {
    ...form,
    nameError: form.name ? '' : strings[keys.nameError],
    addressError: form.address ? '' : strings[keys.addressError],
    idError: isIdComplete ? '' : strings[form.id ? keys.idStringLengthError : keys.idError],
  }
}

export const hasTaxInvoiceErrors = ({ nameError, addressError, idError }: TaxInvoiceForm) =>
  [nameError, addressError, idError].some(Boolean)
