import { useController, useWatch, type Control } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'

import { CheckBox } from '../../../../components/Shared/form/CheckBox'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { digitsIn } from '../../../../core/digits'
import { useStrings } from '../../../../state/strings'
import type { ShippingAddressFormValues } from '../shippingAddressValues'
import { RuledField } from './RuledField'

interface TaxInvoiceRequestFormProps {
  control: Control<ShippingAddressFormValues>
}

/** Whether the customer wants a tax invoice, and the details for it. */
export function TaxInvoiceRequestForm({ control }: TaxInvoiceRequestFormProps) {
  const strings = useStrings()
  const { field: requested } = useController({ control, name: 'tax.requested' })
  return (
    <View style={styles.fields}>
      <CheckBox
        square
        checked={requested.value}
        checkedColor={palette.primary}
        onChange={requested.onChange}
        label={strings.taxRequestTitle}
      />
      {requested.value && <InvoiceFields control={control} />}
    </View>
  )
}

function InvoiceFields({ control }: TaxInvoiceRequestFormProps) {
  const strings = useStrings()
  const { errors } = strings
  const isCompany = useWatch({ control, name: 'tax.type' }) === 'COMPANY'
  return (
    <>
      <View accessibilityRole="radiogroup" style={styles.types}>
        <TypeChoice control={control} type="COMPANY" label={strings.company} />
        <TypeChoice control={control} type="INDIVIDUAL" label={strings.individual} />
      </View>
      <RuledField
        control={control}
        name="tax.name"
        label={isCompany ? strings.companyName : strings.individualName}
        required={isCompany ? errors.companyNameRequired : errors.individualNameRequired}
        maxLength={100}
      />
      <RuledField
        control={control}
        name="tax.address"
        label={isCompany ? strings.companyAddress : strings.individualAddress}
        required={isCompany ? errors.companyAddressRequired : errors.individualAddressRequired}
        maxLength={500}
        multiline
      />
      <RuledField
        control={control}
        name="tax.tin"
        label={isCompany ? strings.companyNo : strings.individualNo}
        required={isCompany ? errors.companyNoRequired : errors.individualNoRequired}
        minLength={13}
        maxLength={13}
        keyboardType="number-pad"
        clean={(text) => digitsIn(text).slice(0, 13)}
      />
    </>
  )
}

interface TypeChoiceProps extends TaxInvoiceRequestFormProps {
  type: ShippingAddressFormValues['tax']['type']
  label: string
}

function TypeChoice({ control, type, label }: TypeChoiceProps) {
  const { field } = useController({ control, name: 'tax.type' })
  const isChosen = field.value === type
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      onPress={() => field.onChange(type)}
      style={styles.type}
    >
      <Icon
        name={isChosen ? 'material-radio-button-checked' : 'material-radio-button-unchecked'}
        color={isChosen ? palette.primary : palette.geyser}
      />
      <Typography style={styles.typeName}>{label}</Typography>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  fields: { gap: spacing[3] },
  types: { flexDirection: 'row', gap: spacing[4] },
  type: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[2], minHeight: 44 },
  typeName: { flexShrink: 1, color: palette.gray[800] },
})
