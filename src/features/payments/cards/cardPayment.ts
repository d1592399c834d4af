import { listIfAny } from '../../../core/lists'
import { hasExpired, isFailure, type ServiceFailure } from '../../../core/requests'
import { textOf } from '../../../core/serverValues'
import type { DuePayments } from '../../../state/payments'
import { hasDue } from '../duePayments'
import type { LateOrder } from '../lateOrder'
import { isUnderReview } from '../paymentStore'
import {
  transformPaymentToMetadata,
  type ChargeRefusal,
  type OmiseCard,
  type OmiseChargeParams,
  type OmiseChargeReply,
} from './cardGateway'

/** How a card payment can end. */
export type PaymentStateType = 'succeeded' | 'fail' | 'pending' | 'timeout' | 'duplicate'

export interface PaymentStateData {
  /** Empty while there is no outcome. */
  status: PaymentStateType | ''
  errorMessage: string | null
}

const noOutcome: PaymentStateData = { status: '', errorMessage: null }

/** The state of one visit to the card payment screen. */
interface CardPayment {
  /**
   * The usual order is choosing → charging → result; some outcomes pass through settling before the
   * result. Closing the result leads back to choosing, or to leaving and left, which end this
   * payment.
   */
  stage: 'choosing' | 'charging' | 'settling' | 'result' | 'leaving' | 'left'
  hasLoadedCards: boolean
  card?: OmiseCard
  /** Loaded again for each attempt, like `transactionId`. Without both nothing can be charged. */
  due?: DuePayments
  /**
   * True once there was something to pay. If nothing is due after that, it was paid or cancelled.
   */
  hasBeenDue: boolean
  transactionId?: string
  /** The transaction id of the last attempt. It is never sent again. */
  usedTransactionId?: string
  secondsToPay: number
  isTimeUp: boolean
  isReloadOffered: boolean
  outcome: PaymentStateData
}

export const newCardPayment: CardPayment = {
  stage: 'choosing',
  hasLoadedCards: false,
  hasBeenDue: false,
  secondsToPay: 0,
  isTimeUp: false,
  isReloadOffered: false,
  outcome: noOutcome,
}

export type ChargeResult = OmiseChargeReply | ServiceFailure

export type CardPaymentEvent =
  | { type: 'cardsLoaded'; cards: readonly OmiseCard[] }
  | { type: 'dueLoaded'; due: DuePayments }
  | { type: 'transactionLoaded'; transactionId: string }
  | { type: 'loadFailed' }
  | { type: 'reload' }
  | { type: 'cardChosen'; card: OmiseCard }
  | { type: 'cardDeleted' }
  | { type: 'confirm'; buyerId: string; language: string }
  /** `result` is missing when no reply came in time. */
  | { type: 'reply'; result?: ChargeResult }
  | { type: 'timeUp' }
  | { type: 'waitOver' }
  /** The customer has returned to the app, perhaps from a bank's app. */
  | { type: 'returned' }
  /** `order` is missing when its state is unknown. */
  | { type: 'orderSeen'; order?: LateOrder }
  | { type: 'close' }

type Part = 'cards' | 'due' | 'transaction'

/** What the screen has to do after an event, besides drawing the new state. */
export type CardPaymentEffect =
  | { type: 'load'; parts: Part[] }
  | { type: 'offerReload' }
  | { type: 'addFirstCard' }
  | { type: 'charge'; params: OmiseChargeParams }
  | { type: 'reportPurchase'; charge: OmiseChargeReply }
  | { type: 'refreshCustomer' }
  /**
   * Sets `haveUpdate`, since orders may have changed. This must happen even if the screen has
   * closed.
   */
  | { type: 'reportUpdate' }
  /** Starts a short wait that ends with the event `waitOver`. */
  | { type: 'wait' }
  /** Asks what has become of the order. The answer is the event `orderSeen`. */
  | { type: 'seeOrder' }
  | { type: 'openOrderHistory' }

type Step = [CardPayment, CardPaymentEffect[]]

/**
 * The charge to send when the customer confirms; undefined while a card, an amount or an id is
 * missing.
 */
function chargeOf(
  { stage, card, due, transactionId }: CardPayment,
  { buyerId, language }: { buyerId: string; language: string },
): OmiseChargeParams | undefined {
  const amount = Number(due?.grand_total)
  if (stage !== 'choosing' || !card || !transactionId || !(amount > 0)) return undefined
  return {
    buyerId,
    uniqueTransactionCode: transactionId,
    cardToken: card.id,
    meta: transformPaymentToMetadata(listIfAny(due?.payments?.items), buyerId),
    lang: language,
    amount,
    providerName: 'omise',
  }
}

export const canConfirm = (payment: CardPayment) =>
  chargeOf(payment, { buyerId: '', language: '' }) !== undefined

const refusals: Partial<Record<string, PaymentStateType>> = {
  PAYMENT_DUPLICATED_CHARGE_FOR_PAID_STATUS: 'duplicate',
  PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS: 'pending',
}

/** Fields that the HTTP client adds to each reply. */
const clientFields = ['updated', 'langId']

const isEmptyReply = (result: ChargeResult) =>
  Object.keys(result).every((field) => clientFields.includes(field))

/**
 * The outcome that the customer sees. There is none when the session has expired or the reply is
 * empty.
 */
function outcomeOf(result: ChargeResult | undefined): PaymentStateData {
  const outcome = (status: PaymentStateType, errorMessage: string | null = null) => ({
    status,
    errorMessage,
  })
  if (!result) return outcome('pending')
  if (isFailure(result)) {
    const { status, body } = result.error
    // Without a status the reply was lost, but the money may have been taken.
    if (status === undefined) return outcome('pending')
    if (hasExpired(result.error)) return noOutcome
    const { code = '', errors } = (body || {}) as ChargeRefusal
    // This error comes from a proxy and not from the payment service, which may have taken the
    // money.
    if (status >= 500 && !code && !errors) return outcome('pending')
    return outcome(refusals[code] ?? 'fail', textOf(errors))
  }
  if (isEmptyReply(result)) return noOutcome
  return outcome(
    result.status === 'succeeded' || result.status === 'pending' ? result.status : 'fail',
  )
}

/** Asks the server about the order: it may have been paid in another way, or cancelled. */
const askForOrder = (payment: CardPayment): Step => [
  { ...payment, stage: 'settling', outcome: noOutcome },
  [{ type: 'refreshCustomer' }, { type: 'wait' }],
]

/** Starts a new attempt with everything loaded again, unless the time to pay has run out. */
function startAgain(payment: CardPayment): Step {
  if (payment.isTimeUp) return askForOrder(payment)
  return [
    {
      ...payment,
      stage: 'choosing',
      card: undefined,
      due: undefined,
      transactionId: undefined,
      outcome: noOutcome,
    },
    [{ type: 'load', parts: ['cards', 'due', 'transaction'] }],
  ]
}

function endWithOrder(payment: CardPayment, order?: LateOrder): Step {
  if (order === 'open') return startAgain({ ...payment, isTimeUp: false })
  const status = order === 'paid' ? 'succeeded' : order === 'cancelled' ? 'timeout' : 'pending'
  return [
    { ...payment, stage: 'result', isTimeUp: true, outcome: { status, errorMessage: null } },
    [{ type: 'reportUpdate' }],
  ]
}

function settle(payment: CardPayment, result: ChargeResult | undefined): Step {
  const outcome = outcomeOf(result)
  const settled = { ...payment, outcome }
  switch (outcome.status) {
    case 'succeeded':
      return [
        { ...settled, stage: 'settling' },
        [
          { type: 'reportPurchase', charge: result as OmiseChargeReply },
          { type: 'reportUpdate' },
          { type: 'refreshCustomer' },
          { type: 'wait' },
        ],
      ]
    case 'duplicate':
    case 'pending':
      return [{ ...settled, stage: 'result' }, [{ type: 'reportUpdate' }]]
    case '':
      return startAgain(settled)
    default:
      return [{ ...settled, stage: 'result' }, []]
  }
}

/** The time to pay is over, and no payment is known. */
const isLate = ({ isTimeUp, outcome: { status } }: CardPayment) =>
  status === 'timeout' || (status === 'pending' && isTimeUp)

/** True when nothing can be paid on this screen any more. */
const isOver = (payment: CardPayment) =>
  ['succeeded', 'duplicate'].includes(payment.outcome.status) || isLate(payment)

/**
 * The state machine of the card payment: takes the state and an event, and returns the new state
 * and the effects to run. It returns one `charge` for each confirmed payment, however often the
 * screen is drawn or pressed.
 */
export function cardPaymentReducer(payment: CardPayment, event: CardPaymentEvent): Step {
  const { stage } = payment
  switch (event.type) {
    case 'cardsLoaded': {
      if (payment.hasLoadedCards) {
        // The chosen card may have been deleted on another device.
        const stillThere = event.cards.find(({ id }) => id === payment.card?.id)
        return [{ ...payment, card: stillThere }, []]
      }
      const [card] = event.cards
      return [{ ...payment, hasLoadedCards: true, card }, card ? [] : [{ type: 'addFirstCard' }]]
    }
    case 'dueLoaded': {
      const { payments } = event.due
      const isDue = hasDue(event.due)
      const milliseconds = Number(payments?.summary?.po_time_off_millisec) || 0
      // No countdown while a transfer slip is under review: the order waits for the review.
      const secondsToPay = isUnderReview(event.due) ? 0 : Math.floor(milliseconds / 1000)
      const hasBeenDue = payment.hasBeenDue || isDue
      const informed = { ...payment, due: event.due, hasBeenDue, secondsToPay }
      return stage === 'choosing' && hasBeenDue && !isDue ? askForOrder(informed) : [informed, []]
    }
    case 'transactionLoaded': {
      const { transactionId } = event
      return [
        transactionId === payment.usedTransactionId ? payment : { ...payment, transactionId },
        [],
      ]
    }
    case 'loadFailed':
      if (payment.isReloadOffered) return [payment, []]
      return [{ ...payment, isReloadOffered: true }, [{ type: 'offerReload' }]]
    case 'reload': {
      const parts: Part[] = []
      if (!payment.due) parts.push('due')
      if (!payment.transactionId) parts.push('transaction')
      return [{ ...payment, isReloadOffered: false }, [{ type: 'load', parts }]]
    }
    case 'cardChosen':
      return [stage === 'choosing' ? { ...payment, card: event.card } : payment, []]
    case 'cardDeleted':
      return stage === 'choosing' ? startAgain(payment) : [payment, []]
    case 'confirm': {
      const params = chargeOf(payment, event)
      if (!params) return [payment, []]
      const usedTransactionId = payment.transactionId
      return [
        { ...payment, stage: 'charging', transactionId: undefined, usedTransactionId },
        [{ type: 'charge', params }],
      ]
    }
    case 'reply':
      return stage === 'charging' ? settle(payment, event.result) : [payment, []]
    case 'timeUp': {
      const late = { ...payment, secondsToPay: 0, isTimeUp: true }
      // While a charge is running, or its result is shown, that result comes first. But a pending
      // payment has none, and now the order is paid or cancelled.
      const hasNoResult = stage === 'result' && payment.outcome.status === 'pending'
      return stage === 'choosing' || hasNoResult ? startAgain(late) : [late, []]
    }
    case 'returned':
      if (stage === 'choosing') return [payment, [{ type: 'load', parts: ['due'] }]]
      // A payment made in time in a bank's app may have become known only now.
      return stage === 'result' && isLate(payment) ? askForOrder(payment) : [payment, []]
    case 'orderSeen':
      return stage === 'settling' ? endWithOrder(payment, event.order) : [payment, []]
    case 'waitOver':
      if (stage === 'settling' && !payment.outcome.status) return [payment, [{ type: 'seeOrder' }]]
      if (stage === 'settling') return [{ ...payment, stage: 'result' }, []]
      if (stage !== 'leaving') return [payment, []]
      return [
        { ...payment, stage: 'left' },
        [{ type: 'reportUpdate' }, { type: 'openOrderHistory' }],
      ]
    case 'close':
      if (stage !== 'result') return [payment, []]
      if (!isOver(payment)) return startAgain(payment)
      return [{ ...payment, stage: 'leaving' }, [{ type: 'refreshCustomer' }, { type: 'wait' }]]
  }
}
