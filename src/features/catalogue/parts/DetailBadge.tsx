import { Image, StyleSheet, View } from 'react-native'

import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useLanguage, useStrings } from '../../../state/strings'
import { checkTopLeftBadge, getBadgeImageByPromo, topLeftBadgeList } from '../../product/badges'
import type { SkuLabel } from '../../product/sku'

/** The labels whose badges the product page shows, by the place of the badge. */
export function detailBadges(labels: SkuLabel[] = []) {
  const isTopLeft = (label: SkuLabel) =>
    topLeftBadgeList.includes(label.name ?? '') || checkTopLeftBadge([label])
  return {
    topLeft: labels.findLast(isTopLeft),
    premium: labels.find(({ name }) => name === 'PREMIUM'),
    promotion: labels.find(({ name }) => name === 'PROMOTION' || name === 'PROMOTION_FREE_ITEMS'),
  }
}

interface DetailBadgeProps {
  label?: SkuLabel
  height: number
}

/** A badge that is drawn in a row, not on a picture. */
export function DetailBadge({ label, height }: DetailBadgeProps) {
  const language = useLanguage()
  const [badge] = getBadgeImageByPromo(label && [label], language)
  if (!badge?.logo) return null
  const box = { height, aspectRatio: badge.style.aspectRatio }
  return typeof badge.logo === 'string' ? (
    <RemoteImage uri={badge.logo} style={box} />
  ) : (
    <Image source={badge.logo} resizeMode="contain" style={box} />
  )
}

/** Tells that the product is in a promotion, less prominently than its name and price. */
export function PromotionBadge({ label }: { label?: SkuLabel }) {
  const strings = useStrings()
  if (!label) return null
  return (
    <View style={styles.promotion}>
      <Typography variant="body2" style={styles.promotionText}>
        {label.name === 'PROMOTION_FREE_ITEMS' ? strings.complimentaryGift : strings.promotabs}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  promotion: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.tridaryBackground,
  },
  promotionText: { color: palette.tridary },
})
