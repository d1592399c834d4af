import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import type { NavigationProp, ParamListBase } from '@react-navigation/native'
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack'
import { StyleSheet, type Text } from 'react-native'

import { Touchable } from '../components/Shared/form/Touchable'
import { QuietGuard } from '../components/Shared/page/Guard'
import { Icon } from '../components/Shared/pictures/Icon'
import { Typography } from '../components/Shared/text/Typography'
import { fonts, palette } from '../components/Shared/tokens'
import { NavigationService } from '../core/NavigationService'
import { screensIn } from '../core/routes'
import { MarketSearchHeader } from '../features/catalogue/MarketSearchHeader'
import { useScreenTitle } from '../platform/focus'
import { optionsOfTab } from '../platform/screensBehind'
import { CustomTabBarV2 } from './CustomTabBarV2'
import { screenOf } from './openedScreens'

const Tabs = createBottomTabNavigator()
const ReorderStack = createNativeStackNavigator()
const PaymentStack = createNativeStackNavigator()

/** The four tabs of a signed-in customer, each built when it is first opened. */
export function MainTabNavigator() {
  return (
    <Tabs.Navigator
      initialRouteName="Market"
      tabBar={(bar) => (
        <QuietGuard>
          <CustomTabBarV2 activeIndex={bar.state.index} />
        </QuietGuard>
      )}
      screenOptions={(place) => ({
        headerShown: false,
        animation: 'none',
        ...optionsOfTab(place),
      })}
    >
      <Tabs.Screen
        name="Market"
        getComponent={screenOf('Market')}
        options={{
          headerShown: true,
          header: () => <TabHeader isShowNotification />,
        }}
      />
      <Tabs.Screen name="Reorder" component={Reorder} />
      <Tabs.Screen
        name="OrderHistory"
        getComponent={screenOf('OrderHistory')}
        options={{
          headerShown: true,
          header: () => <TabHeader />,
        }}
      />
      <Tabs.Screen name="PaymentTab" component={PaymentTab} />
    </Tabs.Navigator>
  )
}

const TabHeader = ({ isShowNotification }: { isShowNotification?: boolean }) => (
  <QuietGuard>
    <MarketSearchHeader navigation={NavigationService} isShowNotification={isShowNotification} />
  </QuietGuard>
)

function Reorder() {
  return (
    <ReorderStack.Navigator screenOptions={{ headerShown: false }}>
      {screensIn('Reorder').map((name) => (
        <ReorderStack.Screen key={name} name={name} getComponent={screenOf(name)} />
      ))}
    </ReorderStack.Navigator>
  )
}

/** The header of a payment screen, with the texts that the screen has written into its params. */
function paymentHeader({
  navigation,
  route,
}: {
  navigation: NavigationProp<ParamListBase>
  route: { params?: { title?: string; back?: string } }
}): NativeStackNavigationOptions {
  const { title = '', back } = route.params ?? {}
  return {
    title,
    // React Navigation's own arrow is an image, which browsers load late or not at all.
    headerLeft: ({ canGoBack }) =>
      canGoBack && (
        <Touchable accessibilityLabel={back} onPress={navigation.goBack} style={styles.back}>
          <Icon name="material-arrow-back" color={palette.primary} />
        </Touchable>
      ),
    // On Android, React Navigation's own title grows with the system's text size, but its header
    // does not.
    headerTitle: ({ children }) => <PaymentTitle text={children} />,
    headerTitleAlign: 'center',
    headerTintColor: palette.primary,
  }
}

function PaymentTitle({ text }: { text: string }) {
  const title = useScreenTitle<Text>(text)
  return (
    <Typography ref={title} accessibilityRole="header" numberOfLines={1} style={styles.title}>
      {text}
    </Typography>
  )
}

function PaymentTab() {
  return (
    <PaymentStack.Navigator screenOptions={paymentHeader}>
      {screensIn('PaymentTab').map((name) => (
        <PaymentStack.Screen
          key={name}
          name={name}
          getComponent={screenOf(name)}
          options={{ headerShown: name !== 'Payment' }}
        />
      ))}
    </PaymentStack.Navigator>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.bold, fontSize: 20, color: palette.primary },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
