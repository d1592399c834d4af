import { useIsFocused } from '@react-navigation/native'
import { StyleSheet } from 'react-native'

import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { ContentView } from '../../../components/Shared/page/ContentView'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { TopAppBar } from '../../../components/Shared/page/TopAppBar'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useLanguage } from '../../../state/strings'
import { useMissionProgram } from '../../promotions/missions/missionRequests'
import { MissionProgramMini } from '../../promotions/missions/MissionProgramMini'
import { pageOptions, START_MS, useContentPage } from './contentPage'
import { MarketSectionList } from './parts/MarketSectionList'
import { hasPost } from './parts/PostsSection'

const sides = ['left', 'right'] as const

/** The market home: what a customer sees first. */
export function Market({ navigation }: ScreenProps<'Market'>) {
  const language = useLanguage()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const page = useContentPage(true, pageOptions(user, language))
  // Asked for together with the page: what comes later has no place above it.
  const missions = useMissionProgram({ isEnabled: useIsFocused(), freshForMs: START_MS })
  const sections = page.data?.layout?.sections
    ?.map((section) => ({ ...section, columns: section.columns?.filter(hasPost) }))
    .filter(({ columns }) => columns?.length)

  function refresh() {
    missions.revalidate()
    void page.revalidate()
  }

  return (
    <ScreenContainer
      disableScrollView
      safeViewEdge={sides}
      headerComponent={<TopAppBar navigation={navigation} />}
      style={styles.screen}
    >
      <ContentView
        loading={page.isLoading}
        loadingComponent={<ContentLoading />}
        // Without a body there is no page either: this version of the app may have ended.
        isEmpty={Boolean(page.error) || page.data === null}
        emptyComponent={<TryAgain onPress={page.revalidate} />}
        contentStyle={styles.content}
      >
        <MarketSectionList
          sections={sections}
          onRefresh={refresh}
          firstRow={
            <MissionProgramMini
              navigation={navigation}
              freshForMs={START_MS}
              style={styles.missions}
            />
          }
        />
      </ContentView>
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  content: { padding: 0 },
  missions: { paddingHorizontal: spacing[4], paddingVertical: 0 },
})
