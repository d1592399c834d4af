import type { PageAction } from '../../src/features/market/pageActions'
import type { ContentPage, PostItem, PostRecord, SizedImage } from '../../src/features/market/posts'
import { languageOf, serviceFault, type BackEndApp, type BackEndContext } from '../app'
import { categoryRecord, productByGuid, skuRecord } from '../catalogue'
import { pictureAddress } from '../images'
import { withDescendants } from '../seed/categories'
import type { MarketBrand, MarketItem, MarketLink, MarketPost } from '../seed/marketPages'
import type { World } from '../world'

/** The market pages as their editor laid them out, and the data behind each item of their posts. */
export function marketRoutes(app: BackEndApp, world: World) {
  const allCategories = world.categories.flatMap(withDescendants)

  function actionOf(c: BackEndContext, link?: MarketLink): PageAction | undefined {
    if (!link) return undefined
    if ('url' in link) {
      return { type: 'EXTERNAL_LINK', target: { type: 'URL', data: { url: link.url } } }
    }
    const category = allCategories.find(({ slug }) => slug === link.category)
    if (!category) return undefined
    const { guid, slug, name } = category
    return {
      type: 'INTERNAL_LINK',
      target: { type: 'CATEGORY', data: { guid, slug, name: name[languageOf(c)] } },
    }
  }

  const postRecord = (c: BackEndContext, { guid, type, name, link, items }: MarketPost) =>
    ({
      guid,
      type,
      name: name?.[languageOf(c)],
      action: actionOf(c, link),
      items: items.map((item, index): PostItem => ({
        type: item.type,
        dataEndpoint: { path: `api/content/posts/{postId}/items/${index}` },
      })),
    }) satisfies PostRecord

  app.get('/api/content/pages/:kind', (c) => {
    const kind = c.req.param('kind')
    if (kind !== 'business' && kind !== 'household') {
      throw serviceFault(404, 'PAGE_NOT_FOUND', 'No such page')
    }
    const sections = world.marketPages[kind].map(({ guid, name, posts }, index) => ({
      guid,
      name: name?.[languageOf(c)],
      seq: index + 1,
      columns: posts.map((post) => ({ post: postRecord(c, post) })),
    }))
    return c.json({ layout: { sections }, totalRecord: 1 } satisfies ContentPage)
  })

  /** One picture serves all sizes; the image server fits it to the device. */
  const sizes = (c: BackEndContext, picture: string): SizedImage[] =>
    (['MOBILE', 'TABLET', 'DESKTOP'] as const).map((name) => ({
      name,
      url: pictureAddress(c, picture),
    }))

  const skus = (c: BackEndContext, guids: string[]) =>
    guids.flatMap((guid) => {
      const product = productByGuid(world, guid)
      return product ? skuRecord(c, world, product) : []
    })

  const highlight = (
    c: BackEndContext,
    { guid, name, description, product, link }: MarketBrand,
  ) => ({
    guid,
    title: name,
    description: description[languageOf(c)],
    thumbnail: pictureAddress(c, `brands/${name.toLowerCase()}`),
    highlightSku: skus(c, [product])[0],
    action: actionOf(c, link),
  })

  function promotionImage(c: BackEndContext, guid: string) {
    const promotion = world.promotions.find((each) => each.guid === guid)
    if (!promotion) return []
    return {
      guid,
      title: promotion.title[languageOf(c)],
      sizes: sizes(c, `posters/${guid}-${languageOf(c)}`),
      promotion: { guid, status: promotion.isFull ? 'FULL' : 'ACTIVE' },
      action: actionOf(c, promotionCategory(guid)),
    }
  }

  /** Until promotions have a page of their own, their card leads to the shelf of their products. */
  function promotionCategory(guid: string): MarketLink | undefined {
    const product = world.products.find(({ promotion }) => promotion === guid)
    return product && { category: product.category.slug }
  }

  function itemData(c: BackEndContext, item: MarketItem) {
    const language = languageOf(c)
    const list = <Item>(records: Item[]) => ({ records, totalRecord: records.length })
    switch (item.type) {
      case 'BANNER':
        return list(
          item.banners.map(({ guid, name, picture, link }) => ({
            guid,
            name: name[language],
            title: name[language],
            type: 'POST_BANNER',
            sizes: sizes(c, `banners/${picture}-${language}`),
            action: actionOf(c, link),
          })),
        )
      case 'CATEGORY':
        return list(
          item.categories.flatMap((slug) => {
            const category = allCategories.find((each) => each.slug === slug)
            if (!category) return []
            return {
              ...categoryRecord(category, language),
              externalId: String(category.id),
              imageSquareSrc: pictureAddress(c, `products/${category.picture}`),
            }
          }),
        )
      case 'COVER_IMAGE':
        return {
          name: item.title[language],
          banner: { sizes: sizes(c, `covers/${item.picture}`) },
          action: actionOf(c, item.link),
        }
      case 'PREMIUM_BRAND':
        return list(
          item.brands.map(({ guid, name, link }) => ({
            guid,
            name,
            sizes: sizes(c, `brands/${name.toLowerCase()}`),
            action: actionOf(c, link),
          })),
        )
      case 'SKU': {
        const { modelName } = item
        if ('products' in item) return { modelName, skus: skus(c, item.products) }
        if ('highlights' in item) {
          return { modelName, ...list(item.highlights.map((brand) => highlight(c, brand))) }
        }
        return { modelName, ...list(item.promotions.flatMap((guid) => promotionImage(c, guid))) }
      }
    }
  }

  app.get('/api/content/posts/:guid/items/:index', (c) => {
    const posts = Object.values(world.marketPages)
      .flat()
      .flatMap((section) => section.posts)
    const post = posts.find(({ guid }) => guid === c.req.param('guid'))
    const item = post?.items[Number(c.req.param('index'))]
    if (!item) throw serviceFault(404, 'POST_NOT_FOUND', 'No such post')
    return c.json(itemData(c, item))
  })
}
