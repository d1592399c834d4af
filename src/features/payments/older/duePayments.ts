import { useEffect, useEffectEvent } from 'react'

import { dateTime } from '../../../core/dates'
import { useReading } from '../../../core/requests'
import { useReturn, useReturnToApp } from '../../../core/useReturn'
import { ask } from '../../../state/operation'
import { getPaymentsAction, type DuePayments } from '../../../state/payments'
import { useAppSelector } from '../../../state/store'
import { invoicesIn } from '../dueInvoices'
import { paymentDeadline, usePaymentStore, type UnpaidOrder } from '../paymentStore'

export type Due = DuePayments & UnpaidOrder

/** So long before the time is up: who has paid must not read that the order was cancelled. */
const LAST_LOOK_MS = 5000

/** What the customer has to pay, also for the countdown. An account that is not known is not shown. */
async function readDuePayments(): Promise<Due | { error: { message: string } }> {
  const reply = await ask(getPaymentsAction())
  const due = reply?.is_success ? (reply.data as Due | null) : null
  usePaymentStore.getState().setPayments(due ? { ...reply, data: due } : {})
  return due ?? { error: { message: 'What is due is not known' } }
}

/** Keeps up with what is due while the screen is in front. What takes money waits for `isCurrent`. */
export function useDuePayments() {
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const { data, error, isLoading, revalidate } = useReading<Due>(
    ['getPayments', userId],
    readDuePayments,
    { enabled: Number(userId) > 0 },
  )
  const look = useEffectEvent(() => void revalidate())
  const deadline = data?.payments?.summary?.po_time_off

  useReturn(revalidate)
  useReturnToApp(revalidate)
  useEffect(() => {
    const { payments } = usePaymentStore.getState()
    const waitMs = deadline ? paymentDeadline(payments).diff(dateTime()) - LAST_LOOK_MS : 0
    if (!(waitMs > 0)) return
    const timer = setTimeout(look, waitMs)
    return () => clearTimeout(timer)
  }, [deadline])

  return {
    due: error ? undefined : data,
    isLoading,
    isCurrent: !isLoading && !error && data !== undefined,
    hasFailed: !isLoading && error !== undefined,
    revalidate,
  }
}

/** Whether there is anything to pay. */
export const hasDue = (due?: Due) => invoicesIn(due?.payments).length > 0

export async function isAllPaid() {
  const due = await readDuePayments()
  return !('error' in due) && !hasDue(due)
}
