import { Image, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'

import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { GradingPointUtil } from '../../../core/GradingPointUtil'
import { get_authsGrading } from '../../../state/auths'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'

/** The customer's progress to the next grade. It is empty at the top grade. */
export function GradeProgressHeader() {
  const { grading_id } = useAppSelector(get_authsGrading)
  if (GradingPointUtil.isMaxGrade(grading_id)) return null
  return (
    <View style={styles.block}>
      <GradePointInfo />
      <GradeProgressBar />
    </View>
  )
}

export function GradePointInfo() {
  const { current_accum_point, point_to_achieve, level_unlock_value, level_unlock_sub_title } =
    useAppSelector(get_authsGrading)
  return (
    <View style={styles.row}>
      <Typography style={[styles.figure, styles.collected]}>
        {`${current_accum_point ?? 0}/${point_to_achieve ?? 0}`}
      </Typography>
      <Typography color="primary" style={styles.figure}>
        {level_unlock_value ?? 0}
      </Typography>
      <Image source={images.general.coin} accessible={false} style={styles.coin} />
      <Typography variant="body2" style={styles.nextGrade}>
        {level_unlock_sub_title}
      </Typography>
    </View>
  )
}

export function GradeProgressBar() {
  const { receivingScore_unit } = useStrings()
  const { level_unlock_percent } = useAppSelector(get_authsGrading)
  const percent = Math.min(100, Math.max(0, Number(level_unlock_percent) || 0))
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={receivingScore_unit}
      accessibilityValue={{ min: 0, max: 100, now: percent }}
      style={styles.track}
    >
      <Animated.View style={[styles.filled, growing, { width: `${percent}%` }]} />
    </View>
  )
}

/** The title that the server gives to the next grade. */
export function LevelUnlockTitle() {
  const { level_unlock_title } = useAppSelector(get_authsGrading)
  return (
    <Typography numberOfLines={1} style={styles.figure}>
      {level_unlock_title}
    </Typography>
  )
}

export function LevelUnlockSubTitle() {
  const { level_unlock_sub_title } = useAppSelector(get_authsGrading)
  return (
    <Typography numberOfLines={1} style={styles.subTitle}>
      {level_unlock_sub_title}
    </Typography>
  )
}

const growing = { transitionProperty: 'width', transitionDuration: 300 } as const

const styles = StyleSheet.create({
  block: {
    marginTop: 10,
    paddingTop: spacing[4],
    paddingHorizontal: spacing[5],
    paddingBottom: spacing[2],
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  figure: { fontFamily: fonts.bold, fontSize: 20 },
  collected: { flex: 1, color: palette.gray[800] },
  coin: { width: 16, height: 16, marginLeft: spacing[1] },
  nextGrade: { flexShrink: 1, marginLeft: spacing[2], color: palette.gray[500] },
  track: {
    height: 10,
    marginTop: spacing[2],
    overflow: 'hidden',
    borderRadius: radii.full,
    backgroundColor: palette.lightGray,
  },
  filled: {
    height: '100%',
    borderRadius: radii.full,
    backgroundColor: palette.primary,
  },
  subTitle: {
    marginTop: spacing[1],
    fontFamily: fonts.bold,
    fontSize: 12,
    color: palette.gray[500],
  },
})
