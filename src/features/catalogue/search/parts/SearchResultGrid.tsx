import type { ViewToken } from '@shopify/flash-list'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { InfiniteVerticalList } from '../../../../components/Shared/lists/InfiniteVerticalList'
import { BaseText } from '../../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { RouteName, type ScreenNavigation } from '../../../../core/routes'
import { timerAction } from '../../../../core/timers'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import {
  getAddToCartPayload,
  getSelectItemPayload,
  getViewItemPayload,
} from '../../../../engagement/payloads'
import { useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'
import { useCartStore, type CartStore } from '../../../cart/cartStore'
import { stockState, type Sku } from '../../../product/sku'
import { isSubstitutionShown } from '../../../product/substitutes'
import { ModalSubstitute } from '../../ModalSubstitute'
import { ProductListFooter } from '../../parts/ProductListFooter'
import { ProductCard } from '../../ProductCard'
import { grid, highlighted, productColumns } from '../../productGrid'
import { searchRows, substitutePairs, type SearchRow, type SearchSection } from '../searchRows'

interface SearchResultGridProps {
  keyword: string
  sponsored: Sku[]
  relevant: Sku[]
  isLoadingMore: boolean
  hasMore: boolean
  onReachLastestItem: () => void
  loadAgain?: () => void
  navigation: ScreenNavigation<'SearchProductResult'>
}

/** The sponsored and the other results in one list, each below a title bar. */
export function SearchResultGrid({
  keyword,
  sponsored,
  relevant,
  isLoadingMore,
  hasMore,
  onReachLastestItem,
  loadAgain,
  navigation,
}: SearchResultGridProps) {
  const strings = useStrings()
  const sold = useSoldPairs(relevant)
  const [replaced, setReplaced] = useState<Sku>()
  const [isAtTop, setIsAtTop] = useState(true)

  function openProduct(sku: Sku) {
    FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.SEARCH))
    navigation.navigate('ProductDetail', {
      item_id: sku.sellerSkuID,
      item: sku,
      fromPost: undefined,
    })
  }

  function openSubstitutes(_: true, sku: Sku) {
    setReplaced(sku)
    FirebaseAnalytics.logClickSeeMoreSubstitute({ item_id: String(sku.sellerSkuID) })
  }

  function openSubstitute(sku: Sku) {
    setReplaced(undefined)
    timerAction(() => openProduct(sku), 100)
  }

  return (
    <>
      <InfiniteVerticalList
        items={searchRows(sponsored, relevant, sold)}
        numberOfColumns={productColumns()}
        keyExtractor={rowKey}
        getItemType={rowKind}
        columnsOf={columnsOf}
        renderItem={({ item }) =>
          item.kind === 'bar' ? (
            <SectionBar section={item.section} />
          ) : (
            <ResultCell
              sku={item.sku}
              prevSkuId={item.previous?.sellerSkuID}
              onPress={openProduct}
              onToggleModal={openSubstitutes}
            />
          )
        }
        renderHeaderComponent={() =>
          keyword === '' ? (
            <View />
          ) : (
            <BaseText numberOfLines={1} style={styles.keyword}>
              {fillText(strings.searchKeywords, { value: keyword })}
            </BaseText>
          )
        }
        renderFooterComponent={() => (
          <ProductListFooter isLoadingMore={isLoadingMore} hasMore={hasMore} />
        )}
        // Sponsored products can arrive late. At the top of the list they push the other results
        // down; further down, the products on the screen stay in place.
        maintainVisibleContentPosition={{ disabled: isAtTop }}
        onScroll={({ nativeEvent }) => setIsAtTop(nativeEvent.contentOffset.y <= 0)}
        endReachedThreshold={0.2}
        onReachLastestItem={onReachLastestItem}
        loadAgain={loadAgain}
        onViewableItemsChanged={reportViewedProducts}
        viewabilityConfig={halfVisible}
        disableScrollbar
        testID="search-results"
        contentContainerStyle={grid.list}
      />
      <ModalSubstitute
        isVisible={replaced !== undefined}
        sku={replaced}
        onCloseModal={() => setReplaced(undefined)}
        onProductCardPress={openSubstitute}
        AddToCartProps={{ prevSkuId: replaced?.sellerSkuID, fromPage: RouteName.SEARCH }}
        fromPost={{ name: strings.substitute.modal.title, guid: 'substitute_dialog' }}
      />
    </>
  )
}

/**
 * The keys of the pairs whose main product is in the cart with all its stock. A key stays when the
 * quantity is reduced later.
 */
function useSoldPairs(skus: Sku[]) {
  const [sold, setSold] = useState<ReadonlySet<string>>(new Set<string>())

  useEffect(() => {
    const pairs = substitutePairs(skus)
    const follow = ({ localCart }: CartStore) =>
      setSold((known) => {
        const added = pairs.filter(
          ({ key, mainSku }) => !known.has(key) && isSubstitutionShown(mainSku, localCart.skus),
        )
        return added.length > 0 ? new Set([...known, ...added.map(({ key }) => key)]) : known
      })
    follow(useCartStore.getState())
    return useCartStore.subscribe(follow)
  }, [skus])

  return sold
}

interface ResultCellProps {
  sku: Sku
  prevSkuId?: Sku['sellerSkuID']
  onPress: (sku: Sku) => void
  onToggleModal: (isOpen: true, sku: Sku) => void
}

function ResultCell({ sku, prevSkuId, onPress, onToggleModal }: ResultCellProps) {
  return (
    <ProductCard
      product={sku}
      onProductCardPress={onPress}
      AddToCartProps={{ fromPage: RouteName.SEARCH, prevSkuId, onToggleModal }}
      PriceLabelProps={highlighted}
      style={grid.card}
    />
  )
}

function SectionBar({ section }: { section: SearchSection }) {
  const { highlightSection, relevantSection } = useStrings().searchHeaderTitle
  const isHighlight = section === 'HIGHLIGHT_ITEMS'
  return (
    <View style={[styles.bar, isHighlight && styles.highlightBar]}>
      <BaseText
        accessibilityRole="header"
        style={[styles.barTitle, isHighlight && styles.highlightTitle]}
      >
        {isHighlight ? highlightSection : relevantSection}
      </BaseText>
    </View>
  )
}

function reportViewedProducts({ changed }: { changed: ViewToken<SearchRow>[] }) {
  for (const { item, isViewable } of changed) {
    if (!isViewable || item.kind === 'bar' || !item.previous) continue
    const { sku, previous } = item
    if (stockState(sku).isOutOfStock && sku.hasAvailableSubstitute) {
      const dimensions = { source_page: RouteName.SEARCH, has_available_substitute: true }
      FirebaseAnalytics.logViewItem(getViewItemPayload(sku, undefined, dimensions))
    } else if (sku.isSubstituteSku) {
      const dimensions = previous.sellerSkuID
        ? { is_substitute_sku: true, main_sku_id: previous.sellerSkuID }
        : undefined
      FirebaseAnalytics.logViewItem(
        getAddToCartPayload(sku, 0, undefined, undefined, RouteName.SEARCH, dimensions),
      )
    }
  }
}

const rowKind = ({ kind }: SearchRow) => kind
const rowKey = (row: SearchRow) => (row.kind === 'bar' ? row.section : row.key)

const columnsOf = ({ kind }: SearchRow) => (kind === 'bar' ? 1 : undefined)

const halfVisible = { itemVisiblePercentThreshold: 50 }

const styles = StyleSheet.create({
  keyword: {
    paddingHorizontal: spacing[1.5],
    paddingVertical: spacing[3],
    fontSize: 14,
    color: palette.gray[500],
  },
  bar: {
    marginHorizontal: spacing[1.5],
    marginBottom: spacing[3],
    paddingHorizontal: spacing[3],
    paddingVertical: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  highlightBar: { backgroundColor: palette.peachCream },
  barTitle: { fontFamily: fonts.bold, fontSize: 12, color: palette.gray[700] },
  highlightTitle: { color: palette.trinidad },
})
