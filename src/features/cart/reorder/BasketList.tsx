import type { FlashListRef } from '@shopify/flash-list'
import type { ReactNode, Ref } from 'react'
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'

import { LongList } from '../../../components/Shared/lists/LongList'
import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { Spinner } from '../../../components/Shared/page/Spinner'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { keyboardDismissMode } from '../../../platform/keyboard'
import { BasketItem, type BasketItemActions } from './BasketItem'
import type { FavCategory } from './boughtBefore'
import type { BasketSku } from './useReorderItems'

/** The products of a category that have come so far. */
export interface BasketCategoryGroup extends FavCategory {
  data: BasketSku[]
}

export type BasketRow =
  { kind: 'header' | 'empty' | 'footer' } | { kind: 'category'; label: string } | BasketProductRow
interface BasketProductRow {
  kind: 'product'
  sku: BasketSku
}

interface BasketListProps extends BasketItemActions {
  groups: readonly BasketCategoryGroup[]
  /** More products are on their way. */
  isFetching?: boolean
  onRefresh: () => void
  /** Scrolls above the products. */
  header?: ReactNode
  /** In place of the products when there are none. */
  empty?: ReactNode
  /** Below the last product. */
  footer?: ReactNode
  ref?: Ref<FlashListRef<BasketRow>>
}

/** Everything bought before, as the rows of one list: category titles and products. */
export function BasketList({
  groups,
  isFetching = false,
  onRefresh,
  header,
  empty,
  footer,
  ref,
  ...actions
}: BasketListProps) {
  const shown = groups.filter(({ data }) => data.length > 0)
  const rows: BasketRow[] = [
    { kind: 'header' },
    ...shown.flatMap(({ product_category_name: label = '', data }): BasketRow[] => [
      { kind: 'category', label },
      ...data.map((sku) => ({ kind: 'product', sku }) as const),
    ]),
    ...(shown.length === 0 ? [{ kind: 'empty' } as const] : []),
    { kind: 'footer' },
  ]

  function drawRow(row: BasketRow) {
    switch (row.kind) {
      case 'header':
        return header
      case 'category':
        return <OrderSectionHeader label={row.label} />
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

function keyOf(row: BasketRow) {
  if (row.kind === 'product') return row.sku.guid
  return row.kind === 'category' ? `category ${row.label}` : row.kind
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
