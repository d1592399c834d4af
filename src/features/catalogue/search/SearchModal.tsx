import { startTransition, useDeferredValue, useEffect, useRef, useState } from 'react'
import { StatusBar, StyleSheet, View, type ScrollView } from 'react-native'
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { isNearEnd } from '../../../components/Shared/lists/isNearEnd'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { useSaidCount } from '../../../components/Shared/text/ResultCount'
import { fonts, palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import type { ScreenNavigation } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import {
  getSearchPayload,
  getSuggestSearchPayload,
  ISearchTypes,
} from '../../../engagement/payloads'
import type { ScrollHandler } from '../../../platform/dragEvents'
import { dismissKeyboard, useHiddenHeight, useKeyboard } from '../../../platform/keyboard'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { SearchSuggestionList } from './parts/SearchSuggestionList'
import { useGetPreSearchSectionList, type PreSearchSection } from './preSearch'
import { PreSearchSectionList } from './PreSearchSectionList'
import { SearchBox } from './SearchBox'
import { useProductSuggestions, type ProductSuggestion } from './suggestions'
import { useSearchHint } from './useSearchHint'

interface SearchPageProps {
  /** Called with the text that the customer submits. */
  onInputSubmitEditing?: (text: string) => void
  onSelectSuggestion?: (suggestion: ProductSuggestion) => void
  onClose?: () => void
  navigation: Pick<ScreenNavigation, 'navigate'>
}

/**
 * The dialog in which every product search starts. The component that opens it also opens the
 * results.
 */
export function SearchModal({
  isVisible = false,
  ...page
}: SearchPageProps & { isVisible: boolean }) {
  return (
    <Modal visible={isVisible} animationType="none" onRequestClose={page.onClose}>
      {isVisible && (
        <SafeAreaProvider>
          <StatusBar barStyle="dark-content" />
          <SafeAreaView edges={topAndBottom} style={styles.page}>
            <SearchPage {...page} />
          </SafeAreaView>
        </SafeAreaProvider>
      )}
    </Modal>
  )
}

const topAndBottom = ['top', 'bottom'] as const

const SUGGESTED_FROM_LENGTH = 3
const PAUSE_MS = 350

/** Mounted again each time the search opens, so that the field starts empty. */
function SearchPage({
  onInputSubmitEditing,
  onSelectSuggestion,
  onClose,
  navigation,
}: SearchPageProps) {
  const strings = useStrings()
  const hint = useSearchHint()
  const [text, setText] = useState('')
  const sections = usePreSearchSections()
  // False at first: the search field is drawn before the content below it, so that the dialog opens
  // fast.
  const isShown = useDeferredValue(true, false)

  function submit(keyword: string) {
    if (keyword === '') return
    FirebaseAnalytics.logSearch(getSearchPayload(ISearchTypes.keyword, keyword))
    MoEngageEventTracker.search(keyword, 'KEYWORD')
    onInputSubmitEditing?.(keyword)
  }

  function choose(suggestion: ProductSuggestion) {
    FirebaseAnalytics.logSearch(getSearchPayload(ISearchTypes.suggested, suggestion.name))
    FirebaseAnalytics.logSelectSuggestSearch(getSuggestSearchPayload(suggestion.name))
    MoEngageEventTracker.search(text, 'SUGGESTED')
    onSelectSuggestion?.(suggestion)
  }

  return (
    <>
      <SearchBox
        isAutoFocus
        placeholder={hint}
        cancelText={strings.cancel}
        // A transition, so that a typed letter appears before the suggestions are drawn.
        onSearchTextChange={(next) => startTransition(() => setText(next))}
        onSearchSubmit={submit}
        onPressClearText={() => FirebaseAnalytics.logActivityByAction('select_clear_search')}
        onCancel={onClose}
        style={styles.searchBox}
      />
      <View style={styles.content}>
        {!isShown && <ContentLoading />}
        {isShown && text.length >= SUGGESTED_FROM_LENGTH && (
          <Suggestions text={text} onItemPress={choose} />
        )}
        {isShown && text.length < SUGGESTED_FROM_LENGTH && (
          <PreSearch sections={sections} navigation={navigation} onClose={onClose} />
        )}
      </View>
    </>
  )
}

interface SuggestionsProps {
  text: string
  onItemPress: (suggestion: ProductSuggestion) => void
}

/** Suggestions for the text, updated when the customer pauses typing. */
function Suggestions({ text, onItemPress }: SuggestionsProps) {
  const strings = useStrings()
  const langId = useLanguage()
  const [keyword, setKeyword] = useState('')
  const { data, isLoading } = useProductSuggestions(keyword !== '', { keyword, langId })

  useEffect(() => timerAction(() => setKeyword(text), PAUSE_MS), [text])

  useSaidCount(data?.length || undefined)

  if (isLoading) return <ContentLoading />
  if (data?.length) {
    return (
      <SearchSuggestionList title={strings.showResult} items={data} onItemPress={onItemPress} />
    )
  }
  if (keyword === '') return null
  return <NothingFound />
}

function NothingFound() {
  const { productNotFound } = useStrings()
  useSaid(productNotFound)
  return <BaseText style={styles.notFound}>{productNotFound}</BaseText>
}

/**
 * The sections that are suggested to this customer: an empty list while loading, undefined for a
 * guest.
 */
function usePreSearchSections() {
  const language = useLanguage()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const { data, isLoading } = useGetPreSearchSectionList({
    isEnabled: Boolean(userId),
    language,
    userId: String(userId ?? ''),
  })
  if (!userId) return undefined
  return listOf(isLoading ? undefined : data?.data)
}

interface PreSearchProps extends Pick<SearchPageProps, 'navigation' | 'onClose'> {
  sections?: readonly PreSearchSection[]
}

function PreSearch({ sections, navigation, onClose }: PreSearchProps) {
  const strings = useStrings()
  const keyboard = useKeyboard()
  const hiddenHeight = useHiddenHeight()
  const list = useRef<ScrollView>(null)
  const [isAtEnd, setIsAtEnd] = useState(false)

  const followScroll: ScrollHandler = ({ nativeEvent }) => {
    setIsAtEnd(isNearEnd(nativeEvent, spacing[2]))
    if (keyboard.isShown) dismissKeyboard()
  }

  function explore() {
    dismissKeyboard()
    if (!isAtEnd) list.current?.scrollToEnd({ animated: true })
  }

  if (!sections) return null
  return (
    <>
      <PreSearchSectionList
        ref={list}
        preSearchData={sections}
        isPreSearchLoading={sections.length === 0}
        navigation={navigation}
        onClose={onClose}
        onScroll={followScroll}
      />
      {keyboard.height > 0 && sections.length > 0 && (
        <Touchable
          onPress={explore}
          style={[styles.explore, { bottom: hiddenHeight + spacing[4] }]}
        >
          <BaseText style={styles.exploreText}>{strings.exploreMore}</BaseText>
          <Icon name="arrow-down" size={16} color={palette.white} />
        </Touchable>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  searchBox: {
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  content: { flex: 1 },
  notFound: {
    padding: spacing[4],
    paddingTop: spacing[8],
    textAlign: 'center',
    fontSize: 16,
    color: palette.gray[500],
  },
  explore: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 44,
    paddingHorizontal: spacing[4],
    borderRadius: radii.full,
    backgroundColor: palette.deepBlack,
    ...shadows[5],
  },
  exploreText: { fontFamily: fonts.bold, fontSize: 14, color: palette.white },
})
