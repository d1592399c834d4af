import { useEffect, useEffectEvent, useRef } from 'react'

import { DATE_TIME_FORMAT_TYPES, dateTime } from '../../../core/dates'
import { logError } from '../../../core/log'
import { Alert } from '../../../platform/alert'
import { plainStore } from '../../../platform/keyValueStore'
import { useStrings } from '../../../state/strings'
import type { IncompleteDeliveryCheck } from './boughtBefore'

const MUTED = 'dontShowMeInDate'

interface DeliveryNotice {
  delivery: IncompleteDeliveryCheck['data']
  isFocused: boolean
  /** The customer for whom "don’t ask me again" is stored, for today. */
  userId?: string
  onDetailsPress: () => void
}

/** Shows a notice when products were missing from the last delivery, once for each load. */
export function useIncompleteDeliveryNotice({
  delivery,
  isFocused,
  userId = '',
  onDetailsPress,
}: DeliveryNotice) {
  const strings = useStrings()
  const { total, received_date } = delivery ?? {}

  const tell = useEffectEvent(async () => {
    const today = userId + dateTime().format(DATE_TIME_FORMAT_TYPES.DD_MM_YYYY)
    const muted = await plainStore.getItem(MUTED).catch(() => null)
    if (muted === today) return
    const mute = () =>
      plainStore
        .setItem(MUTED, today)
        .catch((error) => logError('updateDontShowInCompleteAgain error on Basket screen', error))
    Alert.alert(
      strings.incompletedTitle,
      `${strings.receiveDate} ${received_date ?? ''} | ${total} ${strings.items}`,
      [
        { text: strings.cancel, style: 'cancel' },
        { text: strings.dontAskMeAgain, style: 'destructive', onPress: () => void mute() },
        { text: strings.seeDetails, onPress: onDetailsPress },
      ],
    )
  })

  const isTold = useRef(false)
  const isDue = Number(total) > 0
  useEffect(() => {
    if (isDue && !isFocused) return
    if (isDue && !isTold.current) void tell()
    isTold.current = isDue
  }, [isDue, isFocused])
}
