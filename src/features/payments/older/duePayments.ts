import { queryClient, useReading } from '../../../core/requests'
import { useReturn, useReturnToApp } from '../../../core/useReturn'
import { ask } from '../../../state/operation'
import { getPaymentsAction, type DuePayments } from '../../../state/payments'
import { useAppSelector } from '../../../state/store'
import { invoicesIn } from '../dueInvoices'
import { tellCancelledOrders } from '../lateOrder'
import { usePaymentStore, type UnpaidOrder } from '../paymentStore'

export type Due = DuePayments & UnpaidOrder

const DUE_PAYMENTS = 'getPayments'

/** What the customer has to pay, also for the countdown. An account that is not known is not shown. */
export async function readDuePayments(): Promise<Due | { error: { message: string } }> {
  const reply = await ask(getPaymentsAction())
  const due = reply?.is_success ? (reply.data as Due | null) : null
  usePaymentStore.getState().setPayments(due ? { ...reply, data: due } : {})
  if (due) void tellCancelledOrders()
  return due ?? { error: { message: 'What is due is not known' } }
}

/** Keeps up with what is due while the screen is in front. What takes money waits for `isCurrent`. */
export function useDuePayments() {
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const { data, error, isLoading, revalidate } = useReading<Due>(
    [DUE_PAYMENTS, userId],
    readDuePayments,
    { enabled: Number(userId) > 0 },
  )
  useReturn(revalidate)
  useReturnToApp(revalidate)

  return {
    due: error ? undefined : data,
    isLoading,
    isCurrent: !isLoading && !error && data !== undefined,
    hasFailed: !isLoading && error !== undefined,
    revalidate,
  }
}

/** For whoever learns that it has changed. */
export const lookAtDuePayments = () => queryClient.invalidateQueries({ queryKey: [DUE_PAYMENTS] })

/** Names what is due: a page or a code that takes money is for one sum, and not for the next. */
export const sumOf = (due?: Due) =>
  due && [...invoicesIn(due.payments).map(({ id }) => id), due.grand_total].join()

/** Whether there is anything to pay. */
export const hasDue = (due?: Due) => invoicesIn(due?.payments).length > 0

export async function isAllPaid() {
  const due = await readDuePayments()
  return !('error' in due) && !hasDue(due)
}
