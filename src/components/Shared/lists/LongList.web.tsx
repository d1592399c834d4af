import type { FlashListProps, FlashListRef } from '@shopify/flash-list'
import {
  createElement,
  memo,
  startTransition,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { ScrollView, View } from 'react-native'

import { drawInTurn } from '../../../core/drawing'
import { drawnRows } from './drawnRows'
import { useSeenRows } from './useSeenRows'

/** How far beyond the screen rows are drawn, and how much of them in one frame. */
const AHEAD = 500
const PIECE = 300

type Part = FlashListProps<unknown>['ListHeaderComponent']

const drawn = (part: Part): ReactNode => (typeof part === 'function' ? createElement(part) : part)

interface LongListProps<Item> extends FlashListProps<Item> {
  ref?: Ref<Pick<FlashListRef<Item>, 'scrollToIndex'>>
}

/**
 * The list of the browser build. The one of the phones measures each row as it draws it, for which
 * the browser lays out the page several times in a frame; this one leaves that to the browser.
 */
export function LongList<Item>({
  ref,
  data,
  renderItem,
  keyExtractor = (_item, index) => String(index),
  ListHeaderComponent,
  ListFooterComponent,
  onEndReached,
  onEndReachedThreshold,
  onViewableItemsChanged,
  viewabilityConfig,
  maintainVisibleContentPosition,
  getItemType: _,
  onScroll,
  ...scrollView
}: LongListProps<Item>) {
  const items = data ?? []
  const [rows, setRows] = useState(() => drawnRows([], 0, Math.min(3, items.length)))
  const [heights] = useState(() => new Map<string, number>())
  /** For rows that were never drawn. After a jump they lie above: a better guess would move the others. */
  const [guess, setGuess] = useState<number>()
  const scroller = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const isWaiting = useRef(false)
  /** How many items there were when the end was last reached, until the customer leaves it. */
  const endedAt = useRef<number>(undefined)

  const first = Math.min(items.length, rows.at(0)?.index ?? 0)
  const end = Math.min(items.length, (rows.at(-1)?.index ?? -1) + 1)
  const heightSum = [...heights.values()].reduce((sum, height) => sum + height, 0)
  const average = guess ?? (heights.size > 0 ? heightSum / heights.size : PIECE)
  const heightOf = (index: number) => heights.get(keyExtractor(items[index], index)) ?? average
  const heightBetween = (from: number, to: number) => {
    let total = 0
    for (let index = from; index < to; index++) total += heightOf(index)
    return total
  }

  /** Where the screen and the drawn rows are at the moment, from the top of the window. */
  function measure() {
    const frame = scroller.current?.getScrollableNode() as HTMLElement | undefined
    const list = content.current as unknown as HTMLElement | null
    if (!frame || !list) return
    const edges = Array.from(list.children, (row) => row.getBoundingClientRect()).slice(1, -1)
    return {
      screen: frame.getBoundingClientRect(),
      offset: frame.scrollTop,
      top: list.getBoundingClientRect().top,
      edges,
    }
  }

  /** Draws the next rows that come near, or tells that there are none left. */
  function draw() {
    isWaiting.current = false
    const places = measure()
    if (!places) return
    const { screen, top, edges } = places
    edges.forEach(({ height }, place) => {
      heights.set(keyExtractor(items[first + place], first + place), height)
    })
    const above = edges.at(0)?.top ?? top
    const below = edges.at(-1)?.bottom ?? top
    const piece = Math.max(1, Math.round(PIECE / average))
    let from = first
    let to = end
    if (edges.length === 0 || below < screen.top || above > screen.bottom) {
      // The customer has jumped past all that is drawn, or the list is another one.
      from = 0
      for (let y = top; from < items.length - 1 && y + heightOf(from) < screen.top; from++) {
        y += heightOf(from)
      }
      to = Math.min(items.length, from + 2 * piece)
    } else if (below < screen.bottom + AHEAD && end < items.length) {
      to = Math.min(items.length, end + piece)
      // A row that is left behind stays until its slot is needed.
      while (to - from > end - first && edges[from - first]?.bottom < screen.top - PIECE) from++
    } else if (above > screen.top - PIECE && first > 0) {
      from = Math.max(0, first - piece)
      while (to - from > end - first && edges[to - 1 - first]?.top > screen.bottom + AHEAD) to--
    }
    if (from !== first || to !== end) {
      return startTransition(() => setRows(drawnRows(rows, from, to)))
    }

    const isAtEnd =
      end === items.length && below - screen.bottom < (onEndReachedThreshold ?? 0.5) * screen.height
    if (isAtEnd && endedAt.current !== end) onEndReached?.()
    endedAt.current = isAtEnd ? end : undefined
  }

  function scrollToDrawnRow(index: number, animated = false) {
    const places = measure()
    const row = places?.edges[index - first]
    if (!places || !row) return
    scroller.current?.scrollTo({ y: places.offset + row.top - places.screen.top, animated })
  }
  /** A row that is drawn first, since nobody knows how high those before it are. */
  const goal = useRef<number>(undefined)
  const reachGoal = useEffectEvent(() => {
    if (goal.current !== undefined) scrollToDrawnRow(goal.current)
    goal.current = undefined
  })
  useLayoutEffect(() => reachGoal(), [rows])
  useImperativeHandle(ref, () => ({
    async scrollToIndex({ index, animated }) {
      if (index >= first && index < end) return scrollToDrawnRow(index, animated)
      goal.current = index
      setGuess(average)
      setRows(drawnRows(rows, index, Math.min(items.length, index + rows.length)))
    },
  }))

  const latestDraw = useRef(draw)
  const drawSoon = () => {
    if (isWaiting.current) return
    isWaiting.current = true
    drawInTurn(() => latestDraw.current())
  }
  useEffect(() => {
    latestDraw.current = draw
  })
  useEffect(() => drawSoon(), [rows, data])

  // Rows that come in above push the others down, but not those that the customer is reading.
  const firstKey = items.length > first ? keyExtractor(items[first], first) : undefined
  const lastFirstKey = useRef(firstKey)
  const keepPlace = useEffectEvent(() => {
    if (maintainVisibleContentPosition?.disabled || lastFirstKey.current === firstKey) return
    const place = items.findIndex(
      (item, index) => keyExtractor(item, index) === lastFirstKey.current,
    )
    if (place >= 0) setRows(rows.map((row) => ({ ...row, index: row.index + place - first })))
  })
  useLayoutEffect(() => keepPlace(), [data])
  useLayoutEffect(() => {
    lastFirstKey.current = firstKey
  }, [firstKey])

  const watchRows = useSeenRows(
    () => {
      const places = onViewableItemsChanged && measure()
      if (!places) return []
      const { screen, edges } = places
      const share = (viewabilityConfig?.itemVisiblePercentThreshold ?? 0) / 100
      const isInView = ({ top, bottom, height }: DOMRect) =>
        Math.min(bottom, screen.bottom) - Math.max(top, screen.top) > share * height
      return edges.flatMap((edge, place) => {
        const index = first + place
        const item = items[index]
        return isInView(edge) ? [{ item, index, key: keyExtractor(item, index) }] : []
      })
    },
    (change) => onViewableItemsChanged?.(change),
  )
  const watchAnew = useEffectEvent(watchRows)
  useEffect(() => watchAnew(), [data])

  return (
    <ScrollView
      {...scrollView}
      scrollEventThrottle={1}
      ref={scroller}
      onScroll={(event) => {
        drawSoon()
        watchRows()
        onScroll?.(event)
      }}
    >
      {drawn(ListHeaderComponent)}
      <View ref={content}>
        <View style={{ height: heightBetween(0, first) }} />
        {rows
          .filter(({ index }) => index < items.length)
          .map(({ index, slot }) => (
            <Row key={slot} item={items[index]} index={index} renderItem={renderItem as never} />
          ))}
        <View style={{ height: heightBetween(end, items.length) }} />
      </View>
      {drawn(ListFooterComponent)}
    </ScrollView>
  )
}

interface RowProps {
  item: unknown
  index: number
  renderItem: FlashListProps<unknown>['renderItem']
}

const Row = memo(function Row({ item, index, renderItem }: RowProps) {
  return <View>{renderItem?.({ item, index, target: 'Cell' })}</View>
})
