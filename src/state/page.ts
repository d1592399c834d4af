import { initialState } from './initialState'
import { get, operations } from './operation'

interface SectionQuery {
  /** "LifeStyle" for a household, "Browse" for a business. */
  pagename: 'LifeStyle' | 'Browse'
}

/** A banner, and where a press on it leads. */
export interface SectionBanner {
  src_mobile?: string
  src_ipad?: string
  can_click?: boolean
  /** "Normal" for the banner's own campaign, "WebView" or "External" for its link. */
  link_type?: string
  link?: string
  banner_id?: number
  campaign_id?: number
  campaign_name?: string
}

interface SectionCategory {
  product_category_id: number
  product_category_name?: string
  image_square_url?: string
}

/** A part of the older market page; its type names the one list or record that it has. */
export interface PageSection {
  id: number
  section_type?: string
  title?: string
  slide_section?: SectionBanner[]
  banner_image_section?: SectionBanner
  category_section?: SectionCategory[]
  campaign_item_section?: { campaign_id: number; campaign_name?: string }
  brand_section?: { campaign_id: number; campaign_name?: string; src_mobile?: string }[]
  promotion_section?: SectionBanner[]
}

export const page = operations(
  { section: { type: 'PAGE_SECTION', send: get<SectionQuery, PageSection[]> } },
  initialState.page,
)

export const { sectionAction, resetSectionAction } = page.actions
export const { sectionSaga, watchSectionSaga } = page.sagas

export const pageSagas = page.watchers()
