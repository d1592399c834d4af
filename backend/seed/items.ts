import type { ProductItem } from '../../src/state/productItem'
import type { Language } from '../app'

/** Categories of the older product lists, in their order on the screen. */
const categories = [
  { id: 1, th: 'ผัก', en: 'Vegetables' },
  { id: 2, th: 'ผลไม้', en: 'Fruit' },
  { id: 3, th: 'เนื้อสัตว์', en: 'Meat' },
  { id: 4, th: 'อาหารทะเล', en: 'Seafood' },
  { id: 5, th: 'ไข่และนม', en: 'Eggs and dairy' },
  { id: 6, th: 'ของแห้ง', en: 'Dry goods' },
]

const items = [
  { id: 5001, category: 1, th: 'ผักคะน้า', en: 'Chinese kale', pack: '1 kg', price: 42 },
  { id: 5002, category: 1, th: 'มะเขือเทศ', en: 'Tomatoes', pack: '1 kg', price: 38, was: 45 },
  { id: 5003, category: 1, th: 'กระเทียมไทย', en: 'Thai garlic', pack: '500 g', price: 65 },
  { id: 5004, category: 2, th: 'มะม่วงน้ำดอกไม้', en: 'Nam Dok Mai mango', pack: '1 kg', price: 95 },
  { id: 5005, category: 2, th: 'มะนาว', en: 'Limes', pack: '20 pcs', price: 60, was: 80 },
  { id: 5006, category: 3, th: 'สันคอหมู', en: 'Pork collar', pack: '1 kg', price: 189 },
  { id: 5007, category: 3, th: 'อกไก่', en: 'Chicken breast', pack: '1 kg', price: 98 },
  { id: 5008, category: 4, th: 'กุ้งขาว', en: 'White shrimp', pack: '1 kg', price: 265, was: 290 },
  { id: 5009, category: 4, th: 'ปลาหมึกกล้วย', en: 'Squid', pack: '1 kg', price: 240 },
  { id: 5010, category: 5, th: 'ไข่ไก่ เบอร์ 2', en: 'Eggs, size 2', pack: '30 pcs', price: 129 },
  { id: 5011, category: 6, th: 'ข้าวหอมมะลิ', en: 'Jasmine rice', pack: '5 kg', price: 215 },
  { id: 5012, category: 6, th: 'น้ำปลา', en: 'Fish sauce', pack: '700 ml', price: 36 },
]

export const productCategories = (language: Language) =>
  categories.map(({ id, [language]: name }, index) => ({
    product_category_id: id,
    product_category_name: name,
    seqno: index + 1,
  }))

/** The products of the older requests; the services have their own, larger range. */
export const productItems = (language: Language): ProductItem[] =>
  items.map(({ id, category, price, was, pack, ...names }) => ({
    item_id: id,
    item_name: names[language],
    item_name_key: names.en,
    pack_size: pack,
    unit_name: pack,
    product_category_id: category,
    product_category_name: categories.find((each) => each.id === category)?.[language],
    item_price: price,
    item_price_inc_vat: price,
    item_original_price_inc_vat: was ?? price,
    is_discount: was !== undefined,
    is_private_only: false,
    res_is_private_only: false,
  }))
