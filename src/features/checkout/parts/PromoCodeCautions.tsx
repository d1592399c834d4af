import { StyleSheet, View } from 'react-native'

import {
  getBackgroundColorByType,
  getLabelColorByType,
} from '../../../components/Shared/notices/cautionColors'
import { Typography } from '../../../components/Shared/text/Typography'
import { radii, spacing } from '../../../components/Shared/tokens'
import type { PromoCodeNotice } from '../checkoutRecords'

/** Errors with which a promo code cannot apply at all. Its warnings are then left out. */
export const PROMO_CODE_BLOCKING_ERROR_TYPES = [
  'FIND_NOT_FOUND',
  'PLATFORM',
  'BUYER_TYPE',
  'DELIVERY_TIME_SLOT',
  'EXPIRATION',
  'GLOBAL_QUANTITY_LIMIT',
  'FIRST_ORDER_ONLY',
  'PERSONAL_WALLET',
  'BUYER_QUANTITY_LIMIT',
  'STATUS',
]

interface PromoCodeCautionsProps {
  warnings: PromoCodeNotice[]
  errors: PromoCodeNotice[]
}

export function PromoCodeCautions({ warnings, errors }: PromoCodeCautionsProps) {
  const isBlocked = errors.some(({ data }) =>
    data?.some(({ type = '' }) => PROMO_CODE_BLOCKING_ERROR_TYPES.includes(type)),
  )
  return (
    <>
      {!isBlocked &&
        warnings.map((warning, index) => (
          <PromoCodeCautionCard key={index} warning={warning} type="WARNING" itemKeyName="name" />
        ))}
      {errors.map((error, index) => (
        <PromoCodeCautionCard key={index} warning={error} type="ERROR" itemKeyName="reason" />
      ))}
    </>
  )
}

interface PromoCodeCautionCardProps {
  warning: PromoCodeNotice
  type: 'WARNING' | 'ERROR'
  /** The field with the text of an entry. */
  itemKeyName: 'name' | 'reason'
}

function PromoCodeCautionCard({ warning, type, itemKeyName }: PromoCodeCautionCardProps) {
  const color = { color: getLabelColorByType(type) }
  const { title, data, description } = warning
  return (
    <View style={[styles.card, { backgroundColor: getBackgroundColorByType(type) }]}>
      <Typography variant="strong" style={[styles.title, color]}>
        {title}
      </Typography>
      {data?.map((item, index) => (
        <Typography key={index} variant="body1" style={color}>
          {`• ${item[itemKeyName] ?? ''}`}
        </Typography>
      ))}
      {Boolean(description) && (
        <Typography variant="body1" style={color}>
          {description}
        </Typography>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { padding: spacing[2], borderRadius: radii.md },
  title: { fontSize: 14 },
})
