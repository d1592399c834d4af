import { StyleSheet, View } from 'react-native'

import { Button } from '../../../../components/Shared/form/Button'
import { gradient } from '../../../../components/Shared/pictures/gradient'
import { palette, spacing } from '../../../../components/Shared/tokens'

interface FooterProps {
  title: string
  disabled: boolean
  onPress: () => void
}

/** The button for a customer who has not joined the campaign yet. */
export const Footer = ({ title, disabled, onPress }: FooterProps) => (
  <View style={styles.row}>
    <Button isMain label={title} isDisable={disabled} onPress={onPress} style={styles.button} />
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    padding: spacing[4],
    ...gradient(`linear-gradient(180deg, ${palette.white}, ${palette.offYellow})`),
  },
  button: { flex: 1, maxWidth: 420 },
})
