import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { CloseMark } from '../../components/Shared/dialogs/CloseMark'
import { InfiniteVerticalList } from '../../components/Shared/lists/InfiniteVerticalList'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { spacing } from '../../components/Shared/tokens'
import { hasTabletDialogs } from '../../core/device'
import { useReading } from '../../core/requests'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { getViewItemListPayload, type ReportedPost } from '../../engagement/payloads'
import { useScrollDepthTracking } from '../../engagement/scrollDepth'
import { useLanguage, useStrings } from '../../state/strings'
import type { Sku } from '../product/sku'
import { getSubstituteSkusBySellerSkuIds } from '../product/substitutes'
import { grid, highlighted, productColumns } from './productGrid'
import { SlideUpModal } from './parts/SlideUpModal'
import { ModalHeader } from './parts/SubstituteModalHeader'
import { ProductCard, type AddToCartProps } from './ProductCard'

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

/** Only the first card says that it is a substitute. */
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

/** The substitutes of one product. They stay known, but a load that failed is tried again. */
function useSubstitutes(sellerSkuId: Sku['sellerSkuID']) {
  const lang = useLanguage()
  const { data = NO_SKUS, isLoading } = useReading<Sku[]>(
    ['substitutes', sellerSkuId, lang],
    () => getSubstitutes(lang, sellerSkuId),
    { enabled: Boolean(sellerSkuId), freshForMs: Infinity },
  )
  return { substitutes: data, isLoading }
}

/** Offers what can stand in for a product that is out of stock. */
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
        screenName: 'Search',
        customDimensions: { is_substitute_sku: true, main_sku_id: sku.sellerSkuID },
      }),
    })
  })
  const isListShown = isVisible && substitutes.length > 0
  useEffect(() => {
    if (isListShown) reportView()
  }, [isListShown])

  function close() {
    isViewReported.current = false
    resetTrackedThresholds()
    onCloseModal?.()
  }

  return (
    <SlideUpModal
      isVisible={isVisible}
      onDismiss={close}
      isCentered={isWide}
      style={[isWide ? styles.dialog : styles.sheet, style]}
    >
      <SafeAreaView edges={bottom} style={styles.content}>
        <CloseMark onPress={close} style={styles.close} />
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
      </SafeAreaView>
    </SlideUpModal>
  )
}

const bottom = ['bottom'] as const

const styles = StyleSheet.create({
  sheet: { height: '95%' },
  dialog: { width: '85%', height: '85%', borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  content: { flex: 1 },
  close: { alignSelf: 'flex-end', padding: spacing[3], zIndex: 1 },
  end: { height: 16 },
})
