import type { PostDetailData } from '../../src/features/market/post/postPage'
import { languageOf, serviceFault, type BackEndApp, type BackEndContext } from '../app'
import { promotionRecord } from '../cart'
import { skuRecord } from '../catalogue'
import { contents } from '../contents'
import { pictureAddress } from '../images'
import { brands, type MarketItem } from '../seed/marketPages'
import type { ContentPost } from '../seed/posts'
import type { World } from '../world'

/** The page of each post: those that editors wrote, and those of promotions, brands and market lists. */
export function postRoutes(app: BackEndApp, world: World) {
  const { actionOf, sizes, skus, banner, promotionImage } = contents(world)

  /** The categories by which the customer can filter the products; none if there is only one. */
  function categoriesOf(c: BackEndContext, products: ReturnType<typeof skus>) {
    const roots = world.categories.filter(({ guid }) =>
      products.some(({ rootCategoryGuid }) => rootCategoryGuid === guid),
    )
    const records = roots.map(({ guid, name }) => ({ guid, name: name[languageOf(c)] }))
    return records.length > 1 ? records : []
  }

  function written(c: BackEndContext, post: ContentPost): PostDetailData {
    const frame = {
      guid: post.guid,
      type: post.type,
      name: post.name[languageOf(c)],
      modelName: 'chosen-by-editors',
      banners: post.banners?.map((each) => banner(c, each)),
    }
    if (post.type === 'POST_IMAGE') {
      const action = actionOf(c, post.link)
      return {
        ...frame,
        image: {
          sizes: sizes(c, `covers/${post.picture}`),
          action: action && { ...action, name: post.button[languageOf(c)] },
        },
        promoCodeGuid: post.promoCode,
      }
    }
    const products =
      'count' in post
        ? world.products.slice(0, post.count).map((product) => skuRecord(c, world, product))
        : skus(c, post.products)
    const categories = categoriesOf(c, products)
    return post.type === 'POST_HIGHLIGHT_SKU'
      ? { ...frame, categories, highlightSkus: products }
      : { ...frame, categories, skus: products }
  }

  function promotionPost(c: BackEndContext, guid: string): PostDetailData | undefined {
    const promotion = world.promotions.find((each) => each.guid === guid)
    if (!promotion) return undefined
    const products = world.products.filter((product) => product.promotion === guid)
    const others = world.promotions.filter((each) => each !== promotion)
    const status = promotion.isFull ? 'FULL' : 'ACTIVE'
    const record = promotionRecord(c, world, promotion, status, promotion.minimumQuantity)
    return {
      guid,
      type: 'POST_PROMOTION',
      name: promotion.title[languageOf(c)],
      description: promotion.description[languageOf(c)],
      promotionGUID: guid,
      promotion: record,
      skus: products.map((product) => skuRecord(c, world, product)),
      promotionPost: { promotions: others.flatMap((each) => promotionImage(c, each.guid)) },
    }
  }

  function brandPost(c: BackEndContext, guid: string): PostDetailData | undefined {
    const brand = Object.values(brands).find((each) => each.guid === guid)
    if (!brand) return undefined
    const its = world.products
      .filter(({ category }) => category.slug === brand.category)
      .sort(
        (left, right) => Number(right.guid === brand.product) - Number(left.guid === brand.product),
      )
      .map((product) => skuRecord(c, world, product))
    return {
      guid,
      type: 'POST_BRAND',
      name: brand.description[languageOf(c)],
      modelName: 'brand',
      brand: {
        title: brand.name,
        thumbnail: pictureAddress(c, `brands/${brand.name.toLowerCase()}`),
      },
      banners: [
        banner(c, { guid: `banner-${guid}`, name: brand.description, picture: brand.banner }),
      ],
      highlightSkus: its.slice(0, 4),
      skus: its.slice(4),
      action: actionOf(c, { category: brand.category }),
    }
  }

  const productsIn = (item: MarketItem) => {
    if ('products' in item) return item.products
    return 'highlights' in item ? item.highlights.map(({ product }) => product) : []
  }

  /** A product list of the market pages, as a page of its own. */
  function marketPost(c: BackEndContext, guid: string): PostDetailData | undefined {
    const post = Object.values(world.marketPages)
      .flat()
      .flatMap((section) => section.posts)
      .find((each) => each.guid === guid)
    if (!post) return undefined
    const products = skus(c, post.items.flatMap(productsIn))
    return {
      guid,
      type: post.type,
      name: post.name?.[languageOf(c)],
      categories: categoriesOf(c, products),
      skus: products,
    }
  }

  function postOf(c: BackEndContext) {
    const guid = c.req.param('guid') ?? ''
    const own = world.posts.find((each) => each.guid === guid)
    const post = own
      ? written(c, own)
      : (promotionPost(c, guid) ?? brandPost(c, guid) ?? marketPost(c, guid))
    if (!post) throw serviceFault(404, 'POST_NOT_FOUND', 'No such post')
    return post
  }

  app.get('/api/content/posts/:guid', (c) => {
    const post = postOf(c)
    const direction = { 'price:asc': 1, 'price:desc': -1 }[c.req.query('sort') ?? '']
    if (!direction) return c.json(post)
    const sorted = (list: PostDetailData['skus']) =>
      list?.sort(
        (left, right) =>
          direction * ((left.sellingPrice?.price ?? 0) - (right.sellingPrice?.price ?? 0)),
      )
    return c.json({ ...post, skus: sorted(post.skus), highlightSkus: sorted(post.highlightSkus) })
  })

  app.get('/api/content/posts/:guid/skus', (c) => {
    const { skus: products = [], highlightSkus = [], modelName } = postOf(c)
    return c.json({ skus: [...highlightSkus, ...products], modelName })
  })
}
