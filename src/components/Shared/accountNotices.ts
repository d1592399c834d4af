import { dateTime } from '../../core/dates'
import type { UserRecord } from '../../state/auths'

/** An account is suspended from its date on; one without a date never is. */
export function isSuspended({ suspend_date }: UserRecord, now = dateTime()) {
  return Boolean(suspend_date) && dateTime(suspend_date).isBefore(now)
}
