import { Image, Pressable, StyleSheet, View } from 'react-native'

import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getClickEventPayload } from '../../../../engagement/payloads'
import { useLanguage, useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'
import { calculatePeriodDate, type MissionRecord } from '../missionRequests'
import { missionCard } from './missionCard'
import { MissionCounts } from './MissionCounts'

interface MissionStampHistoryProps {
  /** The last period that has ended. */
  data?: MissionRecord
  isTablet?: boolean
}

export function MissionStampHistory({ data, isTablet = false }: MissionStampHistoryProps) {
  const { title, description } = useStrings().missionProgram.history
  const language = useLanguage()
  if (!data) return null

  const date = calculatePeriodDate(data.startDate ?? '', data.endDate ?? '', language)
  return (
    // This card opens nothing. A press is only reported to analytics, to show whether customers
    // expect more here.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() =>
        FirebaseAnalytics.logClickHistorySection(
          getClickEventPayload(
            { event_category: 'Click', event_label: 'Click History Section' },
            { page: 'MissionProgram' },
          ),
        )
      }
      style={missionCard.card}
    >
      <View style={missionCard.row}>
        <Image
          source={images.mission.missionHistory}
          accessible={false}
          style={isTablet ? missionCard.largeIcon : missionCard.icon}
        />
        <View style={styles.texts}>
          <Typography variant="h4" numberOfLines={1} style={styles.title}>
            {fillText(title, { date })}
          </Typography>
          <Typography variant="body1" numberOfLines={2} style={styles.description}>
            {data.isWin ? description.success : description.fail}
          </Typography>
        </View>
      </View>
      <MissionCounts mission={data} isTablet={isTablet} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: spacing[0.5] },
  title: { color: palette.gray[800] },
  description: { color: palette.gray[500] },
})
