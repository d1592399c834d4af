import { compareThai } from '../core/thaiSort'
import { groupByCateCarts, mergeLastOrderWithHistory, updateCartUtil } from './cartLines'
import type { ProductItem } from './productItem'

const item = (item_id: number | string, fields: Partial<ProductItem> = {}): ProductItem => ({
  item_id,
  ...fields,
})

it('changes and removes lines whatever the type of their ids, and adds none', () => {
  const lines = [{ item: item(12), quantity: 1 }]
  expect(updateCartUtil(lines, { item: item('12'), quantity: 0 })).toEqual([])
  expect(updateCartUtil(lines, { item: item('12'), quantity: 3 })).toEqual([
    { item: item(12), quantity: 3 },
  ])
  expect(updateCartUtil(lines, { item: item(5), quantity: 3 })).toEqual(lines)
  expect(lines[0]?.quantity).toBe(1)
})

it('lists each product once', () => {
  const merged = mergeLastOrderWithHistory([item(1), item(2)], [item(2), item(3)])
  expect(merged.map(({ item_id }) => item_id)).toEqual([1, 2, 3])
})

it('groups the cart and what could be ordered again by category', () => {
  const meat = { product_category_id: 12, product_category_name: 'Meat' }
  const herbs = { product_category_id: 3, product_category_name: 'Herbs' }
  const carts = [{ item: item(1, { ...meat, item_name_key: 'หมู' }), quantity: 2 }]
  const favourites = [
    item(1, meat),
    item(2, { ...meat, item_name_key: 'เนื้อ' }),
    item(3, { ...meat, res_is_private_only: 1, is_private_only: 0 }),
    item(4),
  ]
  const history = [item(2, meat), item(5, herbs)]

  const { orderList, sectionList } = groupByCateCarts(carts, favourites, history, [
    { product_category_id: 12, seqno: 1 },
    { product_category_id: 3, seqno: 2 },
  ])

  expect(orderList.map(({ quantity }) => quantity)).toEqual([2, 0, 0, 0])
  expect(
    sectionList.map(({ product_category_id, data }) => [product_category_id, ids(data)]),
  ).toEqual([
    ['', [4]],
    ['12', [2, 1]],
    ['3', [5]],
  ])
  const withoutTable = groupByCateCarts(carts, favourites, history)
  expect(withoutTable.sectionList.map((section) => section.product_category_id)).toEqual([
    '3',
    '12',
    '',
  ])
})

const ids = (lines: { item: ProductItem }[]) => lines.map((line) => line.item.item_id)

it('sorts Thai words as a dictionary does', () => {
  const words = [
    'แตงกวา',
    'ไก่',
    'กุ้ง',
    'หมูสับ',
    'เห็ด',
    'เนื้อ',
    'กะเพรา',
    'Apple',
    'ข้าว',
    'โหระพา',
    'ขิง',
    'เกลือ',
    'น้ำปลา',
    'ใบมะกรูด',
    'นม',
    'butter',
    'หอมใหญ่',
  ]
  const dictionary = [...words].sort(new Intl.Collator('th').compare)
  expect([...words].sort(compareThai)).toEqual(dictionary)
})
