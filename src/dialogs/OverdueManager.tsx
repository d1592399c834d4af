import { useEffect, useEffectEvent } from 'react'
import { StyleSheet } from 'react-native'

import { InfoModal } from '../components/Shared/dialogs/InfoModal'
import { images } from '../components/Shared/pictures/images'
import { spacing } from '../components/Shared/tokens'
import { dateTime } from '../core/dates'
import { API_ENDPOINTS } from '../core/endpoints'
import { useQuestion } from '../core/pressedCalls'
import { RouteName, type Navigate } from '../core/routes'
import { base } from '../core/services'
import type { UserRecord } from '../state/auths'
import { useAppSelector } from '../state/store'
import { useLanguage, useStrings, type Language } from '../state/strings'
import { ModalPriority, ModalTypes, useModalManagerStore } from './modalStore'

const LEAVE_MS = 200

export const OVER_DUE_ITEM = {
  type: ModalTypes.OVER_DUE,
  priority: ModalPriority.HIGH,
  targetRoute: [RouteName.MARKET, RouteName.BASKET, RouteName.ORDERHISTORY],
}

/** Tells the server that the customer has dealt with the notice. */
export const updateOverduePaymentStatusService = () =>
  base.post(
    API_ENDPOINTS.BASEAPI_USERS_SAVE_NOTIFY_STATUS,
    {},
    { name: 'updateOverduePaymentStatusService' },
  )

/** The last day on which the customer can pay; empty when the server names none. */
export function lastDayToPay(suspendDate: UserRecord['suspend_date'], language: Language) {
  const suspended = dateTime(suspendDate || null)
  if (!suspended.isValid()) return ''
  return suspended.subtract(1, 'day').locale(language).format('DD MMM YYYY')
}

/** Reminds a customer of an outstanding balance before the account is suspended. */
export function OverdueManager({
  isVisible = false,
  navigate,
}: {
  isVisible?: boolean
  navigate: Navigate
}) {
  const user = useAppSelector((state) => state.auths.authModel.data)
  const language = useLanguage()
  const { addModal, removeModal } = useModalManagerStore.getState()
  const { isAsking, send, withdraw } = useQuestion(updateOverduePaymentStatusService)

  useEffect(() => {
    if (user.user_id && user.is_show_suspenddate_notify) addModal(OVER_DUE_ITEM)
  }, [user, addModal])

  // If the notice is hidden before the server replies, the reply must not open the payment.
  const forgetAnswer = useEffectEvent(withdraw)
  useEffect(() => {
    if (!isVisible) forgetAnswer()
  }, [isVisible])

  async function viewInvoice() {
    await send()
    removeModal(OVER_DUE_ITEM)
    setTimeout(() => navigate('Payment'), LEAVE_MS)
  }

  function close() {
    removeModal(OVER_DUE_ITEM)
    void updateOverduePaymentStatusService()
  }

  return (
    <ModalOverdue
      isVisible={isVisible}
      isLoading={isAsking}
      beforeDate={lastDayToPay(user.suspend_date, language)}
      onButtonPress={viewInvoice}
      onClosePress={close}
    />
  )
}

interface ModalOverdueProps {
  isVisible: boolean
  isLoading: boolean
  beforeDate?: string
  onButtonPress: () => void
  onClosePress: () => void
}

export function ModalOverdue({
  isVisible,
  isLoading,
  beforeDate = '',
  onButtonPress,
  onClosePress,
}: ModalOverdueProps) {
  const strings = useStrings()
  const unbroken = beforeDate.replace(/ /g, '\u00A0')
  return (
    <InfoModal
      isVisible={isVisible}
      title={strings.outstandingBalanceTitle}
      description={`${strings.outstandingBalanceDescription} ${unbroken}`}
      imgSrc={images.information.paymentOverdue}
      imgStyle={styles.picture}
      buttonLabel={strings.viewInvoice}
      isLoading={isLoading}
      ButtonProps={{ isDisable: isLoading }}
      onPress={onButtonPress}
      onClosePress={onClosePress}
    />
  )
}

const styles = StyleSheet.create({
  picture: { width: 300, height: 169, marginBottom: spacing[4] },
})
