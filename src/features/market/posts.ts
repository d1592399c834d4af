import { inPath } from '../../core/requestAddresses'
import type { Sku } from '../product/sku'
import type { PageAction } from './pageActions'
import type { PostType } from './postTypes'

/** Kinds of data behind the items of a post. */
export const ItemType = {
  Banner: 'BANNER',
  Category: 'CATEGORY',
  CoverImage: 'COVER_IMAGE',
  PremiumBrand: 'PREMIUM_BRAND',
  Sku: 'SKU',
} as const
export type ItemType = (typeof ItemType)[keyof typeof ItemType]

/** A page that editors lay out: sections one below the other, each with posts side by side. */
export interface ContentPage {
  layout?: { sections?: ContentSection[] }
  totalRecord?: number
}

export interface ContentSection {
  guid: string
  name?: string
  /** The place that analytics report for the section's posts. */
  seq: number
  action?: PageAction | null
  columns?: ContentColumn[] | null
}

export interface ContentColumn {
  post: PostRecord
}

export interface PostRecord {
  guid: string
  name?: string
  title?: string
  type: PostType
  action?: PageAction | null
  items?: PostItem[]
}

/** One list or picture of a post; its data has an address of its own. */
export interface PostItem {
  type?: ItemType
  /** The path may hold one placeholder in braces, which stands for the guid of the post. */
  dataEndpoint?: { path?: string }
}

/** What a content service answers with for a list. */
export interface ContentRecordList<Item> {
  records?: Item[]
  totalRecord?: number
}

/** The products of an item, and the model that chose them. */
export interface PostSkuList {
  skus?: Sku[]
  modelName?: string
}

/** What every event of a post's list carries. */
export interface PostTrackingContext {
  post_name?: string
  post_guid?: string
  post_type?: PostType
}

export const trackingContext = ({ name, guid, type }: PostRecord): PostTrackingContext => ({
  post_name: name,
  post_guid: guid,
  post_type: type,
})

/** Where an item's data lies, below the address of the order-management service. */
export function itemAddress({ dataEndpoint }: PostItem, postGuid = '', language: string) {
  const path = (dataEndpoint?.path ?? '').replace(/\{.*\}/s, () => inPath(postGuid))
  return `${path}${path.includes('?') ? '&' : '?'}language=${language}`
}
