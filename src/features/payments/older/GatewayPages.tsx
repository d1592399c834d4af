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
  /** Replaces the back arrow. */
  backIcon?: ReactNode
  onLeave: () => void
}

/** Shows a page of the card gateway in a web view. */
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

/**
 * The gateway's page on which the customer types the card. It ends with a link to `PaymentResult`.
 */
export function PaymentDebitCredit({
  navigation,
  route: { params },
}: ScreenProps<'PaymentDebitCredit'>) {
  const isInFront = useIsFocused()
  const isOver = useTransactionStore(({ transactionId }) => transactionId === '')

  // A customer who returns from `PaymentResult` must not see this page again: its payment is over.
  useEffect(() => {
    if (isInFront && isOver) navigation.navigate('Payment')
  }, [isInFront, isOver, navigation])

  // The card may have been charged, so the order history must load again.
  useEffect(() => () => usePaymentStore.getState().setHaveUpdate(true), [])

  return <GatewayPage address={params.webViewUri} onLeave={() => navigation.navigate('Payment')} />
}

/** The page on which a bank asks for a one-time code. */
export const PaymentOtp = ({ navigation, route: { params } }: ScreenProps<'PaymentOtp'>) => (
  <GatewayPage
    address={params?.otpUri}
    backIcon={<Icon name="x" />}
    onLeave={() => navigation.navigate('Payment')}
  />
)
