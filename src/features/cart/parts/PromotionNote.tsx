import { StyleSheet, View } from 'react-native'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PromotionStatus, type PromotionRecord } from '../../product/promotions'

/** The small line below what a promotion offers. */
export function PromotionNote({ promotion }: { promotion: PromotionRecord }) {
  const { promotionFullDescription, promotionToastDescription } = useStrings()
  const isFull = promotion.status === PromotionStatus.FULL
  return (
    <View style={styles.row}>
      {isFull && <Icon name="alert-circle" size={16} style={styles.icon} />}
      <Typography variant="body1" numberOfLines={3} style={styles.text}>
        {isFull ? promotionFullDescription : promotionToastDescription}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing[1] },
  icon: { marginTop: 1 },
  text: { flexShrink: 1, color: palette.gray[800] },
})
