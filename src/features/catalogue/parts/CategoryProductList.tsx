import { StyleSheet, View } from 'react-native'

import { InfiniteVerticalList } from '../../../components/Shared/lists/InfiniteVerticalList'
import { spacing } from '../../../components/Shared/tokens'
import { RouteName, type FromPost, type ScreenNavigation } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getSelectItemPayload } from '../../../engagement/payloads'
import type { Sku } from '../../product/sku'
import { ProductCard } from '../ProductCard'
import { grid, highlighted, productColumns } from '../productGrid'
import { SortingPriceSelectField, type SortingValue } from '../SortingPriceSelectField'
import { ProductListFooter } from './ProductListFooter'

interface CategoryProductListProps {
  products: Sku[]
  total: number
  isLoadingMore: boolean
  fromPost?: FromPost
  sort: SortingValue
  onSort: (sort: SortingValue) => void
  onEndReached: () => void
  loadAgain?: () => void
  navigation: ScreenNavigation<'ProductCategory'>
}

export function CategoryProductList({
  products,
  total,
  isLoadingMore,
  fromPost,
  sort,
  onSort,
  onEndReached,
  loadAgain,
  navigation,
}: CategoryProductListProps) {
  function openProduct(sku: Sku) {
    FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.CATEGORIES, fromPost))
    navigation.navigate('ProductDetail', { item_id: sku.sellerSkuID, item: sku, fromPost })
  }

  return (
    <InfiniteVerticalList
      items={products}
      totalItems={total}
      numberOfColumns={productColumns()}
      keyExtractor={({ guid }, index) => guid ?? String(index)}
      renderItem={({ item }) => (
        <ProductCard
          product={item}
          onProductCardPress={openProduct}
          PriceLabelProps={highlighted}
          fromPost={fromPost}
          style={grid.card}
        />
      )}
      renderHeaderComponent={() => (
        <View style={styles.header}>
          <SortingPriceSelectField
            displayTotalItem
            totalItem={total}
            value={sort}
            onChange={onSort}
          />
        </View>
      )}
      renderFooterComponent={() => (
        <ProductListFooter isLoadingMore={isLoadingMore} hasMore={total !== products.length} />
      )}
      endReachedThreshold={0.2}
      onReachLastestItem={onEndReached}
      loadAgain={loadAgain}
      contentContainerStyle={grid.list}
    />
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: spacing[1.5], paddingVertical: spacing[3] },
})
