import { Pressable, StyleSheet, View, useWindowDimensions } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'

import { Icon } from '../components/Shared/Icon'
import { Typography } from '../components/Shared/Typography'
import { palette, radii, shadows } from '../components/Shared/tokens'
import { useStrings } from '../state/strings'

const SIZE = 52
const MARGIN = 16
/** From the right edge of the screen to the left edge of the button, and likewise from below. */
const FROM_RIGHT = 64
const FROM_BOTTOM = 92

interface ChatButtonProps {
  unreadCount: number
  /** Where a form fills the middle of the page. */
  startsLow?: boolean
  onPress: () => void
}

/** The round button that floats over every page; it can be moved out of the way. */
export function ChatButton({ unreadCount, startsLow = false, onPress }: ChatButtonProps) {
  const strings = useStrings()
  const { width, height } = useWindowDimensions()
  // How far it was dragged from its place at the right edge.
  const dragX = useSharedValue(0)
  const dragY = useSharedValue(0)
  const startX = useSharedValue(0)
  const startY = useSharedValue(0)

  const home = { x: width - FROM_RIGHT, y: startsLow ? height - FROM_BOTTOM : height / 2 }
  const reach = {
    left: MARGIN - home.x,
    right: 0,
    up: MARGIN - home.y,
    down: height - FROM_BOTTOM - home.y,
  }

  const drag = Gesture.Pan()
    .minDistance(8)
    .onStart(() => {
      startX.set(dragX.get())
      startY.set(dragY.get())
    })
    .onUpdate(({ translationX, translationY }) => {
      dragX.set(Math.min(reach.right, Math.max(reach.left, startX.get() + translationX)))
      dragY.set(Math.min(reach.down, Math.max(reach.up, startY.get() + translationY)))
    })

  const moved = useAnimatedStyle(() => ({
    transform: [
      { translateX: Math.max(reach.left, dragX.get()) },
      { translateY: Math.min(reach.down, Math.max(reach.up, dragY.get())) },
    ],
  }))

  return (
    <GestureDetector gesture={drag}>
      <Animated.View style={[styles.place, { left: home.x, top: home.y }, moved]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={strings.chatWithUs}
          accessibilityHint={unreadCount > 0 ? String(unreadCount) : undefined}
          onPress={onPress}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        >
          <Icon name="message-circle" size={30} color={palette.white} />
        </Pressable>
        {unreadCount > 0 && (
          <View style={styles.badge} pointerEvents="none">
            <Typography style={styles.count}>{unreadCount < 99 ? unreadCount : 'N'}</Typography>
          </View>
        )}
      </Animated.View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: SIZE, height: SIZE },
  button: {
    width: SIZE,
    height: SIZE,
    borderRadius: radii.full,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.primary,
    ...shadows[4],
  },
  pressed: { opacity: 0.6 },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 16,
    height: 16,
    borderRadius: radii.full,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.maximunRed,
  },
  count: { fontSize: 10, color: palette.white },
})
