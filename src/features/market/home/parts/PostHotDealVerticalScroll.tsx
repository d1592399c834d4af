import { useState, type ReactNode } from 'react'
import {
  Animated,
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import type { ScrollHandler } from '../../../../platform/dragEvents'

interface PostHotDealVerticalScrollProps {
  children: ReactNode
  /** Widths of the indicator's track and thumb. */
  indicatorBackgroundStyle?: ViewStyle & { width?: number }
  indicatorStyle?: ViewStyle & { width?: number }
  indicatorBoxStyle?: StyleProp<ViewStyle>
  indicatorBgPadding?: number
  /** Lets the thumb leave the track when the list is pulled beyond its end. */
  alwaysIndicatorBounce?: boolean
  viewBoxStyle?: StyleProp<ViewStyle>
  scrollViewBoxStyle?: StyleProp<ViewStyle>
  scrollViewStyle?: StyleProp<ViewStyle>
  animatedScrollViewParams?: ScrollViewProps
  onScrollBeginDrag?: ScrollHandler
  onScrollEndDrag?: ScrollHandler
  onScrollListener?: ScrollHandler
}

/** A row that scrolls sideways, despite the name. The indicator below it shows the position. */
export function PostHotDealVerticalScroll({
  children,
  indicatorBackgroundStyle,
  indicatorStyle,
  indicatorBoxStyle,
  indicatorBgPadding = 0,
  alwaysIndicatorBounce = false,
  viewBoxStyle,
  scrollViewBoxStyle,
  scrollViewStyle,
  animatedScrollViewParams,
  onScrollBeginDrag,
  onScrollEndDrag,
  onScrollListener,
}: PostHotDealVerticalScrollProps) {
  const track = indicatorBackgroundStyle?.width ?? 140
  const thumb = indicatorStyle?.width ?? 20
  const [shift] = useState(() => new Animated.Value(-track / 2))

  const moveThumb: ScrollHandler = (event) => {
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent
    const distance = Math.max(1, contentSize.width - layoutMeasurement.width)
    const place = (contentOffset.x * track) / distance - track / 2
    shift.setValue(alwaysIndicatorBounce ? place : Math.min(track / 2, Math.max(-track / 2, place)))
    onScrollListener?.(event)
  }

  return (
    <View style={viewBoxStyle}>
      <View style={[{ width: track }, scrollViewBoxStyle]}>
        <ScrollView
          horizontal
          bounces={false}
          overScrollMode="never"
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={1}
          {...animatedScrollViewParams}
          style={scrollViewStyle}
          onScroll={moveThumb}
          onScrollBeginDrag={onScrollBeginDrag}
          onScrollEndDrag={onScrollEndDrag}
        >
          {children}
        </ScrollView>
      </View>
      <View
        style={[styles.indicator, { width: track + thumb + indicatorBgPadding }, indicatorBoxStyle]}
      >
        <View style={[styles.track, indicatorBackgroundStyle, styles.wholeTrack]} />
        <Animated.View
          style={[
            styles.thumb,
            { width: thumb },
            indicatorStyle,
            { transform: [{ translateX: shift }] },
          ]}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  indicator: {
    height: 8,
    marginTop: 10,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  track: { position: 'absolute', height: 8, backgroundColor: '#ccc' },
  wholeTrack: { width: '100%' },
  thumb: { height: 4, backgroundColor: '#333' },
})
