import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

const isStill = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches

/** A browser animates this by itself: the first screen needs no animation package. */
export function PassingLight({ style }: { style?: StyleProp<ViewStyle> }) {
  return isStill ? null : <View style={[style, styles.passing]} />
}

const styles = StyleSheet.create({
  // Styles of the browser alone, which the phones' types do not know.
  passing: {
    animationKeyframes: {
      from: { transform: 'translateX(-100%)' },
      to: { transform: 'translateX(100%)' },
    },
    animationDuration: '1200ms',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as ViewStyle,
})
