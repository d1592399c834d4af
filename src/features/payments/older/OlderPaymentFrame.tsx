import { useIsFocused, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useEffectEvent, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { palette } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PaymentCountdownBanner } from '../PaymentCountdownBanner'
import { isUnderReview, usePaymentStore } from '../paymentStore'
import { ReviewBeside } from '../ReviewBeside'

interface OlderPaymentFrameProps {
  navigation: Pick<
    NavigationProp<ParamListBase>,
    'dispatch' | 'getParent' | 'getState' | 'isFocused' | 'setParams'
  >
  title: string
  isBusy?: boolean
  /**
   * True for a screen that itself tells of a transfer slip under review. Other screens show a
   * notice in place of their content.
   */
  showsReview?: boolean
  children: ReactNode
}

/** Header, countdown and loading overlay of the older payment screens. */
export function OlderPaymentFrame({
  navigation,
  title,
  isBusy = false,
  showsReview = false,
  children,
}: OlderPaymentFrameProps) {
  const { back, thankyouSupport } = useStrings()
  const due = usePaymentStore(({ payments }) => payments.data)
  const isInFront = useIsFocused()
  // `setParams` gives the screen a new `navigation`: as a dependency, it would run the effect below
  // without end.
  const nameScreen = useEffectEvent(() => navigation.setParams({ title, back }))
  useEffect(() => nameScreen(), [title, back])

  return (
    <View style={styles.screen}>
      {isInFront && <PaymentCountdownBanner navigation={navigation} />}
      <ReviewBeside due={due} />
      {isUnderReview(due) && !showsReview ? <EmptyContent label={thankyouSupport} /> : children}
      <LoadingOverlay visible={isBusy} text="" />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: palette.white } })
