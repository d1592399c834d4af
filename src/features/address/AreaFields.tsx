import { FormField } from '../../components/Shared/form/FormField'
import { useStrings } from '../../state/strings'
import { DistrictPicker, ProvincePicker, SubdistrictPicker } from './AreaPickers'
import type { AreaLevel, AreaPickerItem, ChosenAreas } from './deliveryAddresses'

interface AreaFieldsProps {
  areas: ChosenAreas
  /** Gets all areas, the one that was chosen, and whether the customer did so. */
  onChange: (areas: ChosenAreas, changed: AreaLevel, isByUser: boolean) => void
  errors?: Partial<Record<AreaLevel, string>>
  /** The first area with such a name is chosen by itself while none is. */
  suggestions?: Partial<Record<AreaLevel, readonly string[]>>
  /** Leaves out the areas in which we don't deliver. */
  ignoreOutOfArea?: boolean
  /** Where the keyboard goes on. */
  order?: { field: (name: AreaLevel) => { ref: (field: { focus: () => void } | null) => void } }
}

/** Each area lies in the one before, so another one there takes the choices below with it. */
export function AreaFields({
  areas: { province, district, subdistrict },
  onChange,
  errors = {},
  suggestions = {},
  ignoreOutOfArea,
  order,
}: AreaFieldsProps) {
  const strings = useStrings()
  const picker = (level: AreaLevel, chosen?: AreaPickerItem) => ({
    ...order?.field(level),
    value: chosen?.value,
    valueName: chosen?.label,
    isError: Boolean(errors[level]),
    suggestions: suggestions[level],
    ignoreOutOfArea,
  })

  return (
    <>
      <FormField label={strings.zoneProvince} isRequired error={errors.province}>
        {(tie) => (
          <ProvincePicker
            {...tie}
            {...picker('province', province)}
            onValueChange={(item, isByUser) => onChange({ province: item }, 'province', isByUser)}
          />
        )}
      </FormField>
      <FormField label={strings.zoneDistrict} isRequired error={errors.district}>
        {(tie) => (
          <DistrictPicker
            {...tie}
            {...picker('district', district)}
            provinceId={province?.value}
            disabled={!province?.value}
            onValueChange={(item, isByUser) =>
              onChange({ province, district: item }, 'district', isByUser)
            }
          />
        )}
      </FormField>
      <FormField label={strings.zoneSubDistrict} isRequired error={errors.subdistrict}>
        {(tie) => (
          <SubdistrictPicker
            {...tie}
            {...picker('subdistrict', subdistrict)}
            districtId={district?.value}
            disabled={!district?.value}
            onValueChange={(item, isByUser) =>
              onChange({ province, district, subdistrict: item }, 'subdistrict', isByUser)
            }
          />
        )}
      </FormField>
    </>
  )
}
