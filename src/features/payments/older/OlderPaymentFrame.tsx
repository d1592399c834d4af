import { useIsFocused, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useEffectEvent, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { palette } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PaymentCountdownBanner } from '../PaymentCountdownBanner'
import { isUnderReview, usePaymentStore } from '../paymentStore'

interface OlderPaymentFrameProps {
  navigation: Pick<
    NavigationProp<ParamListBase>,
    'dispatch' | 'getParent' | 'getState' | 'isFocused' | 'setParams'
  >
  title: string
  isBusy?: boolean
  /** Shows a transfer slip under review itself. In place of other ways to pay there is a notice. */
  showsSlip?: boolean
  children: ReactNode
}

/** Header, countdown and waiting sign of a payment screen. */
export function OlderPaymentFrame({
  navigation,
  title,
  isBusy = false,
  showsSlip = false,
  children,
}: OlderPaymentFrameProps) {
  const { back, thankyouSupport } = useStrings()
  const isPaying = usePaymentStore(({ payments }) => isUnderReview(payments.data)) && !showsSlip
  const isInFront = useIsFocused()
  // New params bring a new `navigation`.
  const nameScreen = useEffectEvent(() => navigation.setParams({ title, back }))
  useEffect(() => nameScreen(), [title, back])

  return (
    <View style={styles.screen}>
      {isInFront && <PaymentCountdownBanner navigation={navigation} />}
      {isPaying ? <EmptyContent label={thankyouSupport} /> : children}
      <LoadingOverlay visible={isBusy} text="" />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: palette.white } })
