import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { OutOfAreaBar } from '../../../components/Shared/notices/OutOfAreaBar'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { CampaignHeader } from './parts/CampaignHeader'
import { marketSearch, productsOf, useProductList } from './parts/productList'
import { ProductPages } from './parts/ProductPages'

/** The products of one campaign. */
export function CampaignDetails({ navigation, route }: ScreenProps<'CampaignDetails'>) {
  const { item, onSearchClick, searchPayload } = route.params as Partial<typeof route.params>
  const { campaign_id, campaign_name = '', image_url } = item ?? {}
  const { campaign, productList } = useStrings()
  const { width } = useWindowDimensions()
  const searchModel = useAppSelector(({ marketPlace }) => marketPlace.searchModel)
  const { items, total } = productsOf(searchModel?.data)
  const pages = useProductList(marketSearch, {
    query: '',
    page_size: 20,
    is_campaign: true,
    campaign_name: 'enduser',
    campaign_id,
  })

  function goBack() {
    if (searchPayload) marketSearch.start(searchPayload)
    navigation.goBack()
  }

  return (
    <ScreenContainer
      disableScrollView
      style={styles.body}
      headerComponent={
        <CampaignHeader
          navigation={navigation}
          title={campaign_name || campaign}
          goBack={goBack}
          goSearch={() => {
            onSearchClick?.()
            navigation.navigate('Market')
          }}
        />
      }
      footerComponent={<OutOfAreaBar />}
    >
      <ProductPages
        {...pages}
        items={items}
        total={total}
        loadMore={marketSearch.loadMore}
        navigation={navigation}
        header={
          <View>
            {typeof image_url === 'string' && (
              <RemoteImage uri={image_url} style={{ width: '100%', height: width / 2 }} />
            )}
            <Typography accessibilityRole="header" style={styles.title}>
              {`${campaign_name || productList} (${total ?? 0})`}
            </Typography>
          </View>
        }
      />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  body: { backgroundColor: palette.white },
  title: { padding: spacing[4], fontFamily: fonts.bold, fontSize: 18, color: palette.gray[800] },
})
