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
import { useMissionProgram, type MissionRecord } from '../../promotions/missions/missionRequests'
import { MissionCard } from '../../promotions/missions/MissionProgramMini'
import { useSteady } from '../../promotions/missions/useSteady'
import type { ContentSection } from '../posts'
import { pageOptions, START_MS, useContentPage } from './contentPage'
import { MarketSectionList } from './parts/MarketSectionList'
import { hasPost } from './parts/PostsSection'

const sides = ['left', 'right'] as const

/** The market home, the first screen of a signed-in customer. */
export function Market({ navigation }: ScreenProps<'Market'>) {
  const language = useLanguage()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const page = useContentPage(true, pageOptions(user, language))
  // Load the missions together with the page: a mission that arrives later can no longer be shown
  // above the sections.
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
        // A reply without a body is an error, too: the server may no longer support this version of
        // the app.
        isEmpty={Boolean(page.error) || page.data === null}
        emptyComponent={<TryAgain onPress={page.revalidate} />}
        contentStyle={styles.content}
      >
        <MarketPage
          sections={sections}
          onRefresh={refresh}
          mission={missions.current}
          navigation={navigation}
        />
      </ContentView>
    </ScreenContainer>
  )
}

interface MarketPageProps extends Pick<ScreenProps<'Market'>, 'navigation'> {
  sections?: readonly ContentSection[]
  onRefresh: () => void
  mission?: MissionRecord
}

/**
 * Shows the customer's mission above the sections. If it arrives late, it is shown below the
 * sections that are already drawn, so that nothing moves.
 */
function MarketPage({ mission, navigation, ...page }: MarketPageProps) {
  const missionAbove = useSteady(mission)
  const card = (data?: MissionRecord) =>
    data && <MissionCard data={data} navigation={navigation} style={styles.missions} />
  return (
    <MarketSectionList
      {...page}
      firstRow={card(missionAbove)}
      lateRow={missionAbove ? undefined : card(mission)}
    />
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  content: { padding: 0 },
  missions: { paddingHorizontal: spacing[4], paddingVertical: 0 },
})
