import { images } from '../../components/Shared/pictures/images'
import { palette } from '../../components/Shared/tokens'
import { PromotionRewardType, PromotionStatus, type PromotionReward } from './promotions'

/** The colours of promotions: background, border and title. */
const tones = {
  success: { background: palette.aquaSpring, border: palette.sinbad, title: palette.deepSea },
  warning: { background: palette.soapStone, border: palette.flesh, title: palette.brandOrange },
  full: {
    background: palette.backgroundLightGray,
    border: palette.porcelain,
    title: palette.gray[800],
  },
}

export function promotionTone(status?: PromotionStatus) {
  if (status === PromotionStatus.COMPLETED) return tones.success
  return status === PromotionStatus.FULL ? tones.full : tones.warning
}

/** The picture of a promotion's free product, or undefined when it gives none. */
export function freeItemPicture(rewards?: PromotionReward[]) {
  if (!rewards?.some(({ type }) => type === PromotionRewardType.FREE_SKU)) return undefined
  const uri = rewards[0].skus?.[0]?.images?.[0]?.src
  return uri ? { uri } : images.general.skuEmpty
}
