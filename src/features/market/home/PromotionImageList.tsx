import { useState, type ReactElement } from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { ShortList } from '../../../components/Shared/lists/ShortList'
import { images } from '../../../components/Shared/pictures/images'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { buildImageUrlFromCloudinary } from '../../../core/imageAddresses'
import { useStrings } from '../../../state/strings'
import { PostPromotionImageStatus } from '../../product/promotions'
import {
  getImageObjectByDeviceType,
  getNameStringByDeviceType,
  type SizedImage,
} from '../deviceImages'
import type { ActionRecord } from '../postHandlers'
import type { PostTrackingContext } from '../posts'
import { useTrackedRow } from './parts/useTrackedRow'

export interface PromotionImageRecord extends ActionRecord {
  sizes?: SizedImage[]
  promotion?: { guid?: string; title?: string; status?: PostPromotionImageStatus }
}

interface PromotionImageListProps {
  promotions: readonly PromotionImageRecord[]
  onItemPress: (promotion: PromotionImageRecord) => void
  onSwiped?: (isForward: boolean) => void
  post?: PostTrackingContext
  renderListHeaderComponent?: ReactElement
  style?: StyleProp<ViewStyle>
}

/** A row of tall promotion cards. */
export function PromotionImageList({
  promotions,
  onItemPress,
  onSwiped,
  post,
  renderListHeaderComponent,
  style,
}: PromotionImageListProps) {
  const dragEvents = useTrackedRow(post, (isForward) => onSwiped?.(isForward))
  const shown = promotions.filter(({ promotion }) => isShown(promotion?.status))
  return (
    <ShortList
      items={shown}
      header={renderListHeaderComponent}
      renderItem={(item) => <PromotionImageItem promotion={item} onItemPress={onItemPress} />}
      initialNumToRender={2}
      pieceWidth={PROMOTION_WIDTH}
      style={style}
      contentContainerStyle={styles.row}
      {...dragEvents}
    />
  )
}

const isShown = (status?: PostPromotionImageStatus) =>
  status === PostPromotionImageStatus.ACTIVE || status === PostPromotionImageStatus.FULL

const PROMOTION_WIDTH = 260
const PROMOTION_HEIGHT = 358
export const promotionShape = {
  width: PROMOTION_WIDTH,
  height: PROMOTION_HEIGHT,
  borderRadius: radii['2xl'],
}

/** The address of the same picture in grey. The image server makes it, because phones cannot. */
const inGrey = (address: string) => address.replace('/image/upload/', '/image/upload/e_grayscale,')

interface PromotionImageItemProps {
  promotion: PromotionImageRecord
  onItemPress: (promotion: PromotionImageRecord) => void
  style?: StyleProp<ViewStyle>
}

/** The picture of a promotion. When its quota is used up, the picture is grey and says so. */
export function PromotionImageItem({ promotion, onItemPress, style }: PromotionImageItemProps) {
  const strings = useStrings()
  const [hasFailed, setHasFailed] = useState(false)
  const status = promotion.promotion?.status
  if (!isShown(status)) return null

  const isFull = status === PostPromotionImageStatus.FULL
  const { url = '' } = getImageObjectByDeviceType(promotion.sizes, getNameStringByDeviceType())
  const address = buildImageUrlFromCloudinary(url, { width: Math.ceil(PROMOTION_WIDTH * 1.25) })
  return (
    <Touchable
      accessibilityLabel={[promotion.title, isFull && strings.promotionFull]
        .filter(Boolean)
        .join(', ')}
      onPress={() => onItemPress(promotion)}
      style={[styles.card, style]}
    >
      {hasFailed || address === '' ? (
        <Image source={images.general.skuEmpty} resizeMode="contain" style={styles.picture} />
      ) : (
        <RemoteImage
          uri={isFull ? inGrey(address) : address}
          contentFit="cover"
          onError={() => setHasFailed(true)}
          style={styles.picture}
        />
      )}
      {isFull && (
        <View style={styles.fullPlace}>
          <BaseText style={styles.full}>{strings.promotionFull}</BaseText>
        </View>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing[4], gap: spacing[3] },
  card: {
    width: PROMOTION_WIDTH,
    height: PROMOTION_HEIGHT,
    borderRadius: radii['2xl'],
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  fullPlace: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  full: {
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[1],
    backgroundColor: palette.error,
    color: palette.white,
    fontFamily: fonts.bold,
    fontSize: 18,
  },
})
