import type { Texts } from '../app'

interface Campaign {
  id: number
  kind: 'sale' | 'brand' | 'recipe'
  name: Texts
  /** On the image server; a name ending in "*" has a picture for each language. */
  picture: string
  /** A small, square picture. */
  square?: string
  /**
   * The products of the campaign: all in the root categories with these numbers, or those with
   * these guids.
   */
  categories?: number[]
  products?: string[]
  /** How a recipe is cooked, as HTML. */
  recipe?: Texts
}

/** The ingredients of tom yum goong, by their guids. */
export const tomYum = [
  'tiger-prawns-pack-1-kg',
  'lemongrass-bag-1-kg',
  'kaffir-lime-leaves-pack-100-g',
  'young-galangal-bag-250-g',
  'bird-s-eye-chillies-bag-100-g',
  'limes-size-1-bag-500-g',
  'button-mushrooms-pack-200-g',
  'fish-sauce-bottle-700-ml',
]

/** The campaigns of the older market pages. */
export const campaigns: Campaign[] = [
  {
    id: 1,
    kind: 'sale',
    name: { th: 'วัตถุดิบอาหารไทย', en: 'Thai kitchen' },
    picture: 'banners/before-seven-*',
    categories: [1, 3, 4],
  },
  {
    id: 2,
    kind: 'sale',
    name: { th: 'ของติดครัว', en: 'Pantry' },
    picture: 'banners/bakery-*',
    categories: [5, 6],
  },
  {
    id: 3,
    kind: 'sale',
    name: { th: 'ผลไม้ตามฤดูกาล', en: 'Fruit in season' },
    picture: 'banners/fruit-week-*',
    categories: [2],
  },
  {
    id: 11,
    kind: 'brand',
    name: { th: 'Thaleo', en: 'Thaleo' },
    picture: 'brands/thaleo',
    categories: [4],
  },
  {
    id: 12,
    kind: 'brand',
    name: { th: 'Rimsuan', en: 'Rimsuan' },
    picture: 'brands/rimsuan',
    categories: [1],
  },
  {
    id: 13,
    kind: 'brand',
    name: { th: 'Valden', en: 'Valden' },
    picture: 'brands/valden',
    categories: [5],
  },
  {
    id: 21,
    kind: 'recipe',
    name: { th: 'ต้มยำกุ้ง', en: 'Tom yum goong' },
    picture: 'banners/seafood-*',
    square: 'products/shrimp',
    products: tomYum,
    recipe: {
      th: '<h2>วิธีทำ</h2><ol><li>ต้มหัวกุ้งกับน้ำ 10&nbsp;นาที แล้วกรอง</li><li>ใส่ตะไคร้ ข่า ใบมะกรูด และเห็ด</li><li>ใส่กุ้ง ปิดไฟ แล้วปรุงด้วย<b>น้ำมะนาว</b>และน้ำปลา</li></ol><p>สำหรับ 4 ที่</p>',
      en: '<h2>How to cook it</h2><ol><li>Boil the prawn heads for 10&nbsp;minutes and strain the broth.</li><li>Add lemongrass, galangal, lime leaves and mushrooms.</li><li>Add the prawns, take the pot off the heat and season with <b>lime juice</b> &amp; fish sauce.</li></ol><p>Serves 4.</p>',
    },
  },
  {
    id: 22,
    kind: 'recipe',
    name: { th: 'ชีสบอร์ดคืนวันเสาร์', en: 'Saturday cheese board' },
    picture: 'banners/bakery-*',
    square: 'products/cheese',
    products: [
      'emmental-pack-250-g',
      'parma-ham-pack-100-g',
      'french-baguettes-pack-3-pcs',
      'seedless-black-grapes-pack-500-g',
      'pitted-black-olives-jar-340-g',
      'longan-honey-jar-500-g',
    ],
    recipe: {
      th: '<p>นำชีสออกจากตู้เย็น <strong>30 นาที</strong>ก่อนเสิร์ฟ</p><ul><li>จัดชีสให้ห่างกัน</li><li>วางองุ่นและมะกอกไว้ตรงกลาง</li></ul>',
      en: '<p>Take the cheese out of the fridge <strong>30 minutes</strong> before your guests come.</p><ul><li>Leave room between the pieces.</li><li>Grapes and olives go in the middle.</li></ul>',
    },
  },
]
