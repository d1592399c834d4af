import { useId } from 'react'

import { OMISE_PUBLIC_KEY, OMISE_VAULT_ENDPOINT } from '../../../core/config'
import { API_ENDPOINTS } from '../../../core/endpoints'
import type { ResponseEnvelope } from '../../../core/http'
import { logError } from '../../../core/log'
import { usePressedCall } from '../../../core/pressedCalls'
import { inPath } from '../../../core/requestAddresses'
import {
  answered,
  hasExpired,
  isFailure,
  useReading,
  type ServiceFailure,
} from '../../../core/requests'
import { base, oms } from '../../../core/services'
import { rememberCustomer } from '../../../core/signedInCustomer'
import { startPatience } from '../../../core/timers'
import type { DuePayments, PaymentInvoice } from '../../../state/payments'

/** A saved card as the gateway describes it. */
export interface OmiseCard {
  id: string
  providerData?: { brand?: string; last_digits?: string; bank?: string } | null
}

export interface OmiseCustomerDetails {
  cards?: OmiseCard[]
}

interface InvoiceMetadata {
  invoice_no: string
  store_code: string
  amount: number
}

export interface OmiseChargeParams {
  buyerId: string
  uniqueTransactionCode: string
  cardToken: string
  meta?: InvoiceMetadata[]
  lang: string
  amount: number
  providerName: 'omise'
}

export interface OmiseChargeReply {
  status?: string
  guid?: string
  amount?: number
  createdAt?: string
}

/** The server's reason for refusing a charge. */
export interface ChargeRefusal {
  code?: string
  errors?: string
}

export const getCustomerDetailsService = (buyerId: string) =>
  oms.get<OmiseCustomerDetails>(
    `${API_ENDPOINTS.OMS_PAYMENT_OMISE_CUSTOMER_DETAILS}/${inPath(buyerId)}`,
    {},
    { name: 'getCustomerDetailsService' },
  )

export const getPaymentListService = (language = 'th') =>
  base.get<ResponseEnvelope<DuePayments | null>>(
    API_ENDPOINTS.BASEAPI_PAYMENTS_GETPAYMENTS,
    // The misspelt name is the one that the server expects.
    { langauge: language },
    { name: 'getPaymentListService' },
  )

export const createTransactionIdService = (language: string) =>
  base.get<ResponseEnvelope<{ transaction_id?: string | number } | null>>(
    API_ENDPOINTS.BASEAPI_OMISEPAYMENT_CREATE_TRANSACTIONID,
    { language: language.toLowerCase() },
    { name: 'createTransactionIdService' },
  )

interface SavedCardId {
  cardId: string
  buyerId: string
}

export const deleteCustomerCardService = ({ cardId, buyerId }: SavedCardId) =>
  oms.delete(
    `${API_ENDPOINTS.OMS_PAYMENT_OMISE_CUSTOMER}/${inPath(buyerId)}/cards/${inPath(cardId)}`,
    {},
    { name: 'deleteCustomerCardService' },
  )

/**
 * Deletes a saved card. After a failure it checks the list of cards: perhaps only the reply was
 * lost.
 */
async function deleteCustomerCard(card: SavedCardId) {
  const isStillHere = rememberCustomer()
  const inTime = startPatience()
  const reply = await deleteCustomerCardService(card)
  if (!isFailure(reply) || hasExpired(reply.error) || !isStillHere()) return reply
  const details = answered(await inTime(getCustomerDetailsService(card.buyerId)))
  const isGone = details && !details.cards?.some(({ id }) => id === card.cardId)
  return isGone ? {} : reply
}

let lastCharge: Promise<unknown> = Promise.resolve()

export function omiseChargeService(params: OmiseChargeParams) {
  const charge = oms.post<OmiseChargeReply>(API_ENDPOINTS.OMS_PAYMENT_OMISE_CHARGE, params, {
    name: 'omiseChargeService',
  })
  lastCharge = charge
  return charge
}

/**
 * Loads data anew for each visit of the screen: a reply to an earlier visit could lead to a charge
 * of an old amount.
 */
const useVisitReading = <Body extends object>(
  key: readonly [operation: string, ...values: string[]],
  ask: () => Promise<Body | ServiceFailure>,
) => useReading([...key, useId()], ask)

export const useGetCustomerDetails = ({ buyerId }: { buyerId: string }) =>
  useVisitReading(['omise-customer-details', buyerId], () => getCustomerDetailsService(buyerId))

/**
 * What the customer has to pay. If the customer followed a link away from a running charge, this
 * waits for the charge to end: only then is the amount known.
 */
export const useGetPaymentList = ({ language = 'th' }: { language?: string }) =>
  useVisitReading(['payment-list', language], async () => {
    await lastCharge
    return getPaymentListService(language)
  })

export const useCreateTransactionId = ({ language }: { language: string }) =>
  useVisitReading(['omise-create-transaction-id'], () => createTransactionIdService(language))

/** Deletes a card each time `send` is called. */
export const useDeleteCustomerCard = () => usePressedCall(deleteCustomerCard)

/** Charges a card once each time `send` is called, and never by itself. */
export const usePostOmiseCharge = () => usePressedCall(omiseChargeService)

/** The invoices in the form that a charge sends. */
export function transformPaymentToMetadata(
  invoices?: readonly PaymentInvoice[],
  storeCode?: string,
): InvoiceMetadata[] | undefined {
  if (!invoices || !storeCode) return undefined
  return invoices.map(({ inv_running_number, grand_total }) => ({
    invoice_no: inv_running_number,
    store_code: storeCode,
    amount: grand_total,
  }))
}

/** A card in the form that the gateway expects. Only the gateway may see it. */
interface CardRecord {
  card: {
    name: string
    number: string
    expiration_month: number
    expiration_year: number
    security_code: string
  }
}

export const CardTokenObjectType = { token: 'token', error: 'error' } as const

interface CardTokenReply {
  /** A value of `CardTokenObjectType`. */
  object?: string
  /** The token. */
  id?: string
  /** Why the card is refused. */
  message?: string
}

const GATEWAY_API_VERSION = '2017-11-02'

/**
 * Turns cards into tokens. It uses neither the app's HTTP client nor its headers, and never logs a
 * card.
 */
export const CardGateway = {
  /** Returns the gateway's reply, or an empty record when there is none. */
  async createToken(record: CardRecord): Promise<CardTokenReply> {
    try {
      const reply = await fetch(`${OMISE_VAULT_ENDPOINT}/tokens`, {
        method: 'POST',
        credentials: 'omit',
        headers: {
          Authorization: `Basic ${btoa(`${OMISE_PUBLIC_KEY}:`)}`,
          'Content-Type': 'application/json',
          'Omise-Version': GATEWAY_API_VERSION,
        },
        body: JSON.stringify(record),
      })
      return await reply.json()
    } catch {
      // Do not log the error: it could contain the card.
      logError('createToken', 'No reply')
      return {}
    }
  },
}

interface CardAuthorisation {
  cardToken: string
  email: string
  buyerId: string
}

interface CardAuthorisationReply {
  messages?: string[] | null
  /** The address of the page on which the bank checks the card. */
  webPaymentUrl?: string
}

export const addCustomerCardService = (authorisation: CardAuthorisation) =>
  oms.post<CardAuthorisationReply>(
    API_ENDPOINTS.OMS_PAYMENT_OMISE_CUSTOMER_ADD_CARD,
    authorisation,
    { name: 'addCustomerCardService' },
  )

/** Starts the bank's check of a new card each time `send` is called. */
export const useAddCustomerCard = () => usePressedCall(addCustomerCardService)
