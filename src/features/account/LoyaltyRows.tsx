import { Image, StyleSheet, View } from 'react-native'

import { Shimmer } from '../../components/Shared/page/Shimmer'
import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import { GradingPointUtil } from '../../core/GradingPointUtil'
import { useDelayed } from '../../core/useDelayed'
import { get_authsGrading, type Referrer } from '../../state/auths'
import { get_drawer } from '../../state/drawer'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { GradeProgressBar } from '../promotions/privileges/GradeProgressHeader'
import { DrawerMenuItem } from './parts/DrawerMenuItem'
import { settingRow } from './parts/settingRow'

// Rows about points and invitations for the account menu. The menu does not show them yet.

/** The customer's progress to the next grade. It is empty at the top grade. */
export function GradeRow() {
  const grading = useAppSelector(get_authsGrading)
  const { isOpen } = useAppSelector(get_drawer)
  if (GradingPointUtil.isMaxGrade(grading.grading_id)) return null
  return (
    <View style={[settingRow.row, styles.grade]}>
      <View style={styles.line}>
        <Typography variant="h6" style={settingRow.title}>
          {(grading.grading_name ?? '').toUpperCase()}
        </Typography>
        <Typography variant="h6" color="primary">
          {`${grading.current_accum_point ?? 0} / ${grading.point_to_achieve ?? 0}`}
        </Typography>
      </View>
      <Progress key={String(isOpen)} />
      <View style={styles.line}>
        <Typography variant="h4">{grading.level_unlock_value ?? 0}</Typography>
        <Image source={images.icon.coin} accessible={false} style={styles.coin} />
        <Typography variant="body1" style={styles.nextGrade}>
          {grading.level_unlock_sub_title}
        </Typography>
      </View>
    </View>
  )
}

const COUNTING_MS = 2000

/** Shows a placeholder for a moment each time the menu opens, and then the progress. */
function Progress() {
  const isCounted = useDelayed(true, COUNTING_MS)
  return isCounted ? <GradeProgressBar /> : <Shimmer style={styles.counting} />
}

export function TotalPointsRow() {
  const strings = useStrings()
  const { current_point } = useAppSelector(get_authsGrading)
  return (
    <View style={settingRow.row}>
      <Typography variant="body3" style={settingRow.title}>
        {strings.redeemPoint}
      </Typography>
      <Typography variant="h6" color="primary">
        {`${current_point ?? 0} ${strings.receivingScore_unit}`}
      </Typography>
    </View>
  )
}

type Invitation = Pick<Referrer, 'referrer_code' | 'message_to_shared'>

/** Shown only to customers who have an invitation to share. */
export function ReferFriendRow({ onShare }: { onShare: (invitation: Invitation) => void }) {
  const strings = useStrings()
  const referrer = useAppSelector((state) => state.auths.authModel.data.referrer)
  if (!referrer) return null
  const { referrer_code, message_to_shared } = referrer
  return (
    <DrawerMenuItem
      title={strings.inviteFriend}
      onPress={() => onShare({ referrer_code, message_to_shared })}
    />
  )
}

const styles = StyleSheet.create({
  grade: { flexDirection: 'column', alignItems: 'stretch', gap: spacing[2] },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  counting: { height: 10, marginTop: spacing[2], borderRadius: radii.full },
  coin: { width: 16, height: 16 },
  nextGrade: { flexShrink: 1, color: palette.gray[500] },
})
