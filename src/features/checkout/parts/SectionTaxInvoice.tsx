import { Image, StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'

import { Touchable } from '../../../components/Shared/form/Touchable'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { digitsIn } from '../../../core/digits'
import type { TaxInvoice } from '../../../state/auths'
import { useStrings } from '../../../state/strings'
import {
  getObjStringKey,
  TAX_INVOICE_FIELDS,
  TAX_INVOICE_INPUT,
  TAX_INVOICE_TYPES_LIST,
  type TaxInvoiceForm,
} from '../taxInvoiceForm'
import { SelectOptionItem } from './SelectOptionItem'
import { TaxInvoiceInput } from './TaxInvoiceInput'

type TaxField = (typeof TAX_INVOICE_FIELDS)[number]
type TaxFieldOrder = FocusOrder<TaxField>

interface SectionTaxInvoiceProps {
  /** True for customers who fill in the details here. Others see their stored details. */
  isEditable?: boolean
  taxInvoiceData: TaxInvoiceForm
  taxInfoRecordData?: TaxInvoice
  fieldOrder?: TaxFieldOrder
  /**
   * Called with the changed fields only: autofill changes several fields before the next render,
   * and a whole form would undo some of them.
   */
  onChangeData: (changes: Partial<TaxInvoiceForm>) => void
}

export function SectionTaxInvoice({
  isEditable = false,
  taxInvoiceData: form,
  taxInfoRecordData: stored,
  fieldOrder,
  onChangeData,
}: SectionTaxInvoiceProps) {
  const strings = useStrings()

  if (!isEditable) {
    return (
      <View style={styles.section}>
        <Typography variant="h6" accessibilityRole="header">
          {strings.taxRequestTitle}
        </Typography>
        <Typography variant="caption1" style={styles.note}>
          {strings.contactCustomerServiceTaxInvoice}
        </Typography>
        <TaxInvoiceFields form={form} details={stored ?? {}} />
      </View>
    )
  }

  const toggle = () => onChangeData({ isChecked: !form.isChecked, isHidden: !form.isHidden })
  const noErrors = { nameError: '', addressError: '', idError: '' }
  return (
    <View style={styles.section}>
      <TaxInvoiceHeader isChecked={form.isChecked} isHidden={form.isHidden} onPress={toggle} />
      {!form.isHidden && (
        <Animated.View entering={FadeIn.duration(300)}>
          <TaxInvoiceTypeSelector
            type={form.type}
            onInvoiceTypePress={(type) => onChangeData({ ...noErrors, type })}
          />
          <TaxInvoiceFields
            form={form}
            details={form}
            order={fieldOrder}
            onChangeData={onChangeData}
          />
        </Animated.View>
      )}
    </View>
  )
}

interface TaxInvoiceHeaderProps {
  isChecked: boolean
  isHidden: boolean
  onPress: () => void
}

function TaxInvoiceHeader({ isChecked, isHidden, onPress }: TaxInvoiceHeaderProps) {
  const { taxRequestTitle } = useStrings()
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityLabel={taxRequestTitle}
      accessibilityState={{ checked: isChecked, expanded: !isHidden }}
      hitSlop={10}
      onPress={onPress}
      style={styles.header}
    >
      <Image
        source={isChecked ? images.icon.checkedBox : images.icon.uncheckBox}
        accessible={false}
        style={styles.icon}
      />
      <Typography variant="h6" style={styles.title}>
        {taxRequestTitle}
      </Typography>
      <Image
        source={isHidden ? images.icon.arrowDown : images.icon.arrowUp}
        accessible={false}
        style={styles.icon}
      />
    </Touchable>
  )
}

interface TaxInvoiceTypeSelectorProps {
  type: string
  onInvoiceTypePress: (type: string) => void
}

function TaxInvoiceTypeSelector({ type, onInvoiceTypePress }: TaxInvoiceTypeSelectorProps) {
  const strings = useStrings()
  return (
    <View style={styles.types}>
      {TAX_INVOICE_TYPES_LIST.map((entry) => (
        <SelectOptionItem
          key={entry.key}
          disableRadio
          label={strings[entry.key]}
          isSelected={entry.type === type}
          onItemPress={() => onInvoiceTypePress(entry.type)}
          style={styles.type}
        />
      ))}
    </View>
  )
}

interface TaxInvoiceFieldsProps {
  form: TaxInvoiceForm
  /** The values of the fields. */
  details: TaxInvoice
  order?: TaxFieldOrder
  /** Without this handler, the fields are read-only. */
  onChangeData?: (changes: Partial<TaxInvoiceForm>) => void
}

function TaxInvoiceFields({ form, details, order, onChangeData }: TaxInvoiceFieldsProps) {
  const strings = useStrings()
  const keys = getObjStringKey(details.type)
  const field = (name: TaxField) => ({
    ...order?.textField(name),
    title: keys && strings[keys[name]],
    placeholder: keys && strings[keys[`${name}Placeholder`]],
    value: details[name] ?? '',
    error: form[`${name}Error`],
    isDisable: !onChangeData,
    onChangeText: (text: string) => onChangeData?.({ [name]: text }),
  })
  return (
    <View style={styles.fields}>
      <TaxInvoiceInput {...field('name')} />
      <TaxInvoiceInput {...field('address')} />
      <TaxInvoiceInput
        {...field('id')}
        keyboardType="number-pad"
        // `maxLength` is not used, because it would cut off a number pasted with dashes before
        // these are removed.
        onChangeText={(text) => onChangeData?.({ id: taxId(text) })}
      />
    </View>
  )
}

/** The first thirteen digits of what was typed or pasted. */
export const taxId = (text: string) => digitsIn(text).slice(0, TAX_INVOICE_INPUT.MAX_LENGTH_ID)

const styles = StyleSheet.create({
  section: { padding: spacing[4], backgroundColor: palette.white },
  note: { marginTop: spacing[1], color: palette.gray[500] },
  // The header is above the fields, which would otherwise take presses near its lower edge.
  header: { zIndex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  title: { flex: 1, color: palette.gray[800] },
  icon: { width: 24, height: 24 },
  types: { flexDirection: 'row', gap: spacing[2], marginTop: spacing[4] },
  type: { flex: 1 },
  fields: { gap: spacing[4], marginTop: spacing[4] },
})
