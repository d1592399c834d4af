import { useIsFocused } from '@react-navigation/native'
import { useEffect, type ReactNode } from 'react'

import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { ProgressWebView } from '../../../components/Shared/webViews/ProgressWebView'
import type { ScreenProps } from '../../../core/routes'
import { useStrings } from '../../../state/strings'
import { usePaymentStore } from '../paymentStore'
import { useTransactionStore } from './webPayment'

interface GatewayPageProps {
  address?: string
  /** In place of the arrow that leads back. */
  backIcon?: ReactNode
  onLeave: () => void
}

/** A page of the card gateway, as it is now. */
function GatewayPage({ address, backIcon, onLeave }: GatewayPageProps) {
  const { payment } = useStrings()
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: payment }}
          leftComponentIcon={backIcon}
          onLeftComponentPress={onLeave}
        />
      }
    >
      {address && (
        <ProgressWebView source={{ uri: address }} cacheEnabled={false} cacheMode="LOAD_NO_CACHE" />
      )}
    </ScreenContainer>
  )
}

/** Where the customer types the card. The page ends with a link to `PaymentResult`. */
export function PaymentDebitCredit({
  navigation,
  route: { params },
}: ScreenProps<'PaymentDebitCredit'>) {
  const isInFront = useIsFocused()
  const isOver = useTransactionStore(({ transactionId }) => transactionId === '')

  // Who comes back from the result must not find the page that leads there.
  useEffect(() => {
    if (isInFront && isOver) navigation.navigate('Payment')
  }, [isInFront, isOver, navigation])

  // The card may have been charged.
  useEffect(() => () => usePaymentStore.getState().setHaveUpdate(true), [])

  return <GatewayPage address={params.webViewUri} onLeave={() => navigation.navigate('Payment')} />
}

/** Where a bank asks for a one-time code. */
export const PaymentOtp = ({ navigation, route: { params } }: ScreenProps<'PaymentOtp'>) => (
  <GatewayPage
    address={params?.otpUri}
    backIcon={<Icon name="x" />}
    onLeave={() => navigation.navigate('Payment')}
  />
)
