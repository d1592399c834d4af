import { getDrawerStatusFromState } from '@react-navigation/drawer'
import {
  DefaultTheme,
  NavigationContainer,
  useNavigationContainerRef,
  type DrawerNavigationState,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native'
import { QueryClientProvider } from '@tanstack/react-query'
import { useFonts } from 'expo-font'
import { useEffect, useState } from 'react'
import { KeyboardAvoidingView, StatusBar, StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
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
import { logError } from '../core/log'
import { NavigationService } from '../core/NavigationService'
import { queryClient } from '../core/requests'
import { isRouteName, routes } from '../core/routes'
import { timerAction } from '../core/timers'
import { ModalManager } from '../dialogs/ModalManager'
import { FirebaseAnalytics } from '../engagement/analytics'
import { ChatWrapper } from '../engagement/chat'
import { MoEngageEventTracker } from '../engagement/eventTracker'
import { MoEngageManager } from '../engagement/MoEngageManager'
import { PushNotificationHandler } from '../engagement/push/PushNotificationHandler'
import { AccountSwitch } from '../features/account/AccountSwitch'
import { CartSyncWatcher } from '../features/cart/CartSyncWatcher'
import { PromotionToast, type PromotionToastData } from '../features/cart/PromotionToast'
import { AlcoholDisclaimerSheet } from '../features/product/AlcoholDisclaimerSheet'
import { ConsentManager } from '../features/registration/consent/ConsentManager'
import { ToastJoinPromotionSuccess } from '../features/registration/consent/ToastJoinPromotionSuccess'
import { followBrowserBack, keepWayBack } from '../platform/browserHistory'
import { deviceOs } from '../platform/device'
import { keepFocusPlace } from '../platform/focus'
import { setPageLanguage } from '../platform/pageLanguage'
import { setDrawerState, setNavigation } from '../state/frame'
import { store, useAppSelector } from '../state/store'
import { useLanguage } from '../state/strings'
import { AppNavigator } from './AppNavigator'
import { appVersionCheck } from './appVersionCheck'
import { handleDeepLink } from './deepLinks'
import { GalleryDoor } from './gallery/GalleryDoor'
import { startUp } from './loaders'
import { loadLaterScreens } from './openedScreens'
import { LoadingIndicator } from './RootWrapper'
import { SessionDataWatcher } from './SessionDataWatcher'

const toastDrawings: ToastDrawings = {
  // Whoever shows a toast of this kind gives it this data.
  [ToastTypes.PROMOTION]: ({ id, data }) => (
    <PromotionToast id={id} data={data as PromotionToastData} />
  ),
  [ToastTypes.OPT_IN_MARKETING]: () => <ToastJoinPromotionSuccess />,
}

/** Shows the logo until the device's records are back, then the app for the rest of the run. */
export function AppRoot() {
  const [start, setStart] = useState<{ signedIn: boolean }>()
  const [fontsAreLoaded, fontError] = useFonts(fontFiles)

  useEffect(() => {
    startUp().then((loaded) => {
      store.dispatch(setNavigation({ routeName: loaded.signedIn ? 'Market' : 'Splash' }))
      setStart(loaded)
    })
    void appVersionCheck()
    return handleDeepLink()
  }, [])

  if (!start || !(fontsAreLoaded || fontError)) {
    return (
      <View style={styles.loading}>
        <StatusBar barStyle="dark-content" />
        <AppLogo variant="short" />
      </View>
    )
  }

  return (
    <GestureHandlerRootView style={styles.root}>
      {/* Android draws an app under its keyboard, too: this one ends above it, whatever the screen. */}
      <KeyboardAvoidingView
        behavior="padding"
        enabled={deviceOs() === 'android'}
        style={styles.root}
      >
        <SafeAreaProvider initialMetrics={initialWindowMetrics} style={styles.root}>
          <Provider store={store}>
            <QueryClientProvider client={queryClient}>
              <QuietGuard>
                <SessionDataWatcher />
              </QuietGuard>
              <SystemBar />
              <PageLanguage />
              <AppToastProvider renderType={toastDrawings}>
                <LoadingIndicator>
                  <PushNotificationHandler>
                    <ChatWrapper>
                      <AppContainer signedIn={start.signedIn} />
                    </ChatWrapper>
                  </PushNotificationHandler>
                  <AfterFirstScreen>
                    {() => (
                      <>
                        <QuietGuard>
                          <AlcoholDisclaimerSheet />
                        </QuietGuard>
                        <QuietGuard>
                          <CartSyncWatcher />
                        </QuietGuard>
                        <QuietGuard>
                          <MoEngageManager />
                        </QuietGuard>
                        <QuietGuard>
                          <ModalManager
                            navigate={NavigationService.navigate}
                            ConsentManager={ConsentManager}
                          />
                        </QuietGuard>
                        <QuietGuard>
                          <AccountSwitch />
                        </QuietGuard>
                        <GalleryDoor />
                      </>
                    )}
                  </AfterFirstScreen>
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

const routesWithGreenTop = ['Splash', 'Market', 'OrderHistory', 'External']

/** The time and the battery are readable on the header below them. */
function SystemBar() {
  const routeName = useAppSelector((state) => state.nav.routeName ?? '')
  const isMenuOpen = useAppSelector((state) => Boolean(state.drawer.isOpen))
  const isLight = routesWithGreenTop.includes(routeName) && !isMenuOpen
  return <StatusBar barStyle={isLight ? 'light-content' : 'dark-content'} />
}

function PageLanguage() {
  const language = useLanguage()
  useEffect(() => setPageLanguage(language), [language])
  return null
}

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, primary: palette.primary, background: palette.white },
}

/** The navigators, whose every move is kept in the store and reported. */
function AppContainer({ signedIn }: { signedIn: boolean }) {
  const container = useNavigationContainerRef<ParamListBase>()

  useEffect(() => {
    // While the app is developed, a changed file runs this again, but not `onReady`.
    if (container.isReady()) NavigationService.setTopLevelNavigator(container)
    return () => NavigationService.setTopLevelNavigator(null)
  }, [container])

  useEffect(() => followBrowserBack(NavigationService.goBack), [])

  return (
    <NavigationContainer
      ref={container}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={() => {
        NavigationService.setTopLevelNavigator(container)
        keepFocusPlace(container.getCurrentRoute()?.key ?? '')
        timerAction(loadAhead, SETTLING_MS)
      }}
      onStateChange={(state) => {
        if (state) followDrawer(state as DrawerNavigationState<ParamListBase>)
        keepWayBack(screensBehind(state))
        const route = container.getCurrentRoute()
        if (!route) return
        keepFocusPlace(route.key)
        followRoute(route.name)
      }}
    >
      <AppNavigator signedIn={signedIn} />
    </NavigationContainer>
  )
}

/** The first screen has the connection for itself until then. */
const SETTLING_MS = 1500

/** Screens open at once afterwards, also without a connection. */
const loadAhead = () => {
  loadLaterScreens().catch((error) => logError('loadLaterScreens', error))
}

/** How often one can go back: stacks count their screens, tabs and the menu what was opened. */
function screensBehind(state?: NavigationState | PartialState<NavigationState>): number {
  if (!state) return 0
  const { index = state.routes.length - 1, routes: open, history } = state
  return (history ? history.length - 1 : index) + screensBehind(open[index]?.state)
}

function followDrawer(state: DrawerNavigationState<ParamListBase>) {
  const isOpen = getDrawerStatusFromState(state) === 'open'
  if (isOpen !== Boolean(store.getState().drawer.isOpen)) store.dispatch(setDrawerState({ isOpen }))
}

/** A navigator is named for a moment, before its first screen is there. */
const isScreen = (name: string) =>
  isRouteName(name) && !Object.values(routes).some(({ parent }) => parent === name)

function followRoute(routeName: string) {
  const lastRouteName = store.getState().nav.routeName
  if (routeName === lastRouteName || !isScreen(routeName)) return
  store.dispatch(setNavigation({ routeName, lastRouteName }))
  void FirebaseAnalytics.setCurrentScreen(routeName)
  MoEngageEventTracker.screenView(routeName)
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
