import { hasExpired, isFailure } from '../../core/requests'
import type { Strings } from '../../strings/texts'
import type { CreatedOrder, OrderRefusal, ShortProduct } from './checkoutRecords'
import type { CreateOrderResponse, TaxInvoiceReply } from './checkoutServices'

/** What the button of a notice does after closing it. */
type AfterNotice = 'removePromoCode' | 'askAgain'

/** A dialog with one button. Its texts are given by their keys. */
export interface Notice {
  kind: 'notice'
  title: keyof Strings
  description: keyof Strings | readonly (keyof Strings)[]
  /** What the description is about, such as an address. Shown below it. */
  details?: string
  /** An error code for customer service, shown after the description. */
  code?: number
  hasPicture?: boolean
  button: keyof Strings
  then?: AfterNotice
}

/** The dialog that tells why there is no order. */
export type RefusalDialog =
  | Notice
  | { kind: 'creditLimit' }
  | { kind: 'outOfStock'; products: ShortProduct[] }
  | { kind: 'mergeCart' }

const refusals: Partial<Record<number, (data: unknown) => RefusalDialog | undefined>> = {
  4004: () => ({
    kind: 'notice',
    title: 'error',
    description: 'promoCodeUnApplyAble',
    button: 'promoCodeClear',
    then: 'removePromoCode',
  }),
  4006: () => ({
    kind: 'notice',
    title: 'promotionLimitation',
    description: 'promotionLimitationDescription',
    hasPicture: true,
    button: 'ok',
    then: 'askAgain',
  }),
  4009: () => ({ kind: 'creditLimit' }),
  4010: (data) =>
    Array.isArray(data) && data.length > 0 ? { kind: 'outOfStock', products: data } : undefined,
  4012: () => ({ kind: 'mergeCart' }),
}

const otherRefusal = (code?: number): Notice => ({
  kind: 'notice',
  title: 'error',
  description: 'contactCustomerServiceDescription',
  code,
  button: 'ok',
  // A delivery time that has been taken has no notice of its own, so load the times again.
  then: 'askAgain',
})

/** No order was sent. If an earlier order is in doubt, it stays so. */
interface Withheld {
  kind: 'withheld'
  dialog?: RefusalDialog
}

export type OrderOutcome =
  | { kind: 'created'; orders: CreatedOrder[] }
  /** The reply contained no order, but the order history shows a new one. */
  | { kind: 'found' }
  | Withheld
  /** The reply contained no order. Without a dialog, the cart is empty. */
  | {
      kind: 'refused'
      dialog?: RefusalDialog
      /** There may still be an order. */
      isInDoubt: boolean
    }

/** What happened to a cart that may have been ordered. Undefined when this is unknown. */
export type CartFate = 'ordered' | 'emptied' | 'kept' | undefined

interface OrderSteps {
  /** Missing when the customer wants no tax invoice. */
  saveTaxInvoice?: () => Promise<TaxInvoiceReply | undefined>
  /** The last moment at which the order can be stopped. */
  lookAgain: () => Promise<Withheld | undefined>
  createOrder: () => Promise<CreateOrderResponse | undefined>
  seeCart: () => Promise<CartFate>
}

/** Places one order and returns the outcome. No request is ever sent twice. */
export async function placeOrder({
  saveTaxInvoice,
  lookAgain,
  createOrder,
  seeCart,
}: OrderSteps): Promise<OrderOutcome> {
  if (saveTaxInvoice && !isSaved(await saveTaxInvoice())) {
    return {
      kind: 'withheld',
      dialog: { kind: 'notice', title: 'taxRequestTitle', description: 'error', button: 'ok' },
    }
  }

  const withheld = await lookAgain()
  if (withheld) return withheld

  const reply = await createOrder()
  if (reply && !isFailure(reply) && reply.orders?.length) {
    return { kind: 'created', orders: reply.orders }
  }
  // A reply without an order is treated like a lost one: an order may have been placed.
  const error = reply && isFailure(reply) ? reply.error : undefined
  if (error && hasExpired(error)) return { kind: 'withheld' }

  // The server also refuses a cart that has already been ordered, with any error code. So first
  // check whether there is an order.
  const fate = await seeCart()
  if (fate === 'ordered') return { kind: 'found' }
  if (fate === 'emptied') return { kind: 'refused', isInDoubt: false }

  const { code, data } = (error?.body || {}) as OrderRefusal
  const refusal = code && refusals[code]
  return {
    kind: 'refused',
    dialog: refusal ? refusal(data) : otherRefusal(code),
    // The refusal may be for a second request: phones repeat one when its connection breaks.
    isInDoubt: code === undefined || fate === undefined,
  }
}

const isSaved = (reply?: TaxInvoiceReply) =>
  reply !== undefined && 'is_success' in reply && reply.is_success && Boolean(reply.data)
