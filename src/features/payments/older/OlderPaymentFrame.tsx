import { useIsFocused, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useEffectEvent, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { palette } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PaymentCountdownBanner } from '../PaymentCountdownBanner'

interface OlderPaymentFrameProps {
  navigation: Pick<
    NavigationProp<ParamListBase>,
    'dispatch' | 'getParent' | 'getState' | 'isFocused' | 'setParams'
  >
  title: string
  isBusy?: boolean
  children: ReactNode
}

/** Header, countdown and waiting sign of a payment screen. */
export function OlderPaymentFrame({
  navigation,
  title,
  isBusy = false,
  children,
}: OlderPaymentFrameProps) {
  const { back } = useStrings()
  const isInFront = useIsFocused()
  // New params bring a new `navigation`.
  const nameScreen = useEffectEvent(() => navigation.setParams({ title, back }))
  useEffect(() => nameScreen(), [title, back])

  return (
    <View style={styles.screen}>
      {isInFront && <PaymentCountdownBanner navigation={navigation} />}
      {children}
      <LoadingOverlay visible={isBusy} text="" />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: palette.white } })
