import { useState } from 'react'

/** Items that stand side by side in a list. */
export interface ListRow<Item> {
  items: readonly Item[]
  /** The place of the first one among all items. */
  start: number
  /** Its only item takes the whole width. */
  isWhole: boolean
}

/** Rows that stand among the `known` ones already, item for item, are taken from there. */
export function listRows<Item>(
  items: readonly Item[],
  columns: number,
  isFullWidth?: (item: Item) => boolean,
  known: readonly ListRow<Item>[] = [],
): ListRow<Item>[] {
  const rows: ListRow<Item>[] = []
  let start = 0
  while (start < items.length) {
    const isWhole = isFullWidth?.(items[start]) ?? false
    let end = start + 1
    while (!isWhole && end < items.length && end - start < columns && !isFullWidth?.(items[end])) {
      end += 1
    }
    const before = known.at(rows.length)
    const isKnown =
      before?.start === start &&
      before.isWhole === isWhole &&
      before.items.length === end - start &&
      before.items.every((item, column) => item === items[start + column])
    rows.push(isKnown ? before : { items: items.slice(start, end), start, isWhole })
    start = end
  }
  return rows
}

/**
 * The rows of a list that grows. A row in which nothing changed stays the same object, so that the
 * list draws only what is new.
 */
export function useListRows<Item>(
  ...list: [items: readonly Item[], columns: number, isFullWidth?: (item: Item) => boolean]
) {
  const [nextRows] = useState(() => {
    let rows: ListRow<Item>[] = []
    return ([items, columns, isFullWidth]: typeof list) =>
      (rows = listRows(items, columns, isFullWidth, rows))
  })
  return nextRows(list)
}
