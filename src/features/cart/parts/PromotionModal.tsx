import { StyleSheet, View } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../components/Shared/dialogs/DialogSurface'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { fillText } from '../../../strings/texts'
import type { PromotionRecord } from '../../product/promotions'
import { PromotionList } from './PromotionList'

interface PromotionModalProps {
  isVisible?: boolean
  promotionList?: PromotionRecord[]
  onPromotionPress?: (promotion: PromotionRecord) => void
  onViewPromotion?: (promotion: PromotionRecord) => void
  onClosePress?: () => void
}

/** The cart's promotions in a dialog. */
export function PromotionModal({
  isVisible = false,
  promotionList = [],
  onPromotionPress,
  onViewPromotion,
  onClosePress,
}: PromotionModalProps) {
  const strings = useStrings()
  const count = promotionList.length
  const [title, subtitle] =
    count > 1
      ? [strings.totalAvailablePromotions, strings.youHaveIncompletePromotions]
      : [strings.totalAvailablePromotion, strings.youHaveIncompletePromotion]
  return (
    <DialogSurface isVisible={isVisible} onDismiss={onClosePress}>
      <View accessibilityViewIsModal style={styles.card}>
        <CloseMark onPress={onClosePress} style={styles.close} />
        <Typography variant="strong" accessibilityRole="header" style={styles.title}>
          {title}
        </Typography>
        <Typography variant="body2" style={styles.subtitle}>
          {fillText(subtitle, { value: count })}
        </Typography>
        <PromotionList
          promotionList={promotionList}
          onPromotionPress={onPromotionPress}
          onViewPromotion={onViewPromotion}
          style={styles.list}
        />
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  card: {
    width: '92%',
    maxWidth: 550,
    maxHeight: '80%',
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  close: { position: 'absolute', zIndex: 1, top: spacing[4], right: spacing[4] },
  title: { marginRight: spacing[10], fontSize: 20, color: palette.gray[800] },
  subtitle: { color: palette.gray[500] },
  list: { flexGrow: 0, flexShrink: 1, marginTop: spacing[3] },
})
