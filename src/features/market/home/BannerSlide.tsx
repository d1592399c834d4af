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
  /** Without one the banner leads nowhere, and a press is only told. */
  action?: PageAction | null
}

interface BannerSlideProps<Item extends Banner> {
  items?: readonly Item[]
  resizeMode?: 'cover' | 'contain' | 'center' | 'stretch'
  sliderWidth?: number
  itemWidth?: number
  /** Between two banners. */
  gap?: number
  onItemPress?: (item: Item) => void
  /** Told the place of the banner to which the customer has moved by hand. */
  onScrollEndDrag?: (index: number) => void
  style?: StyleProp<ViewStyle>
}

/** Banners that turn by themselves and can be pressed. */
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

/** Nobody is invited to press it. */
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

/** The placeholder stays until the picture fills its place. */
function BannerPicture({ uri, resizeMode }: BannerPictureProps) {
  const [isDrawn, setIsDrawn] = useState(false)
  const style = [styles.picture, deviceOs() === 'android' && styles.androidCorners]
  return (
    <View>
      {!isDrawn && <Shimmer style={[StyleSheet.absoluteFill, style]} />}
      <RemoteImage
        uri={uri}
        contentFit={contentFits[resizeMode]}
        priority="normal"
        transition={0}
        onLoad={() => setIsDrawn(true)}
        style={style}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 2.6, borderRadius: radii.lg },
  androidCorners: { borderRadius: radii.sm },
})
