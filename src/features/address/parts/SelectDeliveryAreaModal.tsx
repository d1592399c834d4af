import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { FormField } from '../../../components/Shared/form/FormField'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { DistrictPicker, ProvincePicker, SubdistrictPicker } from '../AreaPickers'
import type { AreaPickerItem } from '../deliveryAddresses'

export interface DeliveryAreaChoice {
  province: AreaPickerItem
  district: AreaPickerItem
  subdistrict: AreaPickerItem
}

/** While it is filled in; areas that are not chosen are missing. */
export type DeliveryAreaDraft = Partial<DeliveryAreaChoice>

interface SelectDeliveryAreaModalProps {
  currentData: DeliveryAreaDraft
  onSave: (areas: DeliveryAreaChoice) => void
  /** Android's back button leaves the screen below. */
  onLeave: () => void
}

const isComplete = (areas: DeliveryAreaDraft): areas is DeliveryAreaChoice =>
  Boolean(areas.province?.value && areas.district?.value && areas.subdistrict?.value)

/** Asks for the area of the pin. Only a complete answer closes it. */
export function SelectDeliveryAreaModal({
  currentData,
  onSave,
  onLeave,
}: SelectDeliveryAreaModalProps) {
  const strings = useStrings()
  const [areas, setAreas] = useState(currentData)
  const [isChecked, setIsChecked] = useState(false)
  const errorOf = (area: AreaPickerItem | undefined, text: string) =>
    isChecked && !area?.value ? text : ''

  const errors = {
    province: errorOf(areas.province, strings.pleaseSelectArea2),
    district: errorOf(areas.district, strings.pleaseSelectArea),
    subdistrict: errorOf(areas.subdistrict, strings.pleaseSelectArea7),
  }

  function save() {
    setIsChecked(true)
    if (isComplete(areas)) onSave(areas)
  }

  return (
    <ModalCard isVisible onRequestClose={onLeave} style={styles.card}>
      <Typography variant="h2" accessibilityRole="header" style={styles.title}>
        {strings.pleaseSelectDeliveryAddress}
      </Typography>
      <FormField label={strings.zoneProvince} isRequired error={errors.province}>
        {(tie) => (
          <ProvincePicker
            {...tie}
            value={areas.province?.value}
            valueName={areas.province?.label}
            isError={errors.province !== ''}
            onValueChange={(province) => setAreas({ province })}
          />
        )}
      </FormField>
      <FormField label={strings.zoneDistrict} isRequired error={errors.district}>
        {(tie) => (
          <DistrictPicker
            {...tie}
            provinceId={areas.province?.value}
            value={areas.district?.value}
            valueName={areas.district?.label}
            isError={errors.district !== ''}
            onValueChange={(district) => setAreas({ province: areas.province, district })}
          />
        )}
      </FormField>
      <FormField label={strings.zoneSubDistrict} isRequired error={errors.subdistrict}>
        {(tie) => (
          <SubdistrictPicker
            {...tie}
            districtId={areas.district?.value}
            value={areas.subdistrict?.value}
            valueName={areas.subdistrict?.label}
            isError={errors.subdistrict !== ''}
            onValueChange={(subdistrict) => setAreas({ ...areas, subdistrict })}
          />
        )}
      </FormField>
      <Button label={strings.continueToNextStep} onPress={save} />
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'stretch',
    gap: spacing[4],
    padding: spacing[4],
    borderRadius: radii.xl,
  },
  title: { color: palette.gray[800] },
})
