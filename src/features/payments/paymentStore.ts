import { create } from 'zustand'

import { dateTime } from '../../core/dates'
import type { ResponseEnvelope } from '../../core/http'
import type { DuePayments } from '../../state/payments'
import { onCustomerChange } from '../../state/customerChange'

/** What the payment screens read of the reply about the unpaid order. */
export interface UnpaidOrder {
  payments?: {
    items?: NonNullable<DuePayments['payments']>['items']
    summary?: {
      /** Until when the order must be paid, in local time. */
      po_time_off?: string
      /** The time that was left when the server answered. */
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
  /** Something was ordered or paid: the order history loads again and lowers it. */
  haveUpdate: boolean
  /** Runs when the time to pay is over. */
  onPaymentTimeout: () => void
  setPayments: (payments: PaymentStore['payments']) => void
  setHaveUpdate: (haveUpdate: boolean) => void
  setOnPaymentTimeout: (onPaymentTimeout: () => void) => void
}

/** Carries payment state between screens that do not call one another. */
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
 * When the time to pay is up, by the clock of this phone. That may be wrong or set to another zone, so
 * the time that was left counts for more than the date.
 */
export function paymentDeadline({ data, updated }: PaymentStore['payments']) {
  const { po_time_off, po_time_off_millisec } = data?.payments?.summary ?? {}
  return updated && po_time_off_millisec !== undefined
    ? dateTime(updated).add(Number(po_time_off_millisec), 'millisecond')
    : dateTime(po_time_off ?? null)
}
