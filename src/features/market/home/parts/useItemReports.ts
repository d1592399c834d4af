import { useEffect, useEffectEvent } from 'react'

export interface Reporter {
  url: string
  /** Has the customer the item's place before their eyes? */
  isViewVisible?: boolean
  onEmpty: (url: string, isFailed: boolean) => void
  onUpdateModelName?: (modelName?: string) => void
}

interface ItemState {
  isLoading: boolean
  isEmpty: boolean
  /** Nobody knows whether it is empty: it could not be loaded. */
  isFailed: boolean
  modelName?: string
  /** What there is to see; while it is missing, nobody is told that it was seen. */
  seen?: unknown
  onSeen?: () => void
}

/** Tells a post that an item has nothing to show, who chose it, and that a customer has seen it. */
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
