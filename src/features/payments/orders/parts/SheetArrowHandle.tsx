import { StyleSheet } from 'react-native'
import { Pressable } from 'react-native-gesture-handler'
import Animated, {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  type SharedValue,
} from 'react-native-reanimated'

import { palette, radii } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

interface SheetArrowHandleProps {
  /** The position of the sheet: 0 at its first stop, 1 at the second, 2 at the third. */
  animatedIndex: SharedValue<number>
  onPress: () => void
}

const stops = [0, 1, 2]
const TILT_DEGREES = 30
const CORNER = 20

function between(index: number, values: number[]) {
  'worklet'
  return interpolate(index, stops, values, Extrapolation.CLAMP)
}

/**
 * The handle of a sheet: two bars that form an arrow in the direction of the next drag. A tap opens
 * or lowers the sheet.
 */
export function SheetArrowHandle({ animatedIndex, onPress }: SheetArrowHandleProps) {
  const strings = useStrings()
  const corners = useAnimatedStyle(() => {
    const radius = between(animatedIndex.value, [CORNER, CORNER, 0])
    return { borderTopLeftRadius: radius, borderTopRightRadius: radius }
  })
  const left = useAnimatedStyle(() => ({
    transform: [{ rotate: `${between(animatedIndex.value, [-TILT_DEGREES, 0, TILT_DEGREES])}deg` }],
  }))
  const right = useAnimatedStyle(() => ({
    transform: [{ rotate: `${between(animatedIndex.value, [TILT_DEGREES, 0, -TILT_DEGREES])}deg` }],
  }))
  return (
    <Animated.View style={[styles.grip, corners]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={strings.allDocuments}
        onPress={onPress}
        style={styles.bars}
      >
        <Animated.View style={[styles.bar, styles.left, left]} />
        <Animated.View style={[styles.bar, styles.right, right]} />
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  grip: {
    borderBottomWidth: 1,
    borderBottomColor: palette.white,
    backgroundColor: palette.white,
    boxShadow: '0 -6px 8px -4px rgba(0, 0, 0, 0.12)',
  },
  // The handle is too low for a thumb, so the touch area begins above it.
  bars: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginTop: -12,
    paddingTop: 14 + 12,
    paddingBottom: 14,
  },
  bar: { width: 10, height: 4, backgroundColor: '#999999' },
  left: { borderTopLeftRadius: radii.xs, borderBottomLeftRadius: radii.xs },
  right: { borderTopRightRadius: radii.xs, borderBottomRightRadius: radii.xs },
})
