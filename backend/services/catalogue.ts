import type { SkuCategory } from '../../src/features/product/sku'
import { languageOf, serviceFault, signedIn, type BackEndApp, type BackEndContext } from '../app'
import {
  categoryRecord,
  findProducts,
  productByGuid,
  productBySellerId,
  skuRecord,
  substitutesOf,
  swell,
} from '../catalogue'
import { pictureAddress } from '../images'
import { withDescendants, type Category } from '../seed/categories'
import type { Product } from '../seed/products'
import { units } from '../seed/units'
import type { World } from '../world'

/** One page of a list by the query's `page` and `limit`. */
function pageOf<Item>(c: BackEndContext, items: Item[], defaultLimit = 50) {
  const page = Math.max(1, Number(c.req.query('page') ?? 1))
  const limit = Math.max(1, Number(c.req.query('limit') ?? defaultLimit))
  return { items: items.slice((page - 1) * limit, page * limit), totalRecord: items.length }
}

/** Other packs of the same goods come later, so that the first page of a category shows its range. */
function firstPacksFirst(products: Product[]) {
  const packsSoFar = new Map<string, number>()
  const placed = products.map((product) => {
    const place = packsSoFar.get(product.name.en) ?? 0
    packsSoFar.set(product.name.en, place + 1)
    return { product, place }
  })
  return placed.sort((left, right) => left.place - right.place).map(({ product }) => product)
}

const onePerCategory = (products: Product[]) =>
  products.filter(
    ({ category }, index) => products.findIndex((each) => each.category === category) === index,
  )

/** A category with its picture and the given number of levels below it. */
function categoryWithChildren(
  category: Category,
  c: BackEndContext,
  levels: number,
): SkuCategory & { imageSquareSrc: string } {
  const children = levels > 0 ? category.children : []
  return {
    ...categoryRecord(category, languageOf(c)),
    imageSquareSrc: pictureAddress(c, `products/${category.picture}`),
    children: children.map((child) => categoryWithChildren(child, c, levels - 1)),
  }
}

const titles = {
  similar: { th: 'สินค้าที่ใกล้เคียง', en: 'Similar items' },
  upsell: { th: 'ซื้อแพ็คใหญ่คุ้มกว่า', en: 'Better value in a bigger pack' },
  upsellBadge: { th: 'เลือกมาเพื่อคุณ', en: 'Picked for you' },
  categories: { th: 'หมวดหมู่ที่น่าสนใจ', en: 'Categories to explore' },
  recommended: { th: 'สินค้าแนะนำ', en: 'Recommended products' },
}

export function catalogueRoutes(app: BackEndApp, world: World) {
  const allCategories = world.categories.flatMap(withDescendants)
  const records = (c: BackEndContext, products: Product[]) =>
    products.map((product) => skuRecord(c, world, product))

  app.get('/api/product/resources/units', (c) => {
    const language = languageOf(c)
    const { items, totalRecord } = pageOf(c, units, 100)
    return c.json({
      records: items.map(({ code, name, conversions }) => ({
        code,
        name: name[language],
        conversions: conversions.map(({ targetUnit, ...rule }) => ({
          ...rule,
          targetUnit: { name: targetUnit.name[language] },
        })),
      })),
      totalRecord,
    })
  })

  app.get('/api/product/suggestions', (c) => {
    const language = languageOf(c)
    const names = findProducts(world, c.req.query('keyword') ?? '').map(
      ({ name }) => name[language],
    )
    const suggestions = [...new Set(names)].slice(0, 10).map((name) => ({ name }))
    return c.json({ suggestions })
  })

  app.get('/api/product/skus/search', (c) => {
    const keyword = c.req.query('keyword') ?? ''
    const found = findProducts(world, keyword)
    const total = world.swollenSearches.get(keyword)
    const products = total === undefined ? found : swell(found, total)

    // A substitute follows each product that is sold out or nearly so.
    const withSubstitutes = c.req.query('includeSubstitute') === 'true' && found.length > 1
    const rows = products.flatMap((product) => {
      const row = { product, isSubstituteSku: false }
      const isScarce = product.stock !== undefined && product.stock < 10
      const substitutes = isScarce && withSubstitutes ? substitutesOf(world, product) : []
      const substitute = substitutes.find((each) => !found.includes(each)) ?? substitutes[0]
      return substitute ? [row, { product: substitute, isSubstituteSku: true }] : [row]
    })
    const { items, totalRecord } = pageOf(c, rows)
    return c.json({
      records: items.map(({ product, isSubstituteSku }) => ({
        ...skuRecord(c, world, product),
        isSubstituteSku,
      })),
      totalRecord,
    })
  })

  app.get('/api/product/skus/sponsors/search', (c) => {
    const found = findProducts(world, c.req.query('keyword') ?? '')
    const reduced = found.filter(({ discount }) => discount)
    const promoted = firstPacksFirst(found.filter(({ promotion }) => promotion))
    const sponsored = found.length > 4 ? [...reduced, ...promoted].slice(0, 2) : []
    const { items, totalRecord } = pageOf(c, sponsored, 20)
    return c.json({ records: records(c, items), totalRecord })
  })

  app.post('/api/product/skus/substitutes', async (c) => {
    const { sellerSkuIDs = [], limit = 100 } = await c.req.json<{
      sellerSkuIDs?: (string | number)[]
      limit?: number
    }>()
    const groupSubstituteSkus = sellerSkuIDs.map((id) => {
      const product = productBySellerId(world, id)
      const substitutes = product ? substitutesOf(world, product).slice(0, limit) : []
      return substitutes.map((substitute) => ({
        sellerSkuID: String(id),
        sku: skuRecord(c, world, substitute),
      }))
    })
    return c.json({ groupSubstituteSkus })
  })

  app.get('/api/product/skus/:guid/recommendations', (c) => {
    const product = productByGuid(world, c.req.param('guid'))
    if (!product) throw serviceFault(404, 'SKU_NOT_FOUND', 'No such product')
    const root = product.category.parent
    const others = world.products.filter(({ name }) => name.en !== product.name.en)
    const similar = [
      ...others.filter(({ category }) => category === product.category),
      ...others.filter(({ category }) => category !== product.category && category.parent === root),
    ].slice(0, 12)
    return c.json({
      guid: `similar-${product.guid}`,
      name: titles.similar[languageOf(c)],
      modelName: 'similar-items',
      sku: { records: records(c, similar), totalRecord: similar.length },
    })
  })

  /** Products by their sellers' ids, or those of a category. */
  app.get('/api/product/skus', (c) => {
    const { sellerSkuId, categorySlug, sort } = c.req.query()
    if (sellerSkuId !== undefined) {
      const products = sellerSkuId.split(',').flatMap((id) => productBySellerId(world, id) ?? [])
      const { items, totalRecord } = pageOf(c, products)
      return c.json({ records: records(c, items), totalRecord })
    }

    const category = allCategories.find(({ slug }) => slug === categorySlug)
    const wanted = category ? withDescendants(category) : []
    const products = firstPacksFirst(
      world.products.filter((product) => wanted.includes(product.category)),
    )
    if (sort === 'price:asc') products.sort((left, right) => left.price - right.price)
    if (sort === 'price:desc') products.sort((left, right) => right.price - left.price)
    const { items, totalRecord } = pageOf(c, products)
    return c.json({ records: records(c, items), totalRecord })
  })

  app.get('/api/product/categories/:slug', (c) => {
    const category = allCategories.find(({ slug }) => slug === c.req.param('slug'))
    if (!category) throw serviceFault(404, 'CATEGORY_NOT_FOUND', 'No such category')
    return c.json(categoryWithChildren(category, c, Number(c.req.query('maxChildrenLevel') ?? 1)))
  })

  /** What the search offers a customer before they type. */
  app.get('/api/product/pre-search-recommendations', (c) => {
    const isHousehold = signedIn(c).record.is_end_user
    const language = languageOf(c)
    const bigPacks = ['CRATE', 'SACK', 'TRAY']
    const isBig = ({ sellingUnit, conversionVolume }: Product) =>
      isHousehold
        ? sellingUnit === 'TRAY' || (sellingUnit === 'BAG' && conversionVolume === 1000)
        : bigPacks.includes(sellingUnit)
    const upsell = onePerCategory(world.products.filter(isBig))
    const recommended = world.products.filter(({ discount, stock }) => discount && stock !== 0)
    const section = (name: string, title: string, content: object) => ({
      name,
      title,
      badges: [],
      ...content,
    })
    return c.json({
      data: [
        section('UPSELL', titles.upsell[language], {
          badges: [{ name: titles.upsellBadge[language] }],
          skus: records(c, upsell.slice(0, 10)),
        }),
        section('CROSS_SELL_BY_CATE', titles.categories[language], {
          categories: world.categories
            .flatMap(({ children }) => children.slice(0, 2))
            .map((category) => categoryWithChildren(category, c, 0)),
        }),
        section('CROSS_SELL_BY_ITEM', titles.recommended[language], {
          skus: records(c, recommended.slice(0, 12)),
        }),
      ],
    })
  })
}
