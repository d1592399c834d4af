import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { ShortList } from '../../../components/Shared/lists/ShortList'
import { OutOfAreaBar } from '../../../components/Shared/notices/OutOfAreaBar'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import { during } from '../../../core/pressedCalls'
import type { ScreenProps } from '../../../core/routes'
import { getAllCampaignAction, resetSearchAction } from '../../../state/marketPlace'
import { ask } from '../../../state/operation'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { CampaignHeader } from './parts/CampaignHeader'
import { CampaignImageCard } from './parts/CampaignImageCard'
import { CategoryChips } from './parts/CategoryChips'
import { marketSearch, productsOf } from './parts/productList'
import { ProductPages } from './parts/ProductPages'

const productsIn = (category_id: number) => ({
  query: '',
  current_page: 1,
  page_size: 50,
  is_campaign: true,
  campaign_type: 'end_user',
  category_id,
})

/** The search after a refresh, and after the customer has returned from a campaign. */
const refreshed = (category_id: number) => ({
  category_id,
  is_end_user: true,
  current_page: 1,
  page_size: 40,
})

/** The campaigns for end users, with all products of these campaigns below. */
export function Campaign({ navigation, route }: ScreenProps<'Campaign'>) {
  const { onSearchClick } = route.params
  const strings = useStrings()
  const language = useLanguage()
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const customer = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const { getAllCampaignModel, searchModel } = useAppSelector(({ marketPlace }) => marketPlace)
  const { items, total } = productsOf(searchModel?.data)
  const status = marketSearch.useLast((last) => last.status)
  const [category, setCategory] = useState(0)
  const [isRefreshing, setIsRefreshing] = useState(false)
  // The page of a single campaign uses the same `searchModel`. Its searches must not change this
  // count.
  const [isCounting, setIsCounting] = useState(true)
  const [count, setCount] = useState(total)
  if (isCounting && count !== total) setCount(total)

  function choose(categoryId: number) {
    setIsCounting(true)
    setCategory(categoryId)
    marketSearch.start(productsIn(categoryId))
  }

  const open = useEffectEvent(() => {
    void ask(getAllCampaignAction())
    marketSearch.start(productsIn(category))
  })
  useEffect(() => open(), [customer, language])

  /**
   * The phone's back button leaves the products of a single campaign in the store: load the list
   * again.
   */
  const comeBack = useEffectEvent(() => {
    const { body } = marketSearch.useLast.getState()
    if (!body?.is_end_user && body?.campaign_type !== 'end_user') {
      marketSearch.start(refreshed(category))
    }
  })
  useEffect(() => {
    if (isFocused) comeBack()
  }, [isFocused])

  async function refresh() {
    setCategory(0)
    marketSearch.start(refreshed(0))
    await during(setIsRefreshing, () => ask(getAllCampaignAction()))
  }

  function goToMarket() {
    dispatch(resetSearchAction({}))
    navigation.navigate('Market')
  }

  const { campaign_category, product_category } = getAllCampaignModel?.data ?? {}
  const campaigns = listOf(campaign_category)
  return (
    <ScreenContainer
      disableScrollView
      style={styles.body}
      headerComponent={
        <CampaignHeader
          navigation={navigation}
          title={strings.campaign}
          goBack={goToMarket}
          goSearch={() => {
            onSearchClick?.()
            navigation.navigate('Market')
          }}
        />
      }
      footerComponent={<OutOfAreaBar />}
    >
      <ProductPages
        items={items}
        total={count}
        status={status}
        loadMore={marketSearch.loadMore}
        tryAgain={() => choose(category)}
        navigation={navigation}
        onRefresh={refresh}
        isRefreshing={isRefreshing}
        header={
          <View>
            {campaigns.length > 0 && (
              <Typography accessibilityRole="header" style={styles.title}>
                {strings.titleChampaign}
              </Typography>
            )}
            <ShortList
              items={campaigns}
              contentContainerStyle={styles.cards}
              renderItem={(campaign) => (
                <CampaignImageCard
                  imageUrl={campaign.image_url}
                  name={campaign.campaign_name}
                  onPress={() => {
                    setIsCounting(false)
                    navigation.navigate('CampaignDetails', {
                      item: { ...campaign },
                      onSearchClick,
                      searchPayload: refreshed(category),
                    })
                  }}
                />
              )}
            />
          </View>
        }
        band={
          <View style={styles.body}>
            <Typography accessibilityRole="header" style={styles.title}>
              {`${strings.productList} (${count ?? 0})`}
            </Typography>
            {product_category && (
              <CategoryChips
                categories={listOf(product_category)}
                leastCount={1}
                selected={category}
                onSelect={choose}
              />
            )}
          </View>
        }
      />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  body: { backgroundColor: palette.white },
  title: {
    paddingHorizontal: spacing[4],
    paddingTop: spacing[3],
    fontFamily: fonts.bold,
    fontSize: 18,
    color: palette.gray[800],
  },
  cards: { paddingHorizontal: spacing[3] },
})
