import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable, type TouchableProps } from '../../../components/Shared/form/Touchable'
import { BannerCarousel } from '../../../components/Shared/lists/BannerCarousel'
import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { contentFits } from '../../../components/Shared/pictures/contentFits'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { radii } from '../../../components/Shared/tokens'
import { fetchImage } from '../../../core/imageAddresses'
import { isEmptyObject } from '../../../core/serverValues'
import { deviceOs, isTablet } from '../../../platform/device'
import type { SizedImage } from '../deviceImages'
import type { PageAction } from '../pageActions'

interface Banner {
  guid?: string
  name?: string
  sizes?: SizedImage[]
  /** What pressing the banner opens. Without it, a press is only reported. */
  action?: PageAction | null
}

interface BannerSlideProps<Item extends Banner> {
  items?: readonly Item[]
  resizeMode?: 'cover' | 'contain' | 'center' | 'stretch'
  sliderWidth?: number
  itemWidth?: number
  /** The space between two banners. */
  gap?: number
  onItemPress?: (item: Item) => void
  /** Called with the index of the new banner after the customer has scrolled by hand. */
  onScrollEndDrag?: (index: number) => void
  style?: StyleProp<ViewStyle>
}

/** Banners in a carousel that moves on automatically. Each banner can be pressed. */
export function BannerSlide<Item extends Banner>({
  items = [],
  resizeMode = 'contain',
  sliderWidth,
  itemWidth,
  gap,
  onItemPress,
  onScrollEndDrag,
  style,
}: BannerSlideProps<Item>) {
  const window = useWindowDimensions()
  const width = sliderWidth ?? window.width - 32
  return (
    <BannerCarousel
      items={items}
      sliderWidth={width}
      itemWidth={itemWidth ?? width}
      gap={gap}
      onScrollEndDrag={onScrollEndDrag}
      style={style}
      renderItem={(item) => (
        <Touchable
          {...(isEmptyObject(item.action) && picture)}
          accessibilityLabel={item.name}
          onPress={() => onItemPress?.(item)}
        >
          <BannerPicture uri={fetchImage(isTablet(), item.sizes)} resizeMode={resizeMode} />
        </Touchable>
      )}
    />
  )
}

/** A banner that opens nothing looks like a picture and is read out as one, but reports a press. */
const picture: TouchableProps = {
  accessibilityRole: 'image',
  activeOpacity: 1,
  focusable: false,
  style: { cursor: 'auto' },
}

interface BannerPictureProps {
  uri: string
  resizeMode: keyof typeof contentFits
}

/** Shows a placeholder while the picture is loading. */
function BannerPicture({ uri, resizeMode }: BannerPictureProps) {
  const [isLoading, setIsLoading] = useState(uri !== '')
  const style = [styles.picture, deviceOs() === 'android' && styles.androidCorners]
  return (
    <View>
      {isLoading && <Shimmer style={[StyleSheet.absoluteFill, style]} />}
      <RemoteImage
        uri={uri}
        contentFit={contentFits[resizeMode]}
        priority="normal"
        transition={0}
        onLoad={() => setIsLoading(false)}
        onError={() => setIsLoading(false)}
        style={style}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 2.6, borderRadius: radii.lg },
  androidCorners: { borderRadius: radii.sm },
})
