import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createDrawerNavigator } from '@react-navigation/drawer'
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { registerRootComponent } from 'expo'
import { useFonts } from 'expo-font'
import { ScrollView, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { legacy_createStore } from 'redux'

import { fontFiles } from '../../../src/components/Shared/text/fontFiles'
import { BareList } from './BareList'

// An empty app with the packages of ours, to compare the start of ours with. With the address of a
// picture behind the #, it shows `BareList`.

const store = legacy_createStore(() => ({}))
const queryClient = new QueryClient()
const Drawer = createDrawerNavigator()
const Stack = createNativeStackNavigator()
const Tabs = createBottomTabNavigator()
const picture = decodeURIComponent(location.hash.slice(1))

const EmptyPage = () =>
  picture ? (
    <BareList picture={picture} />
  ) : (
    <ScrollView testID="market-sections">
      <View style={{ height: 3000 }} />
    </ScrollView>
  )

const EmptyTabs = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Page" component={EmptyPage} />
  </Tabs.Navigator>
)

const EmptyStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Tabs" component={EmptyTabs} />
  </Stack.Navigator>
)

function EmptyApp() {
  const [fontsAreLoaded] = useFonts(fontFiles)
  if (!fontsAreLoaded) return null
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>
        <Provider store={store}>
          <QueryClientProvider client={queryClient}>
            <NavigationContainer>
              <Drawer.Navigator screenOptions={{ headerShown: false }}>
                <Drawer.Screen name="Stack" component={EmptyStack} />
              </Drawer.Navigator>
            </NavigationContainer>
          </QueryClientProvider>
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}

registerRootComponent(EmptyApp)
