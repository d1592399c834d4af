import { DAY_MS } from '../time'
import type { Texts } from './categories'

/** A code that takes something off an order. */
export interface PromoCode {
  guid: string
  code: string
  title: Texts
  description: Texts
  /** Only an active code can be collected or used. */
  status: 'ACTIVE' | 'INACTIVE'
  discountType: 'FIXED' | 'PERCENTAGE'
  /** In baht or percent. */
  volume: number
  /** ISO texts. */
  startDate: string
  endDate: string
  /** How often it can still be used or collected. */
  remainingQuantity: number
  /** The least that the products must cost, before VAT. */
  minimumTotal?: number
  /** Only businesses, or only households, may use it. */
  for?: 'BUSINESS' | 'HOUSEHOLD'
  /** Products that are reduced already don't count. */
  isWithoutReduced?: boolean
  /** Ids of the customers who have it in their wallets. */
  wallets: number[]
}

/** Their periods lie around the day on which the back end starts. */
export function promoCodes(now: number): PromoCode[] {
  const day = (days: number) => new Date(now + days * DAY_MS).toISOString()
  const everyone = [101, 102, 103, 104]
  const running = { status: 'ACTIVE', startDate: day(-10), endDate: day(30) } as const

  return [
    {
      guid: 'promo-code-rimklong',
      code: 'RIMKLONG100',
      title: { th: 'ลด ฿100 ทั้งบิล', en: '฿100 off your order' },
      description: { th: 'เมื่อซื้อครบ 1,000 บาท', en: 'From 1,000 baht' },
      ...running,
      discountType: 'FIXED',
      volume: 100,
      minimumTotal: 1000,
      remainingQuantity: 500,
      wallets: everyone,
    },
    {
      guid: 'promo-code-fresh',
      code: 'FRESH10',
      title: { th: 'ลด 10%', en: '10% off' },
      description: { th: 'ไม่รวมสินค้าที่ลดราคาอยู่แล้ว', en: 'Not on products that are reduced already' },
      ...running,
      discountType: 'PERCENTAGE',
      volume: 10,
      isWithoutReduced: true,
      remainingQuantity: 200,
      wallets: everyone,
    },
    {
      guid: 'promo-code-kitchen',
      code: 'KITCHEN300',
      title: { th: 'ร้านอาหาร ลด ฿300', en: '฿300 off for restaurants' },
      description: {
        th: 'เฉพาะร้านอาหาร เมื่อซื้อครบ 5,000 บาท',
        en: 'Restaurants only, from 5,000 baht',
      },
      ...running,
      discountType: 'FIXED',
      volume: 300,
      minimumTotal: 5000,
      for: 'BUSINESS',
      remainingQuantity: 80,
      wallets: [101, 103, 104],
    },
    {
      guid: 'promo-code-home',
      code: 'HOME50',
      title: { th: 'ทำกินเอง ลด ฿50', en: '฿50 off for home cooks' },
      description: { th: 'เฉพาะลูกค้าทั่วไป ไม่มีขั้นต่ำ', en: 'Households only, no minimum' },
      ...running,
      discountType: 'FIXED',
      volume: 50,
      for: 'HOUSEHOLD',
      remainingQuantity: 300,
      wallets: [102],
    },
    {
      guid: 'promo-code-songkran',
      code: 'SONGKRAN15',
      title: { th: 'สงกรานต์ ลด 15%', en: 'Songkran, 15% off' },
      description: { th: 'หมดเขตแล้ว', en: 'Has ended' },
      status: 'ACTIVE',
      startDate: day(-60),
      endDate: day(-3),
      discountType: 'PERCENTAGE',
      volume: 15,
      remainingQuantity: 40,
      wallets: everyone,
    },
    {
      guid: 'promo-code-market',
      code: 'MARKET80',
      title: { th: 'ตลาดสด ลด ฿80', en: '฿80 off fresh produce' },
      description: { th: 'เมื่อซื้อครบ 800 บาท', en: 'From 800 baht' },
      ...running,
      discountType: 'FIXED',
      volume: 80,
      minimumTotal: 800,
      remainingQuantity: 150,
      // Still to be collected.
      wallets: [],
    },
    {
      guid: 'promo-code-flash',
      code: 'FLASH200',
      title: { th: 'แฟลชเซล ลด ฿200', en: 'Flash sale, ฿200 off' },
      description: { th: 'สิทธิ์เต็มแล้ว', en: 'All taken' },
      ...running,
      discountType: 'FIXED',
      volume: 200,
      remainingQuantity: 0,
      wallets: [],
    },
  ]
}
