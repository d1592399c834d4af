import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs'
import type { NavigationState } from '@react-navigation/native'
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'

export interface PlaceOfScreen {
  navigation: { getState: () => NavigationState }
  route: { key: string }
}

/** Phones keep the tabs behind the open one as they are, and let nobody into them. */
export const optionsOfTab = (_place: PlaceOfScreen): BottomTabNavigationOptions => ({})

/** The same for the screens of a stack. */
export const optionsOfScreen = (_place: PlaceOfScreen): NativeStackNavigationOptions => ({})
