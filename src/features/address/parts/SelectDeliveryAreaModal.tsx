import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { AreaFields } from '../AreaFields'
import { areAllChosen, type AreaPickerItem, type ChosenAreas } from '../deliveryAddresses'

interface SelectDeliveryAreaModalProps {
  currentData: ChosenAreas
  onSave: (areas: Required<ChosenAreas>) => void
  /** Called by Android's back button, to leave the screen below the dialog. */
  onLeave: () => void
}

/**
 * Asks for the province, district and sub-district of the address. Closes only when all three are
 * chosen.
 */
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
    if (areAllChosen(areas)) onSave(areas)
  }

  return (
    <ModalCard isVisible onRequestClose={onLeave} style={styles.card}>
      <Typography variant="h2" accessibilityRole="header" style={styles.title}>
        {strings.pleaseSelectDeliveryAddress}
      </Typography>
      <AreaFields areas={areas} errors={errors} onChange={setAreas} />
      <Button isMain label={strings.continueToNextStep} onPress={save} />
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
