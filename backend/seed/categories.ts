import type { Texts } from '../app'

export interface Category {
  id: number
  guid: string
  slug: string
  name: Texts
  /** Name of a product picture. */
  picture: string
  parent?: Category
  children: Category[]
}

type Row = [slug: string, th: string, en: string, picture: string, children?: Row[]]

const rows: Row[] = [
  // prettier-ignore
  ['vegetables', 'ผัก', 'Vegetables', 'kale', [
    ['leafy-greens', 'ผักใบ', 'Leafy greens', 'kale'],
    ['tomatoes-peppers', 'มะเขือเทศและพริกหวาน', 'Tomatoes and peppers', 'tomato'],
    ['roots-onions', 'หัวและหอม', 'Roots and onions', 'onion'],
    ['herbs-chillies', 'สมุนไพรและพริก', 'Herbs and chillies', 'chilli'],
    ['mushrooms-others', 'เห็ดและผักผล', 'Mushrooms and more', 'mushroom'],
  ]],
  // prettier-ignore
  ['fruits', 'ผลไม้', 'Fruit', 'mango', [
    ['tropical-fruit', 'ผลไม้เขตร้อน', 'Tropical fruit', 'pineapple'],
    ['citrus-orchard', 'ส้มและผลไม้สวน', 'Citrus and orchard', 'orange'],
    ['berries-melons', 'เบอร์รีและเมลอน', 'Berries and melons', 'strawberry'],
  ]],
  // prettier-ignore
  ['meat', 'เนื้อสัตว์', 'Meat', 'pork', [
    ['pork', 'หมู', 'Pork', 'pork'],
    ['beef-lamb', 'เนื้อวัวและแกะ', 'Beef and lamb', 'beef'],
    ['poultry', 'ไก่และเป็ด', 'Poultry', 'chicken'],
    ['cured-meat', 'ไส้กรอกและแฮม', 'Cured meat', 'bacon'],
  ]],
  // prettier-ignore
  ['seafood', 'อาหารทะเล', 'Seafood', 'shrimp', [
    ['shrimp-shellfish', 'กุ้งและหอย', 'Shrimp and shellfish', 'shrimp'],
    ['fish', 'ปลา', 'Fish', 'fish'],
    ['squid-crab', 'ปลาหมึกและปู', 'Squid and crab', 'squid'],
    ['prepared-seafood', 'อาหารทะเลแปรรูป', 'Prepared seafood', 'fishcake'],
  ]],
  // prettier-ignore
  ['eggs-dairy', 'ไข่และนม', 'Eggs and dairy', 'egg', [
    ['eggs', 'ไข่', 'Eggs', 'egg'],
    ['milk-cream', 'นมและครีม', 'Milk and cream', 'milk'],
    ['butter-cheese', 'เนยและชีส', 'Butter and cheese', 'cheese'],
  ]],
  // prettier-ignore
  ['dry-goods', 'ของแห้งและเครื่องปรุง', 'Dry goods', 'rice', [
    ['rice-noodles', 'ข้าวและเส้น', 'Rice and noodles', 'rice'],
    ['sauces-seasoning', 'ซอสและเครื่องปรุง', 'Sauces and seasoning', 'salt'],
    ['tins-jars', 'กระป๋องและขวดแก้ว', 'Tins and jars', 'tomato-tin'],
    ['beans-nuts', 'ถั่วและเมล็ดพืช', 'Beans and nuts', 'beans'],
    ['bakery', 'เบเกอรี่', 'Bakery', 'bread'],
  ]],
  // prettier-ignore
  ['beverages', 'เครื่องดื่ม', 'Drinks', 'juice', [
    ['juices', 'น้ำผลไม้', 'Juices', 'juice'],
    ['beer-wine', 'เบียร์และไวน์', 'Beer and wine', 'wine'],
  ]],
]

/** The root categories with their children. */
export function categories(): Category[] {
  let id = 0
  const build = ([slug, th, en, picture, children = []]: Row, parent?: Category): Category => {
    id += 1
    const guid = `category-${slug}`
    const category: Category = { id, guid, slug, name: { th, en }, picture, parent, children: [] }
    category.children = children.map((child) => build(child, category))
    return category
  }
  return rows.map((row) => build(row))
}

/** A category and everything below it. */
export const withDescendants = (category: Category): Category[] => [
  category,
  ...category.children.flatMap(withDescendants),
]
