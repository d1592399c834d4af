import type { FlashListRef } from '@shopify/flash-list'
import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useShallow } from 'zustand/react/shallow'

import { isNearEnd } from '../../../components/Shared/lists/isNearEnd'
import { LongList } from '../../../components/Shared/lists/LongList'
import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { Spinner } from '../../../components/Shared/page/Spinner'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../core/routes'
import { keyboardDismissMode } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import type { PromotionRecord } from '../../product/promotions'
import type { Sku } from '../../product/sku'
import { MissionProgramMini } from '../../promotions/missions/MissionProgramMini'
import type { CartSku } from '../cartModel'
import type { CartRecommendation } from '../cartQueries'
import { useCartStore } from '../cartStore'
import { FreeSkuList } from '../FreeSkuList'
import { RefundPolicyNotice } from '../RefundPolicyNotice'
import { CartItem } from './CartItem'
import { CartRecommendations } from './CartRecommendations'
import { useCartPiece } from './useCartPiece'

type Row =
  | { kind: 'missions' | 'header' | 'gifts' | 'refundPolicy' | 'recommendations' }
  | { kind: 'line'; guid: string }

interface CartListProps {
  navigation: ScreenNavigation
  isLoading: boolean
  isRefreshing: boolean
  onRefresh: () => void
  recommendation?: CartRecommendation
  onRecommendationsSeen: () => void
  onDelete: (sku: CartSku) => void
  onPromotionPress: (promotion: PromotionRecord) => void
  onProductPress: (sku: Sku) => void
  onRefundPolicyPress: () => void
}

/** The scrolling part of the cart, as the rows of one list. */
export function CartList({
  navigation,
  isLoading,
  isRefreshing,
  onRefresh,
  recommendation,
  onRecommendationsSeen,
  onDelete,
  onPromotionPress,
  onProductPress,
  onRefundPolicyPress,
}: CartListProps) {
  const list = useRef<FlashListRef<Row>>(null)
  const guids = useCartStore(useShallow(({ localCart }) => localCart.skus.map(({ guid }) => guid)))
  const hasRecommendations = Boolean(recommendation?.sku?.records?.length)
  const rows: Row[] = [
    { kind: 'missions' },
    { kind: 'header' },
    ...guids.map((guid) => ({ kind: 'line', guid }) as const),
    { kind: 'gifts' },
    { kind: 'refundPolicy' },
    ...(hasRecommendations ? [{ kind: 'recommendations' } as const] : []),
  ]

  function scrollToItem(guid: string) {
    // Wait until a replaced line has left the list, since that changes the index.
    requestAnimationFrame(() => {
      const { skus } = useCartStore.getState().localCart
      const index = skus.findIndex((line) => line.guid === guid)
      const rowsAbove = rows.findIndex(({ kind }) => kind === 'line')
      if (index >= 0) void list.current?.scrollToIndex({ index: rowsAbove + index, animated: true })
    })
  }

  function drawRow(row: Row) {
    switch (row.kind) {
      case 'missions':
        return <MissionProgramMini navigation={navigation} />
      case 'header':
        return <CartListHeader totalItems={guids.length} isLoading={isLoading} />
      case 'line':
        return (
          <CartItem
            guid={row.guid}
            onDelete={onDelete}
            onPromotionPress={onPromotionPress}
            scrollToItem={scrollToItem}
          />
        )
      case 'gifts':
        return <Gifts />
      case 'refundPolicy':
        return <RefundPolicyNotice onOpenRefundPolicyURLPress={onRefundPolicyPress} />
      case 'recommendations':
        return (
          recommendation && (
            <CartRecommendations post={recommendation} onItemPress={onProductPress} />
          )
        )
    }
  }

  return (
    <LongList
      ref={list}
      testID="cart-lines"
      data={rows}
      keyExtractor={(row) => (row.kind === 'line' ? row.guid : row.kind)}
      getItemType={({ kind }) => kind}
      renderItem={({ item }) => drawRow(item) ?? null}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={keyboardDismissMode}
      onScroll={({ nativeEvent }) => {
        if (hasRecommendations && isNearEnd(nativeEvent, spacing[24])) onRecommendationsSeen()
      }}
      refreshControl={
        <RefreshControl
          refreshing={isRefreshing}
          onRefresh={onRefresh}
          colors={[palette.primary]}
        />
      }
    />
  )
}

function Gifts() {
  const freeSkus = useCartPiece(({ promotion }) => promotion.freeSkus)
  return freeSkus?.length ? <FreeSkuList freeSkuList={freeSkus} fromPage="CartItem" /> : null
}

interface CartListHeaderProps {
  totalItems: number
  isLoading: boolean
}

function CartListHeader({ totalItems, isLoading }: CartListHeaderProps) {
  const strings = useStrings()
  return (
    <View style={styles.header}>
      <Image source={images.icon.cart} accessible={false} style={styles.basket} />
      <Typography variant="h6" accessibilityRole="header" style={styles.total}>
        {`${strings.cartTotalTitle} ${totalItems} ${strings.items}`}
      </Typography>
      {isLoading && <Spinner />}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 48,
    paddingHorizontal: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  basket: { width: 28, height: 28, tintColor: palette.primary },
  total: { flex: 1, color: palette.gray[800] },
})
