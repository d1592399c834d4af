import { logError } from '../../core/log'
import { NavigationService } from '../../core/NavigationService'
import {
  NotificationMessageService,
  type NotificationMessage,
} from '../../core/NotificationMessageService'
import { isSameId } from '../../core/serverValues'
import type { SavedAccount } from '../../state/accounts'
import { signedInId, store } from '../../state/store'

/** The data that the back end sends with a push. Every value is a text. */
export interface PushNotificationData {
  title?: string
  body?: string
  /** "1": about a payment, "4": about an order. */
  notification_mode?: string
  /** "true" when it concerns one account alone. */
  is_private?: string
  to_user_id?: string
  /** The same message as in the inbox of this device, as JSON. */
  firebase_model?: string
  po_id?: string
}

const savedAccount = (userId?: string) =>
  store.getState().accountList.findLast(({ data }) => isSameId(data.user_id, userId))

export const isOrderNotice = (data: PushNotificationData) => Number(data.notification_mode) === 4

/**
 * Whether this phone may show a push. A private push is only shown if it is for the signed-in
 * customer, or for another saved account while somebody is signed in.
 */
export const mayBeShown = ({ is_private, to_user_id }: PushNotificationData) =>
  is_private !== 'true' ||
  (Boolean(signedInId()) &&
    (isSameId(to_user_id, signedInId()) || Boolean(savedAccount(to_user_id))))

export const openPaymentOf = (userId?: number) =>
  NavigationService.navigate('Payment', { user_id: userId, date: Date.now() })

/**
 * Opens the screen that a push of the back end is about. If the push concerns another saved
 * account, it returns that account instead, because the customer first has to agree to the switch.
 */
export function handleRedirectFromNotification(
  data: PushNotificationData,
): SavedAccount | undefined {
  const userId = signedInId()
  if (!userId) return
  const isOwn = isSameId(data.to_user_id, userId)
  if (isOrderNotice(data) && isOwn) {
    NavigationService.navigate('OrderHistory', { date: Date.now() })
  }
  if (Number(data.notification_mode) !== 1 || data.is_private !== 'true') return

  try {
    const message: NotificationMessage = JSON.parse(data.firebase_model ?? '')
    NotificationMessageService.markAsReadRemote(message)
    if (!isOwn) return savedAccount(data.to_user_id)
    NotificationMessageService.markAsRead(message)
    openPaymentOf(userId)
  } catch (error) {
    logError('handleRedirectFromNotification', error)
  }
}
