import { useState } from 'react'
import { SectionList, StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Input } from '../../../components/Shared/form/Input'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { Spinner } from '../../../components/Shared/page/Spinner'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { TopAppBar } from '../../../components/Shared/page/TopAppBar'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useReading } from '../../../core/requests'
import { RouteName, type ScreenProps } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getCartItemIds, groupByCateCarts } from '../../../state/cartLines'
import { getAllCategoriesAction, type ProductCategory } from '../../../state/masters'
import { ask } from '../../../state/operation'
import {
  checkIncompleteAction,
  searchFavItemsAction,
  type FavouriteItems,
} from '../../../state/orders'
import { reCheckPricesAction } from '../../../state/products'
import { addPromoCodeAction } from '../../../state/promotions'
import { store, useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { BasketEmptyState } from '../reorder/BasketEmptyState'
import { type IncompleteDeliveryCheck, allFavourites } from '../reorder/boughtBefore'
import { useIncompleteDeliveryNotice } from '../reorder/useIncompleteDeliveryNotice'
import { LegacyBasketRow } from './LegacyBasketRow'
import { LegacyBasketSummaryBar } from './LegacyBasketSummaryBar'
import { updateRecheckPriceLanguageItemCarts } from './orderLines'
import { summaryResOrderInfo, type PriceCheck } from './orderSummary'

type LegacyBasketProps = Pick<ScreenProps<'Basket'>, 'navigation'>

/** The older cart of this device, together with products that the customer has bought before. */
export function LegacyBasket({ navigation }: LegacyBasketProps) {
  const { basket, edit } = useStrings()
  const isOpen = useAppSelector(({ nav }) => nav.routeName === RouteName.BASKET)
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  if (!isOpen) return null
  return (
    <View style={styles.screen}>
      <ScreenHeader
        centerComponent={{ text: basket }}
        leftComponent={
          <Touchable
            accessibilityLabel={edit}
            onPress={() => navigation.navigate('Favorite')}
            style={styles.edit}
          >
            <Icon name="edit" size={20} />
          </Touchable>
        }
      />
      <TopAppBar navigation={navigation} />
      <LegacyBasketContent navigation={navigation} />
      <LoadingOverlay visible={!isIdle} text="" />
    </View>
  )
}

interface Replies {
  favourites?: FavouriteItems | null
  prices?: PriceCheck
  categories?: ProductCategory[] | null
  delivery?: IncompleteDeliveryCheck['data']
}

/** Loads everything that the page shows. Replies that failed are left out. */
async function loadPage(): Promise<Replies> {
  FirebaseAnalytics.logActivityByAction('view_cart')
  store.dispatch(userAuthAction())
  const itemIds = getCartItemIds(store.getState().carts.skus)
  const replies = [
    ask(searchFavItemsAction(allFavourites)),
    ask(reCheckPricesAction(itemIds)),
    ask(getAllCategoriesAction()),
  ] as const
  store.dispatch(addPromoCodeAction({}))
  const delivery = ask(checkIncompleteAction())
  const [favourites, prices, categories] = await Promise.all(replies)
  return {
    favourites: favourites?.data,
    prices: prices as PriceCheck | undefined,
    categories: categories?.data,
    delivery: (await delivery)?.data as IncompleteDeliveryCheck['data'],
  }
}

function LegacyBasketContent({ navigation }: LegacyBasketProps) {
  const strings = useStrings()
  const lines = useAppSelector(({ carts }) => carts.skus)
  const histories = useAppSelector((state) => state.histories)
  const info = useAppSelector(({ auths }) => auths.authModel.data.info)
  const { data: replies, error, revalidate } = useReading(['older-basket'], loadPage)
  const [keySearch, setKeySearch] = useState('')

  useIncompleteDeliveryNotice({
    delivery: replies?.delivery,
    isFocused: true,
    onDetailsPress: () => navigation.navigate('OrderHistory'),
  })

  if (error) return <TryAgain onPress={() => void revalidate()} />
  if (!replies) return <Spinner style={styles.spinner} />

  const { prices, favourites, categories } = replies
  const current = updateRecheckPriceLanguageItemCarts(prices, lines)
  const { sectionList } = groupByCateCarts(current, favourites?.items, histories, categories)
  const found = sectionList
    .map((section) => ({
      ...section,
      data: section.data.filter(({ item }) => item.item_name?.includes(keySearch) || !keySearch),
    }))
    .filter(({ data }) => data.length > 0)
  const summary = summaryResOrderInfo(prices, lines, true)

  function order() {
    if (lines.length === 0) return
    const hasAddress = Boolean(info?.contact_name && info.subdistrict_id)
    navigation.navigate(hasAddress ? 'ConfirmOrder' : 'ShippingAddress')
  }

  if (sectionList.length === 0) {
    return (
      <BasketEmptyState
        onButtonPress={() => navigation.navigate('Market', { date: Date.now(), showCate: true })}
      />
    )
  }
  return (
    <>
      <Input
        accessibilityLabel={strings.searchReorder}
        placeholder={strings.searchReorder}
        value={keySearch}
        onChangeText={setKeySearch}
        style={styles.search}
      />
      <SectionList
        sections={found}
        keyExtractor={({ item }, index) => String(item.item_id ?? index)}
        renderSectionHeader={({ section }) => (
          <Typography variant="strong" accessibilityRole="header" style={styles.category}>
            {section.product_category_name}
          </Typography>
        )}
        renderItem={({ item: line }) => <LegacyBasketRow line={line} />}
        stickySectionHeadersEnabled={false}
        keyboardShouldPersistTaps="handled"
        initialNumToRender={15}
        contentContainerStyle={styles.rows}
      />
      <LegacyBasketSummaryBar
        NoProduct={summary.noProduct}
        Total={summary.totalWithVatNoShipping}
        isSuspend={summary.isSuspend}
        onNextStep={order}
      />
    </>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  edit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  spinner: { margin: spacing[8] },
  search: { margin: spacing[4] },
  category: { padding: spacing[4], fontSize: 16, backgroundColor: palette.background },
  // Room for the summary bar, which would otherwise cover the last rows.
  rows: { paddingBottom: 96 },
})
