import { StyleSheet, View } from 'react-native'

import {
  getBackgroundColorByType,
  getLabelColorByType,
  type CautionType,
} from '../../../components/Shared/notices/cautionColors'
import { Typography } from '../../../components/Shared/text/Typography'
import { radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PromotionStatus, type PromotionRecord } from '../../product/promotions'

interface PromotionSummaryProps {
  promotions?: PromotionRecord[]
  type: CautionType
}

/** The promotions that the order has completed. */
export function PromotionSummary({ promotions = [], type }: PromotionSummaryProps) {
  const { promotionCheckoutSummaryTitle } = useStrings()
  const completed = promotions.filter(({ status }) => status === PromotionStatus.COMPLETED)
  if (completed.length === 0) return null

  const color = { color: getLabelColorByType(type) }
  return (
    <View style={[styles.block, { backgroundColor: getBackgroundColorByType(type) }]}>
      <Typography variant="strong" style={[styles.text, color]}>
        {promotionCheckoutSummaryTitle}
      </Typography>
      {completed.map(({ guid, description = '' }) => (
        <Typography key={guid} style={[styles.text, color]}>
          {`• ${description}`}
        </Typography>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { padding: spacing[2], borderRadius: radii.md },
  text: { fontSize: 12 },
})
