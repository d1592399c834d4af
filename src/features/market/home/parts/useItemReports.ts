import { useEffect, useEffectEvent } from 'react'

export interface Reporter {
  url: string
  /** True once the place of the item is visible. */
  isViewVisible?: boolean
  onEmpty: (url: string, isFailed: boolean) => void
  onUpdateModelName?: (modelName?: string) => void
}

interface ItemState {
  isLoading: boolean
  isEmpty: boolean
  /** The item could not be loaded, so it is unknown whether it is empty. */
  isFailed: boolean
  modelName?: string
  /** The content that the customer sees. `onSeen` is called only once there is some. */
  seen?: unknown
  onSeen?: () => void
}

/**
 * Reports to a post that an item has nothing to show, which recommendation model has chosen its
 * products, and that the customer has seen it.
 */
export function useItemReports(reporter: Reporter, item: ItemState) {
  const { isViewVisible = false } = reporter
  const { isLoading, isEmpty, isFailed, modelName, seen } = item
  const hasNothing = !isLoading && isEmpty
  const reportEmpty = useEffectEvent(() => reporter.onEmpty(reporter.url, isFailed))
  const reportModel = useEffectEvent(() => reporter.onUpdateModelName?.(modelName))
  const reportSeen = useEffectEvent(() => item.onSeen?.())

  useEffect(() => {
    if (hasNothing) reportEmpty()
  }, [hasNothing])

  useEffect(() => {
    reportModel()
  }, [modelName])

  useEffect(() => {
    if (isViewVisible && seen) reportSeen()
  }, [isViewVisible, seen])
}
