import { ScrollView, StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { palette, spacing } from '../../../components/Shared/tokens'
import { imagesCDN } from '../../../core/imageAddresses'
import { openChat } from '../../../core/openChat'
import type { ScreenProps } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getClickEventPayload } from '../../../engagement/payloads'
import { isTablet } from '../../../platform/device'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { MissionNotFound } from './MissionNotFound'
import { useMissionProgram, type MissionRecord } from './missionRequests'
import { MissionStamp } from './MissionStamp'
import { isHousehold } from './missionTexts'
import { MissionCouponButton } from './parts/MissionCouponButton'
import { MissionProgramFooter } from './parts/MissionProgramFooter'
import { MissionProgramHeader } from './parts/MissionProgramHeader'
import { useMissionScrollReport } from './parts/missionScroll'
import { MissionStampHistory } from './parts/MissionStampHistory'
import { MissionTAndCSection } from './parts/MissionTAndCSection'

/** The stamps that the customer collects by ordering regularly, and the rewards for them. */
export function MissionProgram({ navigation }: ScreenProps<'MissionProgram'>) {
  const texts = useStrings().missionProgram
  const isEndUser = useAppSelector(({ auths }) => auths.authModel.data.is_end_user)
  const missions = useMissionProgram({ isEnabled: true })
  const { current } = missions
  const onScroll = useMissionScrollReport()

  function content() {
    if (missions.hasFailed) return <TryAgain onPress={missions.revalidate} />
    if (!missions.isKnown) return <LoadingOverlay visible text="" />
    if (!current) {
      const { description, button } = texts.notFound
      return (
        <MissionNotFound navigation={navigation} description={description} buttonLabel={button} />
      )
    }
    return (
      <>
        <ScrollView
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={500}
          onScroll={onScroll}
        >
          <Banner mission={current} />
          <View style={[styles.column, isTablet() && styles.wideColumn]}>
            <MissionStamp data={current} navigation={navigation} isTablet={isTablet()} />
            <MissionStampHistory data={missions.previous} isTablet={isTablet()} />
            <MissionCouponButton
              navigation={navigation}
              buttonLabel={texts.myCouponsButton}
              isTablet={isTablet()}
            />
            <Terms mission={current} isEndUser={isEndUser} />
          </View>
        </ScrollView>
        <MissionProgramFooter navigation={navigation} buttonLabel={texts.footerButton} />
      </>
    )
  }

  return (
    <ScreenContainer
      disableScrollView
      style={styles.screen}
      headerComponent={
        <MissionProgramHeader
          navigation={navigation}
          label={isEndUser ? texts.missionB2C.header : texts.header}
        />
      }
    >
      {content()}
    </ScreenContainer>
  )
}

function Banner({ mission }: { mission: MissionRecord }) {
  const language = useLanguage()
  const { b2c, b2b } = imagesCDN.missionProgram
  const banner = (isHousehold(mission) ? b2c : b2b)[isTablet() ? 'tablet' : 'mobile']
  return (
    <RemoteImage uri={banner[language]} contentFit="cover" priority="high" style={styles.banner} />
  )
}

function Terms({ mission, isEndUser }: { mission: MissionRecord; isEndUser?: boolean }) {
  function askInChat() {
    openChat(isEndUser)
    FirebaseAnalytics.logClickMorvella(
      getClickEventPayload(
        { event_category: 'Click', event_label: 'Click to chat with Freshchat' },
        { page: 'MissionProgram' },
      ),
    )
  }
  return <MissionTAndCSection data={mission} handleChatBoxPress={askInChat} />
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  banner: { position: 'absolute', top: 0, width: '100%', aspectRatio: 16 / 9 },
  column: { gap: spacing[4], paddingHorizontal: spacing[4], paddingBottom: spacing[6] },
  wideColumn: { paddingHorizontal: spacing[10] },
})
