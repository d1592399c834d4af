import { StyleSheet, View } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { dateTime, getLocaleFormatTimeFromDate } from '../../../../core/dates'
import { useLanguage, useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'
import type { CoinInfo } from '../coins'

const SETTLING_DAYS = 8

/** Shows the date from which the customer can see the result of the campaign. */
export function CoinAlertPendingStatus({ data }: { data: CoinInfo }) {
  const { coinProgressAlert } = useStrings()
  const language = useLanguage()
  const end = dateTime(data.coin?.endedAt ?? null)
  if (!end.isValid()) return null

  const endedAt = getLocaleFormatTimeFromDate({
    date: end.add(SETTLING_DAYS, 'day'),
    language,
    format: language === 'th' ? 'D MMMM BBBB' : 'D MMMM YYYY',
  })
  return (
    <View style={styles.box}>
      <Typography variant="h4" style={styles.text}>
        {fillText(coinProgressAlert, { endedAt })}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { padding: spacing[4], borderRadius: radii.xl, backgroundColor: palette.infoBackground },
  text: { lineHeight: 22, color: palette.info },
})
