import { Image, StyleSheet, View } from 'react-native'

import { CustomTextInput } from '../../../components/Shared/form/CustomTextInput'
import { unassisted } from '../../../components/Shared/form/Input'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { palette, spacing } from '../../../components/Shared/tokens'
import { withPlainDigits } from '../../../core/digits'
import { deviceOs } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { formatExpiry, groupCardNumber, type CardErrors, type CardValues } from './cardRules'

interface AddNewCardFormProps {
  values: CardValues
  errors: CardErrors
  order: FocusOrder<keyof CardValues>
  onChange: (change: Partial<CardValues>) => void
}

/** The keyboard must not suggest, correct or remember anything of a card. */
const secret = { ...unassisted, contextMenuHidden: true } as const

export function AddNewCardForm({ values, errors, order, onChange }: AddNewCardFormProps) {
  const strings = useStrings()
  const errorOf = (field: keyof CardValues) => {
    const text = errors[field]
    return text && strings[text]
  }

  return (
    <View style={styles.form}>
      <CustomTextInput
        {...secret}
        {...order.textField('cardNumber')}
        autoFocus
        title={strings.creditCard_number}
        placeholder={strings.cardNumberExample}
        keyboardType="number-pad"
        maxLength={19}
        value={groupCardNumber(values.cardNumber)}
        error={errorOf('cardNumber')}
        onChangeText={(text) => onChange({ cardNumber: withPlainDigits(text).replaceAll(' ', '') })}
        renderRightComponent={() =>
          errors.cardNumber && <Image source={images.icon.xRed} style={styles.cross} />
        }
      />
      <View style={styles.row}>
        <CustomTextInput
          {...secret}
          {...order.textField('expired')}
          title={strings.creditCard_expiry}
          placeholder={strings.monthYear}
          keyboardType="number-pad"
          maxLength={5}
          value={values.expired}
          error={errorOf('expired')}
          onChangeText={(text) => onChange({ expired: formatExpiry(withPlainDigits(text)) })}
          style={styles.half}
        />
        <CustomTextInput
          {...secret}
          {...order.textField('ccv')}
          title={strings.creditCard_cvc}
          placeholder={strings.ccvExample}
          keyboardType="number-pad"
          maxLength={3}
          secureTextEntry
          value={values.ccv}
          error={errorOf('ccv')}
          onChangeText={(text) => onChange({ ccv: withPlainDigits(text) })}
          renderRightComponent={() => (
            <Icon name="lock" size={16} color={palette.gray[300]} style={styles.lock} />
          )}
          style={styles.half}
        />
      </View>
      <CustomTextInput
        {...secret}
        {...order.textField('name')}
        title={strings.creditCard_name}
        placeholder={strings.customerNamePlaceholder}
        keyboardType={deviceOs() === 'ios' ? 'ascii-capable' : 'default'}
        value={values.name}
        error={errorOf('name')}
        onChangeText={(text) => onChange({ name: text })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing[4] },
  row: { flexDirection: 'row', gap: spacing[3] },
  half: { flex: 1 },
  cross: { width: 16, height: 16, marginRight: spacing[4] },
  lock: { marginRight: spacing[4] },
})
