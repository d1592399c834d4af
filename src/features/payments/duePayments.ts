import { queryClient, useReading } from '../../core/requests'
import { useReturn, useReturnToApp } from '../../core/useReturn'
import { ask } from '../../state/operation'
import { getPaymentsAction, type DuePayments } from '../../state/payments'
import { useAppSelector } from '../../state/store'
import { invoicesIn } from './dueInvoices'
import { tellCancelledOrders } from './lateOrder'
import { hasSlip, isUnderReview, usePaymentStore } from './paymentStore'
import { useSlipReview } from './slipReview'

const DUE_PAYMENTS = 'getPayments'

/**
 * Loads what the customer has to pay, and stores it for the countdown. After a failure, the stored
 * payments are cleared.
 */
export async function readDuePayments(): Promise<DuePayments | { error: { message: string } }> {
  const reply = await ask(getPaymentsAction())
  const due = reply?.is_success ? (reply.data as DuePayments | null) : null
  usePaymentStore.getState().setPayments(due ? { ...reply, data: due } : {})
  if (due) void tellCancelledOrders(due.payments)
  return due ?? { error: { message: 'What is due is not known' } }
}

/**
 * What the customer has to pay, loaded again whenever they return to the screen or to the app, and
 * when the review of a transfer slip ends. Before taking money, wait for `isCurrent`.
 */
export function useDuePayments() {
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const { data, error, isLoading, revalidate } = useReading<DuePayments>(
    [DUE_PAYMENTS, userId],
    readDuePayments,
    { enabled: Number(userId) > 0 },
  )
  useReturn(revalidate)
  useReturnToApp(revalidate)
  const isReviewEnding = useSlipReview(revalidate, hasSlip(data))

  return {
    due: error ? undefined : data,
    isLoading,
    isCurrent: !isLoading && !error && data !== undefined,
    hasFailed: !isLoading && error !== undefined,
    isReviewEnding,
    revalidate,
  }
}

/** Loads what is due again. Call it when the payments may have changed. */
export const lookAtDuePayments = () => queryClient.invalidateQueries({ queryKey: [DUE_PAYMENTS] })

/**
 * Identifies what is due by its invoices and total. A payment page or QR code is valid for one such
 * value only.
 */
export const sumOf = (due?: DuePayments) =>
  due && [...invoicesIn(due.payments).map(({ id }) => id), due.grand_total].join()

/** Whether anything is due, which includes what waits for the review of a transfer slip. */
export const hasDue = (due?: DuePayments) =>
  invoicesIn(due?.payments).length > 0 || isUnderReview(due)

export async function isAllPaid() {
  const due = await readDuePayments()
  return !('error' in due) && !hasDue(due)
}
