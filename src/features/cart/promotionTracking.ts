import { FirebaseAnalytics } from '../../engagement/analytics'
import { generateDeepLinkPost, getPromotionTriggerPayload } from '../../engagement/payloads'
import type { PromotionRecord } from '../product/promotions'
import type { Sku } from '../product/sku'

interface PromotionSight {
  promotion: PromotionRecord
  /** The promotion's text as the customer saw it. */
  statusMessage: string
  place: 'promotion modal' | 'promotion message' | 'promotion toast'
  /** Name of the page's route. */
  page: string
}

export function trackPromotionView({ promotion, statusMessage, place, page }: PromotionSight) {
  const { guid, title, status } = promotion
  FirebaseAnalytics.logViewPromotionTrigger(
    getPromotionTriggerPayload(
      {
        event_category: 'View',
        event_label: `View promotion trigger from ${place} on ${page} page`,
      },
      {
        custom_dimensions: { page, status, status_message: statusMessage },
        promotion_id: guid,
        promotion_name: title,
      },
    ),
  )
}

/** `sku` is the product whose change in the cart made the promotion appear. */
export function trackPromotionPress(
  { promotion, statusMessage, place, page }: PromotionSight,
  sku?: Sku,
) {
  const { guid, title, status } = promotion
  FirebaseAnalytics.logClickPromotionTrigger(
    getPromotionTriggerPayload(
      {
        event_category: 'Link',
        event_label: `Click to see full promotion from ${place} on ${page} page`,
      },
      {
        custom_dimensions: {
          link_from: page,
          link_text: statusMessage,
          link_to: 'PromotionPage',
          link_to_url: generateDeepLinkPost(guid),
          status,
        },
        promotion_id: guid,
        promotion_name: title,
        ...(sku && { items: [{ item_id: sku.sellerSkuID, item_name: sku.name }] }),
      },
    ),
  )
}
