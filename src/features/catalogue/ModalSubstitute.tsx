import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { ModalBottom } from '../../components/Shared/dialogs/ModalBottom'
import { InfiniteVerticalList } from '../../components/Shared/lists/InfiniteVerticalList'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { useSaidCount } from '../../components/Shared/text/ResultCount'
import { spacing } from '../../components/Shared/tokens'
import { hasTabletDialogs } from '../../core/device'
import { useReading } from '../../core/requests'
import { RouteName } from '../../core/routes'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { getViewItemListPayload, type ReportedPost } from '../../engagement/payloads'
import { useScrollDepthTracking } from '../../engagement/scrollDepth'
import { useLanguage, useStrings } from '../../state/strings'
import type { Sku } from '../product/sku'
import { getSubstituteSkusBySellerSkuIds } from '../product/substitutes'
import { ModalHeader } from './parts/SubstituteModalHeader'
import { ProductCard, type AddToCartProps } from './ProductCard'
import { grid, highlighted, productColumns } from './productGrid'

interface ModalSubstituteProps {
  isVisible?: boolean
  /** The product that is out of stock. */
  sku?: Sku
  onCloseModal?: () => void
  AddToCartProps?: AddToCartProps
  onProductCardPress?: (product: Sku) => void
  fromPost?: ReportedPost
  style?: StyleProp<ViewStyle>
}

const NO_SKUS: Sku[] = []

/** The substitutes of a product. Only the first card shows the substitute badge. */
async function getSubstitutes(lang: string, sellerSkuId: Sku['sellerSkuID']) {
  const { groupSubstituteSkus } = await getSubstituteSkusBySellerSkuIds({
    lang,
    sellerSkuIds: [Number(sellerSkuId)],
  })
  if (!groupSubstituteSkus) return { error: { message: 'No reply' } }
  const [group = []] = groupSubstituteSkus
  return group.flatMap(({ sku }, index) =>
    sku ? [{ ...sku, isSubstituteSku: true, isHideSubstituteBadge: index > 0 }] : [],
  )
}

/** Prices and stock may change. */
const FRESH_MS = 60_000

/**
 * The substitutes of a product. They stay in the cache for a while, but after a failure they are
 * loaded again.
 */
function useSubstitutes(sellerSkuId: Sku['sellerSkuID']) {
  const lang = useLanguage()
  const { data = NO_SKUS, isLoading } = useReading<Sku[]>(
    ['substitutes', sellerSkuId, lang],
    () => getSubstitutes(lang, sellerSkuId),
    { enabled: Boolean(sellerSkuId), freshForMs: FRESH_MS },
  )
  return { substitutes: data, isLoading }
}

/** Offers substitutes for a product that is out of stock. */
export function ModalSubstitute({
  isVisible = false,
  sku = {},
  onCloseModal,
  AddToCartProps,
  onProductCardPress,
  fromPost,
  style,
}: ModalSubstituteProps) {
  const strings = useStrings()
  const { substitutes, isLoading } = useSubstitutes(sku.sellerSkuID)
  const { handleScrollEnd, resetTrackedThresholds } = useScrollDepthTracking({
    eventName: 'scroll_substitute_dialog',
    isVertical: true,
  })
  const isWide = hasTabletDialogs()

  const isViewReported = useRef(false)
  const reportView = useEffectEvent(() => {
    if (isViewReported.current) return
    isViewReported.current = true
    FirebaseAnalytics.logViewItemList({
      action: 'substitute_dialog',
      ...getViewItemListPayload({
        post: { guid: 'substitute_dialog', name: strings.substitute.modal.title },
        skus: substitutes,
        screenName: RouteName.SEARCH,
        customDimensions: { is_substitute_sku: true, main_sku_id: sku.sellerSkuID },
      }),
    })
  })
  const isListShown = isVisible && substitutes.length > 0
  useSaidCount(isListShown ? substitutes.length : undefined)
  useEffect(() => {
    if (isListShown) reportView()
  }, [isListShown])

  function close() {
    isViewReported.current = false
    resetTrackedThresholds()
    onCloseModal?.()
  }

  return (
    <ModalBottom
      aria-label={strings.substitute.modal.title}
      visible={isVisible}
      onClose={close}
      isCentered={isWide}
      height={isWide ? '85%' : '95%'}
      style={[styles.sheet, isWide && styles.dialog, style]}
    >
      <View style={styles.content}>
        {isLoading ? (
          <ContentLoading />
        ) : (
          <InfiniteVerticalList
            items={substitutes}
            totalItems={substitutes.length}
            numberOfColumns={productColumns()}
            keyExtractor={({ guid }, index) => guid ?? String(index)}
            disableScrollbar
            renderHeaderComponent={() => <ModalHeader mainSku={sku} />}
            renderFooterComponent={() => <View style={styles.end} />}
            renderItem={({ item }) => (
              <ProductCard
                product={item}
                onProductCardPress={onProductCardPress}
                AddToCartProps={AddToCartProps}
                PriceLabelProps={highlighted}
                fromPost={fromPost}
                style={grid.card}
              />
            )}
            onScrollEndDrag={handleScrollEnd}
            contentContainerStyle={grid.list}
          />
        )}
      </View>
    </ModalBottom>
  )
}

const styles = StyleSheet.create({
  sheet: { maxWidth: '100%' },
  dialog: { width: '85%', borderRadius: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  // The negative margin cancels the dialog's, since the list has its own margins.
  content: { flex: 1, marginTop: spacing[3], marginHorizontal: -spacing[4] },
  end: { height: 16 },
})
