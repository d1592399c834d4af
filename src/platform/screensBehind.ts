import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs'
import type { NavigationState } from '@react-navigation/native'
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'

export interface PlaceOfScreen {
  navigation: { getState: () => NavigationState }
  route: { key: string }
}

/**
 * Options that hide a tab while another one is open. Only browsers need them: on phones, keys and
 * screen readers cannot reach such a tab.
 */
export const optionsOfTab = (_place: PlaceOfScreen): BottomTabNavigationOptions => ({})

/** `optionsOfTab` for the screens of a stack. */
export const optionsOfScreen = (_place: PlaceOfScreen): NativeStackNavigationOptions => ({})
