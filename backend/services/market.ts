import type { ContentPage, PostItem, PostRecord } from '../../src/features/market/posts'
import { languageOf, serviceFault, type BackEndApp, type BackEndContext } from '../app'
import { categoryRecord } from '../catalogue'
import { contents } from '../contents'
import { pictureAddress } from '../images'
import type { MarketBrand, MarketItem, MarketPost } from '../seed/marketPages'
import type { World } from '../world'

/** The market pages as their editor laid them out, and the data behind each item of their posts. */
export function marketRoutes(app: BackEndApp, world: World) {
  const { allCategories, actionOf, sizes, skus, banner, promotionImage } = contents(world)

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

  const highlight = (c: BackEndContext, { guid, name, description, product }: MarketBrand) => ({
    guid,
    title: name,
    description: description[languageOf(c)],
    thumbnail: pictureAddress(c, `brands/${name.toLowerCase()}`),
    highlightSku: skus(c, [product])[0],
    action: actionOf(c, { post: guid }),
  })

  function itemData(c: BackEndContext, item: MarketItem) {
    const language = languageOf(c)
    const list = <Item>(records: Item[]) => ({ records, totalRecord: records.length })
    switch (item.type) {
      case 'BANNER':
        return list(item.banners.map((each) => banner(c, each)))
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
          item.brands.map(({ guid, name }) => ({
            guid,
            name,
            sizes: sizes(c, `brands/${name.toLowerCase()}`),
            action: actionOf(c, { post: guid }),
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
