import { useState, type ReactElement } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { Button } from '../../../../components/Shared/form/Button'
import { InfiniteVerticalList } from '../../../../components/Shared/lists/InfiniteVerticalList'
import { ContentLoading } from '../../../../components/Shared/page/ContentLoading'
import { EmptyContent } from '../../../../components/Shared/page/EmptyContent'
import { Spinner } from '../../../../components/Shared/page/Spinner'
import { TryAgain } from '../../../../components/Shared/page/TryAgain'
import { images } from '../../../../components/Shared/pictures/images'
import { ResultCount } from '../../../../components/Shared/text/ResultCount'
import { spacing } from '../../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../../core/routes'
import type { ProductItem } from '../../../../state/productItem'
import { useStrings } from '../../../../state/strings'
import { ProductGridItem } from '../../../catalogue/ProductGridItem'
import { GridSizing } from '../../welcome/gridSizing'

interface ProductPagesProps {
  items: readonly ProductItem[]
  total?: number
  status: 'loading' | 'ready' | 'failed'
  loadMore: () => void
  tryAgain: () => void
  navigation: Pick<ScreenNavigation, 'navigate'>
  /** The name of the page that the products report in their events. */
  fromPage?: string
  /** Draws a line below the last row. */
  hasLastLine?: boolean
  /** Shown above the products. It scrolls with them. */
  header?: ReactElement
  /** Shown between `header` and the products. It stays at the top while the products scroll. */
  band?: ReactElement
  onRefresh?: () => void
  isRefreshing?: boolean
}

/** The row that holds `band`. The list can only keep one of its own rows at the top. */
const BAND = 'band'

/** A grid of products that loads more pages, or the reason why there are none. */
export function ProductPages({
  items,
  total = 0,
  status,
  loadMore,
  tryAgain,
  navigation,
  fromPage,
  hasLastLine = false,
  header,
  band,
  onRefresh,
  isRefreshing,
}: ProductPagesProps) {
  const strings = useStrings()
  const { width } = useWindowDimensions()
  const [isScrolled, setIsScrolled] = useState(false)
  const columns = Math.max(1, Math.floor(width / GridSizing.calWidthProductItem({ width })))

  const rows: readonly (ProductItem | typeof BAND)[] = band ? [BAND, ...items] : items

  function renderFooter() {
    if (items.length === 0) {
      if (status === 'loading') return <ContentLoading style={styles.state} />
      if (status === 'failed') return <TryAgain onPress={tryAgain} style={styles.state} />
      return (
        <EmptyContent
          label={strings.productNotFound}
          picture={images.information.notFound}
          style={styles.state}
        />
      )
    }
    if (status === 'loading') {
      return (
        <View style={styles.footer}>
          <Spinner />
        </View>
      )
    }
    const hasMore = status === 'failed' || total > items.length
    return (
      <View style={styles.footer}>
        {hasMore && <Button variant="white" label={strings.loadMore} onPress={loadMore} />}
      </View>
    )
  }

  if (items.length === 0 && !header && !band) return renderFooter()
  return (
    <InfiniteVerticalList
      testID="market-products"
      items={rows}
      numberOfColumns={columns}
      columnsOf={(item) => (item === BAND ? 1 : undefined)}
      extraData={band}
      // Before the first scroll, `FlashList` treats a late header as scrolled away, and would draw
      // the band twice. Can go once it no longer does.
      stickyHeaderIndices={band && isScrolled ? [0] : undefined}
      onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
      keyExtractor={(item) => (item === BAND ? BAND : String(item.item_id))}
      getItemType={(item) => (item === BAND ? BAND : 'product')}
      renderItem={({ item, index }) =>
        item === BAND ? (
          (band ?? null)
        ) : (
          <ProductGridItem
            item={item}
            navigation={navigation}
            fromPage={fromPage}
            lastPosition={hasLastLine && index >= rows.length - 2}
          />
        )
      }
      disableHeaderComponent={!header}
      renderHeaderComponent={() => header}
      renderFooterComponent={renderFooter}
      enablePullRefresh={onRefresh !== undefined}
      onRefresh={onRefresh}
      isRefreshing={isRefreshing}
    />
  )
}

/** The number of products in a list. Not drawn while it is unknown. */
export const ProductCount = ({ total }: { total?: number }) => (
  <ResultCount count={total} style={styles.count} />
)

const styles = StyleSheet.create({
  state: { minHeight: 320 },
  count: {
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
  },
  footer: { minHeight: 52, padding: spacing[4] },
})
