import type { ViewToken } from '@shopify/flash-list'
import { useEffect, useRef } from 'react'

/** For as long a row must be in view to count as seen. */
const SEEN_AFTER_MS = 250

interface RowInView<Item> {
  item: Item
  index: number
  key: string
}

interface ViewChange<Item> {
  viewableItems: ViewToken<Item>[]
  changed: ViewToken<Item>[]
}

/**
 * Reports the rows that come into view and stay there, and those that leave it. Call the result
 * when something moved.
 */
export function useSeenRows<Item>(
  rowsInView: () => RowInView<Item>[],
  report: (change: ViewChange<Item>) => void,
) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const inView = useRef<RowInView<Item>[]>([])
  const seen = useRef<RowInView<Item>[]>([])

  function look() {
    timer.current = undefined
    const before = inView.current
    const isIn = (rows: RowInView<Item>[], row: RowInView<Item>) =>
      rows.some(({ key }) => key === row.key)
    inView.current = rowsInView()
    const stayed = inView.current.filter((row) => isIn(before, row))
    const entered = stayed.filter((row) => !isIn(seen.current, row))
    const left = seen.current.filter((row) => !isIn(stayed, row))
    const tokens = (rows: RowInView<Item>[], isViewable: boolean) =>
      rows.map((row) => ({ ...row, isViewable, timestamp: Date.now() }))
    const changed = [...tokens(entered, true), ...tokens(left, false)]
    seen.current = stayed
    if (changed.length > 0) report({ viewableItems: tokens(stayed, true), changed })
    if (stayed.length < inView.current.length) watch()
  }

  function watch() {
    timer.current ??= setTimeout(() => latestLook.current(), SEEN_AFTER_MS)
  }

  const latestLook = useRef(look)
  useEffect(() => {
    latestLook.current = look
  })
  useEffect(() => () => clearTimeout(timer.current), [])
  return watch
}
