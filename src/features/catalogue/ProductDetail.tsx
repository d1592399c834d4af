import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View, type ScrollView } from 'react-native'

import { toast } from '../../components/Shared/dialogs/toastStore'
import { isNearEnd } from '../../components/Shared/lists/isNearEnd'
import { useHideToastsWhileDragging } from '../../components/Shared/lists/useHideToastsWhileDragging'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ContentView } from '../../components/Shared/page/ContentView'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { useSaid } from '../../components/Shared/page/useSaid'
import { palette, spacing } from '../../components/Shared/tokens'
import { RouteName, type ScreenNavigation, type ScreenProps } from '../../core/routes'
import { getData, isEmptyObject } from '../../core/serverValues'
import { useReturn } from '../../core/useReturn'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import {
  getClickSeeMorePromotionPayload,
  getSelectItemPayload,
  getViewItemPayload,
} from '../../engagement/payloads'
import { useDragEvents } from '../../platform/dragEvents'
import { useAppSelector } from '../../state/store'
import { useLanguage, useStrings } from '../../state/strings'
import { AddToCartControl } from '../cart/AddToCartControl'
import { getDetailByBrand } from '../product/badges'
import { ColdChainChip, PromotionChip, SellByWeightChip } from '../product/Chips'
import { useIsPriceHidden } from '../product/PriceLabel'
import { nameWithPack, stockState, type Sku } from '../product/sku'
import { useGetSkuBySellerSkuId } from '../product/substitutes'
import { trayColor } from '../product/tray'
import { DetailBadge, detailBadges, PromotionBadge } from './parts/DetailBadge'
import { ProductImageSlider } from './parts/ProductImageSlider'
import {
  ProductDetailPrice,
  ProductDetailSection,
  ProductTitleBlock,
  SpecialMessageLabels,
} from './parts/ProductInformation'
import { ProductNotFound } from './ProductNotFound'
import { ProductSimilarItems, type SimilarItemsReply } from './ProductSimilarItems'
import { SearchCartButtons } from './SearchCartButtons'

export function ProductDetail({ navigation, route }: ScreenProps<'ProductDetail'>) {
  const strings = useStrings()
  const lang = useLanguage()
  const { item, item_id, fromPost } = route.params
  const productId = getData<number | string>(item, 'item_id', '') || item_id
  const { data, error, isLoading, revalidate } = useGetSkuBySellerSkuId(Boolean(productId), {
    sellerSkuId: productId,
    lang,
  })
  useReturn(revalidate)

  const product = data?.sellerSkuID ? data : undefined
  const [seenSimilarItemsOf, setSeenSimilarItemsOf] = useState<string>()
  const isInArea = useAppSelector(({ auths }) => !auths.authModel.data.is_not_in_area)
  const content = useRef<ScrollView>(null)
  const hideToastsSoon = useHideToastsWhileDragging()

  const reportView = useEffectEvent(() => {
    if (!product) return
    const dimensions = { source_page: RouteName.PRODUCT_DETAIL }
    FirebaseAnalytics.logViewItem(getViewItemPayload(product, fromPost, dimensions))
    MoEngageEventTracker.viewItem([product])
  })
  useEffect(() => {
    reportView()
    // Another product can open on the same screen, which may still be scrolled down.
    content.current?.scrollTo({ y: 0, animated: false })
  }, [product?.guid])

  const dragEvents = useDragEvents({
    onScrollBeginDrag: hideToastsSoon,
    onScroll: ({ nativeEvent }) => {
      if (isNearEnd(nativeEvent, spacing[24])) setSeenSimilarItemsOf(product?.guid)
    },
  })

  return (
    <ScreenContainer
      ref={content}
      headerComponent={
        <ScreenHeader
          navigation={navigation}
          centerComponent={{ text: strings.detailTitle }}
          rightComponent={<SearchCartButtons navigation={navigation} />}
        />
      }
      footerComponent={
        product &&
        isInArea && (
          <View style={styles.footer}>
            <AddToCartControl
              isFilled
              isFullWidth
              sku={product}
              fromPost={fromPost}
              fromPage={RouteName.PRODUCT_DETAIL}
              style={styles.control}
            />
          </View>
        )
      }
      contentCenter={!product}
      scrollEventThrottle={400}
      {...dragEvents}
      style={styles.screen}
    >
      <ContentView
        loading={isLoading && !product}
        loadingComponent={<ContentLoading />}
        isEmpty={!product}
        emptyComponent={
          error ? <TryAgain onPress={() => void revalidate()} /> : <ProductNotFound />
        }
        contentStyle={styles.content}
      >
        {product && <ProductContent key={product.guid} product={product} navigation={navigation} />}
      </ContentView>
      {product && (
        <SimilarItems
          key={product.guid}
          product={product}
          isSeen={seenSimilarItemsOf === product.guid}
          navigation={navigation}
        />
      )}
    </ScreenContainer>
  )
}

interface ProductProps {
  product: Sku
  navigation: ScreenNavigation<'ProductDetail'>
}

function ProductContent({ product, navigation }: ProductProps) {
  const strings = useStrings()
  const language = useLanguage()
  const isPriceHidden = useIsPriceHidden()
  const { promotion, isSellByWeight, labels } = product
  const badges = detailBadges(labels)
  const { productCharacteristic, refundPolicy } = getDetailByBrand(labels)
  const isChilled = product.deliveryTemperature === 'COLD_CHAIN'
  useSaid(nameWithPack(product))

  function openPromotion(postId: string) {
    FirebaseAnalytics.logClickSeeMorePromotion(
      getClickSeeMorePromotionPayload({
        event: { event_category: 'Link', event_label: 'Select see more promotion' },
        dimensions: {
          link_from: RouteName.PRODUCT_DETAIL,
          link_text: promotion?.title,
          link_to: 'Promotion',
        },
      }),
    )
    navigation.navigate('PostDetail', { postId })
  }

  return (
    <>
      <ProductImageSlider
        images={product.images}
        labels={labels}
        isOutOfStock={stockState(product).isOutOfStock}
        tray={trayColor(product.category)}
      />
      <View style={styles.information}>
        {(badges.topLeft || badges.premium) && (
          <View style={styles.badges}>
            <DetailBadge label={badges.topLeft} height={24} />
            <DetailBadge label={badges.premium} height={24} />
          </View>
        )}
        <ProductTitleBlock
          title={product.name}
          caption={product.sellerSkuID}
          subtitle={product.sellingSize}
        />
        {(!isPriceHidden || badges.promotion) && (
          <View style={styles.priceRow}>
            <ProductDetailPrice sku={product} />
            <PromotionBadge label={badges.promotion} />
          </View>
        )}
        {(!isEmptyObject(promotion) || isSellByWeight || isChilled) && (
          <View style={styles.tags}>
            <PromotionChip size="large" promotion={promotion} onPress={openPromotion} />
            {Boolean(isSellByWeight) && <SellByWeightChip size="large" />}
            {isChilled && <ColdChainChip size="large" />}
          </View>
        )}
        <ProductDetailSection title={strings.productDetail} description={product.description} />
        <ProductDetailSection
          title={strings.productCharacteristic}
          description={productCharacteristic?.[language]}
        />
        <ProductDetailSection title={strings.refundPolicy} description={refundPolicy?.[language]} />
        <SpecialMessageLabels labels={product.specialMessages} />
      </View>
    </>
  )
}

function SimilarItems({ product, isSeen, navigation }: ProductProps & { isSeen: boolean }) {
  function openItem(item: Sku, list: SimilarItemsReply) {
    FirebaseAnalytics.logSelectItem(getSelectItemPayload(item, RouteName.PRODUCT_DETAIL, list))
    navigation.navigate('ProductDetail', { fromPost: list, item_id: item.sellerSkuID, item })
    toast.hideAll()
  }

  return (
    <ProductSimilarItems
      post={product}
      isAlreadySeenRecSection={isSeen}
      fromPage={RouteName.PRODUCT_DETAIL}
      onItemPress={openItem}
      style={styles.similarItems}
    />
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  content: { padding: 0 },
  information: { gap: spacing[4], padding: spacing[4] },
  badges: { flexDirection: 'row', gap: spacing[2] },
  priceRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  tags: { gap: spacing[2] },
  similarItems: { paddingTop: spacing[2], paddingBottom: spacing[4] },
  control: { width: '100%', maxWidth: 550, alignSelf: 'center' },
  footer: {
    padding: spacing[4],
    paddingTop: spacing[3],
    borderTopWidth: 1,
    borderTopColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
})
