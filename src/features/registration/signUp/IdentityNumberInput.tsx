import { Input, unassisted, type InputProps } from '../../../components/Shared/form/Input'
import { IdentitiesTypes } from '../../../core/customer'
import { digitsIn } from '../../../core/digits'
import { useStrings } from '../../../state/strings'
import { ID_LENGTH, PASSPORT_LENGTH } from './billingIdentity'

interface IdentityNumberInputProps extends InputProps {
  type: IdentitiesTypes
}

/**
 * The number of a company, an ID card or a passport. Only a passport number may contain letters.
 */
export function IdentityNumberInput({ type, onChangeText, ...input }: IdentityNumberInputProps) {
  const strings = useStrings()
  const texts = {
    [IdentitiesTypes.COMPANY_NUMBER]: [strings.companyNo, strings.companyNoPlaceHolder],
    [IdentitiesTypes.PASSPORT]: [strings.passportNo, strings.passportNo],
    [IdentitiesTypes.THAI_ID_CARD]: [strings.individualIdNo, strings.individualNo],
  }
  const [label, placeholder] = texts[type]
  const isPassport = type === IdentitiesTypes.PASSPORT
  return (
    <Input
      {...unassisted}
      {...input}
      label={label}
      placeholder={placeholder}
      keyboardType={isPassport ? 'default' : 'number-pad'}
      onChangeText={(text) =>
        onChangeText?.(
          isPassport ? text.slice(0, PASSPORT_LENGTH) : digitsIn(text).slice(0, ID_LENGTH),
        )
      }
    />
  )
}
