import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { ConfirmModal } from '../../components/Shared/dialogs/ConfirmModal'
import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { AccountDeletionNotice } from '../../components/Shared/notices/AccountDeletionNotice'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { useIsLowWindow } from '../../components/Shared/page/useIsLowWindow'
import { palette, spacing } from '../../components/Shared/tokens'
import { REFUND_POLICY_URI } from '../../core/config'
import { handleOpenUrl } from '../../core/openUrl'
import { RouteName, type ScreenProps } from '../../core/routes'
import { FirebaseAnalytics } from '../../engagement/analytics'
import {
  getClickConfirmedCartPayload,
  getSelectItemPayload,
  getViewItemListPayload,
} from '../../engagement/payloads'
import { isTablet } from '../../platform/device'
import { useStrings } from '../../state/strings'
import { openPageAction } from '../market/pageActions'
import { PostType } from '../market/postTypes'
import {
  promotionRewards,
  PromotionStatus,
  promotionStatusMessage,
  type PromotionRecord,
} from '../product/promotions'
import { nameWithPack, type Sku } from '../product/sku'
import type { CartSku } from './cartModel'
import { useCartStore } from './cartStore'
import { trackCartChange } from './cartTracking'
import { changeCartLine } from './changeCartLine'
import { CartEmptyState } from './parts/CartEmptyState'
import { CartFooter } from './parts/CartFooter'
import { CartHeader } from './parts/CartHeader'
import { CartList } from './parts/CartList'
import { PromotionModal } from './parts/PromotionModal'
import { useCartVisit } from './parts/useCartVisit'
import { trackPromotionPress, trackPromotionView } from './promotionTracking'

export function Cart({ navigation }: ScreenProps<'Cart'>) {
  const strings = useStrings()
  const hasLines = useCartStore(({ localCart }) => localCart.skus.length > 0)
  const isFetchFailed = useCartStore((state) => state.isFetchFailed)
  const visit = useCartVisit()
  const { recommendation } = visit
  const promotions = useDisclosure()
  const [lineToRemove, setLineToRemove] = useState<CartSku>()
  const isRecommendationSeen = useRef(false)
  const isFooterBeside = useIsLowWindow() || isTablet()

  const promotionSight = (
    promotion: PromotionRecord,
    place: 'promotion modal' | 'promotion message',
  ) => ({
    promotion,
    statusMessage: promotionStatusMessage(promotion, promotionRewards(promotion), strings),
    place,
    page: RouteName.CART,
  })

  function followPromotion(
    promotion: PromotionRecord,
    place: 'promotion modal' | 'promotion message',
  ) {
    trackPromotionPress(promotionSight(promotion, place))
    openPageAction(promotion.action ?? undefined)
  }

  function remove(sku: CartSku) {
    useCartStore.getState().setIsCartLoading(true)
    changeCartLine(sku, { action: 'REPLACE', quantity: 0 })
    trackCartChange({ sku, difference: -sku.quantity, screenName: RouteName.CART })
    setLineToRemove(undefined)
  }

  function order() {
    if (!visit.canOrder) return navigation.navigate('PinLocation')
    const { skus } = useCartStore.getState().localCart
    FirebaseAnalytics.logViewItemList({
      action: 'confirmed_cart',
      ...getClickConfirmedCartPayload(skus),
    })
    navigation.navigate('ConfirmOrder')
  }

  function openProduct(sku: Sku) {
    FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.CART, recommendation))
    navigation.navigate('ProductDetail', {
      fromPost: recommendation,
      item_id: sku.sellerSkuID,
      item: sku,
    })
  }

  function reportRecommendations() {
    if (isRecommendationSeen.current) return
    isRecommendationSeen.current = true
    FirebaseAnalytics.logViewItemList(
      getViewItemListPayload({
        post: { ...recommendation, type: PostType.POST_SIMILAR },
        skus: recommendation?.sku?.records ?? [],
        modelName: recommendation?.modelName,
        screenName: RouteName.CART,
      }),
    )
  }

  function openRefundPolicy() {
    FirebaseAnalytics.logActivityByAction('select_link_return_and_refund_policy')
    void handleOpenUrl(REFUND_POLICY_URI)
  }

  function content() {
    if (hasLines) {
      return (
        <CartList
          navigation={navigation}
          isLoading={visit.isFocusLoading}
          isRefreshing={visit.isRefreshing}
          onRefresh={visit.refresh}
          recommendation={recommendation}
          onRecommendationsSeen={reportRecommendations}
          onDelete={setLineToRemove}
          onPromotionPress={(promotion) => followPromotion(promotion, 'promotion message')}
          onProductPress={openProduct}
          onRefundPolicyPress={openRefundPolicy}
        />
      )
    }
    if (!visit.isReady) return <ContentLoading />
    if (isFetchFailed) return <TryAgain onPress={visit.refresh} />
    return <CartEmptyState navigation={navigation} />
  }

  function closing() {
    if (visit.isDeletionInProgress) return <AccountDeletionNotice />
    if (!hasLines) return null
    return (
      <CartFooter
        user={visit.user}
        isLoading={!visit.isSettled}
        onOrderPress={order}
        onTryAgainPress={visit.isAddressMissing ? visit.refresh : undefined}
        onPromotionsPress={promotions.open}
        style={isFooterBeside && styles.sideFooter}
      />
    )
  }

  const footer = closing()
  return (
    <ScreenContainer
      disableScrollView
      style={styles.screen}
      headerComponent={<CartHeader navigation={navigation} title={strings.cart} />}
      footerComponent={!isFooterBeside && footer}
    >
      <View style={styles.columns}>
        <View style={styles.content}>{content()}</View>
        {isFooterBeside && footer && (
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.side}>
            {footer}
          </ScrollView>
        )}
      </View>
      <ConfirmModal
        isVisible={lineToRemove !== undefined}
        title={strings.deleteProductConfirmationTitle}
        subject={lineToRemove && nameWithPack(lineToRemove)}
        description={strings.deleteProductConfirmationDescription}
        negativeButtonLabel={strings.deleteProductConfirmationCancelButton}
        positiveButtonLabel={strings.deleteProductConfirmationRemoveButton}
        negativeOnPress={() => setLineToRemove(undefined)}
        positiveOnPress={() => lineToRemove && remove(lineToRemove)}
      />
      <CartPromotions
        isVisible={promotions.isOpen}
        onClose={promotions.close}
        onPress={(promotion) => followPromotion(promotion, 'promotion modal')}
        onView={(promotion) => trackPromotionView(promotionSight(promotion, 'promotion modal'))}
      />
    </ScreenContainer>
  )
}

interface CartPromotionsProps {
  isVisible: boolean
  onClose: () => void
  onPress: (promotion: PromotionRecord) => void
  onView: (promotion: PromotionRecord) => void
}

function CartPromotions({ isVisible, onClose, onPress, onView }: CartPromotionsProps) {
  const promotions = useCartStore(({ localCart }) => localCart.promotion.promotions)
  return (
    <PromotionModal
      isVisible={isVisible}
      promotionList={promotions?.filter(({ status }) => status !== PromotionStatus.FULL)}
      onPromotionPress={(promotion) => {
        onClose()
        onPress(promotion)
      }}
      onViewPromotion={onView}
      onClosePress={onClose}
    />
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.background },
  columns: { flex: 1, flexDirection: 'row', gap: spacing[2] },
  content: { flex: 1 },
  side: { flexGrow: 0, width: '42%' },
  sideFooter: { paddingTop: spacing[2] },
})
