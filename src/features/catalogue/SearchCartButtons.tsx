import { StyleSheet, View } from 'react-native'

import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../components/Shared/form/Touchable'
import { Icon } from '../../components/Shared/pictures/Icon'
import type { RouteParams, ScreenNavigation } from '../../core/routes'
import { store, useIsSignedIn } from '../../state/store'
import { useStrings } from '../../state/strings'
import { useCartStore } from '../cart/cartStore'
import { CartButton } from './BasketButton'
import { SearchModal } from './search/SearchModal'

interface SearchCartButtonsProps {
  navigation: Pick<ScreenNavigation, 'navigate' | 'replace'>
}

/** The right side of a screen's header: search and cart. */
export function SearchCartButtons({ navigation }: SearchCartButtonsProps) {
  const strings = useStrings()
  const isSignedIn = useIsSignedIn()
  const isCartLoading = useCartStore((state) => state.isCartLoading)
  const search = useDisclosure()

  function showResults(keyword: string) {
    const params: RouteParams['SearchProductResult'] = { keyword, search_type: 'KEYWORD' }
    const isOnResults = store.getState().nav.routeName === 'SearchProductResult'
    if (isOnResults) navigation.replace('SearchProductResult', params)
    else navigation.navigate('SearchProductResult', params)
    search.close()
  }

  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={strings.searchNormal}
        onPress={search.open}
        style={styles.search}
      >
        <Icon name="search" />
      </Touchable>
      <CartButton
        disabled={isSignedIn && isCartLoading}
        onPress={() => navigation.navigate(isSignedIn ? 'Cart' : 'SignUp')}
      />
      <SearchModal
        isVisible={search.isOpen}
        navigation={navigation}
        onInputSubmitEditing={showResults}
        onSelectSuggestion={({ name }) => {
          navigation.navigate('SearchProductResult', { keyword: name, search_type: 'SUGGESTED' })
          search.close()
        }}
        onClose={search.close}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  search: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
