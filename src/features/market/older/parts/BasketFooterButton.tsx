import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'

interface BasketFooterButtonProps {
  /** Shown in front of the label. */
  Total: number
  label: string
  onNextStep: () => void
}

export function BasketFooterButton({ Total, label, onNextStep }: BasketFooterButtonProps) {
  return (
    <Touchable accessibilityLabel={`${label} ${Total}`} onPress={onNextStep} style={styles.button}>
      <View style={styles.badge}>
        <Typography style={styles.total}>{Total}</Typography>
      </View>
      <Typography style={styles.label}>{label}</Typography>
      <Icon name="chevron-right" color={palette.white} />
    </Touchable>
  )
}

/** A button below a product list that opens the older cart. Hidden while that cart is empty. */
export function BasketFooter({ onNextStep }: Pick<BasketFooterButtonProps, 'onNextStep'>) {
  const strings = useStrings()
  const count = useAppSelector(({ carts }) => carts.skus.length)
  if (count === 0) return null
  return (
    <View style={styles.bar}>
      <BasketFooterButton Total={count} label={strings.gotoOrder} onNextStep={onNextStep} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    padding: spacing[3],
    backgroundColor: palette.background,
    ...shadows[5],
    shadowOffset: { width: 0, height: -1 },
  },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 56,
    paddingHorizontal: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.primary,
  },
  badge: {
    minWidth: 28,
    alignItems: 'center',
    paddingHorizontal: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  total: { fontFamily: fonts.bold, color: palette.primary },
  label: { flex: 1, fontFamily: fonts.bold, fontSize: 16, color: palette.white },
})
