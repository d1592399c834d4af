import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'

import { dismissKeyboard } from '../../../platform/keyboard'

const FADE_MS = 150

interface SheetBackdropProps {
  animatedIndex?: number
  /** The stop at which the sheet rests. */
  index?: number
  appearsOnIndex?: number
  disappearsOnIndex?: number
  style?: StyleProp<ViewStyle>
  onPress?: () => void
}

/** Dims the screen behind an open sheet. */
export function SheetBackdrop({
  animatedIndex = 0,
  index = 0,
  appearsOnIndex = 1,
  disappearsOnIndex = 0,
  style,
  onPress,
}: SheetBackdropProps) {
  if (index !== appearsOnIndex || index === disappearsOnIndex) return null
  return (
    <Animated.View
      entering={FadeIn.duration(FADE_MS)}
      exiting={FadeOut.duration(FADE_MS)}
      style={[style, styles.place]}
    >
      <Pressable
        // The tab key only reaches the controls in the sheet.
        tabIndex={-1}
        accessibilityRole="button"
        accessibilityLabel="Bottom Sheet backdrop"
        accessibilityHint="Tap to close the Bottom Sheet"
        onPress={() => {
          dismissKeyboard()
          onPress?.()
        }}
        style={[styles.ground, { opacity: Math.min(Math.max(animatedIndex, 0), 1) }]}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0, width: '100%', height: '120%' },
  ground: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
})
