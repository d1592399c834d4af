import { FormField } from '../../components/Shared/form/FormField'
import { useStrings } from '../../state/strings'
import { DistrictPicker, ProvincePicker, SubdistrictPicker } from './AreaPickers'
import type { AreaLevel, AreaPickerItem, ChosenAreas } from './deliveryAddresses'

interface AreaFieldsProps {
  areas: ChosenAreas
  /** Called with all areas, the level that has changed, and whether the customer has chosen it. */
  onChange: (areas: ChosenAreas, changed: AreaLevel, isByUser: boolean) => void
  errors?: Partial<Record<AreaLevel, string>>
  /**
   * Names of areas. While no area is chosen, the first one with such a name is chosen
   * automatically.
   */
  suggestions?: Partial<Record<AreaLevel, readonly string[]>>
  /** Leaves out the areas in which we don't deliver. */
  ignoreOutOfArea?: boolean
  /**
   * Connects the fields with the others of the form, so that the keyboard moves on to the next one.
   */
  order?: { field: (name: AreaLevel) => { ref: (field: { focus: () => void } | null) => void } }
}

/**
 * The fields for province, district and sub-district. Another province clears the district, and
 * another district the sub-district.
 */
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
