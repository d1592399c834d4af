import { useController, type Control, type UseFormReturn } from 'react-hook-form'
import { StyleSheet, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native'

import { FormTextInput } from '../../../components/Shared/form/FormTextInput'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { AddressDetails } from '../AddressDetails'
import { AddressMapPreview } from '../AddressMapPreview'
import { AreaFields } from '../AreaFields'
import type { AddressFormValues, AreaLevel } from '../deliveryAddresses'
import { houseFieldNames, houseFields, MAX_REMARK_LENGTH, type HouseField } from '../houseFields'

type FieldName = TextName | 'province' | 'district' | 'subdistrict'
type AddressFieldOrder = FocusOrder<FieldName>

/** The fields in their order on the screen. */
export const addressFieldNames = (editMode: boolean): FieldName[] => [
  ...(editMode ? (['shippingAddress'] as const) : houseFieldNames),
  'province',
  'district',
  'subdistrict',
  'deliveryRemark',
]

interface AddressFieldsProps {
  formMethods: UseFormReturn<AddressFormValues>
  order: AddressFieldOrder
  /** Uses one field for the house and its street instead of four. */
  editMode?: boolean
  /** Shows only the address, read-only. */
  detailsMode?: boolean
  address?: string
  enableMap?: boolean
  mapSearchText?: string
  onRegionChangeComplete?: (location: { lat: number; lng: number }) => void
  style?: StyleProp<ViewStyle>
}

/** The fields of a delivery address. */
export function AddressFields({
  formMethods: { control, setValue },
  order,
  editMode = false,
  detailsMode = false,
  address = '',
  enableMap = false,
  mapSearchText = '',
  onRegionChangeComplete,
  style,
}: AddressFieldsProps) {
  const strings = useStrings()
  if (detailsMode) return <AddressDetails address={address} style={style} />

  const { errors } = strings
  return (
    <View style={[styles.fields, style]}>
      {editMode ? (
        <TextField
          control={control}
          order={order}
          name="shippingAddress"
          label={strings.shippingAddress}
          placeholder={houseFieldNames.map((name) => strings[name]).join(', ')}
          maxLength={250}
          messages={errors.shippingAddress}
          multiline
        />
      ) : (
        houseFields.map(({ name, maxLength }) => (
          <TextField
            key={name}
            control={control}
            order={order}
            name={name}
            label={strings[name]}
            maxLength={maxLength}
            messages={errors[name]}
          />
        ))
      )}
      <FormAreas control={control} setValue={setValue} order={order} />
      <TextField
        control={control}
        order={order}
        name="deliveryRemark"
        label={strings.deliveryRemark}
        maxLength={MAX_REMARK_LENGTH}
        messages={{ maxLength: errors.maxLength }}
      />
      {enableMap && (
        <AddressMapPreview
          searchText={mapSearchText}
          onRegionChangeComplete={onRegionChangeComplete}
          style={styles.map}
        />
      )}
    </View>
  )
}

type TextName = HouseField | 'shippingAddress' | 'deliveryRemark'

interface TextFieldProps extends Pick<TextInputProps, 'placeholder' | 'multiline'> {
  control: Control<AddressFormValues>
  order: AddressFieldOrder
  name: TextName
  label: string
  /** Longer texts can be typed, but show an error. */
  maxLength: number
  messages: { required?: string; maxLength: string }
}

function TextField({
  control,
  order,
  name,
  label,
  placeholder = label,
  maxLength,
  messages,
  multiline,
}: TextFieldProps) {
  const {
    field: { value, onChange, onBlur },
    fieldState,
  } = useController({
    control,
    name,
    rules: {
      required: messages.required,
      maxLength: { value: maxLength, message: messages.maxLength },
    },
  })
  const isRequired = messages.required !== undefined
  return (
    <FormTextInput
      {...(multiline ? order.field(name) : order.textField(name))}
      label={label}
      isRequired={isRequired}
      error={fieldState.error?.message}
      isError={isRequired && fieldState.invalid}
      placeholder={placeholder}
      multiline={multiline}
      value={value}
      onChangeText={onChange}
      onBlur={onBlur}
    />
  )
}

/** The areas as fields of the form. */
function FormAreas({
  control,
  setValue,
  order,
}: Pick<UseFormReturn<AddressFormValues>, 'control' | 'setValue'> & { order: AddressFieldOrder }) {
  const strings = useStrings()
  const fields = {
    province: useArea(control, 'province', strings.pleaseSelectArea2),
    district: useArea(control, 'district', strings.pleaseSelectArea),
    subdistrict: useArea(control, 'subdistrict', strings.pleaseSelectArea7),
  }
  const levels = ['province', 'district', 'subdistrict'] as const

  return (
    <AreaFields
      areas={{
        province: fields.province.value,
        district: fields.district.value,
        subdistrict: fields.subdistrict.value,
      }}
      errors={{
        province: fields.province.error,
        district: fields.district.error,
        subdistrict: fields.subdistrict.error,
      }}
      order={order}
      onChange={(areas, changed) => {
        for (const level of levels) if (!areas[level]) setValue(level, null)
        fields[changed].choose(areas[changed])
      }}
    />
  )
}

function useArea(control: Control<AddressFormValues>, name: AreaLevel, required: string) {
  const { field, fieldState } = useController({ control, name, rules: { required } })
  return {
    value: field.value ?? undefined,
    error: fieldState.error?.message,
    choose: field.onChange,
  }
}

const styles = StyleSheet.create({
  fields: { gap: spacing[4] },
  map: { height: 360 },
})
