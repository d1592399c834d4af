import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

interface AddNewCardProps {
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A button that opens the form for a new card. */
export function AddNewCard({ onPress, style }: AddNewCardProps) {
  const strings = useStrings()
  return (
    <Touchable onPress={onPress} style={[styles.row, style]}>
      <Icon name="plus" size={20} color={palette.darkGreen} />
      <Typography variant="body2" style={styles.text}>
        {strings.addNewCard}
      </Typography>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[2],
    borderRadius: radii.md,
    backgroundColor: palette.primaryBackground,
  },
  text: { color: palette.darkGreen },
})
