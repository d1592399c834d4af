import { TouchableOpacity } from 'react-native'
import type { TouchableOpacityProps } from 'react-native'

export type TouchableProps = TouchableOpacityProps

/** The pressable area of sheets and lists. */
export function Touchable(touchable: TouchableProps) {
  return <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} {...touchable} />
}
