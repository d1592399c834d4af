import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'

import { usePageTurning } from '../../../platform/pageTurning'
import { useStrings } from '../../../state/strings'
import { RemoteImage } from '../pictures/RemoteImage'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'
import { CloseMark } from './CloseMark'
import { LoadingOverlay } from './LoadingOverlay'
import { Modal } from './Modal'

interface ViewerOptions {
  imageUrls: readonly { url: string }[]
  /** Called when the customer pulls the picture down to close the viewer. */
  onCancel?: () => void
  /** Pictures are only looked at here: a long press neither saves them nor opens a menu. */
  saveToLocalByLongPress?: false
  menuContext?: Record<string, never>
}

interface ModalImageViewerProps {
  isOpen: boolean
  onPressBack: () => void
  options: ViewerOptions
}

/** Shows pictures over the whole screen, one at a time. A pinch or a double tap zooms in. */
export function ModalImageViewer({ isOpen, onPressBack, options }: ModalImageViewerProps) {
  const insets = useSafeAreaInsets()
  return (
    <Modal visible={isOpen} animationType="fade" onRequestClose={onPressBack}>
      {/* On Android a modal is a window of its own, which the app's root for gestures does not
          reach. */}
      <GestureHandlerRootView style={styles.ground}>
        <Pictures {...options} />
        <CloseMark
          size={20}
          hitSlop={15}
          onPress={onPressBack}
          style={[styles.close, { top: insets.top + spacing[4] }]}
        />
      </GestureHandlerRootView>
    </Modal>
  )
}

function Pictures({ imageUrls, onCancel }: ViewerOptions) {
  const insets = useSafeAreaInsets()
  const pages = useRef<ScrollView>(null)
  const [page, setPage] = useState({ width: 0, height: 0 })
  const [index, setIndex] = useState(0)
  const [isClose, setIsClose] = useState(false)
  const hasMore = imageUrls.length > 1

  function turnBy(step: number) {
    const target = Math.min(imageUrls.length - 1, Math.max(0, index + step))
    pages.current?.scrollTo({ x: target * page.width, animated: true })
  }
  usePageTurning(pages, hasMore && !isClose, turnBy)

  return (
    <View style={[styles.ground, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        scrollEnabled={hasMore && !isClose}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => setPage(nativeEvent.layout)}
        onScroll={({ nativeEvent }) =>
          setIndex(Math.round(nativeEvent.contentOffset.x / nativeEvent.layoutMeasurement.width))
        }
      >
        {page.width > 0 &&
          imageUrls.map(({ url }, place) => (
            <ZoomablePicture
              key={place}
              url={url}
              size={page}
              onZoom={setIsClose}
              onPulledDown={onCancel}
            />
          ))}
      </ScrollView>
      {hasMore && (
        <Typography align="center" style={styles.count}>
          {index + 1} / {imageUrls.length}
        </Typography>
      )}
    </View>
  )
}

const CLOSEST = 4
const TAP_SCALE = 2.5
/** How far the customer must pull a picture down to close the viewer, in points. */
const PULL = 80

interface ZoomablePictureProps {
  url: string
  size: { width: number; height: number }
  onZoom: (isClose: boolean) => void
  onPulledDown?: () => void
}

function ZoomablePicture({ url, size, onZoom, onPulledDown }: ZoomablePictureProps) {
  const strings = useStrings()
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading')
  const [isClose, setIsClose] = useState(false)
  const scale = useSharedValue(1)
  const x = useSharedValue(0)
  const y = useSharedValue(0)
  const start = useSharedValue({ scale: 1, x: 0, y: 0 })

  function tellZoom(isNowClose: boolean) {
    setIsClose(isNowClose)
    onZoom(isNowClose)
  }

  const keepStart = () => {
    'worklet'
    start.set({ scale: scale.get(), x: x.get(), y: y.get() })
  }
  /**
   * Scales and moves the picture, but never so far that its edges come inside those of the screen.
   */
  const place = (toScale: number, toX: number, toY: number, isAnimated = false) => {
    'worklet'
    const within = (value: number, length: number) => {
      const reach = (length * (toScale - 1)) / 2
      return Math.min(reach, Math.max(-reach, value))
    }
    const move = (value: number) => (isAnimated ? withTiming(value, { duration: 200 }) : value)
    scale.set(move(toScale))
    x.set(move(within(toX, size.width)))
    y.set(move(within(toY, size.height)))
  }
  /** Zooms so that the point under the fingers stays in place. */
  const zoomAt = (toScale: number, focalX: number, focalY: number, isAnimated = false) => {
    'worklet'
    const from = start.get()
    const ratio = toScale / from.scale
    const fromMiddle = { x: focalX - size.width / 2, y: focalY - size.height / 2 }
    place(
      toScale,
      fromMiddle.x - ratio * (fromMiddle.x - from.x),
      fromMiddle.y - ratio * (fromMiddle.y - from.y),
      isAnimated,
    )
  }

  const pinch = Gesture.Pinch()
    .onStart(keepStart)
    .onUpdate((event) => {
      const toScale = Math.min(CLOSEST, Math.max(1, start.get().scale * event.scale))
      zoomAt(toScale, event.focalX, event.focalY)
    })
    .onEnd(() => scheduleOnRN(tellZoom, scale.get() > 1))

  const twoTaps = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((event) => {
      const toScale = scale.get() > 1 ? 1 : TAP_SCALE
      keepStart()
      zoomAt(toScale, event.x, event.y, true)
      scheduleOnRN(tellZoom, toScale > 1)
    })

  const move = Gesture.Pan()
    .enabled(isClose)
    .onStart(keepStart)
    .onUpdate(({ translationX, translationY }) => {
      const from = start.get()
      place(from.scale, from.x + translationX, from.y + translationY)
    })

  const pullDown = Gesture.Pan()
    .enabled(!isClose && onPulledDown !== undefined)
    .activeOffsetY(20)
    .failOffsetX([-20, 20])
    .onUpdate(({ translationY }) => y.set(Math.max(0, translationY)))
    .onEnd(({ translationY }) => {
      if (translationY > PULL && onPulledDown) scheduleOnRN(onPulledDown)
      else y.set(withTiming(0, { duration: 150 }))
    })

  const placed = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }))

  return (
    <GestureDetector gesture={Gesture.Race(twoTaps, Gesture.Simultaneous(pinch, move), pullDown)}>
      <View style={{ width: size.width, height: size.height }}>
        <Animated.View style={[styles.page, placed]}>
          <RemoteImage
            uri={url}
            alt={strings.viewImage}
            onLoad={() => setState('shown')}
            onError={() => setState('failed')}
            style={styles.page}
          />
        </Animated.View>
        {state === 'loading' && <LoadingOverlay visible text="" />}
        {state === 'failed' && (
          <Typography align="center" style={styles.failure}>
            {strings.error}
          </Typography>
        )}
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: palette.black },
  page: { flex: 1 },
  count: { position: 'absolute', bottom: spacing[8], alignSelf: 'center', color: palette.white },
  failure: {
    ...StyleSheet.absoluteFill,
    top: '45%',
    paddingHorizontal: spacing[4],
    color: palette.white,
  },
  close: {
    position: 'absolute',
    right: spacing[4],
    padding: spacing[2],
    borderRadius: radii.full,
    backgroundColor: palette.white,
  },
})
