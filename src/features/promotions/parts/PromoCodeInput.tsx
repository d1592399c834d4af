import { StyleSheet, TextInput, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { column } from '../../../components/Shared/page/column'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface PromoCodeInputProps {
  onChangeText: (text: string) => void
  onSubmitEditing: (text: string) => void
  onUsePromoCodePress: () => void
  isDisable?: boolean
}

/** A field in which the customer types a promo code. */
export function PromoCodeInput({
  onChangeText,
  onSubmitEditing,
  onUsePromoCodePress,
  isDisable,
}: PromoCodeInputProps) {
  const strings = useStrings()
  return (
    <View style={[column, styles.row]}>
      <TextInput
        accessibilityLabel={strings.enterPromoCode}
        placeholder={strings.enterPromoCode}
        placeholderTextColor={palette.placeholder}
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        allowFontScaling={false}
        returnKeyType="done"
        onChangeText={onChangeText}
        onSubmitEditing={({ nativeEvent }) => onSubmitEditing(nativeEvent.text)}
        style={styles.field}
      />
      <Button
        label={strings.apply}
        isDisable={isDisable}
        onPress={onUsePromoCodePress}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing[2], padding: spacing[4] },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 52,
    paddingHorizontal: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.gray[100],
    fontFamily: fonts.regular,
    fontSize: 16,
    color: palette.gray[800],
  },
  button: { minWidth: 88, paddingHorizontal: spacing[4], borderRadius: radii.xl },
})
