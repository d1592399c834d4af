import { useState } from 'react'
import { shallowEqual } from 'react-redux'

/** Items that stand side by side in a list. */
export interface ListRow<Item> {
  items: readonly Item[]
  /** The place of the first one among all items. */
  start: number
  /** Its only item takes the whole width. */
  isWhole: boolean
}

export function listRows<Item>(
  items: readonly Item[],
  columns: number,
  isFullWidth?: (item: Item) => boolean,
): ListRow<Item>[] {
  const rows: ListRow<Item>[] = []
  let start = 0
  while (start < items.length) {
    const isWhole = isFullWidth?.(items[start]) ?? false
    let end = start + 1
    while (!isWhole && end < items.length && end - start < columns && !isFullWidth?.(items[end])) {
      end += 1
    }
    rows.push({ items: items.slice(start, end), start, isWhole })
    start = end
  }
  return rows
}

const isSameRow = <Item>(a: ListRow<Item>, b?: ListRow<Item>) =>
  a.start === b?.start &&
  a.isWhole === b.isWhole &&
  a.items.length === b.items.length &&
  a.items.every((item, column) => shallowEqual(item, b.items[column]))

/**
 * The rows of a list that grows. A row in which nothing changed stays the same object, so that the
 * list draws only what is new.
 */
export function useListRows<Item>(...list: Parameters<typeof listRows<Item>>) {
  const [nextRows] = useState(() => {
    let rows: ListRow<Item>[] = []
    return (...next: typeof list) => {
      const known = rows
      rows = listRows(...next).map((row, index) =>
        isSameRow(row, known[index]) ? known[index] : row,
      )
      return rows
    }
  })
  return nextRows(...list)
}
