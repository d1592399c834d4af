import { create } from 'zustand'

import { dateTime } from '../../core/dates'
import type { ResponseEnvelope } from '../../core/http'
import type { DuePayments } from '../../state/payments'
import { onCustomerChange } from '../../state/customerChange'

/** The part of the reply about unpaid orders that the payment screens use. */
export interface UnpaidOrder {
  payments?: {
    items?: NonNullable<DuePayments['payments']>['items']
    summary?: {
      /** The time by which the order must be paid, in local time. */
      po_time_off?: string
      /** The time that was left when the server replied. */
      po_time_off_millisec?: number
    }
    isslipuploaded?: boolean
  }
  /** A transfer slip under review, with the address of its picture. */
  pending_slip?: { has_pending_slip?: boolean; slip_url?: string | null } | null
  grand_total?: number
}

interface PaymentStore {
  payments: Partial<ResponseEnvelope<UnpaidOrder | null>>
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

/** While a transfer slip is being reviewed, nothing else can be paid. */
export const isUnderReview = (unpaid?: Pick<UnpaidOrder, 'payments' | 'pending_slip'> | null) =>
  Boolean(unpaid?.pending_slip?.has_pending_slip || unpaid?.payments?.isslipuploaded)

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
