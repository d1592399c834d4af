import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'

import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { Spinner } from '../../../components/Shared/page/Spinner'
import { palette } from '../../../components/Shared/tokens'
import { RetryingWebView } from '../../../components/Shared/webViews/RetryingWebView'
import type { ScreenProps } from '../../../core/routes'
import { useArrivals } from '../../../core/useArrivals'
import { useHardwareBack } from '../../../platform/hardwareBack'

/** Any web page, with a title. It does not get the customer's session. */
export function WebViewScreen({ navigation, route }: ScreenProps<'WebView'>) {
  const { uri, title = '' } = route.params
  const arrivals = useArrivals(route.params)

  // The registration opens the terms here. Android's back button returns to the registration.
  useHardwareBack((isBrowserBack) => {
    if (isBrowserBack || !navigation.canGoBack()) return false
    navigation.goBack()
    return true
  }, useIsFocused())

  return (
    <ScreenContainer
      disableScrollView
      headerComponent={<ScreenHeader centerComponent={{ text: title }} navigation={navigation} />}
    >
      {uri && (
        <RetryingWebView
          key={arrivals}
          source={{ uri }}
          bounces={false}
          scalesPageToFit
          cacheEnabled={false}
          showsHorizontalScrollIndicator={false}
          startInLoadingState
          renderLoading={() => (
            <View style={styles.loading}>
              <Spinner size="large" color={palette.deepSea} />
            </View>
          )}
        />
      )}
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
})
