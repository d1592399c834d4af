import { create } from 'zustand'

import { dateTime } from '../../core/dates'
import type { ResponseEnvelope } from '../../core/http'
import { onCustomerChange } from '../../state/customerChange'
import type { DuePayments } from '../../state/payments'
import { invoicesIn } from './dueInvoices'

interface PaymentStore {
  payments: Partial<ResponseEnvelope<DuePayments | null>>
  /** True after an order or a payment. The order history then loads again and resets this. */
  haveUpdate: boolean
  /** Runs when the time to pay is over. */
  onPaymentTimeout: () => void
  setPayments: (payments: PaymentStore['payments']) => void
  setHaveUpdate: (haveUpdate: boolean) => void
  setOnPaymentTimeout: (onPaymentTimeout: () => void) => void
}

/** Payment state that screens share without calling one another. */
export const usePaymentStore = create<PaymentStore>((set) => ({
  payments: {},
  haveUpdate: false,
  onPaymentTimeout: () => {},
  setPayments: (payments) => set({ payments: { ...payments } }),
  setHaveUpdate: (haveUpdate) => set({ haveUpdate }),
  setOnPaymentTimeout: (onPaymentTimeout) => set({ onPaymentTimeout }),
}))

onCustomerChange(() => usePaymentStore.setState(usePaymentStore.getInitialState()))

type Unpaid = Pick<DuePayments, 'payments' | 'pending_slip'> | null

/** Whether any transfer slip of the customer is under review. */
export const hasSlip = (unpaid?: Unpaid) =>
  Boolean(unpaid?.payments?.isslipuploaded || unpaid?.pending_slip?.has_pending_slip)

/**
 * Whether all that is due waits for the review of a transfer slip, so that nothing can be paid. A
 * server may leave out the invoices that are under review.
 */
export const isUnderReview = (unpaid?: Unpaid) =>
  Boolean(unpaid?.payments?.isslipuploaded) ||
  (hasSlip(unpaid) && invoicesIn(unpaid?.payments).length === 0)

/**
 * The payment deadline by the clock of this phone. That clock may be wrong or in another time zone,
 * so the remaining time from the server is preferred to the date.
 */
export function paymentDeadline({ data, updated }: PaymentStore['payments']) {
  const { po_time_off, po_time_off_millisec } = data?.payments?.summary ?? {}
  return updated && po_time_off_millisec !== undefined
    ? dateTime(updated).add(Number(po_time_off_millisec), 'millisecond')
    : dateTime(po_time_off ?? null)
}
