import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../components/Shared/form/Touchable'
import { AfterFirstScreen } from '../../components/Shared/page/AfterFirstScreen'
import { StatusBarSpacer } from '../../components/Shared/page/StatusBarSpacer'
import { Icon } from '../../components/Shared/pictures/Icon'
import { BaseText } from '../../components/Shared/text/BaseText'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import type { ScreenNavigation } from '../../core/routes'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { hasChatAndInbox } from '../../platform/backEnd'
import { useCartStore } from '../cart/cartStore'
import { NotificationButton } from '../notifications/NotificationButton'
import { CartButton } from './BasketButton'
import { SearchModal } from './search/SearchModal'
import { useSearchHint } from './search/useSearchHint'

interface MarketSearchHeaderProps {
  navigation: Pick<ScreenNavigation, 'navigate'>
  isShowNotification?: boolean
}

/** The green header of the main tabs: the search field and the cart. */
export function MarketSearchHeader({
  navigation,
  isShowNotification = false,
}: MarketSearchHeaderProps) {
  const hasBell = isShowNotification && hasChatAndInbox
  const hint = useSearchHint(hasBell ? 2 : 1)
  const { top } = useSafeAreaInsets()
  const isCartLoading = useCartStore((state) => state.isCartLoading)
  const search = useDisclosure()

  function openSearch() {
    FirebaseAnalytics.logActivityByAction('input_form_search')
    search.open()
  }

  function openCart() {
    FirebaseAnalytics.logActivityByAction('select_cart')
    navigation.navigate('Cart')
  }

  function showResults(keyword: string, search_type: 'KEYWORD' | 'SUGGESTED') {
    navigation.navigate('SearchProductResult', { keyword, search_type })
    search.close()
  }

  return (
    <View style={[styles.header, { minHeight: 60 + top }]}>
      <StatusBarSpacer />
      <View style={styles.row}>
        <Touchable accessibilityRole="search" onPress={openSearch} style={styles.field}>
          <Icon name="search" size={20} color={palette.primary} />
          <BaseText numberOfLines={1} style={styles.hint}>
            {hint}
          </BaseText>
        </Touchable>
        {hasBell && <NotificationButton navigation={navigation} />}
        <CartButton
          onPress={openCart}
          disabled={isCartLoading}
          color={palette.white}
          groundColor={palette.primary}
        />
      </View>
      <AfterFirstScreen>
        {() => (
          <SearchModal
            isVisible={search.isOpen}
            navigation={navigation}
            onInputSubmitEditing={(text) => showResults(text, 'KEYWORD')}
            onSelectSuggestion={({ name }) => showResults(name, 'SUGGESTED')}
            onClose={search.close}
          />
        )}
      </AfterFirstScreen>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { backgroundColor: palette.primary },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: spacing[2],
    paddingLeft: spacing[4],
    paddingRight: spacing[2],
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 44,
    marginRight: spacing[1],
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  hint: { flexShrink: 1, fontSize: 14, color: palette.placeholder },
})
