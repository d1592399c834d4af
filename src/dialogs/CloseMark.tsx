import { Pressable } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { Icon } from '../components/Shared/Icon'
import { useStrings } from '../state/strings'

interface CloseMarkProps {
  onPress: () => void
  disabled?: boolean
  size?: number
  color?: string
  style?: StyleProp<ViewStyle>
}

export function CloseMark({ onPress, disabled, size = 24, color, style }: CloseMarkProps) {
  const strings = useStrings()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={strings.close}
      disabled={disabled}
      hitSlop={20}
      onPress={onPress}
      style={({ pressed }) => [pressed && { opacity: 0.6 }, style]}
    >
      <Icon name="x" size={size} color={color} />
    </Pressable>
  )
}
