import { useEffect, useEffectEvent, useRef, useState, type ComponentProps } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { OutOfAreaBar } from '../../../components/Shared/notices/OutOfAreaBar'
import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { TopAppBar } from '../../../components/Shared/page/TopAppBar'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { palette, spacing } from '../../../components/Shared/tokens'
import { RESTART_TIME } from '../../../core/config'
import { listOf } from '../../../core/lists'
import type { ScreenNavigation } from '../../../core/routes'
import {
  getAllCampaignAction,
  getAllRecipeAction,
  resetSearchCampaignProductAction,
} from '../../../state/marketPlace'
import { ask } from '../../../state/operation'
import { resetSectionAction, sectionAction } from '../../../state/page'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { useLanguage } from '../../../state/strings'
import { MarketLegacySection } from './parts/MarketLegacySection'

interface MarketLegacyProps {
  navigation: Pick<ScreenNavigation, 'navigate'> & ComponentProps<typeof TopAppBar>['navigation']
  isFocused: boolean
}

/** The older market home, from before there were posts: a page of sections. */
export function MarketLegacy({ navigation, isFocused }: MarketLegacyProps) {
  const dispatch = useAppDispatch()
  const language = useLanguage()
  const { email, is_end_user } = useAppSelector(({ auths }) => auths.authModel.data)
  const sections = listOf(useAppSelector(({ page }) => page.sectionModel)?.data)
  const [isFailed, setIsFailed] = useState(false)
  const freshSince = useRef(0)

  function load() {
    dispatch(resetSectionAction({}))
    dispatch(resetSearchCampaignProductAction())
    dispatch(getAllCampaignAction())
    const pagename = is_end_user ? 'LifeStyle' : 'Browse'
    void ask(sectionAction({ pagename })).then((reply) => setIsFailed(!reply?.is_success))
    if (is_end_user) dispatch(getAllRecipeAction())
  }

  const open = useEffectEvent(load)
  useEffect(() => open(), [email, language])

  const comeBack = useEffectEvent(() => {
    const now = Date.now()
    const isFirst = freshSince.current === 0
    if (!isFirst && now - freshSince.current <= RESTART_TIME) return
    freshSince.current = now
    if (!isFirst) load()
  })
  useEffect(() => {
    if (isFocused) comeBack()
  }, [isFocused])

  return (
    <View style={styles.screen}>
      <TopAppBar navigation={navigation} />
      <ScrollView
        overScrollMode="never"
        refreshControl={<RefreshControl refreshing={false} onRefresh={load} />}
        contentContainerStyle={styles.sections}
      >
        {sections.map((section) => (
          <MarketLegacySection
            key={`section-${section.id}`}
            section={section}
            navigation={navigation}
          />
        ))}
        {sections.length === 0 &&
          (isFailed ? (
            <TryAgain onPress={load} />
          ) : (
            [0, 1, 2, 3].map((place) => <Shimmer key={place} style={styles.placeholder} />)
          ))}
      </ScrollView>
      <OutOfAreaBar />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  sections: { flexGrow: 1, gap: spacing[4], paddingVertical: spacing[3] },
  placeholder: { height: 160, marginHorizontal: spacing[4] },
})
