import { useController } from 'react-hook-form'
import type { Control, UseFormReturn } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, TextInputProps, ViewStyle } from 'react-native'

import { FormField } from '../../../components/Shared/form/FormField'
import { FormTextInput } from '../../../components/Shared/form/FormTextInput'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { AddressDetails } from '../AddressDetails'
import { AddressMapPreview } from '../AddressMapPreview'
import { DistrictPicker, ProvincePicker, SubdistrictPicker } from '../AreaPickers'
import type { AddressFormValues, AreaPickerItem } from '../deliveryAddresses'

type FieldName = TextName | 'province' | 'district' | 'subdistrict'
type AddressFieldOrder = FocusOrder<FieldName>

/** As they stand on the screen. */
export const addressFieldNames = (editMode: boolean): FieldName[] => [
  ...(editMode
    ? (['shippingAddress'] as const)
    : (['houseNumber', 'building', 'alley', 'street'] as const)),
  'province',
  'district',
  'subdistrict',
  'deliveryRemark',
]

interface AddressFieldsProps {
  formMethods: UseFormReturn<AddressFormValues>
  order: AddressFieldOrder
  /** One field for the house and its street, in place of four. */
  editMode?: boolean
  /** Only the address, to read. */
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

  const { errors, houseNumber, building, alley, street } = strings
  return (
    <View style={[styles.fields, style]}>
      {editMode ? (
        <TextField
          control={control}
          order={order}
          name="shippingAddress"
          label={strings.shippingAddress}
          placeholder={[houseNumber, building, alley, street].join(', ')}
          maxLength={250}
          messages={errors.shippingAddress}
          multiline
        />
      ) : (
        <>
          <TextField
            control={control}
            order={order}
            name="houseNumber"
            label={houseNumber}
            maxLength={30}
            messages={errors.houseNumber}
          />
          <TextField
            control={control}
            order={order}
            name="building"
            label={building}
            maxLength={50}
            messages={errors.building}
          />
          <TextField
            control={control}
            order={order}
            name="alley"
            label={alley}
            maxLength={50}
            messages={errors.alley}
          />
          <TextField
            control={control}
            order={order}
            name="street"
            label={street}
            maxLength={50}
            messages={errors.street}
          />
        </>
      )}
      <AreaFields control={control} setValue={setValue} order={order} />
      <TextField
        control={control}
        order={order}
        name="deliveryRemark"
        label={strings.deliveryRemark}
        maxLength={250}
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

type TextName =
  'houseNumber' | 'building' | 'alley' | 'street' | 'shippingAddress' | 'deliveryRemark'

interface TextFieldProps extends Pick<TextInputProps, 'placeholder' | 'multiline'> {
  control: Control<AddressFormValues>
  order: AddressFieldOrder
  name: TextName
  label: string
  /** A rule, not a stop: longer texts can be typed and are then objected to. */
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

/** Each area lies in the one before, so another one there takes the choices below with it. */
function AreaFields({
  control,
  setValue,
  order,
}: Pick<UseFormReturn<AddressFormValues>, 'control' | 'setValue'> & { order: AddressFieldOrder }) {
  const strings = useStrings()
  const province = useArea(control, 'province', strings.pleaseSelectArea2)
  const district = useArea(control, 'district', strings.pleaseSelectArea)
  const subdistrict = useArea(control, 'subdistrict', strings.pleaseSelectArea7)
  const clear = (...names: ('district' | 'subdistrict')[]) =>
    names.forEach((name) => setValue(name, null))

  return (
    <>
      <FormField label={strings.zoneProvince} isRequired error={province.error}>
        {(tie) => (
          <ProvincePicker
            {...tie}
            {...order.field('province')}
            value={province.value}
            valueName={province.name}
            isError={province.error !== undefined}
            onValueChange={(item, isByUser) => {
              if (isByUser) clear('district', 'subdistrict')
              province.choose(item)
            }}
          />
        )}
      </FormField>
      <FormField label={strings.zoneDistrict} isRequired error={district.error}>
        {(tie) => (
          <DistrictPicker
            {...tie}
            {...order.field('district')}
            provinceId={province.value}
            value={district.value}
            valueName={district.name}
            disabled={!province.value}
            isError={district.error !== undefined}
            onValueChange={(item, isByUser) => {
              if (isByUser) clear('subdistrict')
              district.choose(item)
            }}
          />
        )}
      </FormField>
      <FormField label={strings.zoneSubDistrict} isRequired error={subdistrict.error}>
        {(tie) => (
          <SubdistrictPicker
            {...tie}
            {...order.field('subdistrict')}
            districtId={district.value}
            value={subdistrict.value}
            valueName={subdistrict.name}
            disabled={!district.value}
            isError={subdistrict.error !== undefined}
            onValueChange={subdistrict.choose}
          />
        )}
      </FormField>
    </>
  )
}

function useArea(
  control: Control<AddressFormValues>,
  name: 'province' | 'district' | 'subdistrict',
  required: string,
) {
  const { field, fieldState } = useController({ control, name, rules: { required } })
  return {
    value: field.value?.value,
    name: field.value?.label,
    error: fieldState.error?.message,
    choose: (item?: AreaPickerItem) => field.onChange(item?.value ? item : null),
  }
}

const styles = StyleSheet.create({
  fields: { gap: spacing[4] },
  map: { height: 360 },
})
