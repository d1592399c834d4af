import { StyleSheet, View } from 'react-native'

import { CheckBox } from '../../../components/Shared/form/CheckBox'
import { FormField } from '../../../components/Shared/form/FormField'
import { Input } from '../../../components/Shared/form/Input'
import { Touchable } from '../../../components/Shared/form/Touchable'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { IdentitiesTypes, tax_type } from '../../../core/customer'
import { useStrings } from '../../../state/strings'
import type { Strings } from '../../../strings/texts'
import {
  ID_LENGTH,
  identitiesTypeOf,
  isValidThaiNationalId,
  type BillingIdentity,
} from './billingIdentity'
import { IdentityNumberInput } from './IdentityNumberInput'
import { SignUpFillInformationName, type BillingName } from './SignUpFillInformationName'

export type BillingField = BillingName | 'number' | 'address'

const textsOf = (strings: Strings) => ({
  [IdentitiesTypes.COMPANY_NUMBER]: {
    number: strings.pleaseFillCompanyTaxIdentification,
    address: strings.pleaseFillCompanyTaxAddress,
    addressLabel: strings.companyAddress,
    numberAction: 'INPUT_TAX_COMPANY_REGISTRATION_NO',
    addressAction: 'INPUT_TAX_COMPANY_ADDRESS',
  },
  [IdentitiesTypes.PASSPORT]: {
    number: strings.passportNoRequired,
    address: strings.currentAddressRequired,
    addressLabel: strings.currentAddress,
    numberAction: 'INPUT_INDIVIDUAL_PASSPORT_NO',
    addressAction: 'INPUT_INDIVIDUAL_ADDRESS',
  },
  [IdentitiesTypes.THAI_ID_CARD]: {
    number: strings.pleaseFillIndividualTaxIdentification,
    address: strings.pleaseFillIndividualTaxAddress,
    addressLabel: strings.individualAddress,
    numberAction: 'INPUT_INDIVIDUAL_NATIONAL_ID_NO',
    addressAction: 'INPUT_INDIVIDUAL_ADDRESS',
  },
})

/** The errors of the billing fields, by field. Empty when everything is filled in correctly. */
export function billingErrorsOf(identity: BillingIdentity, strings: Strings) {
  const type = identitiesTypeOf(identity)
  const texts = textsOf(strings)[type]
  const isCompany = identity.taxType === tax_type.COMPANY
  const isMissing = (name: BillingField) => !identity[name].trim()

  function numberError() {
    if (isMissing('number')) return texts.number
    if (type === IdentitiesTypes.PASSPORT) return ''
    if (identity.number.length !== ID_LENGTH) return strings.invalidIdCard
    const isRight = isCompany || isValidThaiNationalId(identity.number)
    return isRight ? '' : strings.nationalIdFormatInvalid
  }
  return {
    companyName: isCompany && isMissing('companyName') ? strings.pleaseFillCompanyTaxName : '',
    firstName: !isCompany && isMissing('firstName') ? strings.pleaseFillIndividualTaxFirstName : '',
    lastName: !isCompany && isMissing('lastName') ? strings.pleaseFillIndividualTaxLastName : '',
    number: numberError(),
    address: isMissing('address') ? texts.address : '',
  }
}

interface BillingIdentityFieldsProps {
  identity: BillingIdentity
  /**
   * Called with the changed fields only: phones can fill in several fields before the next render.
   */
  onChange: (changes: Partial<BillingIdentity>) => void
  isChecked: boolean
  order: FocusOrder<BillingField>
  logStep: (action: string) => void
}

/** Asks in whose name the bills of a business are written: a company or a person. */
export function BillingIdentityFields({
  identity,
  onChange,
  isChecked,
  order,
  logStep,
}: BillingIdentityFieldsProps) {
  const strings = useStrings()
  const { taxType, isNonThaiNational } = identity
  const type = identitiesTypeOf(identity)
  const texts = textsOf(strings)[type]
  const errors = billingErrorsOf(identity, strings)

  const kinds = [
    { label: strings.company, value: tax_type.COMPANY, action: 'SELECT_COMPANY' },
    { label: strings.individual, value: tax_type.INDIVIDUAL, action: 'SELECT_INDIVIDUAL' },
  ]

  function choose(kind: (typeof kinds)[number]) {
    logStep(kind.action)
    // A company has no passport, so drop a passport number.
    const number = isNonThaiNational && kind.value === tax_type.COMPANY ? '' : identity.number
    onChange({ taxType: kind.value, isNonThaiNational: false, number })
  }

  return (
    <>
      <View style={styles.heading}>
        <Icon name="file-text" size={20} />
        <Typography variant="h6" accessibilityRole="header" style={styles.label}>
          {strings.billCrashOrTaxBilling}
        </Typography>
      </View>
      <FormField label={strings.typeOfBusiness}>
        {(tie) => (
          <View {...tie} accessibilityRole="radiogroup" style={styles.kinds}>
            {kinds.map((kind) => {
              const isChosen = kind.value === taxType
              return (
                <Touchable
                  key={kind.value}
                  accessibilityRole="radio"
                  accessibilityState={{ checked: isChosen }}
                  onPress={() => choose(kind)}
                  style={[styles.kind, isChosen && styles.chosenKind]}
                >
                  <Typography align="center" style={isChosen ? styles.chosenLabel : styles.label}>
                    {kind.label}
                  </Typography>
                </Touchable>
              )
            })}
          </View>
        )}
      </FormField>
      {taxType === tax_type.INDIVIDUAL && (
        <NonThaiNational
          isChecked={isNonThaiNational}
          onChange={(isNonThai) => {
            logStep('CHECK_IS_NATIONAL')
            onChange({ isNonThaiNational: isNonThai, number: '' })
          }}
        />
      )}
      <SignUpFillInformationName
        isCompanyType={taxType === tax_type.COMPANY}
        names={identity}
        onChange={onChange}
        showMessagesError={isChecked}
        order={order}
        logRegistrationStepEvent={logStep}
      />
      <IdentityNumberInput
        {...order.textField('number')}
        type={type}
        error={isChecked ? errors.number : ''}
        value={identity.number}
        onChangeText={(number) => onChange({ number })}
        onBlur={() => logStep(texts.numberAction)}
      />
      <Input
        {...order.textField('address')}
        label={texts.addressLabel}
        placeholder={strings.addressExample}
        error={isChecked ? errors.address : ''}
        maxLength={500}
        value={identity.address}
        onChangeText={(address) => onChange({ address })}
        onBlur={() => logStep(texts.addressAction)}
      />
    </>
  )
}

interface NonThaiNationalProps {
  isChecked: boolean
  onChange: (isChecked: boolean) => void
}

/**
 * A checkbox for customers who are not Thai: they enter a passport number instead of an ID card.
 */
export function NonThaiNational({ isChecked, onChange }: NonThaiNationalProps) {
  const strings = useStrings()
  return (
    <CheckBox
      square
      checked={isChecked}
      checkedColor={palette.primary}
      label={strings.noneThaiNational}
      labelStyle={styles.checkLabel}
      onChange={onChange}
    />
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing[2], marginTop: spacing[2] },
  kinds: { flexDirection: 'row', gap: spacing[2] },
  kind: {
    flex: 1,
    minHeight: 44,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  chosenKind: { borderColor: palette.primary, backgroundColor: palette.primaryBackground },
  label: { color: palette.gray[800] },
  chosenLabel: { fontFamily: fonts.bold, color: palette.primary },
  checkLabel: { marginLeft: spacing[2], fontSize: 14, color: palette.gray[800] },
})
