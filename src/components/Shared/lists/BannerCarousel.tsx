import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react'
import {
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native'

import { useDragEvents } from '../../../platform/dragEvents'
import { useTabStops } from '../../../platform/heldFocus'
import { useReducedMotion } from '../../../platform/motion'

interface BannerCarouselProps<Item> {
  items: readonly Item[]
  /** Draws one banner, as wide as `itemWidth`. */
  renderItem: (item: Item, index: number) => ReactNode
  /** Of the whole carousel; the screen's width unless it says otherwise. */
  sliderWidth?: number
  /** Of one banner. Where several fit, they stand side by side, else the neighbours look in. */
  itemWidth?: number
  /** Between two banners. */
  gap?: number
  /** Runs with the banner that the customer moved to, never when the carousel turned by itself. */
  onScrollEndDrag?: (index: number) => void
  /** Runs with each banner that comes to rest, whoever moved it. */
  onIndexChange?: (index: number) => void
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** How long a banner stands before the next one comes. */
const TURNS_EVERY_MS = 4000

/** Banners in a ring that turns by itself. */
export function BannerCarousel<Item>({
  items,
  renderItem,
  sliderWidth,
  itemWidth,
  gap = 0,
  onScrollEndDrag,
  onIndexChange,
  style,
  testID,
}: BannerCarouselProps<Item>) {
  const window = useWindowDimensions()
  const carouselWidth = sliderWidth ?? window.width
  const width = itemWidth ?? carouselWidth
  const scrollView = useRef<ScrollView>(null)
  const isHeld = useRef(false)
  const isReducedMotion = useReducedMotion()

  const step = width + gap
  const inView = Math.max(1, Math.floor((carouselWidth + gap) / step))

  // The last banner stands before the first and the first ones after the last, so that a turn over
  // the end goes on in the same direction; once there, the carousel moves to the real one unseen.
  const isRing = items.length > inView
  const all = [...items.keys()]
  const places = isRing ? [items.length - 1, ...all, ...all.slice(0, inView)] : all
  const place = useRef(isRing ? 1 : 0)

  const isCopy = (target: number) => isRing && (target === 0 || target > items.length)

  function moveTo(target: number, animated: boolean) {
    place.current = target
    scrollView.current?.scrollTo({ x: target * step, animated })
  }

  const turn = useEffectEvent(() => {
    if (!isHeld.current) moveTo(place.current + 1, true)
  })
  const isTurning = isRing && !isReducedMotion
  useEffect(() => {
    if (!isTurning) return
    const timer = setInterval(() => turn(), TURNS_EVERY_MS)
    return () => clearInterval(timer)
  }, [isTurning])

  function settle({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const reached = nativeEvent.contentOffset.x / step
    const target = Math.round(reached)
    const isBetweenBanners = Math.abs(reached - target) > 0.02
    if (isBetweenBanners) return

    const index = places[target] ?? 0
    const isMovedByCustomer = target !== place.current
    place.current = target
    if (isCopy(target)) moveTo(index + 1, false)
    if (isMovedByCustomer) onScrollEndDrag?.(index)
    onIndexChange?.(index)
  }

  const dragEvents = useDragEvents({ onScrollEndDrag: settle })

  return (
    <View style={[styles.carousel, { width: carouselWidth }, style]} testID={testID}>
      <ScrollView
        ref={scrollView}
        horizontal
        pagingEnabled
        snapToInterval={inView > 1 ? step : undefined}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onContentSizeChange={() => moveTo(Math.min(place.current, places.length - 1), false)}
        onMomentumScrollEnd={settle}
        onTouchStart={() => (isHeld.current = true)}
        onTouchEnd={() => (isHeld.current = false)}
        onTouchCancel={() => (isHeld.current = false)}
        {...dragEvents}
        style={[styles.banners, { width: inView * step - gap }]}
      >
        {places.map((index, position) => {
          const item = items[index]
          return (
            <Place
              key={`${isCopy(position)}-${position}`}
              isCopy={isCopy(position)}
              style={{ width: step, paddingRight: gap }}
            >
              {item !== undefined && renderItem(item, index)}
            </Place>
          )
        })}
      </ScrollView>
    </View>
  )
}

interface PlaceProps extends ViewProps {
  isCopy: boolean
}

/** A copy can be seen and pressed, but is read out and reached by keyboard where the banner itself is. */
function Place({ isCopy, ...place }: PlaceProps) {
  const view = useRef<View>(null)
  useTabStops(view, !isCopy)
  return <View ref={view} aria-hidden={isCopy} {...place} />
}

const styles = StyleSheet.create({
  carousel: { alignItems: 'center', overflow: 'hidden' },
  banners: { flexGrow: 0, flexShrink: 0, overflow: 'visible' },
})
