import { reportCrash } from '../../../engagement/crashReporting'
import type { OlderItem } from './olderCart'
import {
  createBarketNonVatePoes,
  createBarketPoes,
  updateRecheckPriceLanguageItemCarts,
} from './orderLines'
import { calAllVat, calculateDiscount, summaryResOrderInfo, type PromoItem } from './orderSummary'

jest.mock('../../../engagement/crashReporting')

const line = (item_price: number, fields: Partial<OlderItem> = {}, quantity = 1) => ({
  item: { item_id: item_price, item_price, ...fields },
  quantity,
})
const taxed = { item_is_vat: 1 }
const goods = [line(300, taxed), line(300)]
const promo = (data: PromoItem['data']): PromoItem => ({ is_success: true, data })

it.each([
  ['a percentage', { discount_type: 'percent', discount_rate: 10, item_price: 100 }, 60],
  ['a capped rate', { discount_type: 'percent', discount_rate: '10', item_price: 50 }, 50],
  ['an uncapped rate', { discount_type: 'percent', discount_rate: 10, item_price: null }, 60],
  ['an amount', { discount_type: 'baht', item_price: 80 }, 80],
  ['no amount', {}, 0],
])('takes %s off the total', (_, data, discount) => {
  expect(calculateDiscount({ promoItem: promo(data), carts: goods, isGrand: true })).toBe(discount)
  expect(calculateDiscount({ promoItem: promo(data), carts: [], isGrand: true })).toBe(0)
  const summary = summaryResOrderInfo(null, goods, true, promo(data))
  expect(summary.total).toBe(600 - discount)
  expect(summary.totalWithVat).toBeCloseTo((600 - discount) * 1.035)
})

it('charges for delivery below the minimum, and for the boxes', () => {
  const tiers = [
    { minimum: 500, shippingcost: 80 },
    { minimum: 1000, shippingcost: 50 },
  ]
  const box = { cost: 20, vat: 1.4 }
  const summary = (code?: PromoItem['data'], isFreeDate = false, lines = goods) =>
    summaryResOrderInfo(null, lines, true, promo(code), null, null, isFreeDate, true, tiers, box)

  const boxes = 21.4
  expect(summary()).toMatchObject({ minAmount: 1000, shippingCost: 50, totalCartWithVat: 621 })
  expect(summary().totalWithVat).toBeCloseTo(621 + 53.5 + boxes)
  expect(summary({ is_discount_shipping: true, item_price: 30 }).totalWithVat).toBeCloseTo(
    621 + 21.4 + boxes,
  )
  expect(summary({ is_discount_shipping: true, item_price: 70 }).shippingCost).toBe(0)
  expect(summary({ is_free_shipping: true, item_price: 0 }).totalWithVat).toBeCloseTo(621 + boxes)
  expect(summary({ item_price: 900 }).totalWithVat).toBeCloseTo(53.5 + boxes)
  expect(summary(null, true)).toMatchObject({ minAmount: -1, shippingCost: 0 })
  expect(summary(null, false, []).totalWithVat).toBeCloseTo(boxes)
})

it('returns the minimum order of restaurants and households, and the supplier’s terms', () => {
  const reply = { data: { is_suspended: true, time_slots: ['6'], sup_order_end_time: '22:00' } }
  expect(summaryResOrderInfo(reply, [])).toMatchObject({
    noProduct: 0,
    minAmount: 499,
    isSuspend: true,
    timeSlots: ['6'],
    sup_order_end_time: '22:00',
    sup_disable_days: [],
  })
  const forHousehold = [null, [], true, null, null, null, false, true] as const
  expect(summaryResOrderInfo(...forHousehold).minAmount).toBe(1500)
})

it('calculates the VAT after a promo', () => {
  expect(calAllVat(goods, promo({ item_price: 100 }), 5, true)).toBeCloseTo(250 * 0.07 + 5)
  expect(calAllVat(goods, promo({ item_price: 900, is_free_shipping: true }), 5, true)).toBe(0)
  expect(calAllVat([], null)).toBe(0)
})

it('leaves out lines without a quantity, and reports them', () => {
  const lines = [line(300, taxed, 2), line(40, {}, 0)]
  expect(createBarketNonVatePoes(lines)).toMatchObject([{ item_id: 300, item_qty: 2, is_vat: 1 }])
  expect(reportCrash).toHaveBeenCalledWith('40 quantity : 0', 'Handled')
  expect(createBarketPoes(lines, true, promo({ item_id: 7, item_price: 50 }))).toMatchObject([
    { item_id: 300 },
    { item_id: 40 },
    { item_id: 7, item_qty: 1, is_promo: true },
  ])
})

it('copies the texts of a price check, and keeps a text that the check leaves empty', () => {
  const lines = [line(300, { item_name: 'Pork', pack_size: '1 kg' })]
  const reply = { data: { items: [{ item_id: 300, item_name: 'หมู', pack_size: '' }] } }
  expect(updateRecheckPriceLanguageItemCarts(reply, lines)[0].item).toMatchObject({
    item_name: 'หมู',
    pack_size: '1 kg',
    item_price: 300,
  })
  expect(updateRecheckPriceLanguageItemCarts({ data: {} }, lines)).toBe(lines)
})
