import type { PostType } from '../../src/features/market/postTypes'
import type { Texts } from '../app'
import { tomYum } from './campaigns'

/** Where a tap leads: to a post by its guid, to a category by its slug, or out of the app. */
export type MarketLink = { post: string } | { category: string } | { url: string }

export interface MarketBanner {
  guid: string
  name: Texts
  /** Name of a picture that exists in both languages. */
  picture: string
  link?: MarketLink
}

export interface MarketBrand {
  /** The guid of both the brand and its page. */
  guid: string
  name: string
  /** The slug of the category with the brand's products. */
  category: string
  /** Name of the picture at the top of the brand's page. */
  banner: string
  /** For the brand highlights: what the brand is known for, and the guid of its best product. */
  description: Texts
  product: string
}

/** What a post shows. Products are named by their guids. */
export type MarketItem =
  | { type: 'BANNER'; banners: MarketBanner[] }
  | { type: 'CATEGORY'; categories: string[] }
  | { type: 'COVER_IMAGE'; title: Texts; picture: string; link: MarketLink }
  | { type: 'PREMIUM_BRAND'; brands: MarketBrand[] }
  | { type: 'SKU'; modelName: string; products: string[] }
  | { type: 'SKU'; modelName: string; promotions: string[] }
  | { type: 'SKU'; modelName: string; highlights: MarketBrand[] }

export interface MarketPost {
  guid: string
  type: PostType
  name?: Texts
  link?: MarketLink
  items: MarketItem[]
}

/** Posts of one section stand side by side on tablets. */
export interface MarketSection {
  guid: string
  name?: Texts
  posts: MarketPost[]
}

export const brands: Record<string, MarketBrand> = {
  valden: {
    guid: 'brand-valden',
    name: 'Valden',
    category: 'butter-cheese',
    banner: 'bakery',
    description: { th: 'ชีสจากเทือกเขา', en: 'Cheese from the hills' },
    product: 'emmental-pack-250-g',
  },
  rimsuan: {
    guid: 'brand-rimsuan',
    name: 'Rimsuan',
    category: 'leafy-greens',
    banner: 'farm-vegetables',
    description: { th: 'ผักปลอดสารจากนครปฐม', en: 'Clean greens, grown nearby' },
    product: 'baby-spinach-bag-200-g',
  },
  thaleo: {
    guid: 'brand-thaleo',
    name: 'Thaleo',
    category: 'fish',
    banner: 'seafood',
    description: { th: 'ปลาสดจากเรือ', en: 'Straight from the boat' },
    product: 'norwegian-salmon-fillet-pack-500-g',
  },
  khaodee: {
    guid: 'brand-khaodee',
    name: 'Khaodee',
    category: 'rice-noodles',
    banner: 'before-seven',
    description: { th: 'ข้าวใหม่ทุกฤดู', en: 'New rice each season' },
    product: 'jasmine-rice-bag-5-kg',
  },
  kinuka: {
    guid: 'brand-kinuka',
    name: 'Kinuka',
    category: 'prepared-seafood',
    banner: 'seafood',
    description: { th: 'ครัวญี่ปุ่นครบชุด', en: 'The Japanese pantry' },
    product: 'naruto-fish-cake-pack-160-g',
  },
  ferrando: {
    guid: 'brand-ferrando',
    name: 'Ferrando',
    category: 'tins-jars',
    banner: 'farm-vegetables',
    description: { th: 'มะเขือเทศอิตาลีแท้', en: 'Tomatoes of the south' },
    product: 'peeled-tomatoes-in-juice-tin-400-g',
  },
}

export const banners: Record<string, MarketBanner> = {
  beforeSeven: {
    guid: 'banner-before-seven',
    name: { th: 'ของสดถึงครัวก่อน 7 โมงเช้า', en: 'In your kitchen before 7 am' },
    picture: 'before-seven',
    link: { post: 'post-whole-market' },
  },
  seafood: {
    guid: 'banner-seafood',
    name: { th: 'ทะเลสดจากเรือทุกเช้า', en: 'Fresh seafood, kept on ice' },
    picture: 'seafood',
    link: { post: 'post-best-of-the-sea' },
  },
  butcher: {
    guid: 'banner-butcher',
    name: { th: 'เนื้อคัดเกรด ตัดแต่งพร้อมปรุง', en: 'Cut to order, ready to cook' },
    picture: 'butcher',
    link: { post: 'post-fresh-produce-code' },
  },
  bakery: {
    guid: 'banner-bakery',
    name: { th: 'เนย นม เบเกอรี่', en: 'Baked this very morning' },
    picture: 'bakery',
    link: { post: 'post-household-new' },
  },
  vegetables: {
    guid: 'banner-farm-vegetables',
    name: { th: 'ผักสดจากไร่ถึงครัวทุกเช้า', en: 'From the field this morning' },
    picture: 'farm-vegetables',
    link: { post: 'post-household-week' },
  },
  fruit: {
    guid: 'banner-fruit-week',
    name: { th: 'ผลไม้ตามฤดูกาล', en: 'Fruit in season' },
    picture: 'fruit-week',
    link: { post: 'post-household-hot-deals' },
  },
}

const allCategories = [
  'vegetables',
  'meat',
  'seafood',
  'eggs-dairy',
  'fruits',
  'dry-goods',
  'bakery',
  'beverages',
]

/** The page that an editor would publish for restaurants. */
const business: MarketSection[] = [
  {
    guid: 'business-banners',
    posts: [
      {
        guid: 'post-business-banners',
        type: 'POST_BANNER',
        items: [
          {
            type: 'BANNER',
            banners: [banners.beforeSeven, banners.seafood, banners.bakery, banners.butcher],
          },
        ],
      },
    ],
  },
  {
    guid: 'business-wholesale',
    posts: [
      {
        guid: 'post-wholesale-today',
        type: 'POST_NORMAL',
        name: { th: 'ราคาส่งวันนี้ สำหรับร้านคุณ', en: 'Today’s wholesale prices' },
        link: { post: 'post-wholesale-today' },
        items: [
          {
            type: 'SKU',
            modelName: 'wholesale-today',
            products: [
              'chinese-kale-bag-1-kg',
              'pork-belly-pack-1-kg',
              'eggs-size-1-tray-30-eggs',
              'red-spur-chillies-bag-1-kg',
              'peeled-shrimp-pack-500-g',
              'garlic-large-bulbs-bag-1-kg',
              'cherry-tomatoes-selected-pack-1-kg',
              'chicken-breast-skinless-pack-1-kg',
              'limes-size-1-bag-1-kg',
              'jasmine-rice-sack-45-kg',
              'holy-basil-bag-500-g',
              'squid-pack-1-kg',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'business-categories',
    posts: [
      {
        guid: 'post-business-categories',
        type: 'POST_CATEGORY',
        name: { th: 'เลือกตามหมวด', en: 'Shop by category' },
        items: [{ type: 'CATEGORY', categories: allCategories }],
      },
    ],
  },
  {
    guid: 'business-hot-deals',
    posts: [
      {
        guid: 'post-business-hot-deals',
        type: 'POST_HOT_DEAL',
        name: { th: 'ดีลร้อนสัปดาห์นี้', en: 'Hot deals this week' },
        link: { post: 'post-business-hot-deals' },
        items: [
          {
            type: 'SKU',
            modelName: 'hot-deals-business',
            products: [
              'smoked-bacon-sliced-pack-500-g',
              'grated-mozzarella-bag-1-kg',
              'norwegian-salmon-fillet-pack-500-g',
              'oyster-sauce-bottle-800-g',
              'cashew-nuts-bag-500-g',
              'minced-beef-pack-500-g',
              'fresh-shiitake-pack-200-g',
              'chicken-drumsticks-pack-1-kg',
              'extra-virgin-olive-oil-bottle-1-l',
              'fresh-milk-bottle-2-l',
              'cherry-tomatoes-selected-pack-1-kg',
              'eggs-size-1-tray-30-eggs',
              'butter-croissants-pack-10-pcs',
              'green-oak-lettuce-bag-250-g',
              'hass-avocado-pack-2-pcs',
              'sauvignon-blanc-bottle-750-ml',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'business-promotions',
    posts: [
      {
        guid: 'post-business-promotions',
        type: 'POST_PROMOTIONS',
        name: { th: 'ซื้อครบ คุ้มกว่า', en: 'Buy more, pay less' },
        items: [
          {
            type: 'SKU',
            modelName: 'promotions-business',
            promotions: [
              'promotion-pork-weeks',
              'promotion-kitchen-basics',
              'promotion-tins',
              'promotion-chicken',
              'promotion-rice',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'business-thai-kitchen',
    posts: [
      {
        guid: 'post-thai-kitchen',
        type: 'POST_SPECIAL',
        name: { th: 'ครบสูตรต้มยำ', en: 'All for tom yum' },
        link: { post: 'post-thai-kitchen' },
        items: [
          {
            type: 'COVER_IMAGE',
            title: { th: 'ต้มยำกุ้ง\nครบในตะกร้าเดียว', en: 'Tom yum\nin one basket' },
            picture: 'thai-kitchen',
            link: { post: 'post-thai-kitchen' },
          },
          {
            type: 'SKU',
            modelName: 'recipe-tom-yum',
            products: tomYum,
          },
        ],
      },
    ],
  },
  {
    guid: 'business-brands',
    posts: [
      {
        guid: 'post-business-brands',
        type: 'POST_PREMIUM_BRAND',
        name: { th: 'แบรนด์ที่เชฟไว้ใจ', en: 'Brands that chefs trust' },
        items: [
          {
            type: 'PREMIUM_BRAND',
            brands: [
              brands.valden,
              brands.ferrando,
              brands.thaleo,
              brands.khaodee,
              brands.kinuka,
              brands.rimsuan,
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'business-highlights',
    posts: [
      {
        guid: 'post-brand-highlights',
        type: 'POST_BRAND_HIGHLIGHT',
        name: { th: 'คัดมาให้ครัวระดับพรีเมียม', en: 'Picked for fine kitchens' },
        link: { post: 'post-brand-highlights' },
        items: [
          {
            type: 'SKU',
            modelName: 'brand-highlights',
            highlights: [brands.thaleo, brands.valden, brands.ferrando, brands.kinuka],
          },
        ],
      },
    ],
  },
  {
    guid: 'business-new',
    posts: [
      {
        guid: 'post-business-new',
        type: 'POST_MINI',
        name: { th: 'สินค้าใหม่', en: 'New on the shelves' },
        link: { post: 'post-business-new' },
        items: [
          {
            type: 'SKU',
            modelName: 'new-products',
            products: [
              'butter-croissants-pack-10-pcs',
              'dark-chocolate-70-pack-1-kg',
              'hokkaido-scallops-pack-500-g',
              'parmesan-24-months-pack-200-g',
              'japanese-netted-melon-box-1-pcs',
              'smoked-duck-breast-pack-200-g',
              'king-oyster-mushrooms-box-1-kg',
              'coconut-water-crate-24-pcs',
            ],
          },
        ],
      },
      {
        guid: 'post-business-reorder-basics',
        type: 'POST_MINI',
        name: { th: 'ของแห้งยกลัง', en: 'Dry goods by the crate' },
        link: { post: 'post-business-reorder-basics' },
        items: [
          {
            type: 'SKU',
            modelName: 'by-the-crate',
            products: [
              'fish-sauce-crate-12-pcs',
              'white-sugar-sack-25-kg',
              'rice-bran-oil-tin-18-l',
              'coconut-milk-uht-crate-12-pcs',
              'spaghetti-no.-5-box-12-kg',
              'sea-salt-sack-10-kg',
            ],
          },
        ],
      },
    ],
  },
]

const household: MarketSection[] = [
  {
    guid: 'household-categories',
    posts: [
      {
        guid: 'post-household-categories',
        type: 'POST_CATEGORY',
        name: { th: 'วันนี้ทำอะไรกินดี', en: 'What are you cooking today?' },
        items: [{ type: 'CATEGORY', categories: allCategories }],
      },
    ],
  },
  {
    guid: 'household-hot-deals',
    posts: [
      {
        guid: 'post-household-hot-deals',
        type: 'POST_HOT_DEAL',
        name: { th: 'ดีลร้อนถึงวันอาทิตย์', en: 'Hot deals until Sunday' },
        link: { post: 'post-household-hot-deals' },
        items: [
          {
            type: 'SKU',
            modelName: 'hot-deals-household',
            products: [
              'strawberries-pack-250-g',
              'hass-avocado-pack-2-pcs',
              'fresh-milk-bottle-2-l',
              'nam-dok-mai-mangoes-bag-1-kg',
              'seedless-black-grapes-pack-500-g',
              'chicken-drumsticks-pack-1-kg',
              'peeled-shrimp-pack-500-g',
              'eggs-size-1-tray-30-eggs',
              'butter-croissants-pack-10-pcs',
              'navel-oranges-pack-4-pcs',
              'cherry-tomatoes-selected-pack-1-kg',
              'smoked-bacon-sliced-pack-500-g',
              'cashew-nuts-bag-500-g',
              'norwegian-salmon-fillet-pack-500-g',
              'green-oak-lettuce-bag-250-g',
              'minced-beef-pack-500-g',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'household-banners',
    posts: [
      {
        guid: 'post-household-banners',
        type: 'POST_BANNER',
        items: [
          {
            type: 'BANNER',
            banners: [banners.fruit, banners.vegetables, banners.bakery, banners.seafood],
          },
        ],
      },
    ],
  },
  {
    guid: 'household-week',
    posts: [
      {
        guid: 'post-household-week',
        type: 'POST_NORMAL',
        name: { th: 'ของสดสำหรับทั้งสัปดาห์', en: 'Fresh for the week' },
        link: { post: 'post-household-week' },
        items: [
          {
            type: 'SKU',
            modelName: 'weekly-basket',
            products: [
              'carrots-bag-500-g',
              'chicken-thighs-boneless-pack-1-kg',
              'eggs-size-1-pack-10-eggs',
              'broccoli-pack-500-g',
              'minced-pork-20-fat-pack-500-g',
              'cherry-tomatoes-selected-pack-250-g',
              'fresh-milk-bottle-830-ml',
              'sandwich-loaf-pack-500-g',
              'gros-michel-bananas-bunch-1-kg',
              'green-oak-lettuce-bag-250-g',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'household-promotions',
    posts: [
      {
        guid: 'post-household-promotions',
        type: 'POST_PROMOTIONS',
        name: { th: 'โปรโมชันประจำบ้าน', en: 'Offers for your kitchen' },
        items: [
          {
            type: 'SKU',
            modelName: 'promotions-household',
            promotions: [
              'promotion-dumplings',
              'promotion-chicken',
              'promotion-kitchen-basics',
              'promotion-rice',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'household-weekend',
    posts: [
      {
        guid: 'post-weekend-table',
        type: 'POST_SPECIAL',
        name: { th: 'โต๊ะวันหยุด', en: 'The weekend table' },
        link: { post: 'post-weekend-table' },
        items: [
          {
            type: 'COVER_IMAGE',
            title: { th: 'ชีสบอร์ด\nสำหรับคืนวันเสาร์', en: 'A cheese board\nfor Saturday night' },
            picture: 'weekend-table',
            link: { post: 'post-weekend-table' },
          },
          {
            type: 'SKU',
            modelName: 'weekend-table',
            products: [
              'emmental-pack-250-g',
              'parma-ham-pack-100-g',
              'french-baguettes-pack-3-pcs',
              'seedless-black-grapes-pack-500-g',
              'pitted-black-olives-jar-340-g',
              'longan-honey-jar-500-g',
            ],
          },
        ],
      },
    ],
  },
  {
    guid: 'household-brands',
    posts: [
      {
        guid: 'post-household-brands',
        type: 'POST_PREMIUM_BRAND',
        name: { th: 'แบรนด์โปรดของบ้าน', en: 'Brands that families love' },
        items: [
          {
            type: 'PREMIUM_BRAND',
            brands: [brands.rimsuan, brands.khaodee, brands.valden, brands.thaleo, brands.kinuka],
          },
        ],
      },
    ],
  },
  {
    guid: 'household-new',
    posts: [
      {
        guid: 'post-household-new',
        type: 'POST_MINI',
        name: { th: 'สินค้าใหม่', en: 'New on the shelves' },
        link: { post: 'post-household-new' },
        items: [
          {
            type: 'SKU',
            modelName: 'new-products',
            products: [
              'golden-kiwi-pack-4-pcs',
              'naruto-fish-cake-pack-160-g',
              'blueberries-pack-125-g',
              'natural-yoghurt-box-1-kg',
              'fresh-orange-juice-bottle-1-l',
              'sugar-snap-peas-pack-200-g',
              'riceberry-bag-1-kg',
            ],
          },
        ],
      },
    ],
  },
]

export const marketPages = () => ({ business, household })
