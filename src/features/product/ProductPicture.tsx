import { useState, type ReactNode } from 'react'
import {
  Image,
  StyleSheet,
  View,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { contentFits } from '../../components/Shared/pictures/contentFits'
import { RemoteImage } from '../../components/Shared/pictures/RemoteImage'
import { BaseText } from '../../components/Shared/text/BaseText'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import {
  buildImageUrlFromCloudinary,
  defaultSkuImage,
  validateSkuImage,
} from '../../core/imageAddresses'
import { isTablet } from '../../platform/device'
import { useLanguage, useStrings, type Language } from '../../state/strings'
import {
  badgePlaces,
  badgesOnMedia,
  getBadgeImageByBrand,
  getBadgeImageByPromo,
  type Badge,
  type BadgeBox,
  type BadgeLogo,
  type BadgePosition,
  type CardMediaPage,
} from './badges'
import { stockState, type Sku } from './sku'
import { trayColor } from './tray'

const noBadges: Badge[] = []

type MediaSize = 'small' | 'medium' | 'large'

export interface CardMediaProps {
  style?: StyleProp<ViewStyle>
  /** The size of the picture, 80 x 80 by default, and its `resizeMode`. */
  mediaStyle?: StyleProp<ImageStyle>
  mediaSrc?: string
  /** Colour behind the picture. */
  tray?: string
  brandLogo?: string
  promotionData?: Badge[]
  fromPage?: CardMediaPage
  isOutOfStock?: boolean
  size?: MediaSize
  renderMedia?: (media: { mediaSrc: string }) => ReactNode
  /** Drawn over the bottom of the picture. */
  renderAction?: () => ReactNode
  /** Uses the badges for pictures that have a button on them. */
  isPremium?: boolean
}

/** A product's picture, with the logo, the badges and "out of stock" drawn on it. */
export function CardMedia({
  style,
  mediaStyle,
  mediaSrc = '',
  tray,
  brandLogo,
  promotionData = noBadges,
  fromPage = '',
  isOutOfStock = false,
  size = 'medium',
  renderMedia,
  renderAction,
  isPremium = Boolean(renderAction),
}: CardMediaProps) {
  // The address that failed to load. A boolean would not do, since lists reuse a card for other
  // products.
  const [failedSrc, setFailedSrc] = useState<string>()
  const isPillShown = isOutOfStock && (isPremium || !pagesWithoutPill.includes(fromPage))
  const badges = badgesOnMedia(promotionData, {
    fromPage,
    isPremium,
    isTablet: isPremium && isTablet(),
  })

  const picture = () => {
    if (mediaSrc && failedSrc === mediaSrc) {
      return <CardMediaPlaceholder mediaStyle={mediaStyle} style={style} />
    }
    if (renderMedia) return renderMedia({ mediaSrc })
    if (!mediaSrc) return null
    return (
      <RemoteImage
        uri={mediaSrc}
        transition={0}
        onTray={tray !== undefined}
        {...pictureBox(mediaStyle)}
        onError={() => setFailedSrc(mediaSrc)}
      />
    )
  }

  return (
    <View style={[styles.media, tray !== undefined && { backgroundColor: tray }, style]}>
      {picture()}
      {Boolean(brandLogo) && (
        <BadgeImage
          source={brandLogo}
          position="top-right"
          style={fromPage === 'ProductSlider' ? styles.sliderLogo : styles.logo}
        />
      )}
      {badges.map((badge, index) => (
        <BadgeImage
          key={`${badge.id}-${index}`}
          source={badge.logo}
          position={badge.position}
          style={badge.style}
        />
      ))}
      {isPillShown && <OutOfStockPill isSmall={size === 'small'} />}
      {renderAction && <View style={styles.action}>{renderAction()}</View>}
    </View>
  )
}

function OutOfStockPill({ isSmall }: { isSmall: boolean }) {
  const strings = useStrings()
  return (
    <View style={styles.pillPlace}>
      <BaseText style={[styles.pill, isSmall && styles.smallPill]}>{strings.out_of_stock}</BaseText>
    </View>
  )
}

/** Pages that say "out of stock" beside the picture instead of on it. */
const pagesWithoutPill: CardMediaPage[] = ['CartItem', 'OrderSummary']

function pictureBox(mediaStyle: StyleProp<ImageStyle>) {
  const { resizeMode = 'contain', ...box } = StyleSheet.flatten(mediaStyle) ?? {}
  return { contentFit: contentFits[resizeMode], style: [styles.defaultBox, box] }
}

interface CardMediaPlaceholderProps {
  style?: StyleProp<ViewStyle>
  mediaStyle?: StyleProp<ImageStyle>
}

/** Shown instead of a picture that cannot be loaded. */
export function CardMediaPlaceholder({ style, mediaStyle }: CardMediaPlaceholderProps) {
  const box = pictureBox(mediaStyle ?? (style as StyleProp<ImageStyle>))
  const { width } = StyleSheet.flatten(box.style)
  return <RemoteImage uri={resizedFor(defaultSkuImage, width)} {...box} />
}

/**
 * The address of a picture in the size for a box of this width. For a width in percent, the image
 * server chooses the size.
 */
function resizedFor(address: string, width: unknown) {
  const size = typeof width === 'number' ? { width: Math.ceil(width * 1.25) } : undefined
  return buildImageUrlFromCloudinary(address, size)
}

interface BadgeImageProps {
  source?: BadgeLogo
  position?: BadgePosition
  style?: BadgeBox | StyleProp<ImageStyle>
}

/** A badge or logo at its position on a picture. */
export function BadgeImage({ source, position = 'top-right', style }: BadgeImageProps) {
  if (!source) return null
  const box = [styles.badge, badgePlaces[position], style]
  return typeof source === 'string' ? (
    <RemoteImage uri={source} transition={0} style={box} />
  ) : (
    <Image source={source} resizeMode="contain" style={box} />
  )
}

/** The properties of `CardMedia` for a product, with a picture for a box of the given width. */
export function productMedia(
  sku: Sku,
  width: number,
  language: Language,
  badgeStyle?: Partial<BadgeBox>,
) {
  return {
    mediaSrc: resizedFor(validateSkuImage(sku.images?.[0]?.src), width),
    tray: trayColor(sku.category),
    brandLogo: getBadgeImageByBrand(sku.labels, language),
    promotionData: getBadgeImageByPromo(sku.labels, language, false, badgeStyle),
    isOutOfStock: stockState(sku).isOutOfStock,
  } satisfies CardMediaProps
}

interface ProductPictureProps extends Omit<
  CardMediaProps,
  keyof ReturnType<typeof productMedia> | 'mediaStyle'
> {
  sku: Sku
  /** Side of the square. */
  width?: number
}

/** The square picture of a product in a row. */
export function ProductPicture({ sku, width = 60, style, ...media }: ProductPictureProps) {
  const language = useLanguage()
  const square = { width, height: width }
  return (
    <CardMedia
      {...productMedia(sku, width, language)}
      {...media}
      mediaStyle={square}
      style={[square, styles.square, style]}
    />
  )
}

const styles = StyleSheet.create({
  media: { alignItems: 'center', justifyContent: 'center' },
  square: { borderRadius: radii.md, overflow: 'hidden' },
  defaultBox: { width: 80, height: 80 },
  badge: { position: 'absolute' },
  logo: { width: '20%', aspectRatio: 1, zIndex: 99 },
  sliderLogo: { width: '10%', aspectRatio: 1, zIndex: 99, right: spacing[4] },
  pillPlace: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 100,
    pointerEvents: 'none',
  },
  pill: {
    color: palette.white,
    backgroundColor: 'rgba(23, 25, 27, 0.8)',
    fontSize: 14,
    borderRadius: 16,
    paddingHorizontal: spacing[3],
    paddingVertical: spacing[1],
    overflow: 'hidden',
  },
  smallPill: { fontSize: 8, paddingHorizontal: spacing[1.5], paddingVertical: spacing[0.5] },
  action: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: 99 },
})
