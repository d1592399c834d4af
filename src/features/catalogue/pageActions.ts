import { ActionType, TargetType } from './sku'

/** Where a tap on a piece of content leads. */
export interface PageAction {
  type?: ActionType
  /** Label of the action's button, where a page shows one. */
  name?: string
  target?: PageActionTarget
}

export interface PageActionTarget {
  type?: TargetType
  data?: PageActionData
}

/** Which fields are there depends on the type of the target. */
export interface PageActionData {
  id?: string
  /** Kind of the post that an action leads to. */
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

/** The screen that an internal link opens; a target without one opens nothing. */
export function getInternalPathFromAction(target?: PageActionTarget) {
  const data = target?.data
  switch (target?.type) {
    case TargetType.Post:
      return { route: 'PostDetail', params: { postId: data?.id } } as const
    case TargetType.Category:
      return {
        route: 'ProductCategory',
        params: { name: data?.name, category: data?.slug },
      } as const
    default:
      return undefined
  }
}

export function getExternalPathFromAction(target?: PageActionTarget) {
  return target?.type === TargetType.Url ? target.data?.url : undefined
}
