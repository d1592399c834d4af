import { Image, StyleSheet } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { radii } from '../../../components/Shared/tokens'
import { freeItemPicture } from '../../product/promotionLook'
import {
  PromotionStatus,
  type PromotionRecord,
  type PromotionReward,
} from '../../product/promotions'

const { success, warning } = images.icon.promotionToast

interface PromotionPictureProps {
  promotion: PromotionRecord
  rewards?: PromotionReward[]
}

/**
 * A picture of the free product that the customer can still get, or else an icon for the
 * promotion's status.
 */
export function PromotionPicture({ promotion: { status }, rewards }: PromotionPictureProps) {
  if (status === PromotionStatus.FULL) return null
  const isCompleted = status === PromotionStatus.COMPLETED
  const freeItem = isCompleted ? undefined : freeItemPicture(rewards)
  return (
    <Image
      source={freeItem ?? (isCompleted ? success : warning)}
      accessible={false}
      style={styles.picture}
    />
  )
}

const styles = StyleSheet.create({
  picture: { width: 40, height: 40, borderRadius: radii.sm, resizeMode: 'contain' },
})
