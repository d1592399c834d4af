import { StyleSheet } from 'react-native'

import { DialogPicture } from '../../../components/Shared/dialogs/DialogPicture'
import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { imagesCDN } from '../../../core/imageAddresses'
import { useStrings } from '../../../state/strings'
import { fillText } from '../../../strings/texts'

interface MergeCartDialogProps {
  isVisible?: boolean
  onAcceptPress: () => void
}

/** Tells that the cart has changed since the customer saw it. Only its button closes the dialog. */
export function MergeCartDialog({ isVisible = false, onAcceptPress }: MergeCartDialogProps) {
  const strings = useStrings()
  return (
    <ModalCard isVisible={isVisible} style={styles.card}>
      <DialogPicture>
        <RemoteImage uri={imagesCDN.cart.mergeCartAlert} style={styles.picture} />
      </DialogPicture>
      <Typography variant="title2" align="center" accessibilityRole="header" style={styles.title}>
        {strings.merge_cart_modal_title}
      </Typography>
      <Typography variant="body3" align="center" style={styles.text}>
        {fillText(strings.merge_cart_modal_description, { value: `"${strings.gotIt}"` })}
      </Typography>
      <Button
        label={strings.gotIt}
        renderContent={() => (
          <Typography variant="title3" align="center" color="contrast">
            {strings.gotIt}
          </Typography>
        )}
        onPress={onAcceptPress}
        style={styles.button}
      />
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    maxWidth: 550,
    paddingVertical: spacing[6],
    paddingHorizontal: spacing[4],
    borderRadius: radii.xl,
  },
  picture: { width: '100%', maxWidth: 518, height: 140 },
  title: { marginTop: spacing[6], marginBottom: spacing[2] },
  text: { marginBottom: spacing[6], color: palette.gray[500] },
  button: { width: '100%', marginTop: spacing[2] },
})
