import {
  StyleSheet,
  useWindowDimensions,
  View,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { radii, spacing } from '../../../../components/Shared/tokens'
import { isEmptyObject } from '../../../../core/serverValues'
import { getImageObjectByDeviceType, getNameStringByDeviceType } from '../../deviceImages'
import { BannerSlide } from '../../home/BannerSlide'
import { openPageAction } from '../../pageActions'
import type { PostBanner } from '../postPage'

const follow = ({ action }: PostBanner) => openPageAction(action ?? undefined)

interface PostBannersProps {
  banners?: readonly PostBanner[]
  /** Draws the banners from edge to edge, with square corners. */
  isWide?: boolean
}

/** The top of a post's page: one banner, or several in a carousel. */
export function PostBanners({ banners = [], isWide = false }: PostBannersProps) {
  if (banners.length === 0) return null
  const [banner] = banners
  return (
    <View style={!isWide && styles.inset}>
      {banners.length > 1 ? (
        <PostDetailBannerSlide items={banners} isWide={isWide} />
      ) : (
        <PostDetailBanner
          imageUri={getImageObjectByDeviceType(banner.sizes, getNameStringByDeviceType()).url}
          label={banner.name}
          disabled={isEmptyObject(banner.action)}
          handleOnBannerPress={() => follow(banner)}
          imgStyle={isWide && styles.square}
        />
      )}
    </View>
  )
}

interface PostDetailBannerProps {
  imageUri?: string
  label?: string
  disabled?: boolean
  handleOnBannerPress?: () => void
  style?: StyleProp<ViewStyle>
  imgStyle?: StyleProp<ImageStyle>
}

export function PostDetailBanner({
  imageUri,
  label,
  disabled = false,
  handleOnBannerPress,
  style,
  imgStyle,
}: PostDetailBannerProps) {
  if (!imageUri) return null
  return (
    <Touchable
      accessibilityRole={disabled ? 'image' : 'button'}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={handleOnBannerPress}
      style={style}
    >
      <RemoteImage uri={imageUri} style={[styles.picture, imgStyle]} />
    </Touchable>
  )
}

export function PostDetailBannerSlide({
  items = [],
  isWide,
}: {
  items?: readonly PostBanner[]
  isWide?: boolean
}) {
  const { width } = useWindowDimensions()
  return (
    <BannerSlide
      items={items}
      sliderWidth={isWide ? width : width - 2 * spacing[4]}
      onItemPress={follow}
    />
  )
}

const styles = StyleSheet.create({
  inset: { marginTop: spacing[4], marginHorizontal: spacing[4] },
  picture: { width: '100%', aspectRatio: 2.6, borderRadius: radii.sm },
  square: { borderRadius: 0 },
})
