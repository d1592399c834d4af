import type { FlashListRef } from '@shopify/flash-list'
import { useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { FloatingIconButton } from '../../../../components/Shared/form/FloatingIconButton'
import { InfiniteVerticalList } from '../../../../components/Shared/lists/InfiniteVerticalList'
import type { ListRow } from '../../../../components/Shared/lists/listRows'
import { ContentLoading } from '../../../../components/Shared/page/ContentLoading'
import { EmptyContent } from '../../../../components/Shared/page/EmptyContent'
import { images } from '../../../../components/Shared/pictures/images'
import { useSaidCount } from '../../../../components/Shared/text/ResultCount'
import { SectionTitle } from '../../../../components/Shared/text/SectionTitle'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { isTablet } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'
import { ProductCard, type AddToCartProps } from '../../../catalogue/ProductCard'
import { grid, highlighted, productColumns } from '../../../catalogue/productGrid'
import type { Sku } from '../../../product/sku'
import { PremiumProductCard } from '../../home/PremiumProductCard'
import { openPostProduct, type PostDetailData } from '../postPage'

export type PostRow =
  | { kind: 'product' | 'premium'; sku: Sku }
  | { kind: 'heading'; title: string }
  | { kind: 'more'; button: ReactNode }

interface PostProductListProps {
  post: PostDetailData
  rows: readonly PostRow[]
  /** `header` and `footer` scroll with the products and reach the edges of the screen. */
  header?: ReactNode
  footer?: ReactNode
  AddToCartProps?: AddToCartProps
  isFiltering?: boolean
  /** True when the post has products, but none of them matches the filter. */
  isNothingFound?: boolean
  /** Shows a button on phones that scrolls back to the top. */
  hasWayUp?: boolean
  keepsToasts?: boolean
}

/** The page of a post. It is a single list, so that hundreds of products scroll smoothly. */
export function PostProductList({
  post,
  rows,
  header,
  footer,
  AddToCartProps,
  isFiltering = false,
  isNothingFound = false,
  hasWayUp = false,
  keepsToasts = false,
}: PostProductListProps) {
  const strings = useStrings()
  const list = useRef<FlashListRef<ListRow<PostRow>>>(null)
  const [isScrolled, setIsScrolled] = useState(false)
  useSaidCount(rows.filter((row) => 'sku' in row).length || undefined)
  const card = {
    onProductCardPress: (sku: Sku) => openPostProduct(post, sku),
    AddToCartProps,
    PriceLabelProps: highlighted,
    style: grid.card,
  }

  function renderRow(row: PostRow) {
    switch (row.kind) {
      case 'heading':
        return <SectionTitle title={row.title} style={styles.heading} />
      case 'more':
        return <>{row.button}</>
      case 'premium':
        return <PremiumProductCard {...card} product={row.sku} mediaStyle={fullWidth} />
      case 'product':
        return <ProductCard {...card} product={row.sku} fromPost={post} />
    }
  }

  return (
    <View style={styles.frame}>
      <InfiniteVerticalList
        ref={list}
        testID="post-content"
        items={rows}
        numberOfColumns={productColumns()}
        columnsOf={columnsOf}
        keyExtractor={keyOf}
        getItemType={kindOf}
        renderItem={({ item }) => renderRow(item)}
        renderHeaderComponent={() => <View style={styles.toEdges}>{header}</View>}
        renderFooterComponent={() => <View style={styles.toEdges}>{footer}</View>}
        ListEmptyComponent={
          isNothingFound ? (
            <EmptyContent label={strings.productNotFound} style={styles.nothing} />
          ) : undefined
        }
        keepsToasts={keepsToasts}
        // The list's own position corrections would stop the scrolling to the top half-way.
        maintainVisibleContentPosition={still}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
        contentContainerStyle={grid.list}
      />
      {isFiltering && <ContentLoading style={styles.filtering} />}
      {hasWayUp && isScrolled && !isTablet() && (
        <FloatingIconButton
          imgSrc={images.icon.arrowTailUp}
          accessibilityLabel={strings.scrollToTop}
          onButtonPress={() => list.current?.scrollToOffset({ offset: 0, animated: true })}
          style={styles.wayUp}
        />
      )}
    </View>
  )
}

const columnsOf = ({ kind }: PostRow) => {
  if (kind === 'premium') return isTablet() ? 3 : 2
  return kind === 'product' ? undefined : 1
}
const kindOf = ({ kind }: PostRow) => kind
const keyOf = (row: PostRow, index: number) =>
  `${row.kind}-${('sku' in row && row.sku.guid) || index}`

const still = { disabled: true }
const fullWidth = { width: '100%' } as const

const styles = StyleSheet.create({
  frame: { flex: 1 },
  toEdges: { marginHorizontal: -spacing[2.5] },
  heading: { marginHorizontal: spacing[1.5], marginTop: spacing[4], marginBottom: spacing[3] },
  nothing: { minHeight: 240 },
  filtering: { position: 'absolute', top: '50%', alignSelf: 'center', pointerEvents: 'none' },
  wayUp: {
    position: 'absolute',
    right: spacing[4],
    bottom: spacing[4],
    backgroundColor: palette.white,
  },
})
