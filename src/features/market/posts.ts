import { inPath } from '../../core/requestAddresses'
import type { Sku } from '../product/sku'
import type { PageAction } from './pageActions'
import type { PostType } from './postTypes'

/** The kinds of items in a post. */
export const ItemType = {
  Banner: 'BANNER',
  Category: 'CATEGORY',
  CoverImage: 'COVER_IMAGE',
  PremiumBrand: 'PREMIUM_BRAND',
  Sku: 'SKU',
} as const
export type ItemType = (typeof ItemType)[keyof typeof ItemType]

/** A page laid out by our editors: sections one below the other, each with posts side by side. */
export interface ContentPage {
  layout?: { sections?: ContentSection[] }
  totalRecord?: number
}

export interface ContentSection {
  guid: string
  name?: string
  /** The position of the section, which analytics reports for its posts. */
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

/** One list or picture of a post. Its data is loaded from an address of its own. */
export interface PostItem {
  type?: ItemType
  /** May contain one placeholder in braces, which is replaced by the guid of the post. */
  dataEndpoint?: { path?: string }
}

/** The reply of a content service with a list. */
export interface ContentRecordList<Item> {
  records?: Item[]
  totalRecord?: number
}

/** The products of an item, and the recommendation model that has chosen them. */
export interface PostSkuList {
  skus?: Sku[]
  modelName?: string
}

/** The fields that every event of a post's list contains. */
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

/** The address of an item's data, relative to the order-management service. */
export function itemAddress({ dataEndpoint }: PostItem, postGuid = '', language: string) {
  const path = (dataEndpoint?.path ?? '').replace(/\{.*\}/s, () => inPath(postGuid))
  return `${path}${path.includes('?') ? '&' : '?'}language=${language}`
}
