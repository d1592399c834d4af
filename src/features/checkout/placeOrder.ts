import { hasExpired, isFailure } from '../../core/requests'
import type { Strings } from '../../strings/texts'
import type { CreatedOrder, OrderRefusal, ShortProduct } from './checkoutRecords'
import type { CreateOrderResponse, TaxInvoiceReply } from './checkoutServices'

/** What the button of a notice does besides closing it. */
type AfterNotice = 'removePromoCode' | 'askAgain'

/** A dialog with one button, by the names of its texts. */
export interface Notice {
  kind: 'notice'
  title: keyof Strings
  description: keyof Strings
  /** Said after the description, for customer service. */
  code?: number
  hasPicture?: boolean
  button: keyof Strings
  then?: AfterNotice
}

/** How the screen answers when there is no order. */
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

const newTotal: Notice = {
  kind: 'notice',
  title: 'merge_cart_modal_title',
  description: 'totalHasChanged',
  button: 'ok',
  then: 'askAgain',
}

const otherRefusal = (code?: number): Notice => ({
  kind: 'notice',
  title: 'error',
  description: 'contactCustomerServiceDescription',
  code,
  button: 'ok',
  // The delivery time may have been taken, which has no notice of its own.
  then: 'askAgain',
})

export type OrderOutcome =
  | { kind: 'created'; orders: CreatedOrder[] }
  /** No answer names it, but there is a new order. */
  | { kind: 'found' }
  /** No order was asked for, so what is open from an earlier press stays open. */
  | { kind: 'withheld'; dialog?: RefusalDialog }
  /** There is no order. Without a dialog the empty cart says why. */
  | { kind: 'refused'; dialog?: RefusalDialog }
  /** The answer got lost, and there may still be an order. */
  | { kind: 'doubtful'; dialog: RefusalDialog }

/** What has become of a cart that may have been ordered; nothing while it is there or nobody knows. */
export type CartFate = 'ordered' | 'emptied' | undefined

interface OrderSteps {
  /** Left out when no tax invoice is wanted. */
  saveTaxInvoice?: () => Promise<TaxInvoiceReply | undefined>
  /** True when the order costs something else than the customer has seen. */
  hasNewTotal: () => Promise<boolean>
  createOrder: () => Promise<CreateOrderResponse | undefined>
  seeCart: () => Promise<CartFate>
}

/** Places one order and says what has become of it. Nothing is ever sent twice. */
export async function placeOrder({
  saveTaxInvoice,
  hasNewTotal,
  createOrder,
  seeCart,
}: OrderSteps): Promise<OrderOutcome> {
  if (saveTaxInvoice && !isSaved(await saveTaxInvoice())) {
    return {
      kind: 'withheld',
      dialog: { kind: 'notice', title: 'taxRequestTitle', description: 'error', button: 'ok' },
    }
  }

  if (await hasNewTotal()) return { kind: 'withheld', dialog: newTotal }

  const reply = await createOrder()
  if (reply && !isFailure(reply) && reply.orders?.length) {
    return { kind: 'created', orders: reply.orders }
  }
  // A reply that names no order leaves as much open as a lost one.
  const error = reply && isFailure(reply) ? reply.error : undefined
  if (error && hasExpired(error)) return { kind: 'withheld' }

  // What has been ordered already is refused as well, for whatever reason: first see whether it is.
  const fate = await seeCart()
  if (fate === 'ordered') return { kind: 'found' }
  if (fate === 'emptied') return { kind: 'refused' }

  const { code, data } = (error?.body || {}) as OrderRefusal
  if (code === undefined) return { kind: 'doubtful', dialog: otherRefusal() }
  const refusal = refusals[code]
  return { kind: 'refused', dialog: refusal ? refusal(data) : otherRefusal(code) }
}

const isSaved = (reply?: TaxInvoiceReply) =>
  reply !== undefined && 'is_success' in reply && reply.is_success && Boolean(reply.data)
