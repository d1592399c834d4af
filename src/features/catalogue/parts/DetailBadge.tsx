import { Image } from 'react-native'

import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { useLanguage } from '../../../state/strings'
import { checkTopLeftBadge, getBadgeImageByPromo, topLeftBadgeList } from '../../product/badges'
import type { SkuLabel } from '../../product/sku'

/** The labels whose badges the product page shows, each at its place. */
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

/** A badge that stands in a row instead of on a picture. */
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
