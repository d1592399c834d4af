import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeInUp, ReduceMotion } from 'react-native-reanimated'
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { RouteParams, ScreenNavigation } from '../../../core/routes'
import { dismissKeyboard } from '../../../platform/keyboard'
import { autoCompleteAction, resetSearchAction } from '../../../state/marketPlace'
import { type StoreState, useAppDispatch, useIsSignedIn } from '../../../state/store'
import type { Strings } from '../../../strings/texts'
import { SearchSuggestionItem, SuggestionListHeader } from './parts/SearchSuggestionList'
import { SearchBox } from './SearchBox'

interface AutoCompleteSearchProps {
  setVisible: (isVisible: boolean) => void
  strings: Strings
  marketPlace: Pick<StoreState['marketPlace'], 'autoCompleteModel'>
  navigation: Pick<ScreenNavigation, 'navigate'>
}

/** The older search, whose products and categories come from the base API. */
export function AutoCompleteSearchModal({
  isVisible,
  ...search
}: AutoCompleteSearchProps & { isVisible: boolean }) {
  return (
    <Modal visible={isVisible} animationType="none" onRequestClose={() => search.setVisible(false)}>
      {isVisible && (
        <SafeAreaProvider>
          <SafeAreaView style={styles.page}>
            <AutoCompleteSearch {...search} />
          </SafeAreaView>
        </SafeAreaProvider>
      )}
    </Modal>
  )
}

const appearing = FadeIn.reduceMotion(ReduceMotion.System)
const rising = FadeInUp.duration(300).reduceMotion(ReduceMotion.System)

/** Mounted again each time the search opens, so that the field starts empty. */
function AutoCompleteSearch({
  setVisible,
  strings,
  marketPlace,
  navigation,
}: AutoCompleteSearchProps) {
  const dispatch = useAppDispatch()
  const isSignedIn = useIsSignedIn()
  const [text, setText] = useState('')
  const { items = [], categories = [] } = marketPlace.autoCompleteModel?.data ?? {}

  useEffect(() => {
    dispatch(resetSearchAction({}))
  }, [dispatch])

  function change(keyword: string) {
    setText(keyword)
    if (keyword.length > 2) dispatch(autoCompleteAction({ keyword }))
  }

  function showResults(params: RouteParams['MarketSearchProductListItem']) {
    navigation.navigate('MarketSearchProductListItem', params)
    setVisible(false)
  }

  function cancel() {
    setVisible(false)
    navigation.navigate(isSignedIn ? 'Market' : 'Welcome')
  }

  return (
    <Pressable accessible={false} tabIndex={-1} onPress={dismissKeyboard} style={styles.page}>
      <Animated.View entering={appearing} style={styles.bar}>
        <SearchBox
          isAutoFocus
          disableActiveBorder
          placeholder={strings.search}
          cancelText={strings.cancel}
          onSearchTextChange={change}
          onSearchSubmit={(autoComplete) => showResults({ typeInt: 3, autoComplete })}
          onCancel={cancel}
        />
      </Animated.View>
      <ScrollView keyboardShouldPersistTaps="handled">
        <SuggestionListHeader title={strings.showResult} />
        {items.map((item) => (
          <Animated.View key={item.item_id} entering={rising}>
            <SearchSuggestionItem
              name={item.item_name ?? ''}
              onPress={() => showResults({ typeInt: 1, itemObj: { ...item } })}
            />
          </Animated.View>
        ))}
        {text !== '' && (
          <>
            <SuggestionListHeader title={strings.inCategory} />
            {categories.map((category) => (
              <Animated.View key={category.product_category_id} entering={rising}>
                <SearchSuggestionItem
                  name={text + strings.productInCate + category.product_category_name}
                  onPress={() => showResults({ typeInt: 2, itemObj: { ...category } })}
                />
              </Animated.View>
            ))}
          </>
        )}
      </ScrollView>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  bar: { padding: spacing[4] },
})
