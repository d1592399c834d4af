import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useRef, type ComponentProps } from 'react'
import { Dimensions, StyleSheet, View } from 'react-native'

import { AfterFirstScreen } from '../components/Shared/page/AfterFirstScreen'
import { QuietGuard } from '../components/Shared/page/Guard'
import { palette } from '../components/Shared/tokens'
import { screensIn } from '../core/routes'
import { AccountMenuDrawer } from '../features/account/AccountMenuDrawer'
import { useHardwareBack } from '../platform/hardwareBack'
import { useHeldFocus, useReachable } from '../platform/heldFocus'
import { optionsOfScreen } from '../platform/screensBehind'
import { useOpening } from '../platform/secondPress'
import { useStrings } from '../state/strings'
import { MainTabNavigator } from './MainTabNavigator'
import { screenOf } from './openedScreens'

const Drawer = createDrawerNavigator()
const Stack = createNativeStackNavigator()
const Campaigns = createNativeStackNavigator()

/** Measured once, because a drawer that changes its width while it is open would jump. */
const drawerWidth = Math.round(Dimensions.get('window').width) * 0.8

const navigators = { Main: MainTabNavigator, CampaignStack } as const

function CampaignStack() {
  return (
    <Campaigns.Navigator
      screenOptions={(place) => ({ headerShown: false, ...optionsOfScreen(place) })}
    >
      {screensIn('CampaignStack').map((name) => (
        <Campaigns.Screen key={name} name={name} getComponent={screenOf(name)} />
      ))}
    </Campaigns.Navigator>
  )
}

/** All screens are in one stack. The account menu slides in over them. */
export function AppNavigator({ signedIn }: { signedIn: boolean }) {
  const strings = useStrings()
  return (
    <Drawer.Navigator
      drawerContent={({ navigation }) => <MenuPanel navigation={navigation} />}
      screenOptions={{
        headerShown: false,
        drawerType: 'front',
        drawerStyle: { width: drawerWidth, backgroundColor: palette.white },
        overlayColor: 'rgba(0,0,0,0.8)',
        overlayAccessibilityLabel: strings.close,
        swipeEnabled: false,
        swipeEdgeWidth: 0,
      }}
    >
      <Drawer.Screen name="Home">{() => <MainStack signedIn={signedIn} />}</Drawer.Screen>
    </Drawer.Navigator>
  )
}

function MenuPanel(menu: ComponentProps<typeof AccountMenuDrawer>) {
  const isOpen = useDrawerStatus() === 'open'
  return (
    <AfterFirstScreen isSeen={isOpen}>
      {() => (
        <QuietGuard>
          <AccountMenu {...menu} isOpen={isOpen} />
        </QuietGuard>
      )}
    </AfterFirstScreen>
  )
}

interface AccountMenuProps extends ComponentProps<typeof AccountMenuDrawer> {
  isOpen: boolean
}

/**
 * The account menu. While it is closed, it is outside the screen, where keyboards and screen
 * readers must not reach it.
 */
function AccountMenu({ navigation, isOpen }: AccountMenuProps) {
  const menu = useRef<View>(null)
  useReachable(menu, isOpen)
  useHeldFocus(menu, isOpen)
  useOpening(isOpen)
  useHardwareBack(() => {
    navigation.closeDrawer()
    return true
  }, isOpen)
  return (
    <View ref={menu} tabIndex={-1} style={styles.menu}>
      <AccountMenuDrawer navigation={navigation} />
    </View>
  )
}

function MainStack({ signedIn }: { signedIn: boolean }) {
  return (
    <Stack.Navigator
      initialRouteName={signedIn ? 'Main' : 'Tutorial'}
      screenOptions={(place) => ({
        headerShown: false,
        animation: 'none',
        gestureEnabled: false,
        ...optionsOfScreen(place),
      })}
    >
      {Object.entries(navigators).map(([name, navigator]) => (
        <Stack.Screen key={name} name={name} component={navigator} />
      ))}
      {screensIn('Home').map((name) => (
        <Stack.Screen key={name} name={name} getComponent={screenOf(name)} />
      ))}
      {/* The screen of the order tab without the tab bar, for screens that replace themselves with
          it. */}
      <Stack.Screen name="OrderHistory" getComponent={screenOf('OrderHistory')} />
    </Stack.Navigator>
  )
}

const styles = StyleSheet.create({ menu: { flex: 1 } })
