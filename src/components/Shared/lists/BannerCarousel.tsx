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
  /** The width of the whole carousel; that of the screen unless given. */
  sliderWidth?: number
  /**
   * The width of one banner. Where several fit, they stand side by side; otherwise parts of the
   * neighbours can be seen.
   */
  itemWidth?: number
  /** The space between two banners. */
  gap?: number
  /**
   * Called with the banner to which the customer has moved, never when the carousel moves by
   * itself.
   */
  onScrollEndDrag?: (index: number) => void
  /** Called with each banner that comes to rest, whether the customer has moved it or not. */
  onIndexChange?: (index: number) => void
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** How long a banner is shown before the next one. */
const TURNS_EVERY_MS = 4000

/** Banners that move on by themselves, and start again after the last one. */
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

  // A copy of the last banner stands before the first one, and copies of the first ones after the
  // last, so that the carousel can move past its end in the same direction. From a copy it then
  // jumps to the original, which looks the same.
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
        keyboardShouldPersistTaps="handled"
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

/** A copy can be seen and pressed, but screen readers and the keyboard only reach the original. */
function Place({ isCopy, ...place }: PlaceProps) {
  const view = useRef<View>(null)
  useTabStops(view, !isCopy)
  return <View ref={view} aria-hidden={isCopy} {...place} />
}

const styles = StyleSheet.create({
  carousel: { alignItems: 'center', overflow: 'hidden' },
  banners: { flexGrow: 0, flexShrink: 0, overflow: 'visible' },
})
