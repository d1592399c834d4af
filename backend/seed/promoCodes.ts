import type { Texts } from '../app'
import { DAY_MS } from '../time'

/** A code that takes something off an order. */
export interface PromoCode {
  guid: string
  code: string
  title: Texts
  /**
   * The conditions of the code. For a used code the app shows this text alone, so it names the
   * discount, too.
   */
  description: Texts
  /** Only an active code can be collected or used. */
  status: 'ACTIVE' | 'INACTIVE'
  discountType: 'FIXED' | 'PERCENTAGE'
  /** In baht or percent. */
  volume: number
  /** ISO texts. */
  startDate: string
  endDate: string
  /** How many orders may use it, each customer's once. */
  quantity: number
  /** The least that the products must cost, before VAT. */
  minimumTotal?: number
  /** Only businesses, or only households, may use it. */
  for?: 'BUSINESS' | 'HOUSEHOLD'
  /** Products that are reduced already don't count. */
  isWithoutReduced?: boolean
  /** Id of the only customer who may use it, where it is not for everybody. */
  owner?: number
  /** Ids of the customers who have collected it. */
  wallets: number[]
}

/** The promo codes at the start. Their dates are counted from the start of the back end. */
export function promoCodes(now: number): PromoCode[] {
  const day = (days: number) => new Date(now + days * DAY_MS).toISOString()
  const everyone = [101, 102, 103, 104]
  const running = { status: 'ACTIVE', startDate: day(-10), endDate: day(30) } as const

  return [
    {
      guid: 'promo-code-rimklong',
      code: 'RIMKLONG100',
      title: { th: 'ลด ฿100 ทั้งบิล', en: '฿100 off your order' },
      description: { th: 'ลด ฿100 เมื่อซื้อครบ ฿1,000', en: '฿100 off orders from ฿1,000' },
      ...running,
      discountType: 'FIXED',
      volume: 100,
      minimumTotal: 1000,
      quantity: 500,
      wallets: everyone,
    },
    {
      guid: 'promo-code-fresh',
      code: 'FRESH10',
      title: { th: 'ลด 10%', en: '10% off' },
      description: {
        th: 'ลด 10% ไม่รวมสินค้าที่ลดราคาอยู่แล้ว',
        en: '10% off, but not on products that are reduced already',
      },
      ...running,
      discountType: 'PERCENTAGE',
      volume: 10,
      isWithoutReduced: true,
      quantity: 200,
      wallets: everyone,
    },
    {
      guid: 'promo-code-kitchen',
      code: 'KITCHEN300',
      title: { th: 'ร้านอาหาร ลด ฿300', en: '฿300 off for restaurants' },
      description: {
        th: 'ร้านอาหารลด ฿300 เมื่อซื้อครบ ฿5,000',
        en: '฿300 off orders from ฿5,000, for restaurants',
      },
      ...running,
      discountType: 'FIXED',
      volume: 300,
      minimumTotal: 5000,
      for: 'BUSINESS',
      quantity: 80,
      wallets: [101, 103, 104],
    },
    {
      guid: 'promo-code-home',
      code: 'HOME50',
      title: { th: 'ทำกินเอง ลด ฿50', en: '฿50 off for home cooks' },
      description: {
        th: 'ลด ฿50 ไม่มีขั้นต่ำ เฉพาะลูกค้าทั่วไป',
        en: '฿50 off any order, for households',
      },
      ...running,
      discountType: 'FIXED',
      volume: 50,
      for: 'HOUSEHOLD',
      quantity: 300,
      wallets: [102],
    },
    {
      guid: 'promo-code-songkran',
      code: 'SONGKRAN15',
      title: { th: 'สงกรานต์ ลด 15%', en: 'Songkran, 15% off' },
      description: { th: 'ลด 15% ช่วงสงกรานต์', en: '15% off during Songkran' },
      status: 'ACTIVE',
      startDate: day(-60),
      endDate: day(-3),
      discountType: 'PERCENTAGE',
      volume: 15,
      quantity: 40,
      wallets: everyone,
    },
    {
      guid: 'promo-code-payday',
      code: 'PAYDAY120',
      title: { th: 'เงินเดือนออก ลด ฿120', en: 'Payday, ฿120 off' },
      description: { th: 'ลด ฿120 ช่วงเงินเดือนออก', en: '฿120 off around payday' },
      status: 'ACTIVE',
      startDate: day(-45),
      endDate: day(-2),
      discountType: 'FIXED',
      volume: 120,
      quantity: 1000,
      wallets: [],
    },
    {
      guid: 'promo-code-market',
      code: 'MARKET80',
      title: { th: 'ตลาดสด ลด ฿80', en: '฿80 off fresh produce' },
      description: { th: 'ลด ฿80 เมื่อซื้อครบ ฿800', en: '฿80 off orders from ฿800' },
      ...running,
      discountType: 'FIXED',
      volume: 80,
      minimumTotal: 800,
      quantity: 150,
      // No customer has collected this code yet.
      wallets: [],
    },
    {
      guid: 'promo-code-flash',
      code: 'FLASH200',
      title: { th: 'แฟลชเซล ลด ฿200', en: 'Flash sale, ฿200 off' },
      description: { th: 'ลด ฿200 ช่วงแฟลชเซล', en: '฿200 off during the flash sale' },
      ...running,
      discountType: 'FIXED',
      volume: 200,
      quantity: 0,
      wallets: [],
    },
  ]
}
