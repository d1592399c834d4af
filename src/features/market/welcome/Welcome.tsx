import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context'

import { Button } from '../../../components/Shared/form/Button'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { ShortList } from '../../../components/Shared/lists/ShortList'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { AppLogo } from '../../../components/Shared/pictures/AppLogo'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import {
  fonts,
  palette,
  radii,
  shadows,
  spacing,
  typographyTokens,
} from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import { during } from '../../../core/pressedCalls'
import { RouteName, type ScreenProps } from '../../../core/routes'
import { useSettled } from '../../../core/useSettled'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getSelectItemFromOldServicePayload } from '../../../engagement/payloads'
import { getAllBannerAction, searchNewProductAction } from '../../../state/marketPlace'
import { getAllCategoriesAction } from '../../../state/masters'
import { ask } from '../../../state/operation'
import type { ProductItem } from '../../../state/productItem'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { SearchModal } from '../../catalogue/search/SearchModal'
import { useSearchHint } from '../../catalogue/search/useSearchHint'
import { GridSizing } from './gridSizing'
import { WelcomeBannerCarousel } from './parts/WelcomeBannerCarousel'
import { WelcomeCategoryTile } from './parts/WelcomeCategoryTile'
import { WelcomeProductCard } from './parts/WelcomeProductCard'

const load = () =>
  Promise.all([
    ask(getAllCategoriesAction()),
    ask(searchNewProductAction({ is_recommended: true })),
    ask(getAllBannerAction()),
  ])

/** The content for guests. It can be loaded again once all requests have ended. */
function useWelcomeContent() {
  const { getAllBannerModel, newProductModel } = useAppSelector((state) => state.marketPlace)
  const { getAllCategoriesModel } = useAppSelector((state) => state.masters)
  const [isLoading, setIsLoading] = useState(true)
  const language = useLanguage()

  // The server returns the names of products and categories in the language of the app.
  useEffect(() => {
    void during(setIsLoading, load)
  }, [language])

  return {
    banners: listOf(getAllBannerModel?.data?.campaign_category),
    products: listOf(newProductModel?.data?.items),
    categories: listOf(getAllCategoriesModel?.data),
    isLoading,
    tryAgain: () => void during(setIsLoading, load),
  }
}

/** The market for guests, with buttons to sign in and to register. */
export function Welcome({ navigation }: ScreenProps<'Welcome'>) {
  const strings = useStrings()
  const hint = useSearchHint()
  const [isSearching, setIsSearching] = useState(false)
  const { banners, products, categories, isLoading, tryAgain } = useWelcomeContent()
  const hasNothing = [banners, products, categories].every((list) => list.length === 0)
  const setSearchVisible = (isVisible = true) => setIsSearching(isVisible)

  function openSearch() {
    FirebaseAnalytics.logActivityByAction('input_form_search')
    setIsSearching(true)
  }

  function showProduct(item_id: ProductItem['item_id'], item: ProductItem) {
    const list = { name: strings.market_promotion_label }
    FirebaseAnalytics.logSelectItem(
      getSelectItemFromOldServicePayload(item, undefined, RouteName.MARKET, list),
    )
    navigation.navigate('ProductDetail', { item_id, item })
  }

  function showResults(keyword: string) {
    navigation.navigate('SearchProductResult', { keyword })
    setIsSearching(false)
  }

  function enter(route: 'Login' | 'SignUp') {
    FirebaseAnalytics.logActivityByAction(route === 'Login' ? 'select_login' : 'select_sign_up')
    navigation.navigate(route)
  }

  return (
    <SafeAreaView edges={topAndSides} style={styles.screen}>
      <AppLogo style={styles.logo} />
      <Touchable onPress={openSearch} accessibilityRole="search" style={styles.search}>
        <Icon name="search" size={20} color={palette.primary} />
        <Typography numberOfLines={1} style={styles.searchText}>
          {hint}
        </Typography>
      </Touchable>

      {hasNothing && !isLoading ? (
        <TryAgain onPress={tryAgain} />
      ) : (
        <ScrollView overScrollMode="never" testID="welcome-content">
          {banners.length > 0 ? (
            <WelcomeBannerCarousel
              data={banners}
              navigation={navigation}
              setSearchVisible={setSearchVisible}
            />
          ) : (
            isLoading && <ContentLoading style={styles.bannerPlace} />
          )}

          <View style={styles.titleRow}>
            <Typography variant="title2" accessibilityRole="header" style={styles.title}>
              {strings.market_promotion_label}
            </Typography>
            <Touchable
              accessibilityRole="link"
              hitSlop={{ top: 16, bottom: 12, left: 12, right: 12 }}
              onPress={() =>
                navigation.navigate('MarketCategoryListItem', {
                  is_recommended: true,
                  setSearchVisible,
                })
              }
            >
              <Typography style={styles.link}>{strings.seeAll}</Typography>
            </Touchable>
          </View>
          {products.length > 0 ? (
            <ShortList
              items={products}
              renderItem={(item) => (
                <WelcomeProductCard item={item} showProductDetail={showProduct} />
              )}
              contentContainerStyle={styles.products}
            />
          ) : isLoading ? (
            <ContentLoading style={styles.productPlace} />
          ) : (
            <TryAgain onPress={tryAgain} style={styles.failedPart} />
          )}

          <Typography variant="title2" accessibilityRole="header" style={styles.categoryTitle}>
            {strings.categories}
          </Typography>
          <View style={styles.grid}>
            {categories.map((category) => (
              <WelcomeCategoryTile
                key={category.product_category_id}
                item={category}
                categoryWidth={GridSizing.getWidth(1)}
                handleListItem={(item) =>
                  navigation.navigate('MarketCategoryListItem', {
                    item: { ...item },
                    setSearchVisible,
                  })
                }
              />
            ))}
          </View>
          {categories.length === 0 && !isLoading && (
            <TryAgain onPress={tryAgain} style={styles.failedPart} />
          )}
          <View style={styles.end} />
        </ScrollView>
      )}

      <WaysToAccount onChoose={enter} />

      <SearchModal
        isVisible={isSearching}
        navigation={navigation}
        onInputSubmitEditing={showResults}
        onSelectSuggestion={({ name }) => showResults(name)}
        onClose={() => setIsSearching(false)}
      />
    </SafeAreaView>
  )
}

interface WaysToAccountProps {
  onChoose: (route: 'Login' | 'SignUp') => void
}

/**
 * The buttons to sign in and to register. The introduction has its button in the same place, so for
 * a moment they ignore presses: the second half of a double press would hit them.
 */
function WaysToAccount({ onChoose }: WaysToAccountProps) {
  const strings = useStrings()
  const insets = useSafeAreaInsets()
  const isSettled = useSettled()
  return (
    <View
      pointerEvents={isSettled ? 'auto' : 'box-only'}
      style={[styles.bar, { paddingBottom: Math.max(spacing[3], insets.bottom) }]}
    >
      <Button label={strings.login} isMain style={styles.half} onPress={() => onChoose('Login')} />
      <Button
        label={strings.register}
        isMain
        style={styles.half}
        onPress={() => onChoose('SignUp')}
      />
    </View>
  )
}

const topAndSides = ['top', 'left', 'right'] as const
const BAR_HEIGHT = 96

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  logo: { width: 129, height: 24, marginHorizontal: spacing[4], marginVertical: spacing[3] },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 44,
    marginHorizontal: spacing[4],
    marginBottom: spacing[2],
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  searchText: { flex: 1, color: palette.placeholder },
  bannerPlace: { minHeight: 192, backgroundColor: palette.white },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    marginTop: spacing[2],
    marginBottom: spacing[1],
    marginHorizontal: spacing[4],
  },
  title: { flex: 1, fontSize: typographyTokens.fontSizes.md, color: palette.gray[800] },
  link: { fontFamily: fonts.bold, color: palette.primary },
  products: { paddingHorizontal: spacing[2] },
  productPlace: { minHeight: 404 },
  categoryTitle: {
    marginTop: spacing[4],
    marginBottom: spacing[2],
    marginHorizontal: spacing[4],
    fontSize: typographyTokens.fontSizes.md,
    color: palette.gray[800],
  },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: spacing[4],
    paddingHorizontal: spacing[3],
  },
  // Only as high as its content, instead of filling the rest of the screen.
  failedPart: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', paddingBottom: spacing[4] },
  end: { height: BAR_HEIGHT },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: spacing[3],
    paddingTop: spacing[3],
    paddingHorizontal: spacing[4],
    backgroundColor: palette.white,
    ...shadows[5],
    shadowOffset: { width: 0, height: -1 },
  },
  half: { flex: 1, maxWidth: 280 },
})
