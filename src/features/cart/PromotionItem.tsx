import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { Icon } from '../../components/Shared/pictures/Icon'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { isEmptyObject } from '../../core/serverValues'
import { promotionTone } from '../product/promotionLook'
import { promotionRewards, PromotionStatus, type PromotionRecord } from '../product/promotions'
import { PromotionNote } from './parts/PromotionNote'
import { PromotionOffer } from './parts/PromotionOffer'
import { PromotionPicture } from './parts/PromotionPicture'

interface PromotionItemProps {
  promotion: PromotionRecord
  /** Only a promotion with a page action can be pressed. */
  onPromotionPress?: () => void
  /** For the top of the promotion's own page: no border and no arrow. */
  hideArrow?: boolean
  style?: StyleProp<ViewStyle>
}

/** A promotion with its reward, or with what the customer still has to buy for it. */
export function PromotionItem({
  promotion,
  onPromotionPress,
  hideArrow = false,
  style,
}: PromotionItemProps) {
  const { status, title, action } = promotion
  const rewards = promotionRewards(promotion)
  const hasAction = !isEmptyObject(action)
  const tone = status && promotionTone(status)
  const offerColor = status === PromotionStatus.COMPLETED ? palette.primary : palette.tridary
  return (
    <Touchable
      accessibilityRole={hasAction && onPromotionPress ? 'button' : 'none'}
      activeOpacity={1}
      disabled={!hasAction || !onPromotionPress}
      onPress={onPromotionPress}
      style={[
        styles.row,
        tone && { backgroundColor: tone.background, borderColor: tone.border },
        hideArrow && styles.header,
        style,
      ]}
    >
      {status && <PromotionPicture promotion={promotion} rewards={rewards} />}
      <View style={styles.texts}>
        <Typography variant="h4" numberOfLines={2} style={styles.title}>
          {title}
        </Typography>
        {status === PromotionStatus.FULL ? (
          <PromotionNote promotion={promotion} />
        ) : (
          <PromotionOffer
            promotion={promotion}
            rewards={rewards}
            numberOfLines={3}
            style={[styles.offer, { color: offerColor }]}
            conditionStyle={styles.condition}
          />
        )}
      </View>
      {hasAction && !hideArrow && <Icon name="chevron-right" size={16} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 76,
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[3],
    borderWidth: 1,
    borderColor: palette.whiteZero,
    borderRadius: radii.lg,
  },
  header: { borderWidth: 0, borderRadius: 0, paddingHorizontal: spacing[4] },
  texts: { flex: 1 },
  title: { color: palette.gray[800] },
  offer: { fontSize: 12 },
  condition: { fontFamily: fonts.regular, fontSize: 12 },
})
