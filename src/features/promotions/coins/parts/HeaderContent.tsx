import { StyleSheet, View } from 'react-native'

import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

interface HeaderContentProps {
  userName?: string
  /** The number of days left to collect. */
  amountDay: number
  isEndedTime: boolean
}

/** The name of the customer, and the days left to collect. */
export function HeaderContent({ userName = '', amountDay, isEndedTime }: HeaderContentProps) {
  const { coinAmountDay, timeUp } = useStrings()
  return (
    <View style={styles.row}>
      <Typography variant="h6" style={styles.name}>
        {userName}
      </Typography>
      <Icon name="calendar" size={16} color={isEndedTime ? palette.danger : palette.gray[500]} />
      {isEndedTime ? (
        <Typography variant="body2" style={styles.ended}>
          {timeUp}
        </Typography>
      ) : (
        <Typography variant="body2" style={styles.days}>
          {coinAmountDay.head}
          <Typography variant="h4" style={styles.amount}>
            {amountDay}
          </Typography>
          {coinAmountDay.tail}
        </Typography>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  name: { flex: 1, color: palette.gray[800] },
  ended: { color: palette.danger },
  days: { color: palette.gray[500] },
  amount: { color: palette.brandOrange },
})
