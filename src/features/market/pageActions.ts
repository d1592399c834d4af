import type { ValueOf } from '../../core/enumerations'
import { NavigationService } from '../../core/NavigationService'
import { handleOpenUrl } from '../../core/openUrl'
import type { RouteParams } from '../../core/routes'

/** The kinds of targets that a page action can have. */
export const TargetType = {
  Section: 'SECTION',
  Page: 'PAGE',
  Post: 'POST',
  Sku: 'SKU',
  Category: 'CATEGORY',
  Url: 'URL',
  PremiumBrand: 'PREMIUM_BRAND',
} as const
export type TargetType = ValueOf<typeof TargetType>

/** What pressing a piece of content with a page action does. */
export const ActionType = {
  InternalLink: 'INTERNAL_LINK',
  External: 'EXTERNAL_LINK',
  ScrollTo: 'SCROLL_TO',
} as const
export type ActionType = ValueOf<typeof ActionType>

/** What pressing a piece of content does, and what it opens. */
export interface PageAction {
  type?: ActionType
  /** Label of the action's button, where a page shows one. */
  name?: string
  target?: PageActionTarget
}

interface PageActionTarget {
  type?: TargetType
  data?: PageActionData
}

/** The fields depend on the type of the target. */
interface PageActionData {
  id?: string
  /** The kind of the post that the action opens. */
  type?: string
  guid?: string
  name?: string
  slug?: string
  url?: string
  product_category_id?: string[]
  product_category_name?: string
}

interface PageActionParts<Data extends PageActionData> {
  actionType: ActionType
  targetType: TargetType
  data: Data
}

export function createPageAction<Data extends PageActionData>({
  actionType,
  targetType,
  data,
}: PageActionParts<Data>) {
  return { action: { target: { data, type: targetType }, type: actionType } }
}

export function getPageItemSize(targetType: TargetType) {
  return targetType === TargetType.PremiumBrand ? { minWidth: 138, minHeight: 150 } : undefined
}

/**
 * The screen and params for an internal link, or undefined if its target has no screen. If a value
 * is missing, the screen opens without it, as it would with a deep link.
 */
export function getInternalPathFromAction(target?: PageActionTarget) {
  const data = target?.data
  switch (target?.type) {
    case TargetType.Post:
      return {
        route: 'PostDetail',
        params: { postId: data?.id } as RouteParams['PostDetail'],
      } as const
    case TargetType.Category: {
      // Name all params: a category screen that is already open keeps the old value of any missing
      // one.
      const params = {
        name: data?.name,
        category: data?.slug,
        subCategory: undefined,
        fromPost: undefined,
      } as RouteParams['ProductCategory']
      return { route: 'ProductCategory', params } as const
    }
    default:
      return undefined
  }
}

export function getExternalPathFromAction(target?: PageActionTarget) {
  return target?.type === TargetType.Url ? target.data?.url : undefined
}

/** Carries out a page action: opens a screen, opens an address outside the app, or does nothing. */
export function openPageAction({ type, target }: PageAction = {}) {
  if (type === ActionType.External) void handleOpenUrl(getExternalPathFromAction(target))
  if (type !== ActionType.InternalLink) return
  const path = getInternalPathFromAction(target)
  if (path?.route === 'PostDetail') NavigationService.navigate(path.route, path.params)
  if (path?.route === 'ProductCategory') NavigationService.navigate(path.route, path.params)
}
