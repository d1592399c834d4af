import type { Texts } from '../app'

/** A promotion: `minimumQuantity` units of its products earn the reward. */
export interface Promotion {
  guid: string
  title: Texts
  description: Texts
  minimumQuantity: number
  /** Whether other customers have used up the promotion. */
  isFull?: boolean
  reward:
    | { type: 'DISCOUNT'; discount: { type: 'FIXED' | 'PERCENTAGE'; volume: number } }
    | { type: 'FREE_SKU'; guid: string; quantity: number }
}

const baht = (volume: number): Promotion['reward'] => ({
  type: 'DISCOUNT',
  discount: { type: 'FIXED', volume },
})
const percent = (volume: number): Promotion['reward'] => ({
  type: 'DISCOUNT',
  discount: { type: 'PERCENTAGE', volume },
})

/** Products name their promotion by its guid. */
export const promotions = (): Promotion[] => [
  {
    guid: 'promotion-tins',
    title: { th: 'ซื้อ 6 ลด ฿60', en: 'Buy 6, save ฿60' },
    description: {
      th: 'ซื้อมะเขือเทศกระป๋องครบ 6 ชิ้น ลดทันที 60 บาท',
      en: 'Six tins of tomatoes, 60 baht off at once',
    },
    minimumQuantity: 6,
    reward: baht(60),
  },
  {
    guid: 'promotion-pork-weeks',
    title: { th: 'ซื้อ 5 ลด 10%', en: 'Buy 5, save 10%' },
    description: { th: 'สันคอและสันนอกหมูครบ 5 แพ็ค ลด 10%', en: 'Five packs of pork, 10% off' },
    minimumQuantity: 5,
    reward: percent(10),
  },
  {
    guid: 'promotion-kitchen-basics',
    title: { th: 'ซื้อ 4 ลด ฿20', en: 'Buy 4, save ฿20' },
    description: {
      th: 'หอม กระเทียม มะนาว คละกันครบ 4 ถุง ลด 20 บาท',
      en: 'Any four bags of onions, garlic or limes, 20 baht off',
    },
    minimumQuantity: 4,
    reward: baht(20),
  },
  {
    guid: 'promotion-chicken',
    title: { th: 'ซื้อ 3 แถมซีอิ๊วขาว', en: 'Buy 3, get soy sauce' },
    description: {
      th: 'อกไก่หรือสะโพกไก่ครบ 3 แพ็ค รับซีอิ๊วขาว 1 ขวด',
      en: 'Three packs of chicken bring a bottle of light soy sauce',
    },
    minimumQuantity: 3,
    reward: { type: 'FREE_SKU', guid: 'light-soy-sauce-bottle-700-ml', quantity: 1 },
  },
  {
    guid: 'promotion-dumplings',
    title: { th: 'ซื้อ 2 แถม 1', en: 'Buy 2, get 1 free' },
    description: {
      th: 'เกี๊ยวกุ้งครบ 2 แพ็ค รับเพิ่ม 1 แพ็ค',
      en: 'Two packs of dumplings, a third one free',
    },
    minimumQuantity: 2,
    reward: { type: 'FREE_SKU', guid: 'shrimp-dumplings-pack-12-pcs', quantity: 1 },
  },
  {
    guid: 'promotion-rice',
    title: { th: 'ซื้อ 2 ลด ฿30', en: 'Buy 2, save ฿30' },
    description: {
      th: 'ข้าวหอมมะลิและน้ำมันรำข้าวครบ 2 ชิ้น ลด 30 บาท',
      en: 'Rice and rice bran oil together, 30 baht off',
    },
    minimumQuantity: 2,
    reward: baht(30),
  },
]
