import type { Sku, SkuCategory, UniversalUnit } from '../src/features/product/sku'
import { type BackEndContext, type Language, languageOf } from './app'
import { pictureAddress } from './images'
import type { Category } from './seed/categories'
import type { Customer } from './seed/customers'
import type { Product } from './seed/products'
import { measures } from './seed/units'
import type { World } from './world'

const messages = {
  'next-day': {
    type: 'INFO',
    title: { th: 'สั่งล่วงหน้า 1 วัน', en: 'Order one day ahead' },
    description: { th: 'ผลิตสดตามคำสั่งซื้อ', en: 'Made fresh to order' },
  },
  limited: {
    type: 'WARNING',
    title: { th: 'สินค้ามีจำนวนจำกัด', en: 'Limited supply' },
    description: { th: 'ผลผลิตปีนี้น้อยกว่าปกติ', en: 'This year’s harvest was small' },
  },
} as const

export const roundToSatang = (amount: number) => Math.round(amount * 100) / 100

/** Customers with private prices (`is_private_only`) get them for three products out of four. */
const hasPrivatePrice = (product: Product) => Number(product.sellerSkuID) % 4 !== 0

/** What a customer pays for one unit of a product. All sums of the back end use this price. */
export function sellingPriceFor(product: Product, customer?: Customer) {
  const { price: publicPrice, originalPrice = publicPrice, discount, vatRate } = product
  const isPrivate = customer?.record.is_private_only === true && hasPrivatePrice(product)
  const price = isPrivate ? Math.round(originalPrice * 0.88) : publicPrice
  const withoutVat = (amount: number) => roundToSatang(amount / (1 + vatRate))

  const type = customer?.record.is_hidden_price
    ? 'MASKED'
    : isPrivate
      ? 'PRIVATE'
      : discount
        ? 'DISCOUNT'
        : 'PUBLIC'
  return {
    price,
    priceExVAT: withoutVat(price),
    originalPrice,
    originalPriceExVAT: withoutVat(originalPrice),
    currencyCode: 'THB',
    type,
    discount: type === 'DISCOUNT' ? discount : null,
  } as const
}

/** A category with its parents; callers that show children add them. */
export const categoryRecord = (category: Category, language: Language): SkuCategory => ({
  guid: category.guid,
  slug: category.slug,
  name: category.name[language],
  parent: category.parent ? categoryRecord(category.parent, language) : null,
})

const isInStock = ({ stock }: Product) => stock === undefined || stock > 0

/** The kind of goods, which is the first word of the picture's name: "pork" for "pork-belly". */
const kindOf = ({ picture }: Product) => picture.split('-')[0]

/**
 * Products that can replace another one: of the same kind, or if there are none, of the same
 * category.
 */
export function substitutesOf(world: World, product: Product): Product[] {
  const neighbours = world.products.filter(
    ({ category, name }) => category === product.category && name.en !== product.name.en,
  )
  const alike = neighbours.filter((neighbour) => kindOf(neighbour) === kindOf(product))
  return (alike.length > 0 ? alike : neighbours).slice(0, 4)
}

function universalUnit({ conversionVolume }: Product, price: number): UniversalUnit {
  const kilograms = conversionVolume / 1000
  const name = measures.kg.name
  const perKilogram = { th: 'กิโลกรัม', en: 'kg' }
  return {
    maxUnitValue: kilograms,
    pricePerUnit: roundToSatang(price / kilograms),
    languages: [
      { code: 'TH', type: 'UNIVERSAL_SOURCE_UNIT', name: name.th },
      { code: 'EN', type: 'UNIVERSAL_SOURCE_UNIT', name: name.en },
      { code: 'TH', type: 'UNIVERSAL_TARGET_UNIT', name: perKilogram.th },
      { code: 'EN', type: 'UNIVERSAL_TARGET_UNIT', name: perKilogram.en },
    ],
  }
}

/** A product as the services show it to the customer who asks, in the language asked for. */
export function skuRecord(c: BackEndContext, world: World, product: Product) {
  const language = languageOf(c)
  const sellingPrice = sellingPriceFor(product, c.get('customer'))
  const promotion = world.promotions.find(({ guid }) => guid === product.promotion)
  const message = product.message && messages[product.message]
  const texts = {
    name: product.name[language],
    description: product.description[language],
    sellingSize: product.sellingSize[language],
  }
  return {
    guid: product.guid,
    sellerSkuID: product.sellerSkuID,
    ...texts,
    languages: [texts],
    images: [{ src: pictureAddress(c, `products/${product.picture}`) }],
    category: categoryRecord(product.category, language),
    rootCategoryGuid: (product.category.parent ?? product.category).guid,
    labels: product.labels.map((name) => ({ name })),
    sellingPrice,
    sellingUnit: product.sellingUnit,
    conversionUnit: product.conversionUnit,
    conversionVolume: product.conversionVolume,
    remainingAmount: product.stock ?? null,
    quotaLimitStatus: product.stock === undefined ? undefined : 'LIMIT',
    hasAvailableSubstitute: substitutesOf(world, product).some(isInStock),
    isSellByWeight: product.isSellByWeight,
    universalUnit: product.isSellByWeight ? universalUnit(product, sellingPrice.price) : null,
    deliveryTemperature: product.isColdChain ? 'COLD_CHAIN' : 'AMBIENT',
    visibilityScope: product.isForBusinessesOnly ? 'B2B_ONLY' : 'PUBLIC',
    specialMessages: message
      ? [
          {
            type: message.type,
            title: message.title[language],
            description: message.description[language],
          },
        ]
      : [],
    promotion: promotion
      ? {
          guid: promotion.guid,
          title: promotion.title[language],
          description: promotion.description[language],
          status: 'ACTIVE',
        }
      : null,
  } satisfies Sku
}

/** Separates a product's id from the number of a copy, which `swell` makes to lengthen a search. */
const copyMark = '~'

/** The product with a guid, which may be the guid of a copy that `swell` has made. */
export const productByGuid = (world: World, guid: string) =>
  world.products.find((product) => product.guid === guid.split(copyMark)[0])

export function productBySellerId(world: World, sellerSkuID: string | number) {
  const [id, copy] = String(sellerSkuID).split(copyMark)
  const found = world.products.find((product) => product.sellerSkuID === id)
  return found && copy ? copyOf(found, copy) : found
}

const copyOf = (product: Product, copy: string | number): Product => ({
  ...product,
  guid: `${product.guid}${copyMark}${copy}`,
  sellerSkuID: `${product.sellerSkuID}${copyMark}${copy}`,
})

/** Repeats the found products until there are `total`. Each copy has a guid of its own. */
export function swell(found: Product[], total: number): Product[] {
  if (found.length === 0) return []
  return Array.from({ length: total }, (_, index) => {
    const product = found[index % found.length]
    const copy = Math.floor(index / found.length)
    return copy === 0 ? product : copyOf(product, copy)
  })
}

/** Latin words match from their beginning; Thai has no gaps between words and matches anywhere. */
function matcher(keyword: string) {
  const words = keyword.toLowerCase().split(/\s+/).filter(Boolean)
  const patterns = words.map((word) => {
    const text = word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
    return new RegExp(/^[a-z0-9]/.test(word) ? `\\b${text}` : text)
  })
  return (text: string) =>
    patterns.length > 0 && patterns.every((pattern) => pattern.test(text.toLowerCase()))
}

/** Products by name, then those of a category with that name; a seller's id finds its product. */
export function findProducts(world: World, keyword: string): Product[] {
  const byId = productBySellerId(world, keyword.trim())
  if (byId) return [byId]

  const matches = matcher(keyword)
  const byName = world.products.filter(({ name }) => matches(`${name.en} ${name.th}`))
  const byCategory = world.products.filter(
    ({ category, name }) =>
      matches(`${category.name.en} ${category.name.th}`) && !matches(`${name.en} ${name.th}`),
  )
  return [...byName, ...byCategory]
}
