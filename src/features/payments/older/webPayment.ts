import { create } from 'zustand'

import type { ResponseEnvelope } from '../../../core/http'
import { useQuestion } from '../../../core/pressedCalls'
import { inPath } from '../../../core/requestAddresses'
import { useReading } from '../../../core/requests'
import { base, oms } from '../../../core/services'
import { onCustomerChange } from '../../../state/customerChange'

export const paymentConfig = {
  creditCard: { providerName: '2c2p', method: 'credit_card' },
} as const

interface TransactionStore {
  /** The transaction of the last card payment that was started; empty when none is open. */
  transactionId: string
  setTransaction: (transaction: { id: string }) => void
  resetTransaction: () => void
}

/**
 * Remembers the transaction of a card payment, because the gateway's return link does not contain
 * it.
 */
export const useTransactionStore = create<TransactionStore>((set) => ({
  transactionId: '',
  setTransaction: ({ id }) => set({ transactionId: id }),
  resetTransaction: () => set({ transactionId: '' }),
}))

onCustomerChange(() => useTransactionStore.getState().resetTransaction())

const create2c2pTransactionIdService = () =>
  base.get<ResponseEnvelope<{ transaction_id?: string; point?: number } | null>>(
    'Payment2C2P/CreateTransactionId',
    {},
    { name: 'create2c2pTransactionIdService' },
  )

export interface LegacyWebPaymentParams {
  providerName: string
  method: string
  uniqueTransactionCode: string
  /** The link that opens the app again when the gateway's page has finished. */
  redirectUrl: string
  point: number
  amount: number
  lang: string
  meta: { paidBy: string; createdBy: string; updatedBy: string; voidedBy: null }
}

interface WebPayment extends Pick<
  LegacyWebPaymentParams,
  'uniqueTransactionCode' | 'point' | 'amount' | 'lang'
> {
  userId: number | string
}

const createLegacyWebPaymentService = ({ userId, ...payment }: WebPayment) => {
  const user = String(userId)
  const params: LegacyWebPaymentParams = {
    ...paymentConfig.creditCard,
    redirectUrl: `morvella://payment/PaymentResult/${inPath(user)}`,
    ...payment,
    meta: { paidBy: user, createdBy: user, updatedBy: user, voidedBy: null },
  }
  // The misspelt path is the one that the server expects.
  return oms.post<{ webPaymentUrl?: string }>('payment/payments/legacy/moblie', params, {
    name: 'createLegacyWebPaymentService',
  })
}

/**
 * Both hooks send one request for each `send`, and drop replies that arrive after the screen has
 * closed.
 */
export const useCreate2c2pTransactionId = () => useQuestion(create2c2pTransactionIdService)
export const useCreateLegacyWebPayment = () => useQuestion(createLegacyWebPaymentService)

interface Transaction {
  transactionId?: string
}

/** Makes the server ask the gateway for the status of the payment. */
export const useRefreshPayment = (enabled = true, { transactionId = '' }: Transaction = {}) =>
  useReading(
    ['refreshPayment', transactionId],
    () =>
      oms.post<{ status?: string }>(
        `payment/payments/${inPath(transactionId)}/refresh`,
        undefined,
        { name: 'refreshPayment' },
      ),
    { enabled },
  )

export interface PaymentPoints {
  current_transaction_point?: number
  current_point?: number
}

export function useGetPaymentPoint(enabled = true, { transactionId = '' }: Transaction = {}) {
  const { data, ...reading } = useReading(
    ['paymentPoint', transactionId],
    () =>
      base.get<ResponseEnvelope<PaymentPoints | null>>(
        'Payments/Point',
        { transactionId },
        { name: 'getPaymentPoint' },
      ),
    { enabled },
  )
  return { ...reading, data: data?.data ?? undefined }
}
