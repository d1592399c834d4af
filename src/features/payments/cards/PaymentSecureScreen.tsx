import { useEffect, useState } from 'react'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { RetryingWebView } from '../../../components/Shared/webViews/RetryingWebView'
import type { ScreenProps } from '../../../core/routes'
import { Alert } from '../../../platform/alert'
import type { WebViewMessageEvent } from '../../../platform/webView'
import { useStrings } from '../../../state/strings'

/** Part of the address of the page that reports the result of the bank's check. */
const RESULT_PAGE = 'transaction-validation'

/** The bank's page on which the customer confirms a new card. */
export function PaymentSecureScreen({ navigation, route }: ScreenProps<'PaymentSecure'>) {
  const strings = useStrings()
  const [isLoading, setIsLoading] = useState(false)
  const [hasResult, setHasResult] = useState(false)
  const { url: address } = route.params

  // A link can open this screen without `url`: there is no card to confirm.
  useEffect(() => {
    if (!address) navigation.popTo('AddCreditCard')
  }, [address, navigation])

  function finish({ nativeEvent: { url, data } }: WebViewMessageEvent) {
    if (hasResult || !url.includes(RESULT_PAGE) || (data !== 'success' && data !== 'error')) return
    setHasResult(true)
    setIsLoading(false)
    if (data === 'success') return navigation.popTo('PaymentCreditCard')
    Alert.alert(
      strings.creditCardAddFailed,
      strings.creditCardAddFailedDescription,
      [{ text: strings.ok, onPress: () => navigation.popTo('AddCreditCard') }],
      { cancelable: false },
    )
  }

  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: strings.addNewCard }}
          onLeftComponentPress={() => {
            if (!isLoading) navigation.goBack()
          }}
        />
      }
    >
      {Boolean(address) && !hasResult && (
        <RetryingWebView
          source={{ uri: address }}
          incognito
          cacheEnabled={false}
          cacheMode="LOAD_NO_CACHE"
          // Not `onLoadStart`: it also fires for links within the page and to other apps, and those
          // never report an end.
          onLoadProgress={({ nativeEvent: { progress } }) =>
            setIsLoading(progress > 0 && progress < 1)
          }
          onLoadEnd={() => setIsLoading(false)}
          onMessage={finish}
        />
      )}
      <LoadingOverlay visible={isLoading} text="" />
    </ScreenContainer>
  )
}
