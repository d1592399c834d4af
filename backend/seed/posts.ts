import type { Texts } from '../app'
import { banners, type MarketBanner, type MarketLink } from './marketPages'

interface PostFrame {
  guid: string
  name: Texts
  banners?: MarketBanner[]
}

/**
 * A post that editors have written, with its products by their guids. Promotions, brands and
 * product lists of the market have pages too, but those are made from their own data.
 */
export type ContentPost = PostFrame &
  (
    | { type: 'POST_IMAGE'; picture: string; promoCode: string; link: MarketLink; button: Texts }
    | { type: 'POST_HIGHLIGHT_SKU'; products: string[] }
    | { type: 'POST_NORMAL'; products: string[] }
    /** Shows the first `count` products of all. */
    | { type: 'POST_NORMAL'; count: number }
  )

export const posts = (): ContentPost[] => [
  {
    guid: 'post-whole-market',
    type: 'POST_NORMAL',
    name: { th: 'ทั้งตลาดในหน้าเดียว', en: 'The whole market on one page' },
    banners: [banners.beforeSeven],
    count: 200,
  },
  {
    // The app asks for this post when a block of recommended products names no other
    // (`PostLegacy`).
    guid: '10374c43-5dba-4a9c-a703-c49c81509700',
    type: 'POST_NORMAL',
    name: { th: 'แนะนำสำหรับคุณ', en: 'Recommended for you' },
    banners: [banners.seafood, banners.butcher],
    products: [
      'hass-avocado-pack-2-pcs',
      'norwegian-salmon-fillet-pack-500-g',
      'cherry-tomatoes-selected-pack-250-g',
      'eggs-size-1-tray-30-eggs',
      'smoked-bacon-sliced-pack-500-g',
      'fresh-milk-bottle-2-l',
      'butter-croissants-pack-10-pcs',
      'limes-size-1-bag-500-g',
    ],
  },
  {
    guid: 'post-fresh-produce-code',
    type: 'POST_IMAGE',
    name: { th: 'โค้ดลด ฿80 สำหรับของสด', en: '฿80 off fresh produce' },
    picture: 'thai-kitchen',
    promoCode: 'promo-code-market',
    link: { category: 'vegetables' },
    button: { th: 'เลือกของสด', en: 'Choose fresh produce' },
  },
  {
    guid: 'post-best-of-the-sea',
    type: 'POST_HIGHLIGHT_SKU',
    name: { th: 'ที่สุดของทะเล', en: 'The best of the sea' },
    banners: [banners.seafood, banners.beforeSeven],
    products: [
      'norwegian-salmon-fillet-pack-500-g',
      'tiger-prawns-pack-1-kg',
      'hokkaido-scallops-pack-500-g',
      'peeled-shrimp-pack-500-g',
      'squid-pack-1-kg',
      'naruto-fish-cake-pack-160-g',
    ],
  },
]
