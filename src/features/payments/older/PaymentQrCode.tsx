import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import type Svg from 'react-native-svg'

import { Button } from '../../../components/Shared/form/Button'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { spacing } from '../../../components/Shared/tokens'
import { NavigationService } from '../../../core/NavigationService'
import { refusalOf, useReading } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { Alert } from '../../../platform/alert'
import { captureDrawing } from '../../../platform/capture'
import { savePhoto } from '../../../platform/photos'
import { ask } from '../../../state/operation'
import {
  createThaiQrCodePaymentAction,
  resetCreateThaiQrCodePaymentAction,
  type ThaiQrCodePayment,
} from '../../../state/payments'
import { store } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import type { Strings } from '../../../strings/texts'
import { hasDue, sumOf, useDuePayments } from '../duePayments'
import { permission } from '../page/webBridge'
import { isUnderReview, usePaymentStore } from '../paymentStore'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { THAI_QR_CARD, ThaiQrCard } from './ThaiQrCard'

async function createCode(): Promise<ThaiQrCodePayment | { error: { message: string } }> {
  store.dispatch(resetCreateThaiQrCodePaymentAction())
  const reply = await ask(createThaiQrCodePaymentAction())
  const payment = reply?.is_success ? reply.data : null
  return payment?.thai_qr_code_value ? payment : { error: { message: refusalOf(reply) ?? '' } }
}

/**
 * A QR code that every Thai bank app can pay. A code is for one amount: when the amount changes, a
 * new code is loaded.
 */
export function PaymentQrCode({ navigation }: ScreenProps<'PaymentQrCode'>) {
  const strings = useStrings()
  const isInFront = useIsFocused()
  const card = useRef<Svg>(null)
  const { due, isLoading, isCurrent, hasFailed, revalidate } = useDuePayments()
  const code = useReading<ThaiQrCodePayment>(['createThaiQrCodePayment', sumOf(due)], createCode, {
    enabled: hasDue(due) && !isUnderReview(due),
  })
  const isPaid = isInFront && isCurrent && !hasDue(due)

  useEffect(() => {
    if (isPaid) NavigationService.navigate('Payment')
  }, [isPaid])
  // The app is not told when the code has been paid, so the order history must load again.
  useEffect(() => () => usePaymentStore.getState().setHaveUpdate(true), [])

  function tryAgain() {
    void revalidate()
    if (code.error) void code.revalidate()
  }

  const isShown = hasDue(due) && !code.error && code.data
  return (
    <OlderPaymentFrame
      navigation={navigation}
      title={strings.qrCodeWay}
      isBusy={isLoading || code.isLoading}
    >
      {(hasFailed || (code.error && !code.isLoading)) && (
        <TryAgain reason={code.error?.message} onPress={tryAgain} />
      )}
      {isShown && (
        <ScrollView contentContainerStyle={styles.content}>
          <ThaiQrCard ref={card} payment={isShown} />
          <Button
            isMain
            label={strings.saveImage}
            onPress={() => card.current && void savePicture(card.current, strings)}
            style={styles.button}
          />
        </ScrollView>
      )}
    </OlderPaymentFrame>
  )
}

/**
 * Three times the size on the screen, so that bank apps can read the code from the saved picture.
 */
const PICTURE_SIZE = { width: THAI_QR_CARD.width * 3, height: THAI_QR_CARD.height * 3 }

async function savePicture(card: Svg, { saveImage, success, error }: Strings) {
  if (!(await permission())) return Alert.alert(`${saveImage} permission denied ${error}`)
  try {
    const content = await captureDrawing(card, PICTURE_SIZE)
    const fileName = `${Math.floor(Date.now() / 1000)}.jpg`
    await savePhoto({ fileName, content, album: 'Morvella' })
    Alert.alert(`${saveImage} ${success}`)
  } catch (failure) {
    Alert.alert(`${saveImage} ${failure instanceof Error ? failure.message : String(failure)}`)
  }
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: spacing[4], padding: spacing[4] },
  // As wide as the drawing on the card.
  button: { width: `${(340 / 360) * 100}%`, maxWidth: 340 },
})
