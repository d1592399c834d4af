import { Pressable, StyleSheet, View } from 'react-native'

import { Icon } from '../../components/Shared/Icon'
import { Modal } from '../../components/Shared/Modal'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import { Touchable } from '../../components/Shared/Touchable'
import { Typography } from '../../components/Shared/Typography'
import { useStrings } from '../../state/strings'
import { fillText } from '../../strings/texts'
import type { PromotionRecord } from '../catalogue/promotions'
import { PromotionList } from './PromotionList'

interface PromotionModalProps {
  isVisible?: boolean
  promotionList?: PromotionRecord[]
  onPromotionPress?: (promotion: PromotionRecord) => void
  onViewPromotion?: (promotion: PromotionRecord) => void
  onClosePress?: () => void
}

/** The promotions of the cart, over the screen. */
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
    <Modal visible={isVisible} transparent animationType="fade" onRequestClose={onClosePress}>
      <View style={styles.ground}>
        <Pressable
          accessible={false}
          testID="promotion-modal-backdrop"
          onPress={onClosePress}
          style={StyleSheet.absoluteFill}
        />
        <View accessibilityViewIsModal style={styles.card}>
          <Touchable accessibilityLabel={strings.close} onPress={onClosePress} style={styles.close}>
            <Icon name="x" />
          </Touchable>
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
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  ground: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing[4],
    backgroundColor: palette.modalBackground,
  },
  card: {
    width: '100%',
    maxWidth: 550,
    maxHeight: '80%',
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  close: {
    position: 'absolute',
    zIndex: 1,
    top: spacing[2],
    right: spacing[2],
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginRight: spacing[10], fontSize: 20, color: palette.gray[800] },
  subtitle: { color: palette.gray[500] },
  list: { flexGrow: 0, flexShrink: 1, marginTop: spacing[3] },
})
