import { useReading } from '../../../core/requests'
import { oms } from '../../../core/services'
import { PostType, PreSearchType } from '../../market/postTypes'
import type { Sku, SkuCategory } from '../../product/sku'

export interface PreSearchCategory extends SkuCategory {
  imageSquareSrc?: string
}

/** A section that the search shows before the customer has typed. */
export interface PreSearchSection {
  name?: PreSearchType
  title?: string
  badges?: { name?: string }[]
  skus?: Sku[]
  categories?: PreSearchCategory[]
}

const sectionTypes = {
  [PreSearchType.UP_SELL]: 'upSellSection',
  [PreSearchType.CROSS_SELL_BY_CATE]: 'categorySection',
  [PreSearchType.CROSS_SELL_BY_ITEM]: 'recommendSection',
} as const
export type PreSearchSectionType = (typeof sectionTypes)[PreSearchType]

/** A section that the app can draw, with its names for analytics. */
export interface ShownPreSearchSection extends PreSearchSection {
  type: typeof PostType.PRE_SEARCH
  sectionType: PreSearchSectionType
  post: { name?: string; type: PreSearchType }
}

/** Leaves out sections of a kind that the app does not know. */
export function shownPreSearchSections(
  sections: readonly PreSearchSection[],
): ShownPreSearchSection[] {
  return sections.flatMap((section) => {
    const { name, title } = section
    const sectionType = name && sectionTypes[name]
    if (!sectionType) return []
    const post = { name: title, type: name }
    return [{ ...section, type: PostType.PRE_SEARCH, sectionType, post }]
  })
}

export type SectionHeights = Partial<Record<PreSearchSectionType, number>>

/** A section counts as seen this many points before its end. */
const BOTTOM_MARGIN = 8

/**
 * The sections that the customer has seen to the end. `lowestPointSeen` is the lowest point that
 * has been on the screen. For analytics the sections count in the order of `sectionTypes`, whatever
 * their order on the screen.
 */
export function seenSections(heights: SectionHeights, lowestPointSeen: number) {
  let end = 0
  return Object.values(sectionTypes).filter((sectionType) => {
    end += heights[sectionType] ?? 0
    return Math.round(lowestPointSeen) >= Math.round(end) - BOTTOM_MARGIN
  })
}

interface PreSearchReply {
  data?: PreSearchSection[]
}

export const getPreSearchSectionList = (language: string) =>
  oms.get<PreSearchReply>(
    'product/pre-search-recommendations',
    { language },
    { name: 'getPreSearchSectionList' },
  )

/** The sections for one customer, loaded each time the search opens. */
export function useGetPreSearchSectionList({
  isEnabled = false,
  language = 'th',
  userId = '',
}: {
  isEnabled?: boolean
  language?: string
  userId?: string
}) {
  return useReading(['pre-search', userId, language], () => getPreSearchSectionList(language), {
    enabled: isEnabled,
  })
}
