import type { ComponentProps } from 'react'

import { NavigationService } from '../../core/NavigationService'
import { RouteName } from '../../core/routes'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import {
  getSelectItemPayload,
  getSelectPromotionPayload,
  getSwipePostItemListEventPayload,
  getViewItemListPayload,
  type ReportedPost,
} from '../../engagement/payloads'
import { store } from '../../state/store'
import type { AddToCartControl } from '../cart/AddToCartControl'
import { reportedWithList } from '../cart/cartTracking'
import type { Sku, SkuCategory } from '../product/sku'
import {
  ActionType,
  createPageAction,
  openPageAction,
  TargetType,
  type PageAction,
} from './pageActions'
import type { PostRecord } from './posts'
import { PostType } from './postTypes'

/** Any record with a page action: a post, banner, brand or promotion. */
export interface ActionRecord {
  guid?: string
  name?: string
  title?: string
  type?: string
  action?: PageAction | null
}

export interface CategoryRecord extends SkuCategory {
  imageSquareSrc?: string
  /** The ids of the category and its parents, joined by "-". A single id may be a number. */
  externalId?: string | number
}

type EventTracking = ComponentProps<typeof AddToCartControl>['eventTracking']

/**
 * Called by the components that draw posts. Each handler reports the press or swipe and then opens
 * what was pressed.
 */
export interface PostHandlers {
  /** For a post, cover, banner or highlighted brand. */
  onBrowseAllPress: (record: ActionRecord, modelName?: string) => void
  /** For a brand or promotion. */
  onLinkPress: (record: ActionRecord) => void
  onCategoryPress: (category: CategoryRecord) => void
  onItemPress: (sku: Sku, modelName?: string) => void
  onSwiped: (isForward: boolean, modelName?: string) => void
  onViewedItemList: (skus?: readonly Sku[], modelName?: string) => void
  EventTrackingProps: EventTracking
}

const screenName = () => store.getState().nav.routeName

/** For lists of these types, an event says that the list was seen, but not what it contains. */
const viewEvents: Partial<
  Record<PostType, 'view_categories' | 'view_banner' | 'view_brands' | 'view_promotion_banners'>
> = {
  POST_CATEGORY: 'view_categories',
  POST_BANNER: 'view_banner',
  POST_PREMIUM_BRAND: 'view_brands',
  POST_PROMOTIONS: 'view_promotion_banners',
}

function reportView(post: PostRecord, skus: readonly Sku[], position: number, modelName: string) {
  const payload = getViewItemListPayload({
    post,
    skus,
    position,
    modelName,
    screenName: screenName(),
  })
  if (!payload.post_type) return
  const { items: _items, ...postFields } = payload
  const viewEvent = viewEvents[post.type]
  if (viewEvent) FirebaseAnalytics.logViewSwimlanePost(viewEvent, postFields)
  else FirebaseAnalytics.logViewItemList(payload)
}

/** Reports the selection if it stays inside the app, and carries out the page action. */
export function followAction(record: ActionRecord, position = 0, modelName = '') {
  const { type, target } = record.action ?? {}
  if (type === ActionType.InternalLink) {
    if (target?.type === TargetType.Category) {
      MoEngageEventTracker.selectCategoryContent(target.data ?? {})
    }
    FirebaseAnalytics.logSelectPromotion(getSelectPromotionPayload(record, position, modelName))
    MoEngageEventTracker.selectPromotion({ ...record, sequence: position, modelName })
  }
  openPageAction(record.action ?? undefined)
}

const postsWithPage: (string | undefined)[] = [
  PostType.POST_NORMAL,
  PostType.POST_SPECIAL,
  PostType.POST_BRAND_HIGHLIGHT,
  PostType.POST_MINI,
]

function reportPost({ guid, name, title, type, action }: ActionRecord) {
  const report = (post_name?: string, post_type?: string) =>
    FirebaseAnalytics.logSelectPost({ post_guid: guid, post_name, post_type })
  if (postsWithPage.includes(type)) report(name, type)
  if (action?.target?.data?.type === PostType.POST_BRAND) report(title, PostType.POST_BRAND)
}

/** The page action that opens a category, with the fields that analytics needs. */
const categoryAction = (category: CategoryRecord) =>
  createPageAction({
    actionType: ActionType.InternalLink,
    targetType: TargetType.Category,
    data: {
      ...category,
      product_category_id: String(category.externalId ?? '')
        .split('-')
        .filter(Boolean),
      product_category_name: category.name,
    },
  })

function openProduct(post: PostRecord, sku: Sku, modelName = '') {
  if (!sku.sellerSkuID) return
  FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.MARKET, post, 0, modelName))
  MoEngageEventTracker.selectItem({ ...post, sequence: 0, modelName }, sku)
  NavigationService.navigate('ProductDetail', { item_id: sku.sellerSkuID, item: sku })
}

/** The handlers for one post. `seq` is the position of its section on the page. */
export function postHandlers(post: PostRecord, seq: number): PostHandlers {
  const toldPost = (modelName = ''): ReportedPost => ({ ...post, modelName, sequence: seq })
  return {
    onBrowseAllPress(record, modelName) {
      reportPost(record)
      followAction(record, seq, modelName)
    },
    onLinkPress: (record) => followAction(record),
    onCategoryPress: (category) => followAction(categoryAction(category)),
    onItemPress: (sku, modelName) => openProduct(post, sku, modelName),
    onSwiped: (_isForward, modelName) =>
      FirebaseAnalytics.logSwipePostItems(getSwipePostItemListEventPayload(toldPost(modelName))),
    onViewedItemList: (skus = [], modelName = '') => reportView(post, skus, seq, modelName),
    EventTrackingProps: reportedWithList((modelName) => ({
      post: toldPost(modelName),
      position: seq,
      screenName: screenName(),
    })),
  }
}
