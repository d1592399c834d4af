import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { BannerCarousel } from '../../../components/Shared/lists/BannerCarousel'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import {
  buildImageUrlFromCloudinary,
  defaultSkuImage,
  validateSkuImage,
} from '../../../core/imageAddresses'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { ScrollAction } from '../../../engagement/payloads'
import { isPad } from '../../../platform/device'
import { useLanguage } from '../../../state/strings'
import { getBadgeImageByBrand } from '../../product/badges'
import { CardMedia } from '../../product/ProductPicture'
import type { SkuLabel } from '../../product/sku'

interface ProductImageSliderProps<Key extends string> {
  images?: { [K in Key]?: string }[]
  labels?: SkuLabel[]
  isOutOfStock?: boolean
  imageSrcKey?: Key
  /** Colour behind the pictures. */
  tray?: string
}

/** A carousel with all pictures of a product, each as wide as the screen. */
export function ProductImageSlider<Key extends string = 'src'>({
  images = [],
  labels,
  isOutOfStock = false,
  imageSrcKey = 'src' as Key,
  tray,
}: ProductImageSliderProps<Key>) {
  const language = useLanguage()
  const screen = useWindowDimensions()
  const width = Math.floor(screen.width)
  const [current, setCurrent] = useState(0)
  // On a tablet, the price must fit below the picture, also in landscape.
  const height = isPad() ? Math.min(512, Math.floor(screen.height / 2)) : 256
  const addresses = images.length
    ? images.map((image) => validateSkuImage(image[imageSrcKey]))
    : [defaultSkuImage]

  const reportSwipe = () =>
    FirebaseAnalytics.logActivityByScrolling('select_slide', {
      action: ScrollAction.select_alternative_image,
    })

  return (
    <View style={{ backgroundColor: tray }}>
      <BannerCarousel
        items={addresses}
        renderItem={(address) => (
          <CardMedia
            fromPage="ProductSlider"
            mediaSrc={buildImageUrlFromCloudinary(address, { width })}
            mediaStyle={{ width, height }}
            tray={tray}
            brandLogo={getBadgeImageByBrand(labels, language)}
            isOutOfStock={isOutOfStock}
          />
        )}
        onIndexChange={setCurrent}
        onScrollEndDrag={reportSwipe}
      />
      <View style={styles.dots}>
        {addresses.map((address, index) => (
          <View key={index} style={[styles.dot, index !== current && styles.restingDot]} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  dots: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[1.5],
    paddingTop: spacing[1],
    paddingBottom: spacing[3],
  },
  dot: { width: 8, height: 8, borderRadius: radii.full, backgroundColor: palette.deepSea },
  restingDot: { opacity: 0.4, transform: [{ scale: 0.6 }] },
})
