import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'

import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { palette, spacing } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { useArrivals } from '../../core/useArrivals'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { useLanguage } from '../../state/strings'
import { PostType } from '../market/postTypes'
import type { SkuCategory } from '../product/sku'
import { useCategoryBySlug, useSkusByCategory } from './categories'
import { CheckBoxFilter } from './CheckBoxFilter'
import { CategoryProductList } from './parts/CategoryProductList'
import { ProductNotFound } from './ProductNotFound'
import { SearchCartButtons } from './SearchCartButtons'
import { sortingOptions, type SortingValue } from './SortingPriceSelectField'

/** The products of a category, or of one of its subcategories. */
export function ProductCategory({ navigation, route }: ScreenProps<'ProductCategory'>) {
  const language = useLanguage()
  const { category = '', subCategory, name = '' } = route.params
  const arrivals = useArrivals(route.params)
  const {
    name: title = name,
    data: children,
    isLoading,
    error,
    revalidate,
  } = useCategoryBySlug({
    slug: category,
    language,
  })

  useEffect(() => {
    if (!category) return
    FirebaseAnalytics.logViewCategory({ category_name: category, category2_name: subCategory })
  }, [category, subCategory])

  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          navigation={navigation}
          centerComponent={{ text: title }}
          rightComponent={<SearchCartButtons navigation={navigation} />}
        />
      }
      style={styles.screen}
    >
      {/* The key starts the list again when a link opens another category, or the same one, on
          this screen. */}
      <CategoryProducts
        key={arrivals}
        navigation={navigation}
        route={route}
        subcategories={isLoading ? undefined : children}
        loadSubcategoriesAgain={error && revalidate}
      />
    </ScreenContainer>
  )
}

interface CategoryProductsProps extends ScreenProps<'ProductCategory'> {
  subcategories?: SkuCategory[]
  /** Loads the subcategories again. Only set when loading them has failed. */
  loadSubcategoriesAgain?: () => Promise<void>
}

function CategoryProducts({
  navigation,
  route,
  subcategories,
  loadSubcategoriesAgain,
}: CategoryProductsProps) {
  const language = useLanguage()
  const { category = '', subCategory = '', fromPost } = route.params
  const [categorySlug, setCategorySlug] = useState(subCategory || category)
  const [sort, setSort] = useState<SortingValue>(sortingOptions[0].value)
  // True once the customer has filtered or sorted the list: it is then no longer reported as the
  // list of `fromPost`.
  const [isChanged, setIsChanged] = useState(false)
  const products = useSkusByCategory({ categorySlug, language, sort })

  function narrow([part]: SkuCategory[]) {
    setIsChanged(true)
    setCategorySlug(part?.slug ?? category)
  }

  function tryAgain() {
    void products.restart()
    void loadSubcategoriesAgain?.()
  }

  function sortBy(next: SortingValue) {
    setIsChanged(true)
    setSort(next)
    if (next === sort) products.restart()
  }

  return (
    <>
      {Boolean(subcategories?.length) && (
        <CheckBoxFilter
          items={subcategories}
          itemLabelKey="name"
          checkBoxItemKey="guid"
          isMultiSelect={false}
          subCategorySlug={subCategory}
          isDisabled={products.status === 'loading' || products.isLoadingMore}
          onSelectCategoryItem={({ guid, name }) =>
            FirebaseAnalytics.logSelectCategory({
              post_guid: guid,
              post_name: name,
              post_type: PostType.POST_CATEGORY,
            })
          }
          onListItemSelect={narrow}
          style={styles.parts}
          contentContainerStyle={styles.partsContent}
        />
      )}
      {products.status === 'loading' && <ContentLoading />}
      {products.status === 'failed' && <TryAgain onPress={tryAgain} />}
      {products.status === 'empty' && <ProductNotFound />}
      {products.status === 'ready' && (
        <CategoryProductList
          products={products.items}
          total={products.total ?? 0}
          isLoadingMore={products.isLoadingMore}
          fromPost={isChanged ? {} : fromPost}
          sort={sort}
          onSort={sortBy}
          onEndReached={products.loadMore}
          loadAgain={products.loadAgain}
          navigation={navigation}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  parts: { borderBottomWidth: 1, borderBottomColor: palette.separatedItem },
  partsContent: { paddingHorizontal: spacing[4], paddingVertical: spacing[2] },
})
