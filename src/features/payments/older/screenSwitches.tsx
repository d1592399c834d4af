import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useState, type ReactNode } from 'react'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { openChat } from '../../../core/openChat'
import { isSwitchedOn } from '../../../core/remoteConfig'
import type { ScreenNavigation } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { PaymentWebViewScreen } from '../page/PaymentWebViewScreen'
import { RefundWebViewScreen } from '../page/PlatformPages'
import { PaymentMethod } from './PaymentMethod'

/** Whether the back office has enabled the newer screen; checked at each visit. */
function useSwitch(key: Parameters<typeof isSwitchedOn>[0]) {
  const [isEnabled, setIsEnabled] = useState<boolean>()
  useFocusEffect(
    useCallback(() => {
      void isSwitchedOn(key).then(setIsEnabled)
    }, [key]),
  )
  return isEnabled
}

interface SwitchProps {
  isEnabled?: boolean
  newer: ReactNode
  older: ReactNode
}

function Switch({ isEnabled, newer, older }: SwitchProps) {
  if (isEnabled === undefined) return <LoadingOverlay visible text="" />
  return isEnabled ? newer : older
}

/** The web payment page or, when it is switched off, the older native list of ways to pay. */
export function PaymentFeatureSwitch() {
  const navigation = useNavigation<ScreenNavigation<'PaymentMethod'>>()
  return (
    <Switch
      isEnabled={useSwitch('payment_flag')}
      newer={<PaymentWebViewScreen route={{ key: 'Payment', name: 'Payment', params: {} }} />}
      older={<PaymentMethod navigation={navigation} />}
    />
  )
}

/** The web page for refunds or, when it is switched off, a screen that leads to the chat. */
export function RefundScreenSwitch() {
  const navigation = useNavigation<ScreenNavigation<'CreditNote'>>()
  return (
    <Switch
      isEnabled={useSwitch('refund_feature_flag')}
      newer={<RefundWebViewScreen navigation={navigation} />}
      older={<LegacyRefundScreen goBack={navigation.goBack} />}
    />
  )
}

function LegacyRefundScreen({ goBack }: { goBack: () => void }) {
  const strings = useStrings()
  const isEndUser = useAppSelector(({ auths }) => auths.authModel.data.is_end_user)
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: strings.requestARefund }}
          onLeftComponentPress={goBack}
        />
      }
    >
      <EmptyContent label={strings.contactCustomerServiceDescription}>
        <Button isMain label={strings.chatWithUs} onPress={() => openChat(isEndUser)} />
      </EmptyContent>
    </ScreenContainer>
  )
}
