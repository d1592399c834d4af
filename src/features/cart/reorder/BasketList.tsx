import type { FlashListRef } from '@shopify/flash-list'
import { useState, type ReactNode, type Ref } from 'react'
import {
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type TextStyle,
} from 'react-native'

import { LongList } from '../../../components/Shared/lists/LongList'
import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { Spinner } from '../../../components/Shared/page/Spinner'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { keyboardDismissMode } from '../../../platform/keyboard'
import { BasketItem, type BasketItemActions } from './BasketItem'
import type { FavCategory } from './boughtBefore'
import type { BasketSku } from './useReorderItems'

/** A category with those of its products that are loaded so far. */
export interface BasketCategoryGroup extends FavCategory {
  data: BasketSku[]
}

export type BasketRow =
  { kind: 'empty' | 'footer' } | { kind: 'category'; category: FavCategory } | BasketProductRow
interface BasketProductRow {
  kind: 'product'
  sku: BasketSku
}

interface BasketListProps extends BasketItemActions {
  groups: readonly BasketCategoryGroup[]
  /** More products are being loaded. */
  isFetching?: boolean
  onRefresh: () => void
  /** Drawn above the filter; scrolls away. */
  header?: ReactNode
  onHeaderHeight?: (height: number) => void
  /** Stays at the top while the list scrolls. */
  filter?: ReactNode
  /** Drawn instead of the products when there are none. */
  empty?: ReactNode
  /** Drawn below the last product. */
  footer?: ReactNode
  ref?: Ref<FlashListRef<BasketRow>>
}

/** All products bought before, as the rows of one list: category titles and products. */
export function BasketList({
  groups,
  isFetching = false,
  onRefresh,
  header,
  onHeaderHeight,
  filter,
  empty,
  footer,
  ref,
  ...actions
}: BasketListProps) {
  const shown = groups.filter(({ data }) => data.length > 0)
  const rows: BasketRow[] = [
    ...shown.flatMap((category): BasketRow[] => [
      { kind: 'category', category },
      ...category.data.map((sku) => ({ kind: 'product', sku }) as const),
    ]),
    ...(shown.length === 0 ? [{ kind: 'empty' } as const] : []),
    { kind: 'footer' },
  ]

  function drawRow(row: BasketRow) {
    switch (row.kind) {
      case 'category':
        return <OrderSectionHeader label={row.category.product_category_name} />
      case 'product':
        return <BasketItem {...actions} sku={row.sku} />
      case 'empty':
        return !isFetching && empty
      case 'footer':
        return isFetching ? <Spinner style={styles.spinner} /> : footer
    }
  }

  return (
    <LongList
      ref={ref}
      testID="reorder-list"
      renderScrollComponent={ScrollBelowFilter}
      overrideProps={{ header, onHeaderHeight, filter }}
      // Off, because the list would keep the filter in place instead of a product.
      maintainVisibleContentPosition={{ disabled: true }}
      data={rows}
      keyExtractor={(row) => keyOf(row)}
      getItemType={({ kind }) => kind}
      renderItem={({ item }) => <>{drawRow(item)}</>}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={keyboardDismissMode}
      refreshControl={
        <RefreshControl refreshing={false} onRefresh={onRefresh} colors={[palette.primary]} />
      }
    />
  )
}

/**
 * Keeps the filter at the top by itself. The list's own sticky headers are copies of a row, and the
 * search field must exist only once to keep its focus.
 */
function ScrollBelowFilter({
  header,
  onHeaderHeight,
  filter,
  children,
  ...scrollView
}: ScrollViewProps & Pick<BasketListProps, 'header' | 'onHeaderHeight' | 'filter'>) {
  const [height, setHeight] = useState(0)
  const [headerHeight, setHeaderHeight] = useState(0)

  function measureHeader(measured: number) {
    setHeaderHeight(measured)
    onHeaderHeight?.(measured)
  }

  return (
    <ScrollView
      {...scrollView}
      stickyHeaderIndices={[1]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      // High enough for the filter to stay at the top when few products match.
      contentContainerStyle={{ minHeight: height + headerHeight }}
    >
      <View onLayout={({ nativeEvent }) => measureHeader(nativeEvent.layout.height)}>{header}</View>
      <View>{filter}</View>
      {children}
    </ScrollView>
  )
}

function keyOf(row: BasketRow) {
  if (row.kind === 'product') return row.sku.guid
  return row.kind === 'category' ? `category ${row.category.product_category_id}` : row.kind
}

interface OrderSectionHeaderProps {
  label?: string
  labelStyle?: StyleProp<TextStyle>
}

export function OrderSectionHeader({ label = '', labelStyle }: OrderSectionHeaderProps) {
  return (
    <Typography variant="strong" accessibilityRole="header" style={[styles.label, labelStyle]}>
      {label}
    </Typography>
  )
}

const styles = StyleSheet.create({
  label: {
    paddingTop: spacing[4],
    paddingBottom: spacing[2],
    paddingHorizontal: spacing[4],
    fontSize: 16,
    color: palette.gray[800],
  },
  spinner: { margin: spacing[4] },
})
