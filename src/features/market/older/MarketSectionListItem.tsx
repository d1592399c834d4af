import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import type { CampaignParams, ScreenProps } from '../../../core/routes'
import { isSameId } from '../../../core/serverValues'
import { useAppSelector, useIsSignedIn } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { BasketFooter } from './parts/BasketFooterButton'
import { CategoryChips } from './parts/CategoryChips'
import { ItemBrandCard } from './parts/ItemBrandCard'
import { OlderCartButtons } from './parts/OlderCartButtons'
import { campaignSearch, productsOf, useProductList } from './parts/productList'
import { ProductCount, ProductPages } from './parts/ProductPages'

/** A brand. It opens this same screen for itself, so it has the fields of a campaign. */
interface BrandSectionItem extends CampaignParams {
  src_mobile?: string
}

const NO_CAMPAIGN = ''

/** The products of one campaign, with its categories or related brands above them. */
export function MarketSectionListItem({ navigation, route }: ScreenProps<'MarketSectionListItem'>) {
  const { item } = route.params as Partial<typeof route.params>
  // The key resets the screen when a link opens it for another campaign.
  return <Section key={String(item?.campaign_id)} item={item ?? {}} navigation={navigation} />
}

interface SectionProps {
  item: CampaignParams
  navigation: ScreenProps<'MarketSectionListItem'>['navigation']
}

function Section({ item, navigation }: SectionProps) {
  const { campaign_id = NO_CAMPAIGN } = item
  const { campaign } = useStrings()
  const isSignedIn = useIsSignedIn()
  const result = useAppSelector(
    ({ marketPlace }) => marketPlace.searchCampaignProductModel?.[campaign_id]?.data,
  )
  const [category_id, setCategory] = useState(0)
  const chips = listOf(useFirst(result?.categories))
  const { items, total } = productsOf(result)
  const query = {
    query: '',
    page_size: 50,
    is_campaign: true,
    campaign_type: '',
    category_id,
    campaign_id,
  }
  const pages = useProductList(campaignSearch, query)

  const summary = listOf(useFirst(result?.summarycampaigncategories))
  const inSummary = summary.find((each) => isSameId(each.campaign_id, campaign_id))
  const title = [inSummary?.campaign_name, item.campaign_name, item.banner_name, item.title].find(
    (name) => typeof name === 'string',
  )
  const brands = listOf(item.brandSection as BrandSectionItem[] | undefined)

  /**
   * `CampaignProductRow` shows the first products of this campaign from the same store model.
   * Load them again if a category has replaced them.
   */
  function restorePreview() {
    if (category_id === 0) return
    campaignSearch.start({ ...query, current_page: 1, page_size: 10, category_id: 0 })
  }
  function openBasket() {
    if (!isSignedIn) return navigation.navigate('SignUp')
    restorePreview()
    navigation.navigate('Basket')
  }
  function goBack() {
    restorePreview()
    navigation.goBack()
  }

  return (
    <ScreenContainer
      disableScrollView
      style={styles.body}
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: title ?? campaign }}
          rightComponent={<OlderCartButtons navigation={navigation} onBasket={openBasket} />}
          onLeftComponentPress={goBack}
        />
      }
      footerComponent={<BasketFooter onNextStep={openBasket} />}
    >
      {brands.length > 0 ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.brands}
          contentContainerStyle={styles.brandRow}
        >
          {brands.map((brand) => (
            <Touchable
              key={brand.campaign_id}
              accessibilityLabel={brand.campaign_name}
              onPress={() =>
                navigation.replace('MarketSectionListItem', {
                  item: { ...brand, title: item.title, brandSection: brands },
                })
              }
            >
              <ItemBrandCard item={brand} size="small" />
            </Touchable>
          ))}
        </ScrollView>
      ) : (
        chips.length > 0 && (
          <CategoryChips
            categories={chips}
            leastCount={2}
            selected={category_id}
            onSelect={setCategory}
          />
        )
      )}
      <ProductCount total={total} />
      <ProductPages
        {...pages}
        items={items}
        total={total}
        loadMore={campaignSearch.loadMore}
        navigation={navigation}
      />
    </ScreenContainer>
  )
}

/** Keeps the first value. The title and the chips must not change when a chip narrows the list. */
function useFirst<Value>(value: Value | undefined) {
  const [first, setFirst] = useState(value)
  if (!first && value) setFirst(value)
  return first
}

const styles = StyleSheet.create({
  body: { backgroundColor: palette.white },
  brands: { minHeight: 80, flexGrow: 0, flexShrink: 0 },
  brandRow: { gap: spacing[4], paddingHorizontal: spacing[2], paddingVertical: spacing[2] },
})
