import { QueryClientProvider } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { Dimensions, KeyboardAvoidingView, StatusBar, StyleSheet, View } from 'react-native'
import { SafeAreaProvider, initialWindowMetrics } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { AlertHost } from '../components/Shared/dialogs/AlertHost'
import {
  AppToastProvider,
  ToastTypes,
  type ToastDrawings,
} from '../components/Shared/dialogs/Toasts'
import { AfterFirstScreen } from '../components/Shared/page/AfterFirstScreen'
import { QuietGuard } from '../components/Shared/page/Guard'
import { AppLogo } from '../components/Shared/pictures/AppLogo'
import { fontFiles } from '../components/Shared/text/fontFiles'
import { palette } from '../components/Shared/tokens'
import { queryClient } from '../core/requests'
import { factsOf } from '../core/routes'
import { ChatWrapper } from '../engagement/chat'
import { PushNotificationHandler } from '../engagement/push/PushNotificationHandler'
import { PromotionToast, type PromotionToastData } from '../features/cart/PromotionToast'
import { ToastJoinPromotionSuccess } from '../features/registration/consent/ToastJoinPromotionSuccess'
import { deviceOs } from '../platform/device'
import { useFontsAreReady } from '../platform/fonts'
import { GestureHandlerRootView } from '../platform/motion'
import { setPageLanguage } from '../platform/pageLanguage'
import { setNavigation } from '../state/nav'
import { store, useAppSelector } from '../state/store'
import { useLanguage } from '../state/strings'
import { AppContainer } from './AppContainer'
import { appVersionCheck } from './appVersionCheck'
import { handleDeepLink } from './deepLinks'
import { laterPart } from './laterCode'
import { startUp } from './loaders'
import { LoadingIndicator } from './RootWrapper'
import { SessionDataWatcher } from './SessionDataWatcher'

const { width, height } = Dimensions.get('window')
/**
 * Browsers report their insets late, and most have none, so the first screen does not wait for
 * them.
 */
const firstMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

const ChatButton = laterPart((code) => code.ChatButton)
const Companions = laterPart((code) => code.Companions)
const PushNotifications = laterPart((code) => code.PushNotifications)

const toastDrawings: ToastDrawings = {
  // A toast of the type `PROMOTION` is always shown with `PromotionToastData`.
  [ToastTypes.PROMOTION]: ({ id, data }) => (
    <PromotionToast id={id} data={data as PromotionToastData} />
  ),
  [ToastTypes.OPT_IN_MARKETING]: () => <ToastJoinPromotionSuccess />,
}

/** Shows the logo until the data stored on the device is loaded, then the app. */
export function AppRoot() {
  // Starts during the first render, not after it, as the first screen waits for the server.
  const [starting] = useState(startUp)
  const [start, setStart] = useState<{ signedIn: boolean }>()
  const areFontsReady = useFontsAreReady(fontFiles)

  useEffect(() => {
    starting.then((loaded) => {
      store.dispatch(setNavigation({ routeName: loaded.signedIn ? 'Market' : 'Splash' }))
      setStart(loaded)
    })
    void appVersionCheck()
    return handleDeepLink()
  }, [starting])

  if (!start || !areFontsReady) {
    return (
      <View style={styles.loading}>
        <StatusBar barStyle="dark-content" />
        <AppLogo variant="short" />
      </View>
    )
  }

  return (
    <GestureHandlerRootView style={styles.root}>
      {/* Android draws the app under the keyboard, too. So the whole app ends above the keyboard
          there. */}
      <KeyboardAvoidingView
        behavior="padding"
        enabled={deviceOs() === 'android'}
        style={styles.root}
      >
        <SafeAreaProvider initialMetrics={firstMetrics} style={styles.root}>
          <Provider store={store}>
            <QueryClientProvider client={queryClient}>
              <QuietGuard>
                <SessionDataWatcher />
              </QuietGuard>
              <SystemBar />
              <PageLanguage />
              <AppToastProvider renderType={toastDrawings}>
                <LoadingIndicator>
                  <PushNotificationHandler Notifications={PushNotifications}>
                    <ChatWrapper Button={ChatButton}>
                      <AppContainer signedIn={start.signedIn} />
                    </ChatWrapper>
                  </PushNotificationHandler>
                  <AfterFirstScreen>{() => <Companions />}</AfterFirstScreen>
                  <QuietGuard>
                    <AlertHost />
                  </QuietGuard>
                </LoadingIndicator>
              </AppToastProvider>
            </QueryClientProvider>
          </Provider>
        </SafeAreaProvider>
      </KeyboardAvoidingView>
    </GestureHandlerRootView>
  )
}

/** The system's status bar. Its texts are light on a green header and dark elsewhere. */
function SystemBar() {
  const routeName = useAppSelector((state) => state.nav.routeName)
  const isMenuOpen = useAppSelector((state) => Boolean(state.drawer.isOpen))
  const isLight = factsOf(routeName).hasGreenTop && !isMenuOpen
  return <StatusBar barStyle={isLight ? 'light-content' : 'dark-content'} />
}

function PageLanguage() {
  const language = useLanguage()
  useEffect(() => setPageLanguage(language), [language])
  return null
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  loading: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
})
