import { useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { useLanguage, useStrings } from '../../state/strings'
import type { Strings } from '../../strings/texts'
import { PromoCodeList } from './parts/PromoCodeList'
import { useGetPromoCodeWallet } from './promoCodes'

/** Where a customer chooses a code for the order; the checkout finds out whether it counts. */
export function PromoCode({ navigation }: ScreenProps<'PromoCode'>) {
  const strings = useStrings()
  const wallet = useGetPromoCodeWallet(true, { langId: useLanguage() })
  const [typedCode, setTypedCode] = useState('')

  /** The checkout keeps its choices, and without a text also its code. */
  const handOver = (promoCode: string) => navigation.navigate('ConfirmOrder', { promoCode })

  return (
    <ScreenContainer
      disableScrollView
      style={styles.page}
      headerComponent={<PromoCodeHeader title={strings.discountCode} onBack={() => handOver('')} />}
    >
      <PromoCodeInput
        strings={strings}
        onChangeText={setTypedCode}
        onSubmitEditing={handOver}
        onUsePromoCodePress={() => handOver(typedCode)}
      />
      {wallet.isLoading ? (
        <ContentLoading />
      ) : (
        <PromoCodeList
          promoList={wallet.data?.promoCodes}
          strings={strings}
          onPromoCodeButtonPress={({ code }) => handOver(code)}
        />
      )}
    </ScreenContainer>
  )
}

const PromoCodeHeader = ({ title, onBack }: { title: string; onBack: () => void }) => (
  <ScreenHeader centerComponent={{ text: title }} onLeftComponentPress={onBack} />
)

interface PromoCodeInputProps {
  strings: Strings
  onChangeText: (text: string) => void
  onSubmitEditing: (text: string) => void
  onUsePromoCodePress: () => void
}

function PromoCodeInput({
  strings,
  onChangeText,
  onSubmitEditing,
  onUsePromoCodePress,
}: PromoCodeInputProps) {
  return (
    <View style={[styles.column, styles.row]}>
      <TextInput
        accessibilityLabel={strings.enterPromoCode}
        placeholder={strings.enterPromoCode}
        placeholderTextColor={palette.placeholder}
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="done"
        onChangeText={onChangeText}
        onSubmitEditing={({ nativeEvent }) => onSubmitEditing(nativeEvent.text)}
        style={styles.field}
      />
      <Button label={strings.apply} onPress={onUsePromoCodePress} style={styles.button} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: palette.white },
  column: { width: '100%', maxWidth: 600, alignSelf: 'center' },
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
