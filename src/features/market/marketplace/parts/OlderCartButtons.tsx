import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../../core/routes'
import { useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'
import { SearchModal } from '../../../catalogue/search/SearchModal'

interface OlderCartButtonsProps {
  navigation: Pick<ScreenNavigation, 'navigate'>
  /** In place of the search dialog. */
  onSearch?: () => void
  /** Without it there is no basket. */
  onBasket?: () => void
}

/** Search and the basket of the older cart, for a screen's header. */
export function OlderCartButtons({ navigation, onSearch, onBasket }: OlderCartButtonsProps) {
  const strings = useStrings()
  const count = useAppSelector(({ carts }) => carts.skus.length)
  const [isSearching, setIsSearching] = useState(false)
  const badge = count > 99 ? '99+' : String(count)

  function showResults(keyword: string) {
    navigation.navigate('SearchProductResult', { keyword })
    setIsSearching(false)
  }

  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={strings.searchNormal}
        onPress={onSearch ?? (() => setIsSearching(true))}
        style={styles.button}
      >
        <Icon name="search" />
      </Touchable>
      {onBasket && (
        <Touchable
          accessibilityLabel={count > 0 ? `${strings.cart} ${badge}` : strings.cart}
          onPress={onBasket}
          style={styles.button}
        >
          <Icon name="basket" />
          {count > 0 && (
            <View style={styles.badge}>
              <Typography style={styles.count}>{badge}</Typography>
            </View>
          )}
        </Touchable>
      )}
      <SearchModal
        isVisible={isSearching}
        navigation={navigation}
        onInputSubmitEditing={showResults}
        onSelectSuggestion={({ name }) => showResults(name)}
        onClose={() => setIsSearching(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: 2,
    left: 22,
    minWidth: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[1],
    borderRadius: radii.full,
    backgroundColor: palette.maximunRed,
  },
  count: { fontFamily: fonts.bold, fontSize: 10, lineHeight: 16, color: palette.white },
})
