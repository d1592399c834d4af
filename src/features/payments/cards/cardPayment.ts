import { listIfAny } from '../../../core/lists'
import { hasExpired, isFailure, type ServiceFailure } from '../../../core/requests'
import { textOf } from '../../../core/serverValues'
import { invoicesIn } from '../dueInvoices'
import type { LateOrder } from '../lateOrder'
import {
  transformPaymentToMetadata,
  type ChargeRefusal,
  type DuePayments,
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

/** One visit to the card payment. */
interface CardPayment {
  /**
   * choosing → charging → result, after a moment of settling for some outcomes. From there it goes
   * back to choosing, or over leaving to left: then this payment is over for good.
   */
  stage: 'choosing' | 'charging' | 'settling' | 'result' | 'leaving' | 'left'
  hasLoadedCards: boolean
  card?: OmiseCard
  /** Loaded since the last attempt, like the id; without both nothing can be charged. */
  due?: DuePayments
  /** Once something was due, an empty account means that it was paid or cancelled. */
  hasBeenDue: boolean
  transactionId?: string
  /** Of the last attempt; never sent again. */
  usedTransactionId?: string
  secondsToPay: number
  isTimeUp: boolean
  /** The money may have been taken by a charge that nobody knows the end of. */
  isInDoubt: boolean
  isReloadOffered: boolean
  outcome: PaymentStateData
}

export const newCardPayment: CardPayment = {
  stage: 'choosing',
  hasLoadedCards: false,
  hasBeenDue: false,
  secondsToPay: 0,
  isTimeUp: false,
  isInDoubt: false,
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
  /** Without a result when none came in time. */
  | { type: 'reply'; result?: ChargeResult }
  | { type: 'timeUp' }
  | { type: 'waitOver' }
  /** From another app, maybe that of a bank. */
  | { type: 'returned' }
  /** Without an order when nobody can tell what has become of it. */
  | { type: 'orderSeen'; order?: LateOrder }
  | { type: 'close' }

type Part = 'cards' | 'due' | 'transaction'

/** What the screen has to do besides showing the payment. */
export type CardPaymentEffect =
  | { type: 'load'; parts: Part[] }
  | { type: 'offerReload' }
  | { type: 'addFirstCard' }
  | { type: 'charge'; params: OmiseChargeParams }
  | { type: 'reportPurchase'; charge: OmiseChargeReply }
  | { type: 'refreshCustomer' }
  /** Orders may have changed; it must be said even if the screen is gone. */
  | { type: 'reportUpdate' }
  /** `waitOver` follows when it is over. */
  | { type: 'wait' }
  /** `orderSeen` follows. */
  | { type: 'seeOrder' }
  | { type: 'openOrderHistory' }

type Step = [CardPayment, CardPaymentEffect[]]

/** What confirming would charge, or nothing while something for it is missing. */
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

/** What the client itself adds to a reply. */
const clientFields = ['updated', 'langId']

const isEmptyReply = (result: ChargeResult) =>
  Object.keys(result).every((field) => clientFields.includes(field))

/** What a result means for the customer; nothing to say when the session or the reply is empty. */
function outcomeOf(result: ChargeResult | undefined): PaymentStateData {
  const outcome = (status: PaymentStateType, errorMessage: string | null = null) => ({
    status,
    errorMessage,
  })
  if (!result) return outcome('pending')
  if (isFailure(result)) {
    const { status, body } = result.error
    // The money may have been taken: only the answer is lost.
    if (status === undefined) return outcome('pending')
    if (hasExpired(result.error)) return noOutcome
    const { code = '', errors } = (body || {}) as ChargeRefusal
    // A gateway on the way has given up, not the service: that may have taken the money.
    if (status >= 500 && !code && !errors) return outcome('pending')
    return outcome(refusals[code] ?? 'fail', textOf(errors))
  }
  if (isEmptyReply(result)) return noOutcome
  return outcome(
    result.status === 'succeeded' || result.status === 'pending' ? result.status : 'fail',
  )
}

/** The order may have been paid in another way, or cancelled: only the server knows. */
const askForOrder = (payment: CardPayment): Step => [
  { ...payment, stage: 'settling', outcome: noOutcome },
  [{ type: 'refreshCustomer' }, { type: 'wait' }],
]

/** The next attempt starts from nothing, unless the time to pay has run out meanwhile. */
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
  const isCancelled = order === 'cancelled' && !payment.isInDoubt
  const status = order === 'paid' ? 'succeeded' : isCancelled ? 'timeout' : 'pending'
  return [
    { ...payment, stage: 'result', isTimeUp: true, outcome: { status, errorMessage: null } },
    [{ type: 'reportUpdate' }],
  ]
}

function settle(payment: CardPayment, result: ChargeResult | undefined): Step {
  const outcome = outcomeOf(result)
  const isUnknown = outcome.status === 'pending' || (result !== undefined && isEmptyReply(result))
  const settled = { ...payment, outcome, isInDoubt: payment.isInDoubt || isUnknown }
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

/** The time to pay is over, and nobody has heard of any money. */
const isLate = ({ isTimeUp, outcome: { status } }: CardPayment) =>
  status === 'timeout' || (status === 'pending' && isTimeUp)

/** Nothing more can be paid here. */
const isOver = (payment: CardPayment) =>
  ['succeeded', 'duplicate'].includes(payment.outcome.status) || isLate(payment)

/**
 * The card payment as a whole: what has happened goes in, how it stands and what is to be done come
 * out. `charge` comes out once for each confirmed payment, whatever is drawn or pressed again.
 */
export function cardPaymentReducer(payment: CardPayment, event: CardPaymentEvent): Step {
  const { stage } = payment
  switch (event.type) {
    case 'cardsLoaded': {
      if (payment.hasLoadedCards) {
        // It may have been deleted on another device.
        const stillThere = event.cards.find(({ id }) => id === payment.card?.id)
        return [{ ...payment, card: stillThere }, []]
      }
      const [card] = event.cards
      return [{ ...payment, hasLoadedCards: true, card }, card ? [] : [{ type: 'addFirstCard' }]]
    }
    case 'dueLoaded': {
      const { payments } = event.due
      const isDue = invoicesIn(payments).length > 0
      const milliseconds = Number(payments?.summary?.po_time_off_millisec) || 0
      // An order waits for the review of its transfer slip, however long that takes.
      const secondsToPay = payments?.isslipuploaded ? 0 : Math.floor(milliseconds / 1000)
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
      const late = { ...payment, secondsToPay: 0, isTimeUp: payment.isTimeUp || !isOver(payment) }
      // While a charge is under way, or its dialog is open, its own end comes first.
      return stage === 'choosing' ? startAgain(late) : [late, []]
    }
    case 'returned':
      if (stage === 'choosing') return [payment, [{ type: 'load', parts: ['due'] }]]
      // What was paid there in time may have become known only after the last look.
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
