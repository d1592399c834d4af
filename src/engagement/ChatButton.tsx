import { Platform, Pressable, StyleSheet, View, useWindowDimensions } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { interpolate, useAnimatedStyle, useSharedValue } from 'react-native-reanimated'

import { Icon } from '../components/Shared/pictures/Icon'
import { Typography } from '../components/Shared/text/Typography'
import { palette, radii, shadows } from '../components/Shared/tokens'
import { useStrings } from '../state/strings'

const SIZE = 52
const MARGIN = 16
/**
 * The distance from the right edge of the screen to the left edge of the round button, and from the
 * bottom of the screen to its top edge.
 */
const FROM_RIGHT = 64
const FROM_BOTTOM = 92
/**
 * How far the waiting button is moved to the right. It then only covers the margin that pages keep
 * free.
 */
const ASIDE = FROM_RIGHT - MARGIN

/** How far beside its left edge the button also takes presses, since it is so narrow. */
const BESIDE = 8
const ABOVE = 12

export interface ChatButtonProps {
  isShown: boolean
  /**
   * Products have their buttons right beside the waiting chat button. On a phone, these keep their
   * own presses. In a browser window, a mouse would miss the chat button.
   */
  isBesideProducts?: boolean
  unreadCount: number
  onPress: () => void
}

/**
 * The chat button that floats over every page. It waits at the edge of the screen, where it covers
 * nothing, and becomes round when the customer drags it. It then stays where the customer leaves
 * it.
 */
export function ChatButton({
  isShown,
  isBesideProducts = false,
  unreadCount,
  onPress,
}: ChatButtonProps) {
  const strings = useStrings()
  const { width, height } = useWindowDimensions()
  // How far the button is from `home`, where it is round.
  const moveX = useSharedValue(ASIDE)
  const moveY = useSharedValue(0)
  const startX = useSharedValue(0)
  const startY = useSharedValue(0)
  const isPressed = useSharedValue(false)
  const draggedAt = useSharedValue(0)

  const home = { x: width - FROM_RIGHT, y: height / 2 }
  const reach = {
    left: MARGIN - home.x,
    up: MARGIN - home.y,
    down: height - FROM_BOTTOM - home.y,
  }

  const drag = Gesture.Pan()
    .minDistance(8)
    .onStart(() => {
      startX.set(moveX.get())
      startY.set(moveY.get())
    })
    .onUpdate(({ translationX, translationY }) => {
      moveX.set(Math.min(ASIDE, Math.max(reach.left, startX.get() + translationX)))
      moveY.set(Math.min(reach.down, Math.max(reach.up, startY.get() + translationY)))
    })
    .onEnd(() => draggedAt.set(now()))

  function press() {
    // Browsers also report the end of a drag as a press.
    if (now() - draggedAt.get() > 100) onPress()
  }

  const place = useAnimatedStyle(() => {
    // The button gets narrower at the edge instead of lying partly outside the screen: browsers
    // would scroll there on a press.
    const seenWidth = Math.min(SIZE, FROM_RIGHT - moveX.get())
    const rightCorner = interpolate(seenWidth, [MARGIN, SIZE], [0, SIZE / 2])
    return {
      width: seenWidth,
      borderTopRightRadius: rightCorner,
      borderBottomRightRadius: rightCorner,
      opacity: isPressed.get() ? 0.6 : 1,
      transform: [
        { translateX: Math.max(reach.left, moveX.get()) },
        { translateY: Math.min(reach.down, Math.max(reach.up, moveY.get())) },
      ],
    }
  })
  const sign = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(moveX.get(), [0, ASIDE], [1, 0.4], 'clamp') }],
  }))

  if (!isShown) return null
  return (
    <GestureDetector gesture={drag}>
      <Animated.View
        style={[styles.button, { left: home.x, top: home.y }, place]}
        testID="chat-button"
      >
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={strings.chatWithUs}
          accessibilityHint={unreadCount > 0 ? String(unreadCount) : undefined}
          hitSlop={{ top: ABOVE, bottom: ABOVE }}
          onPress={press}
          onPressIn={() => isPressed.set(true)}
          onPressOut={() => isPressed.set(false)}
          style={[styles.target, (!isBesideProducts || Platform.OS === 'web') && styles.wider]}
        >
          <Animated.View style={sign}>
            <Icon name="message-circle" size={30} color={palette.white} />
          </Animated.View>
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

function now() {
  'worklet'
  return Date.now()
}

const styles = StyleSheet.create({
  // Dark instead of green, because green buttons lead on to the order.
  button: {
    position: 'absolute',
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: palette.gray[800],
    ...shadows[4],
  },
  target: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  wider: { marginLeft: -BESIDE, paddingLeft: BESIDE },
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
