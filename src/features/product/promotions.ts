import type { ValueOf } from '../../core/enumerations'
import { fillText, type Strings } from '../../strings/texts'
import type { SizeName } from '../market/deviceImages'
import type { PageAction } from '../market/pageActions'
import type { Sku } from './sku'

/** How far a cart has come with a promotion. */
export const PromotionStatus = {
  /** The condition is met and the reward is granted. */
  COMPLETED: 'COMPLETED',
  INCOMPLETE: 'INCOMPLETE',
  /** The promotion's quota is used up. */
  FULL: 'FULL',
  /** The promotion is running. It is shown like an incomplete one. */
  ACTIVE: 'ACTIVE',
} as const
export type PromotionStatus = ValueOf<typeof PromotionStatus>

export const PromotionRewardType = { DISCOUNT: 'DISCOUNT', FREE_SKU: 'FREE_SKU' } as const
export type PromotionRewardType = ValueOf<typeof PromotionRewardType>

/** The kinds of a reward's discount. Product prices use `DiscountType` of `sku.ts`. */
export const DiscountType = {
  FIXED: 'FIXED',
  PERCENTAGE: 'PERCENTAGE',
  FREE_SKU: 'FREE_SKU',
} as const
export type DiscountType = ValueOf<typeof DiscountType>

/** Whether the image of a promotion post is shown, shown as full, or left out. */
export const PostPromotionImageStatus = {
  ACTIVE: 'ACTIVE',
  COMPLETE: 'COMPLETE',
  FULL: 'FULL',
  COMING_SOON: 'COMING_SOON',
} as const
export type PostPromotionImageStatus = ValueOf<typeof PostPromotionImageStatus>

export interface PromotionReward {
  type?: PromotionRewardType
  /** `volume` is in baht or percent. */
  discount?: { type?: DiscountType; volume?: number }
  /** The free products. */
  skus?: { name?: string; images?: { src?: string }[] }[]
}

/** A promotion as the server evaluated it. The app never decides whether a promotion applies. */
export interface PromotionRecord {
  /** Also the id of the promotion's post. */
  guid?: string
  title?: string
  description?: string
  status?: PromotionStatus
  action?: PageAction | null
  rewards?: PromotionReward[]
  /** The reward of promotion posts, used when `rewards` is empty. */
  reward?: PromotionReward | null
  /** The reward that the customer can still get, and the condition for it. */
  upsellMessage?: { reward?: string; condition?: string }
}

/** A free product; of its promotion only the status is read. */
export type FreeSku = Sku & { quantity?: number }

/** The promotions of a shopping cart. */
export interface CartPromotionSummary {
  status?: PromotionStatus
  completedCount?: number
  incompleteCount?: number
  promotions?: PromotionRecord[]
  freeSkus: FreeSku[]
}

export interface PromotionPostItem {
  guid?: string
  title?: string
  sizes?: { name: SizeName; url: string }[]
  action?: PageAction | null
  promotion?: { status?: PostPromotionImageStatus }
}

/** The rewards of a promotion, from `rewards` or else from `reward`. */
export function promotionRewards({ rewards, reward }: PromotionRecord): PromotionReward[] {
  if (rewards?.length) return rewards
  return reward ? [reward] : []
}

export function promotionDiscountText(discount: PromotionReward['discount']) {
  if (discount?.type === DiscountType.FIXED) return `฿${discount.volume ?? ''}`
  if (discount?.type === DiscountType.PERCENTAGE) return `${discount.volume ?? ''}%`
  return ''
}

/** A text for each reward of a completed promotion. */
export function completedRewardTexts(rewards: PromotionReward[] | undefined, strings: Strings) {
  return (rewards ?? []).flatMap(({ type, discount, skus }) => {
    if (type === PromotionRewardType.DISCOUNT) {
      return [`${strings.receiveDiscount} ${promotionDiscountText(discount)}`]
    }
    if (type === PromotionRewardType.FREE_SKU) {
      return [fillText(strings.receiveFreeProduct, { product: skus?.[0]?.name || '-' })]
    }
    return []
  })
}

/**
 * A text for each reward that the customer can still get. It ends with a space, because the
 * condition follows it.
 */
export function upsellRewardTexts(
  upsellReward: string | undefined,
  rewards: PromotionReward[] | undefined,
  strings: Strings,
) {
  const reward = upsellReward ?? ''
  return (rewards ?? []).flatMap(({ type }) => {
    if (type === PromotionRewardType.DISCOUNT) return [`${reward} `]
    if (type === PromotionRewardType.FREE_SKU) {
      return [`${fillText(strings.receiveFree, { product: reward })} `]
    }
    return []
  })
}

/** The status of a promotion in one line of text. */
export function promotionStatusMessage(
  { status, upsellMessage }: PromotionRecord,
  rewards: PromotionReward[] | undefined,
  strings: Strings,
) {
  if (status === PromotionStatus.COMPLETED) return completedRewardTexts(rewards, strings)[0] ?? ''
  if (status === PromotionStatus.FULL) return strings.promotionFullDescription
  const [reward = ''] = upsellRewardTexts(upsellMessage?.reward, rewards, strings)
  return reward + (upsellMessage?.condition ?? '')
}
