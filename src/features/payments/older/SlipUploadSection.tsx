import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState, Image, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../../components/Shared/form/Button'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { LINE_ACCOUNT } from '../../../core/config'
import { logError } from '../../../core/log'
import { rememberCustomer } from '../../../core/signedInCustomer'
import { Alert } from '../../../platform/alert'
import {
  discard,
  selectPhoto,
  shrinkPhoto,
  takeContent,
  takeLostPhoto,
  type PickedFile,
} from '../../../platform/files'
import { useStrings } from '../../../state/strings'
import { LineContact } from './LineContact'
import { PaymentSection } from './paymentPieces'
import { rememberDue } from './slip'
import { WindowHeader } from './WindowHeader'

const SLIP_SIZE = { longestSide: 600, quality: 0.6 }

interface SlipUploadSectionProps {
  /** The address of the slip under review. */
  slip_url: string
  /** Called with the picture in Base64. */
  onConfirmUploadSlip: (content: string) => void
}

export function SlipUploadSection({ slip_url, onConfirmUploadSlip }: SlipUploadSectionProps) {
  const { bankSection3 } = useStrings()
  return (
    <PaymentSection title={bankSection3}>
      {slip_url ? (
        <SentSlip address={slip_url} />
      ) : (
        <NewSlip onConfirmUploadSlip={onConfirmUploadSlip} />
      )}
    </PaymentSection>
  )
}

function NewSlip({ onConfirmUploadSlip }: Pick<SlipUploadSectionProps, 'onConfirmUploadSlip'>) {
  const strings = useStrings()
  const { slip, isPicking, pick, drop, take } = usePickedSlip()

  // Whoever picks a photo leaves the app, too, but not for the bank.
  const leave = useEffectEvent(() => {
    if (!isPicking && !slip) rememberDue()
  })
  useEffect(() => {
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') leave()
    })
    return () => app.remove()
  }, [])

  async function submit() {
    const isStillHere = rememberCustomer()
    const content = await take()
    if (content && isStillHere()) onConfirmUploadSlip(content)
  }

  return (
    <View style={styles.content}>
      <Button
        isMain
        label={strings.uploadHere}
        isDisable={isPicking}
        onPress={() => void pick()}
        style={styles.button}
      />
      <LineContact text={strings.line} contact={`LINE: ${LINE_ACCOUNT}`} />
      <Modal visible={slip !== undefined} animationType="slide" onRequestClose={drop}>
        <SafeAreaView style={styles.window}>
          <WindowHeader title={strings.uploadHere} onClose={drop} />
          <ScrollView contentContainerStyle={styles.page}>
            <Image
              source={{ uri: slip?.uri }}
              accessibilityRole="image"
              accessibilityLabel={strings.bankSection3}
              style={styles.picture}
            />
            <Button
              isMain
              label={strings.submit}
              onPress={() => void submit()}
              style={styles.button}
            />
            <Button
              variant="white"
              label={strings.changeImage}
              isDisable={isPicking}
              onPress={() => void pick()}
              style={styles.button}
            />
          </ScrollView>
        </SafeAreaView>
      </Modal>
    </View>
  )
}

/**
 * The picture that the customer has picked and not sent yet. Its file is deleted when it is sent,
 * replaced or left behind.
 */
function usePickedSlip() {
  const { error, cancel, slipPhoto } = useStrings()
  const [slip, setSlip] = useState<PickedFile>()
  const [isPicking, setIsPicking] = useState(false)
  const kept = useRef<PickedFile>(undefined)

  function say(label: string, failure: unknown) {
    logError(label, failure)
    Alert.alert(error)
  }

  const goOnWithLostPhoto = useEffectEvent(() => {
    const photo = takeLostPhoto()
    if (photo) void pick(photo)
  })
  useEffect(() => {
    goOnWithLostPhoto()
    return () => {
      if (kept.current) discard(kept.current)
    }
  }, [])

  function keep(next?: PickedFile) {
    kept.current = next
    setSlip(next)
  }

  function drop() {
    if (kept.current) discard(kept.current)
    keep()
  }

  async function pick(taken?: PickedFile) {
    setIsPicking(true)
    let photo = taken
    try {
      photo ??= await selectPhoto({ ...slipPhoto, cancel })
      const small = photo && (await shrinkPhoto(photo, SLIP_SIZE))
      if (small) {
        drop()
        keep(small)
      }
    } catch (failure) {
      if (photo) discard(photo)
      say('pickSlip', failure)
    }
    setIsPicking(false)
  }

  /** Returns the content of the picture and removes the picture. */
  async function take() {
    const taken = kept.current
    keep()
    try {
      return taken && (await takeContent(taken))
    } catch (failure) {
      say('takeSlip', failure)
    }
  }
  return { slip, isPicking, pick, drop, take }
}

function SentSlip({ address }: { address: string }) {
  const strings = useStrings()
  const receipt = useDisclosure()
  return (
    <View style={styles.content}>
      <Button
        variant="white"
        label={strings.viewReceipt}
        onPress={receipt.open}
        style={styles.button}
      />
      <View style={styles.thanks}>
        <Icon name="check-circle" size={20} color={palette.success} />
        <Typography variant="h6">{strings.thankyou}</Typography>
      </View>
      <Typography variant="body2" align="center">
        {strings.thankyouSupport}
      </Typography>
      <Modal visible={receipt.isOpen} animationType="slide" onRequestClose={receipt.close}>
        <SafeAreaView style={styles.window}>
          <WindowHeader onClose={receipt.close} />
          <View style={styles.page}>
            <RemoteImage
              uri={address}
              alt={strings.bankSection3}
              contentFit="contain"
              style={styles.picture}
            />
          </View>
        </SafeAreaView>
      </Modal>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: spacing[4] },
  button: { width: '100%', maxWidth: 340 },
  thanks: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  window: { flex: 1, backgroundColor: palette.white },
  page: { alignItems: 'center', gap: spacing[4], padding: spacing[4] },
  picture: { width: '100%', maxWidth: 350, aspectRatio: 1, resizeMode: 'contain' },
})
