import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { usePressLock } from '../../../components/Shared/form/usePressLock'
import { images } from '../../../components/Shared/pictures/images'
import { radii, spacing } from '../../../components/Shared/tokens'
import { promotionTone } from '../../product/promotionLook'
import { PromotionStatus, type PromotionRecord } from '../../product/promotions'
import { PromotionNote } from './PromotionNote'
import { PromotionOffer } from './PromotionOffer'
import { PromotionPicture } from './PromotionPicture'

interface PromotionMessageProps {
  promotion: PromotionRecord
  /** Opens the promotion. A second press within a second is ignored. */
  onPress?: () => void
  /** Without a picture, and with a description only once the promotion is full. */
  isMini?: boolean
  style?: StyleProp<ViewStyle>
}

/** The status of a product's promotion. */
export function PromotionMessage({
  promotion,
  onPress,
  isMini = false,
  style,
}: PromotionMessageProps) {
  const once = usePressLock()

  const { status, rewards } = promotion
  const isFull = status === PromotionStatus.FULL
  const hasPicture = status === PromotionStatus.COMPLETED || status === PromotionStatus.INCOMPLETE
  const tone = promotionTone(status)
  return (
    <Touchable
      hitSlop={isMini ? { top: 7, bottom: 7 } : undefined}
      onPress={() => promotion.guid && once(() => onPress?.())}
      style={[
        styles.box,
        isMini && styles.mini,
        { backgroundColor: tone.background, borderColor: tone.border },
        style,
      ]}
    >
      {!isMini && hasPicture && <PromotionPicture promotion={promotion} rewards={rewards} />}
      <View style={styles.texts}>
        <PromotionOffer
          promotion={promotion}
          rewards={rewards}
          numberOfLines={isMini ? 2 : 3}
          style={{ color: tone.title }}
        />
        {(!isMini || isFull) && <PromotionNote promotion={promotion} />}
      </View>
      <Image source={images.icon.arrowRight} accessible={false} style={styles.arrow} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    padding: spacing[3],
    borderWidth: 1,
    borderRadius: radii.lg,
  },
  mini: { paddingVertical: spacing[1], paddingHorizontal: spacing[2.5] },
  texts: { flex: 1 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
})
