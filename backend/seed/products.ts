import type { Language, Texts } from '../app'
import { withDescendants, type Category } from './categories'
import { goods } from './goods'
import { containers, measures, type Container, type Measure } from './units'

export interface Product {
  /** Made of the English name and the pack: "pork-loin-pack-1-kg". */
  guid: string
  sellerSkuID: string
  name: Texts
  description: Texts
  sellingSize: Texts
  picture: string
  category: Category
  /** In baht, with VAT. */
  price: number
  /** Before a discount; absent without one. */
  originalPrice?: number
  discount?: { type: 'BAHT' | 'PERCENTAGE'; amount: number }
  /** Fresh food is free of VAT. */
  vatRate: 0 | 0.07
  sellingUnit: string
  conversionUnit: string
  conversionVolume: number
  /** Units left; undefined means unlimited. */
  stock?: number
  labels: string[]
  isSellByWeight: boolean
  isColdChain: boolean
  isForBusinessesOnly: boolean
  /** Guid of the promotion that it takes part in. */
  promotion?: string
  message?: 'next-day' | 'limited'
}

const labelOf: Record<string, string> = {
  premium: 'PREMIUM',
  vegan: 'VEGAN_FESTIVAL',
  alcohol: 'ALCOHOL',
  spoilage: 'SPOILAGE',
  suppliers: 'MULTIPLE_SUPPLIER_VALDEN',
  showcase: 'NOT_BUYABLE',
}
/** Promotions that give a product instead of money have a badge of their own. */
const giftPromotions = ['promotion-chicken', 'promotion-dumplings']

/** The value behind a prefix: "from:jp" gives "jp". */
const valueOf = (traits: string[], prefix: string) =>
  traits.find((trait) => trait.startsWith(prefix))?.slice(prefix.length)

function labels(traits: string[]) {
  const country = valueOf(traits, 'from:')
  const promotion = valueOf(traits, 'promo:')
  return [
    ...traits.flatMap((trait) => labelOf[trait] ?? []),
    ...(country ? [`NATIONAL_FLAG_${country.toUpperCase()}`] : []),
    ...(promotion
      ? [giftPromotions.includes(promotion) ? 'PROMOTION_FREE_ITEMS' : 'PROMOTION']
      : []),
  ]
}

/** "-20%" or "-15" off a price, the new price in whole baht. */
function discounted(
  price: number,
  off?: string,
): Pick<Product, 'price' | 'originalPrice' | 'discount'> {
  if (!off) return { price }
  const amount = Number.parseInt(off, 10)
  const isPercentage = off.endsWith('%')
  return {
    price: isPercentage ? Math.round(price * (1 - amount / 100)) : price - amount,
    originalPrice: price,
    discount: { type: isPercentage ? 'PERCENTAGE' : 'BAHT', amount },
  }
}

const slugOf = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^a-z0-9.]+/g, '-')
    .replace(/^-|-$/g, '')

/** The products of one line of goods: one for each pack. */
function productsOf(line: string, category: Category): Omit<Product, 'sellerSkuID'>[] {
  const [picture, th, en, descriptionTh, descriptionEn, packs, traitText] = line
    .split('|')
    .map((cell) => cell.trim())
  const traits = traitText.split(' ')
  const root = category.parent ?? category
  const isFresh = ['vegetables', 'fruits', 'meat', 'seafood'].includes(root.slug)

  return packs.split(',').map((pack, index) => {
    const [container, amount, measure, price] = pack.trim().split(' ') as [
      Container,
      string,
      Measure,
      string,
    ]
    const isFirst = index === 0
    const stock = isFirst ? valueOf(traits, 'x') : undefined
    const { name: measureName, unit, factor } = measures[measure]
    const size = (language: Language) =>
      `${containers[container][language]} ${amount} ${measureName[language]}`
    return {
      guid: slugOf(`${en} ${pack.trim().split(' ').slice(0, 3).join(' ')}`),
      name: { th, en },
      description: { th: descriptionTh, en: descriptionEn },
      sellingSize: { th: size('th'), en: size('en') },
      picture,
      category,
      ...discounted(Number(price), isFirst ? valueOf(traits, '-') : undefined),
      vatRate: isFresh || category.slug === 'eggs' ? 0 : 0.07,
      sellingUnit: container.toUpperCase(),
      conversionUnit: unit,
      conversionVolume: Number(amount) * factor,
      // Fresh goods have a stock; dry goods are unlimited.
      stock: stock
        ? Number(stock)
        : isFresh
          ? 40 + ((th.length * 37 + index * 61) % 160)
          : undefined,
      labels: labels(traits),
      isSellByWeight: traits.includes('weight') && unit === 'GRAM',
      isColdChain: traits.includes('cold'),
      // The law keeps alcohol from households.
      isForBusinessesOnly: traits.includes('b2b') || traits.includes('alcohol'),
      promotion: valueOf(traits, 'promo:'),
      message: traits.find((trait) => trait === 'next-day' || trait === 'limited'),
    }
  })
}

/** All products, in the order in which a category shows them. */
export function products(categories: Category[]): Product[] {
  const bySlug = new Map(categories.flatMap(withDescendants).map((each) => [each.slug, each]))
  const all: Omit<Product, 'sellerSkuID'>[] = []
  let category: Category | undefined
  for (const line of goods.split('\n').filter(Boolean)) {
    if (line.startsWith('= ')) category = bySlug.get(line.slice(2))
    else if (category) all.push(...productsOf(line, category))
  }
  return all.map((product, index) => ({ ...product, sellerSkuID: String(100_001 + index) }))
}
