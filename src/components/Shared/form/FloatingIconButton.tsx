import {
  Image,
  StyleSheet,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { palette, radii, shadows, spacing } from '../tokens'
import { Touchable } from './Touchable'

interface FloatingIconButtonProps {
  /** A packaged image, or an address. */
  imgSrc?: ImageSourcePropType | string
  /** The text that a screen reader reads out. */
  accessibilityLabel?: string
  disablePadding?: boolean
  disableShadow?: boolean
  onButtonPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A small white button over the content, such as the way back to the top. */
export function FloatingIconButton({
  imgSrc = '',
  accessibilityLabel,
  disablePadding = false,
  disableShadow = false,
  onButtonPress,
  style,
}: FloatingIconButtonProps) {
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      onPress={onButtonPress}
      style={[
        styles.button,
        !disablePadding && styles.padding,
        !disableShadow && shadows[4],
        style,
      ]}
    >
      <Image
        source={typeof imgSrc === 'string' ? { uri: imgSrc } : imgSrc}
        accessible={false}
        resizeMode="contain"
        style={styles.icon}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: { borderRadius: radii.lg, backgroundColor: palette.white },
  padding: { padding: spacing[2.5] },
  icon: { width: 24, height: 24 },
})
