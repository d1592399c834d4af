import { ScrollView, StyleSheet, View } from 'react-native'

import { ShortList } from '../../../components/Shared/lists/ShortList'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { ProductGridItem } from '../../catalogue/ProductGridItem'
import { HtmlText } from './parts/HtmlText'
import { OlderCartButtons } from './parts/OlderCartButtons'
import { marketSearch, productsOf, useProductList } from './parts/productList'

/** A recipe: how to cook the dish, and the products to buy for it. */
export function MarketRecipeDetails({ navigation, route }: ScreenProps<'MarketRecipeDetails'>) {
  const { item } = route.params as Partial<typeof route.params>
  const { campaign_id, campaign_name = '', image_url, content_html } = item ?? {}
  const strings = useStrings()
  const searchModel = useAppSelector(({ marketPlace }) => marketPlace.searchModel)
  const { items } = productsOf(searchModel?.data)
  const { status, tryAgain } = useProductList(marketSearch, {
    query: '',
    page_size: 50,
    is_campaign: true,
    campaign_type: 'recipe',
    category_id: 0,
    campaign_id,
  })

  return (
    <ScreenContainer
      disableScrollView
      style={styles.body}
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: campaign_name }}
          navigation={navigation}
          rightComponent={
            <OlderCartButtons
              navigation={navigation}
              onBasket={() => navigation.navigate('Basket')}
            />
          }
        />
      }
    >
      <ScrollView overScrollMode="never">
        {image_url && <RemoteImage uri={image_url} contentFit="cover" style={styles.cover} />}
        {content_html && <HtmlText html={content_html} style={styles.recipe} />}
        <Typography accessibilityRole="header" style={styles.title}>
          {strings.ingredients}
        </Typography>
        {items.length > 0 ? (
          <ShortList
            items={items}
            renderItem={(product) => (
              <View style={[styles.card, product === items[0] && styles.firstCard]}>
                <ProductGridItem item={product} navigation={navigation} />
              </View>
            )}
          />
        ) : (
          <>
            {status === 'loading' && <ContentLoading style={styles.state} />}
            {status === 'failed' && <TryAgain onPress={tryAgain} style={styles.state} />}
            {status === 'ready' && (
              <EmptyContent label={strings.productNotFound} style={styles.state} />
            )}
          </>
        )}
      </ScrollView>
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  body: { backgroundColor: palette.white },
  cover: { width: '100%', height: 256 },
  recipe: { padding: spacing[4] },
  title: { padding: spacing[4], fontFamily: fonts.bold, fontSize: 20, color: palette.gray[800] },
  card: { width: 192, borderBottomWidth: 1, borderColor: palette.separatedItem },
  firstCard: { borderLeftWidth: 1 },
  state: { minHeight: 240 },
})
