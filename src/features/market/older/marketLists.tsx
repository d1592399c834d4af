import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import { RouteName, type RouteParams, type ScreenProps } from '../../../core/routes'
import type { CountedCategory } from '../../../state/marketPlace'
import { useAppSelector, useIsSignedIn } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import type { Strings } from '../../../strings/texts'
import { ProductNotFound } from '../../catalogue/ProductNotFound'
import { SearchCartButtons } from '../../catalogue/SearchCartButtons'
import { BasketFooter } from './parts/BasketFooterButton'
import { BrandStrip } from './parts/BrandStrip'
import { CategoryChips } from './parts/CategoryChips'
import { OlderCartButtons } from './parts/OlderCartButtons'
import { marketSearch, productsOf, useProductList, type ListQuery } from './parts/productList'
import { ProductCount, ProductPages } from './parts/ProductPages'

type ListName =
  | 'MarketBannerListItem'
  | 'MarketBrandListItem'
  | 'MarketCategoryListItem'
  | 'MarketProductListItem'
  | 'MarketSearchProductListItem'

type Way = 'Basket' | 'SignUp' | 'Market' | 'Welcome'

interface MarketList {
  title?: string
  /**
   * The search. `chosen` is the selected category or brand, 0 for none. Without `query`, the list
   * is empty.
   */
  query?: (chosen: number) => ListQuery
  /** The chips above the list. A category with fewer than `leastCount` products gets no chip. */
  chips?: { categories: readonly CountedCategory[]; leastCount: number }
  /** Shows brands above the list. This one is selected at first. */
  brand?: number
  /** Hides the number of products when it is 0. */
  hidesNoCount?: boolean
  /**
   * The screen that the basket in the header opens. Without it, there is no basket. `newer` draws
   * the buttons of the newer cart, which open their own screen.
   */
  basket?: Way | 'newer'
  footer: Way
  /** The screen that the back button opens, instead of closing this one. */
  back?: Way
  fromPage?: string
  hasLastLine?: boolean
}

interface Viewer {
  isSignedIn: boolean
  strings: Strings
}

const campaign = { query: '', page_size: 50, is_campaign: true }
const shelf = { sub_category_id: 0, sub_level_categry_id: 0 }

const chipsOf = (categories: CountedCategory[] | undefined, leastCount: number) =>
  categories && { categories: listOf(categories), leastCount }

/** All params are optional here, because a link opens each list without any. */
const lists: {
  [Name in ListName]: (
    params: Partial<NonNullable<RouteParams[Name]>>,
    viewer: Viewer,
  ) => MarketList
} = {
  MarketBannerListItem: ({ item, category }, { isSignedIn, strings }) => ({
    title: item?.campaign_name ?? strings.campaign,
    chips: chipsOf(category, 1),
    query: (category_id) => ({
      ...campaign,
      campaign_type: item?.campaign_type,
      campaign_id: item?.campaign_id,
      category_id,
    }),
    basket: isSignedIn ? 'Basket' : undefined,
    footer: 'Basket',
  }),
  MarketBrandListItem: ({ item }, { strings }) => ({
    title: strings.premiumBrand,
    brand: Number(item?.campaign_id ?? 0),
    query: (campaign_id) => ({
      ...campaign,
      campaign_type: 'premium',
      campaign_id,
      category_id: 0,
    }),
    basket: 'Basket',
    footer: 'Basket',
  }),
  MarketCategoryListItem: ({ item, is_recommended }, { isSignedIn, strings }) => ({
    title: item?.product_category_name ?? strings.market_promotion_label,
    query: () => ({
      ...shelf,
      query: '',
      page_size: 50,
      filter: is_recommended ? 2 : 0,
      category_id: is_recommended ? 0 : item?.product_category_id,
    }),
    basket: 'newer',
    footer: isSignedIn ? 'Basket' : 'SignUp',
    fromPage: is_recommended ? RouteName.POST_DETAIL : RouteName.CATEGORIES,
    hasLastLine: true,
    hidesNoCount: true,
  }),
  MarketProductListItem: ({ item, category }, { isSignedIn, strings }) => ({
    title: item?.campaign_name ?? strings.campaign,
    chips: chipsOf(category, 2),
    query: (category_id) => ({
      ...campaign,
      campaign_type: 'lifestyle',
      campaign_id: item?.campaign_detail?.campaign_id,
      category_id,
    }),
    basket: isSignedIn ? 'Basket' : 'SignUp',
    footer: 'Basket',
  }),
  MarketSearchProductListItem: (params, { isSignedIn, strings }) => {
    const found = searched(params)
    return {
      title: strings.resultKeyword,
      query: found && (() => ({ ...shelf, ...found, page_size: 20, filter: 0 })),
      basket: 'Basket',
      footer: 'Basket',
      back: isSignedIn ? 'Market' : 'Welcome',
      hasLastLine: true,
    }
  },
}

/** The search terms: a suggested product, a suggested category or the typed words. */
function searched({
  typeInt,
  itemObj,
  autoComplete = '',
}: Partial<RouteParams['MarketSearchProductListItem']>) {
  if (typeInt === 1) return { query: itemObj?.item_name ?? '', category_id: 0 }
  if (typeInt === 2) {
    return { query: autoComplete, category_id: Number(itemObj?.product_category_id ?? 0) }
  }
  return typeInt === 3 ? { query: autoComplete, category_id: 0 } : undefined
}

interface MarketListScreenProps {
  list: MarketList
  navigation: ScreenProps<ListName>['navigation']
}

/** The products of a campaign, brand, category or search. */
function MarketListScreen({ list, navigation }: MarketListScreenProps) {
  const { title = '', chips, brand, hidesNoCount, basket, footer, back } = list
  const searchModel = useAppSelector(({ marketPlace }) => marketPlace.searchModel)
  const { items, total } = productsOf(searchModel?.data)
  const [chosen, setChosen] = useState(brand ?? 0)
  const query = list.query?.(chosen)
  const pages = useProductList(marketSearch, query)
  const goTo = (route: Way) => navigation.navigate(route)

  const buttons =
    basket === 'newer' ? (
      <SearchCartButtons navigation={navigation} />
    ) : (
      <OlderCartButtons navigation={navigation} onBasket={basket && (() => goTo(basket))} />
    )
  return (
    <ScreenContainer
      disableScrollView
      style={styles.body}
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: title }}
          rightComponent={buttons}
          onLeftComponentPress={back ? () => goTo(back) : navigation.goBack}
        />
      }
      footerComponent={<BasketFooter onNextStep={() => goTo(footer)} />}
    >
      {chips && <CategoryChips {...chips} selected={chosen} onSelect={setChosen} />}
      {brand !== undefined && <BrandStrip onSelect={setChosen} />}
      {query ? (
        <>
          <ProductCount total={hidesNoCount ? total || undefined : total} />
          <ProductPages
            {...pages}
            items={items}
            total={total}
            loadMore={marketSearch.loadMore}
            navigation={navigation}
            fromPage={list.fromPage}
            hasLastLine={list.hasLastLine}
          />
        </>
      ) : (
        <ProductNotFound />
      )}
    </ScreenContainer>
  )
}

const listScreen = <Name extends ListName>(name: Name) =>
  function MarketListOf({ navigation, route }: ScreenProps<Name>) {
    const strings = useStrings()
    const isSignedIn = useIsSignedIn()
    const list = lists[name](route.params, { isSignedIn, strings })
    // The key resets the screen, and the chosen category, when a link opens it for another list.
    const place = JSON.stringify(list.query?.(0))
    return <MarketListScreen key={place} list={list} navigation={navigation} />
  }

export const MarketBannerListItem = listScreen('MarketBannerListItem')
export const MarketBrandListItem = listScreen('MarketBrandListItem')
export const MarketCategoryListItem = listScreen('MarketCategoryListItem')
export const MarketProductListItem = listScreen('MarketProductListItem')
export const MarketSearchProductListItem = listScreen('MarketSearchProductListItem')

const styles = StyleSheet.create({ body: { backgroundColor: palette.white } })
