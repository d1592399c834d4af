import type { BackEndApp, Language, Texts } from '../app'
import { baseOperations, pageOf, success, type OperationRequest } from '../baseApi'
import { productByGuid } from '../catalogue'
import { pictureAddress } from '../images'
import { itemCategories, productItems } from '../productItems'
import { campaigns } from '../seed/campaigns'
import type { World } from '../world'

type Campaign = (typeof campaigns)[number]

const picture = ({ c, language }: OperationRequest, name: string) =>
  pictureAddress(c, name.replace('*', language))

const campaignById = (id: unknown) => campaigns.find((campaign) => campaign.id === Number(id))
const campaignsOf = (kind: Campaign['kind']) => campaigns.filter((each) => each.kind === kind)

function campaignRecord(
  request: OperationRequest,
  { id, name, square, recipe, ...each }: Campaign,
) {
  return {
    campaign_id: id,
    campaign_name: name[request.language],
    image_url: picture(request, each.picture),
    image_square_url: picture(request, square ?? each.picture),
    ...(recipe && { content_html: recipe[request.language] }),
  }
}

/** The marketplace of the base API: one search behind all product lists, and the campaigns. */
export function marketPlaceRoutes(app: BackEndApp, world: World) {
  /** The `filter` for recommended products: those with a reduced price. */
  const RECOMMENDED = 2

  /** The products of a campaign, or all, whose name contains the words. */
  function found(request: OperationRequest) {
    const { query, keyword, campaign_id, filter } = request.values
    const words = String(query ?? keyword ?? '').toLowerCase()
    const { categories, products } = campaignById(campaign_id) ?? {}
    const ids = products?.map((guid) => Number(productByGuid(world, guid)?.sellerSkuID))
    return productItems(world, request).filter(
      ({ item_id, item_name, item_name_key, product_category_id, is_discount }) =>
        `${item_name} ${item_name_key}`.toLowerCase().includes(words) &&
        (!categories || categories.includes(product_category_id)) &&
        (!ids || ids.includes(item_id)) &&
        (filter !== RECOMMENDED || is_discount),
    )
  }

  /** The found products in one category (`category_id`). 0 or nothing means all categories. */
  function matches(request: OperationRequest) {
    const category = Number(request.values.category_id)
    return found(request).filter((item) => !category || item.product_category_id === category)
  }

  /** How many of the found products each category has. */
  function countedCategories(request: OperationRequest) {
    const items = found(request)
    return itemCategories(world, request).map((category) => {
      const { product_category_id: id } = category
      const count = items.filter((item) => item.product_category_id === id).length
      return { ...category, count }
    })
  }

  const campaignList = (request: OperationRequest, kind: Campaign['kind']) => ({
    product_category: countedCategories(request),
    campaign_category: campaignsOf(kind).map((campaign) => campaignRecord(request, campaign)),
  })

  baseOperations(app, {
    'POST MarketPlace/Search': (request) => ({
      ...success(pageOf(matches(request), request.values)),
      status: 200,
    }),
    'POST MarketPlace/SearchCampaignProduct': (request) =>
      success({
        ...pageOf(matches(request), request.values),
        categories: countedCategories(request),
        summarycampaigncategories: campaigns.map(({ id, name }) => ({
          campaign_id: id,
          campaign_name: name[request.language],
        })),
      }),
    'POST MarketPlace/SearchNewProduct': (request) =>
      success({
        items: productItems(world, request)
          .filter(({ is_discount }) => is_discount)
          .slice(0, 10),
      }),
    'POST MarketPlace/NewAutoComplete': (request) => {
      const items = matches(request)
      const categoryIds = items.map(({ product_category_id }) => product_category_id)
      const categories = itemCategories(world, request).filter(({ product_category_id }) =>
        categoryIds.includes(product_category_id),
      )
      return success({ items: items.slice(0, 10), categories })
    },
    'GET MarketPlace/GetAllCampaign': (request) => success(campaignList(request, 'sale')),
    'GET MarketPlace/GetAllLifeStyle': (request) => success(campaignList(request, 'sale')),
    'GET MarketPlace/GetAllRecipe': (request) => success(campaignList(request, 'recipe')),
    'GET MarketPlace/GetAllBanner': (request) =>
      success({ campaign_category: guestBanners(request) }),
    'GET Page/Section': (request) =>
      success(request.values.pagename === 'LifeStyle' ? lifeStyle(request) : browse(request)),
  })

  /** The banners for guests, with one for each kind of link. */
  function guestBanners(request: OperationRequest) {
    const { origin } = new URL(request.c.req.url)
    const banner = (type: string, name: Texts, file: string, href?: string) => ({
      campaign_id: 0,
      campaign_name: name[request.language],
      campaign_type: 'campaign',
      banner_type: type,
      banner_href: href,
      image_url: picture(request, `banners/${file}-*`),
    })
    const [kitchen, pantry] = campaigns
    return [
      { ...banner('Internal', kitchen.name, 'before-seven'), campaign_id: kitchen.id },
      banner(
        'WebView',
        { th: 'โปรโมชันของเดือนนี้', en: 'This month’s promotions' },
        'fruit-week',
        `${origin}/blog/morvella-promotion/`,
      ),
      { ...banner('Internal', pantry.name, 'bakery'), campaign_id: pantry.id },
      banner(
        'External',
        { th: 'สูตรต้มยำกุ้ง', en: 'Our tom yum goong' },
        'seafood',
        `${origin}/blog/recipes/tom-yum`,
      ),
      banner('Advertise', { th: 'ผักสดจากไร่', en: 'From the field' }, 'farm-vegetables'),
    ]
  }

  // The sections of the older market page.

  const bannerOf = (request: OperationRequest, file: string, link: object) => ({
    src_mobile: picture(request, file),
    src_ipad: picture(request, file),
    can_click: true,
    ...link,
  })

  const section = (id: number, section_type: string, names: [string, string], content: object) => ({
    id,
    section_type,
    names,
    ...content,
  })

  const campaignLink = ({ id, name }: Campaign, language: Language) => ({
    link_type: 'Normal',
    campaign_id: id,
    campaign_name: name[language],
  })

  function sectionsOf(request: OperationRequest) {
    const { c, language } = request
    const { origin } = new URL(c.req.url)
    const [kitchen, pantry, fruit] = campaigns
    return [
      section(1, 'BannerSlide', ['', ''], {
        slide_section: [
          bannerOf(request, 'banners/before-seven-*', campaignLink(kitchen, language)),
          bannerOf(request, 'banners/fruit-week-*', {
            link_type: 'WebView',
            link: `${origin}/blog/morvella-promotion/`,
          }),
          bannerOf(request, 'banners/seafood-*', {
            link_type: 'External',
            link: `${origin}/blog/recipes/tom-yum`,
          }),
          bannerOf(request, 'banners/farm-vegetables-*', { can_click: false }),
        ],
      }),
      section(2, 'Category', ['', ''], {
        category_section: itemCategories(world, request).map((category) => ({
          ...category,
          image_square_url: category.image_url,
        })),
      }),
      section(3, 'CampaignItems', [kitchen.name.th, kitchen.name.en], {
        campaign_item_section: campaignRecord(request, kitchen),
      }),
      section(4, 'BannerImage', [pantry.name.th, pantry.name.en], {
        banner_image_section: bannerOf(request, pantry.picture, campaignLink(pantry, language)),
      }),
      section(5, 'Brand', ['แบรนด์ที่เชฟไว้ใจ', 'Brands that chefs trust'], {
        brand_section: campaignsOf('brand').map((brand) => ({
          ...campaignRecord(request, brand),
          src_mobile: picture(request, brand.picture),
        })),
      }),
      section(6, 'Promotion', ['โปรโมชัน', 'Promotions'], {
        promotion_section: [kitchen, pantry, fruit].map((campaign) => ({
          ...bannerOf(request, campaign.picture, campaignLink(campaign, language)),
          banner_id: campaign.id,
        })),
      }),
    ].map(({ names: [th, en], ...each }) => ({ ...each, title: language === 'th' ? th : en }))
  }

  const browse = sectionsOf
  /** The page for households, which shows pictures first and categories last. */
  const lifeStyle = (request: OperationRequest) => {
    const [slides, categories, ...others] = sectionsOf(request)
    return [slides, ...others.toReversed(), categories]
  }
}
