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
import { useEffect } from 'react'

import { palette } from '../components/Shared/tokens'
import { NavigationService } from '../core/NavigationService'
import { isScreenName } from '../core/routes'
import { FirebaseAnalytics } from '../engagement/analytics'
import { MoEngageEventTracker } from '../engagement/eventTracker'
import { followBrowserBack, keepWayBack } from '../platform/browserHistory'
import { keepFocusPlace } from '../platform/focus'
import { setDrawerState } from '../state/drawer'
import { setNavigation } from '../state/nav'
import { store } from '../state/store'
import { AppNavigator } from './AppNavigator'

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, primary: palette.primary, background: palette.white },
}

/** The navigators. Every change of screen is saved in the store and reported. */
export function AppContainer({ signedIn }: { signedIn: boolean }) {
  const container = useNavigationContainerRef<ParamListBase>()

  useEffect(() => {
    // During development, a changed file runs this effect again, but not `onReady`.
    if (container.isReady()) NavigationService.setTopLevelNavigator(container)
    return () => NavigationService.forget(container)
  }, [container])

  useEffect(() => followBrowserBack(NavigationService.goBack), [])

  return (
    <NavigationContainer
      ref={container}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={() => {
        NavigationService.setTopLevelNavigator(container)
        // The menu may have been open when Android made the window anew.
        followDrawer(container.getRootState() as DrawerNavigationState<ParamListBase>)
        keepFocusPlace(container.getCurrentRoute()?.key ?? '')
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

/**
 * The number of possible steps back. Stacks count their open screens; tabs and the drawer count
 * their history.
 */
function screensBehind(state?: NavigationState | PartialState<NavigationState>): number {
  if (!state) return 0
  const { index = state.routes.length - 1, routes: open, history } = state
  return (history ? history.length - 1 : index) + screensBehind(open[index]?.state)
}

function followDrawer(state: DrawerNavigationState<ParamListBase>) {
  const isOpen = getDrawerStatusFromState(state) === 'open'
  if (isOpen !== Boolean(store.getState().drawer.isOpen)) store.dispatch(setDrawerState({ isOpen }))
}

function followRoute(routeName: string) {
  const lastRouteName = store.getState().nav.routeName
  // Until the first screen of a navigator is drawn, the navigator itself counts as the open route.
  if (routeName === lastRouteName || !isScreenName(routeName)) return
  store.dispatch(setNavigation({ routeName, lastRouteName }))
  void FirebaseAnalytics.setCurrentScreen(routeName)
  MoEngageEventTracker.screenView(routeName)
}
