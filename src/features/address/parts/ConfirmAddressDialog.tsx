import { StyleSheet, View } from 'react-native'

import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { TitledTextArea } from '../../../components/Shared/form/TitledTextArea'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { LocationMapView } from '../LocationMapView'
import type { PinnedLocation } from './PinLocationForm'

interface ConfirmAddressDialogProps {
  /** The dialog is open while there is a location to confirm. */
  pinned?: PinnedLocation
  onEdit: () => void
  onConfirm: () => void
}

/** Asks the customer to confirm the address to which the driver will go. */
export function ConfirmAddressDialog({ pinned, onEdit, onConfirm }: ConfirmAddressDialogProps) {
  const strings = useStrings()
  return (
    <ModalCard isVisible={pinned !== undefined} onRequestClose={onEdit} style={styles.card}>
      <Typography variant="title2" align="center" accessibilityRole="header" style={styles.title}>
        {strings.confirm_address}
      </Typography>
      <View style={styles.caution}>
        <Icon name="alert-circle" size={20} color={palette.info} />
        <Typography style={styles.cautionText}>{strings.outOfAreaWarning}</Typography>
      </View>
      {pinned && (
        <>
          <LocationMapView
            mapViewOnly
            initialRegion={pinned.region}
            pinImage={images.icon.markerGreen}
            style={styles.map}
          />
          <TitledTextArea title={strings.pinned_address} text={pinned.text_address} />
          {pinned.note !== '' && (
            <TitledTextArea title={strings.driver_can_easily_notice_from} text={pinned.note} />
          )}
        </>
      )}
      <View style={styles.buttons}>
        <Button
          isMain
          label={strings.edit}
          variant="white"
          onPress={onEdit}
          style={styles.button}
        />
        <Button isMain label={strings.confirm} onPress={onConfirm} style={styles.button} />
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'stretch',
    gap: spacing[4],
    maxWidth: 380,
    padding: spacing[6],
    borderRadius: radii['2xl'],
  },
  title: { color: palette.gray[800] },
  caution: {
    flexDirection: 'row',
    gap: spacing[2],
    padding: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.infoBackground,
  },
  cautionText: { flex: 1, fontFamily: fonts.bold, color: palette.info },
  map: { width: '100%', height: 100, borderRadius: radii.lg },
  buttons: { flexDirection: 'row', gap: spacing[2] },
  button: { flex: 1 },
})
