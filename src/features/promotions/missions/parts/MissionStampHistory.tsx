import { Image, Pressable, StyleSheet, View } from 'react-native'

import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getClickEventPayload } from '../../../../engagement/payloads'
import { useLanguage, useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'
import { calculatePeriodDate, type MissionRecord } from '../missionProgram'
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
    // It leads nowhere; who taps it all the same wishes that it did.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() =>
        void FirebaseAnalytics.logClickHistorySection(
          getClickEventPayload(
            { event_category: 'Click', event_label: 'Click History Section' },
            { page: 'MissionProgram' },
          ),
        )
      }
      style={styles.card}
    >
      <View style={styles.row}>
        <Image
          source={images.mission.missionHistory}
          accessible={false}
          style={isTablet ? styles.largeIcon : styles.icon}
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
  card: {
    gap: spacing[3],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  icon: { width: 40, height: 40 },
  largeIcon: { width: 52, height: 52 },
  texts: { flex: 1, gap: spacing[0.5] },
  title: { color: palette.gray[800] },
  description: { color: palette.gray[500] },
})
