import { StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { ProductStatusLabel } from '../../../components/Shared/text/ProductStatusLabel'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import {
  convertYmdDateFormatToThaiFormat,
  DATE_TIME_FORMAT_TYPES,
  dateTime,
} from '../../../core/dates'
import { useLanguage, useStrings } from '../../../state/strings'

interface PromoCodeListItemProps {
  title?: string
  description?: string
  startDate?: string
  endDate?: string
  /** In baht. */
  minimumTotal?: number
  maximumTotal?: number
  /** As "2024-05-31". */
  expireDate?: string
  buttonLabel?: string
  /** False for a code that no order accepts. The row then says that it cannot be used. */
  isActive?: boolean
  /** Null for a row without a button. */
  onPromoCodeButtonPress?: (() => void) | null
}

const dayOf = (date: string) => dateTime(date).format(DATE_TIME_FORMAT_TYPES.DD_MM_YYYY)

const isWholeSum = (total: number) => Number.isInteger(total) && total > 0

export function PromoCodeListItem({
  title = '',
  description = '',
  startDate = '',
  endDate = '',
  minimumTotal = 0,
  maximumTotal = 0,
  expireDate = '',
  buttonLabel = '',
  isActive = true,
  onPromoCodeButtonPress,
}: PromoCodeListItemProps) {
  const strings = useStrings()
  const isThai = useLanguage() === 'th'
  const lastDay = isThai ? convertYmdDateFormatToThaiFormat(expireDate, strings.months) : expireDate
  const conditions = [
    startDate &&
      endDate &&
      `${strings.codeStart} ${dayOf(startDate)} ${strings.codeEnd} ${dayOf(endDate)}`,
    isWholeSum(minimumTotal) && `${strings.minimumOrderTotal} ${minimumTotal} ${strings.baht}`,
    isWholeSum(maximumTotal) && `${strings.maximumOrderTotal} ${maximumTotal} ${strings.baht}`,
    expireDate.trim() && `${strings.expired} ${lastDay}`,
  ]

  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Typography variant="h5" style={styles.title}>
          {title}
        </Typography>
        <Typography variant="body1" style={styles.description}>
          {description}
        </Typography>
        {conditions.filter(Boolean).map((condition) => (
          <Typography key={String(condition)} variant="body1" style={styles.condition}>
            {condition}
          </Typography>
        ))}
        {!isActive && (
          <ProductStatusLabel
            tinySize
            variant="inactive"
            label={strings.inactivePromoCode}
            inactiveIcon
            style={styles.status}
          />
        )}
      </View>
      {isActive && onPromoCodeButtonPress !== null && (
        <Button
          label={buttonLabel}
          accessibilityLabel={`${buttonLabel} ${title}`}
          variant="gray"
          onPress={onPromoCodeButtonPress}
          style={styles.button}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[3], padding: spacing[3] },
  texts: { flex: 1, gap: spacing[1] },
  title: { color: palette.gray[800] },
  description: { color: palette.gray[700] },
  condition: { color: palette.gray[500] },
  status: { alignSelf: 'flex-start' },
  button: { minWidth: 72, paddingHorizontal: spacing[4], borderRadius: radii.xl },
})
