import { StyleSheet, View } from 'react-native'

import { useDisclosure } from '../../../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import type { ScreenNavigation } from '../../../../core/routes'
import { useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'
import { BasketButton } from '../../../catalogue/BasketButton'
import { SearchModal } from '../../../catalogue/search/SearchModal'

interface OlderCartButtonsProps {
  navigation: Pick<ScreenNavigation, 'navigate'>
  /** Called instead of opening the search dialog. */
  onSearch?: () => void
  /** Without it, there is no basket button. */
  onBasket?: () => void
}

/** The search button and the button of the older cart, for the header of a screen. */
export function OlderCartButtons({ navigation, onSearch, onBasket }: OlderCartButtonsProps) {
  const strings = useStrings()
  const count = useAppSelector(({ carts }) => carts.skus.length)
  const search = useDisclosure()

  function showResults(keyword: string) {
    navigation.navigate('SearchProductResult', { keyword })
    search.close()
  }

  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={strings.searchNormal}
        onPress={onSearch ?? search.open}
        style={styles.button}
      >
        <Icon name="search" />
      </Touchable>
      {onBasket && <BasketButton count={count} onPress={onBasket} />}
      <SearchModal
        isVisible={search.isOpen}
        navigation={navigation}
        onInputSubmitEditing={showResults}
        onSelectSuggestion={({ name }) => showResults(name)}
        onClose={search.close}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
