import { useEffect, useEffectEvent } from 'react'
import { StyleSheet } from 'react-native'

import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { useSaidCount } from '../../../components/Shared/text/ResultCount'
import { palette } from '../../../components/Shared/tokens'
import { RouteName, type ScreenProps } from '../../../core/routes'
import { useArrivals } from '../../../core/useArrivals'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { getSelectItemPayload, getViewItemListPayload } from '../../../engagement/payloads'
import { useLanguage, useStrings } from '../../../state/strings'
import { ProductNotFound } from '../ProductNotFound'
import { SearchCartButtons } from '../SearchCartButtons'
import { SearchResultGrid } from './parts/SearchResultGrid'
import { useSearchSkus, useSearchSponsorSkus } from './productSearch'

export function SearchProductResult({ navigation, route }: ScreenProps<'SearchProductResult'>) {
  const strings = useStrings()
  const { keyword = '', search_type } = route.params
  const arrivals = useArrivals(route.params)
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          navigation={navigation}
          centerComponent={{ text: strings.resultKeyword }}
          rightComponent={<SearchCartButtons navigation={navigation} />}
        />
      }
      style={styles.screen}
    >
      {/* The key starts the results again for each search, even for the same keyword on this
          screen. */}
      <Results key={arrivals} keyword={keyword} searchType={search_type} navigation={navigation} />
    </ScreenContainer>
  )
}

interface ResultsProps {
  keyword: string
  searchType?: 'KEYWORD' | 'SUGGESTED'
  navigation: ScreenProps<'SearchProductResult'>['navigation']
}

function Results({ keyword, searchType, navigation }: ResultsProps) {
  const language = useLanguage()
  const relevant = useSearchSkus({ keyword, language, includeSubstitute: true })
  const sponsored = useSearchSponsorSkus({ keyword, language })
  const { items, total } = relevant
  const sponsoredItems = sponsored.data ?? []
  useSaidCount(items.length > 1 ? total : undefined)

  const followFirstReply = useEffectEvent(() => {
    FirebaseAnalytics.logViewSearchResults({
      search_total: String(total),
      search_type: searchType,
      search_term: keyword,
    })
    FirebaseAnalytics.logViewItemList({
      action: 'view_search_results',
      ...getViewItemListPayload({ skus: items, screenName: RouteName.SEARCH }),
    })
    MoEngageEventTracker.viewSearchResult(keyword, searchType, { totalRecord: total })

    if (items.length !== 1) return
    const [item] = items
    FirebaseAnalytics.logSelectItem(getSelectItemPayload(item, RouteName.SEARCH))
    navigation.replace('ProductDetail', { item_id: item.sellerSkuID, item })
  })
  // `total` is set when the first page arrives. Later pages are not reported.
  const isAnswered = total !== undefined
  useEffect(() => {
    if (isAnswered) followFirstReply()
  }, [isAnswered])

  function searchAgain() {
    relevant.restart()
    sponsored.revalidate()
  }

  if (items.length === 1) return <ContentLoading />
  if (items.length > 0 || sponsoredItems.length > 0) {
    return (
      <SearchResultGrid
        keyword={keyword}
        sponsored={sponsoredItems}
        relevant={items}
        // When only the sponsored products have arrived, the list is still loading.
        isLoadingMore={relevant.isLoadingMore || relevant.status === 'loading'}
        hasMore={total !== items.length}
        onReachLastestItem={relevant.loadMore}
        loadAgain={relevant.status === 'failed' ? relevant.restart : relevant.loadAgain}
        navigation={navigation}
      />
    )
  }
  if (relevant.status === 'loading' || sponsored.isLoading) return <ContentLoading />
  if (relevant.status === 'failed') return <TryAgain onPress={searchAgain} />
  return <ProductNotFound />
}

const styles = StyleSheet.create({ screen: { backgroundColor: palette.white } })
