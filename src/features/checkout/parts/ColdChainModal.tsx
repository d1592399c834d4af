import { useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { DialogPicture } from '../../../components/Shared/dialogs/DialogPicture'
import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { useColdChainStore } from '../coldChainStore'

/**
 * Explains why the customer chooses two slots. Opens once in each visit to the checkout, until the
 * customer ticks "don't show again".
 */
export function ColdChainModal({ shouldShowModal = false }: { shouldShowModal?: boolean }) {
  const strings = useStrings()
  const [isWanted] = useState(() => {
    const { isAlreadyShow, isDontShowAgain } = useColdChainStore.getState()
    return !(isAlreadyShow && isDontShowAgain)
  })
  const [isAcknowledged, setIsAcknowledged] = useState(false)
  const [isTicked, setIsTicked] = useState(false)

  function acknowledge() {
    const { setIsAlreadyShow, setIsDontShowAgain } = useColdChainStore.getState()
    setIsAlreadyShow(true)
    setIsDontShowAgain(isTicked)
    setIsAcknowledged(true)
  }

  const { regular, temperature } = strings.coldChainPopupDeliveryMethod
  const { coldChainSlot, coldChainSlotTablet } = images.information
  return (
    <ModalCard isVisible={shouldShowModal && isWanted && !isAcknowledged} style={styles.card}>
      <DialogPicture>
        <Image
          source={isTablet() ? coldChainSlotTablet : coldChainSlot}
          resizeMode="contain"
          accessible={false}
          style={styles.picture}
        />
      </DialogPicture>
      <Typography variant="h5" align="center" accessibilityRole="header" style={styles.title}>
        {strings.coldChainPopupTitle}
      </Typography>
      <Typography variant="body2" style={styles.text}>
        {strings.coldChainPopupDescription}
      </Typography>
      <Typography variant="body2" style={styles.text}>
        {`${regular}\n${temperature}`}
      </Typography>
      <Button isMain label={strings.gotIt} onPress={acknowledge} style={styles.button} />
      <Touchable
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isTicked }}
        onPress={() => setIsTicked(!isTicked)}
        style={styles.tick}
      >
        <Image
          source={isTicked ? images.icon.checkedBox : images.icon.uncheckBox}
          accessible={false}
          style={styles.box}
        />
        <Typography variant="body2">{strings.dontShowAgain}</Typography>
      </Touchable>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: { maxWidth: 550, gap: spacing[2], padding: spacing[4], borderRadius: radii.xl },
  picture: { width: '100%', maxWidth: 518, height: undefined, aspectRatio: 518 / 256 },
  title: { color: palette.gray[800] },
  text: { alignSelf: 'stretch', color: palette.gray[500] },
  button: { width: '100%', marginTop: spacing[2] },
  tick: { flexDirection: 'row', alignItems: 'center', gap: spacing[2], minHeight: 44 },
  box: { width: 20, height: 20 },
})
