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
