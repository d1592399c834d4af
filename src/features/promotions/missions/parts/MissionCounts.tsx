import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import type { MissionRecord } from '../missionRequests'
import { isHousehold } from '../missionTexts'

interface MissionCountProps {
  mission: MissionRecord
  isTablet?: boolean
}

/** The number of main stamps and, except for households, of bonus stamps. */
export function MissionCounts({ mission, isTablet = false }: MissionCountProps) {
  return (
    <View style={[styles.row, isTablet && styles.wideRow]}>
      <View style={[styles.box, styles.main]}>
        <MainCount mission={mission} isTablet={isTablet} />
      </View>
      {!isHousehold(mission) && (
        <View style={styles.box}>
          <BonusCount mission={mission} isTablet={isTablet} />
        </View>
      )}
    </View>
  )
}

export function MainCount({ mission, isTablet }: MissionCountProps) {
  const { mainMission, unit } = useStrings().missionProgram.missionProgress
  return (
    <Count
      icon={images.mission.missionStampNormal}
      title={mainMission}
      count={`${mission.missionStamp ?? 0}/${mission.purchaseCountTarget ?? 0}`}
      unit={unit}
      isTablet={isTablet}
    />
  )
}

interface BonusCountProps extends MissionCountProps {
  unit?: string
}

export function BonusCount({ mission, unit, isTablet }: BonusCountProps) {
  const { bonus } = useStrings().missionProgram.missionProgress
  return (
    <Count
      icon={images.mission.missionStampBonus}
      title={bonus}
      count={String(mission.bonusStamp ?? 0)}
      color={palette.brandOrange}
      unit={unit}
      isTablet={isTablet}
    />
  )
}

interface CountProps {
  icon: ImageSourcePropType
  title: string
  count: string
  color?: string
  unit?: string
  isTablet?: boolean
}

function Count({ icon, title, count, color = palette.primary, unit, isTablet }: CountProps) {
  return (
    <View style={styles.count}>
      <Image source={icon} accessible={false} style={isTablet ? styles.largeIcon : styles.icon} />
      <Typography variant="body1" style={styles.text}>
        {title}{' '}
        <Typography variant="h4" style={{ color }}>
          {count}
        </Typography>
        {unit && ` ${unit}`}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing[2] },
  wideRow: { gap: spacing[4] },
  box: {
    justifyContent: 'center',
    padding: spacing[2],
    borderRadius: radii.md,
    backgroundColor: palette.background,
  },
  main: { flex: 1 },
  count: { flexDirection: 'row', alignItems: 'center', gap: spacing[1.5] },
  icon: { width: 20, height: 20 },
  largeIcon: { width: 24, height: 24 },
  text: { flexShrink: 1, color: palette.gray[800] },
})
