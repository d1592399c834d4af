import { CLOSE_LONG_LOADING } from '../core/config'
import { dateTime, type DateInput } from '../core/dates'
import { logError } from '../core/log'
import { useReading, type ServiceFailure } from '../core/requests'
import * as inbox from '../platform/engagementInbox'
import type { InboxMessage } from '../platform/engagementInbox'

export type { InboxMessage }

/** Only images are drawn. */
export const MoEMediaType = { IMAGE: 'image', VIDEO: 'video', AUDIO: 'audio' } as const

interface InboxAnswer {
  messages: InboxMessage[]
}

/** Rejects after `CLOSE_LONG_LOADING`, because the service may never reply. */
const timeOut = () =>
  new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('No answer')), CLOSE_LONG_LOADING)
  })

export async function MoENotificationService(): Promise<InboxAnswer | ServiceFailure> {
  try {
    const { messages } = await Promise.race([inbox.fetchInbox(), timeOut()])
    if (!Array.isArray(messages)) throw new Error('The inbox has no messages')
    return { messages: messages.filter(Boolean) }
  } catch (error) {
    logError('MoENotificationService', error)
    return { error: { message: String(error) } }
  }
}

export const useGetMoENotification = ({ isEnabled = false, userId = '' } = {}) =>
  useReading(['moe-notification', userId], MoENotificationService, { enabled: isEnabled })

/** How many messages have not been opened; null when that is unknown. */
export async function getMoEUnClickedCount() {
  try {
    const count = await inbox.countUnclicked()
    return typeof count === 'number' ? count : null
  } catch (error) {
    logError('getMoEUnClickedCount', error)
    return null
  }
}

export async function handleClickedMoEMessage(message: InboxMessage) {
  try {
    await inbox.reportClick(message)
  } catch (error) {
    logError('handleClickedMoEMessage', error)
  }
}

export async function handleDeleteMoEMessage(message: InboxMessage) {
  try {
    await inbox.deleteMessage(message)
  } catch (error) {
    logError('handleDeleteMoEMessage', error)
  }
}

const labels = {
  th: { today: 'วันนี้, ', yesterday: 'เมื่อวานนี้, ', date: 'DD MMM BBBB, HH:mm', suffix: ' น.' },
  en: { today: 'Today, ', yesterday: 'Yesterday, ', date: 'DD MMM YYYY, HH:mm', suffix: '' },
}

/** When a message came: "Today, 18:05". */
export function getMoEDateTimeLabel(instant: DateInput, language: string) {
  const time = dateTime(instant ?? null).locale(language)
  if (!time.isValid()) return ''
  const { today, yesterday, date, suffix } = language === 'th' ? labels.th : labels.en
  const day = time.isSame(dateTime(), 'day')
    ? today
    : time.isSame(dateTime().subtract(1, 'day'), 'day')
      ? yesterday
      : ''
  return (day ? day + time.format('HH:mm') : time.format(date)) + suffix
}
