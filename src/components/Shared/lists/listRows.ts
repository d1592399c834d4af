import { useEffect, useState } from 'react'

import { timerAction } from '../../../core/timers'

/** Items that stand side by side in a list. */
export interface ListRow<Item> {
  items: readonly Item[]
  /** The index of the first item in the whole list. */
  start: number
  /** How many items such a row has room for. */
  columns: number
}

/**
 * The number of columns for an item, if it differs from that of the list. 1 gives the item its own
 * row.
 */
export type ColumnsOf<Item> = (item: Item) => number | undefined

/** Arranges items in rows. A row that is in `known` with the same items is used again. */
export function listRows<Item>(
  items: readonly Item[],
  columns: number,
  columnsOf: ColumnsOf<Item> = () => undefined,
  known: readonly ListRow<Item>[] = [],
): ListRow<Item>[] {
  const rows: ListRow<Item>[] = []
  const room = (item: Item) => columnsOf(item) ?? columns
  let start = 0
  while (start < items.length) {
    const width = room(items[start])
    let end = start + 1
    while (end < items.length && end - start < width && room(items[end]) === width) end += 1
    const before = known.at(rows.length)
    const isKnown =
      before?.start === start &&
      before.columns === width &&
      before.items.length === end - start &&
      before.items.every((item, column) => item === items[start + column])
    rows.push(isKnown ? before : { items: items.slice(start, end), start, columns: width })
    start = end
  }
  return rows
}

/**
 * The rows of a list that grows. A row without changes stays the same object, so that the list only
 * draws the new rows.
 */
export function useListRows<Item>(
  ...list: [items: readonly Item[], columns: number, columnsOf?: ColumnsOf<Item>]
) {
  const [nextRows] = useState(() => {
    let rows: ListRow<Item>[] = []
    return ([items, columns, columnsOf]: typeof list) =>
      (rows = listRows(items, columns, columnsOf, rows))
  })
  return nextRows(list)
}

/** More rows than a screen shows. */
const SCREENFUL = 10

/**
 * How many new rows are drawn one by one. Those after them lie below the screen, where they cost
 * nothing.
 */
const TURNS = 3
const FRAME_MS = 16

const endOf = <Item>(rows: readonly ListRow<Item>[]) => ({
  count: rows.length,
  lastItem: rows.at(-1)?.items[0],
})

/**
 * Adds the first rows of a new page one by one, starting a frame after the page arrives: when the
 * customer is at the end of the list they are in view at once, and a slow phone can't draw several
 * rows in one frame. Scrolling through 800 search results then has 2 long frames instead of 9.
 */
export function useRowsInTurn<Item>(rows: readonly ListRow<Item>[]) {
  const [known, setKnown] = useState(() => endOf(rows))
  const [turn, setTurn] = useState(0)
  const { count, lastItem } = endOf(rows)

  useEffect(() => {
    if (known.count === count && known.lastItem === lastItem) return
    // A timer, since `requestAnimationFrame` would still draw the row in the present frame.
    return timerAction(() => {
      setTurn(turn < TURNS ? turn + 1 : 0)
      if (turn === TURNS) setKnown({ count, lastItem })
    }, FRAME_MS)
  }, [known, count, lastItem, turn])

  // When items are inserted further up, all rows are drawn at once, or rows in view would
  // disappear.
  const isAtEnd = rows[known.count - 1]?.items[0] === known.lastItem
  const isInTurn = known.count >= SCREENFUL && isAtEnd && count > known.count + turn
  return isInTurn ? rows.slice(0, known.count + turn) : rows
}
