import type { SizedImage } from '../src/features/market/deviceImages'
import type { PromotionImageRecord } from '../src/features/market/home/PromotionImageList'
import type { PageAction } from '../src/features/market/pageActions'
import { languageOf, type BackEndContext } from './app'
import { productByGuid, skuRecord } from './catalogue'
import { pictureAddress } from './images'
import { withDescendants } from './seed/categories'
import { brands, type MarketBanner, type MarketLink } from './seed/marketPages'
import type { World } from './world'

/**
 * Builds what both the market pages and the pages of posts show: links, pictures, products and
 * banners.
 */
export function contents(world: World) {
  const allCategories = world.categories.flatMap(withDescendants)

  function typeOfPost(guid: string) {
    const is = (each: { guid: string }) => each.guid === guid
    if (world.promotions.some(is)) return 'POST_PROMOTION'
    if (Object.values(brands).some(is)) return 'POST_BRAND'
    const lists = Object.values(world.marketPages).flat()
    return [...world.posts, ...lists.flatMap(({ posts }) => posts)].find(is)?.type
  }

  function actionOf(c: BackEndContext, link?: MarketLink): PageAction | undefined {
    if (!link) return undefined
    if ('url' in link) {
      return { type: 'EXTERNAL_LINK', target: { type: 'URL', data: { url: link.url } } }
    }
    if ('post' in link) {
      const data = { id: link.post, type: typeOfPost(link.post) }
      return { type: 'INTERNAL_LINK', target: { type: 'POST', data } }
    }
    const category = allCategories.find(({ slug }) => slug === link.category)
    if (!category) return undefined
    const { guid, slug, name } = category
    return {
      type: 'INTERNAL_LINK',
      target: { type: 'CATEGORY', data: { guid, slug, name: name[languageOf(c)] } },
    }
  }

  /** One picture serves all sizes; the image server fits it to the device. */
  const sizes = (c: BackEndContext, picture: string): SizedImage[] =>
    (['MOBILE', 'TABLET', 'DESKTOP'] as const).map((name) => ({
      name,
      url: pictureAddress(c, picture),
    }))

  const skus = (c: BackEndContext, guids: readonly string[]) =>
    guids.flatMap((guid) => {
      const product = productByGuid(world, guid)
      return product ? skuRecord(c, world, product) : []
    })

  function banner(c: BackEndContext, { guid, name, picture, link }: MarketBanner) {
    const language = languageOf(c)
    return {
      guid,
      name: name[language],
      title: name[language],
      type: 'POST_BANNER',
      sizes: sizes(c, `banners/${picture}-${language}`),
      action: actionOf(c, link),
    }
  }

  function promotionImage(c: BackEndContext, guid: string): PromotionImageRecord[] {
    const promotion = world.promotions.find((each) => each.guid === guid)
    if (!promotion) return []
    const title = promotion.title[languageOf(c)]
    return [
      {
        guid,
        title,
        sizes: sizes(c, `posters/${guid}-${languageOf(c)}`),
        promotion: { guid, title, status: promotion.isFull ? 'FULL' : 'ACTIVE' },
        action: actionOf(c, { post: guid }),
      },
    ]
  }

  return { allCategories, actionOf, sizes, skus, banner, promotionImage }
}
