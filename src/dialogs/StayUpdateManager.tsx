import { useEffect, useState } from 'react'
import { Image, StyleSheet, View, useWindowDimensions } from 'react-native'

import { CloseMark } from '../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../components/Shared/dialogs/DialogSurface'
import { Touchable } from '../components/Shared/form/Touchable'
import { images } from '../components/Shared/pictures/images'
import { palette, spacing } from '../components/Shared/tokens'
import { RouteName } from '../core/routes'
import { timerAction } from '../core/timers'
import { FirebaseAnalytics } from '../engagement/analytics'
import { isTablet } from '../platform/device'
import { plainStore } from '../platform/keyValueStore'
import { getNotificationPermission, openAppSettings } from '../platform/notificationPermission'
import { useAppSelector } from '../state/store'
import { useLanguage, useStrings } from '../state/strings'
import { ModalPriority, ModalTypes, useModalManagerStore } from './modalStore'
import { useAfterMoment } from './useAfterMoment'

const ASK_AFTER_MS = 1500
/** Set once this device has been asked to allow notifications. It stays after a sign-out. */
export const STAY_UPDATE_KEY = 'isStayUpdateEnabled'

const STAY_UPDATE_ITEM = {
  type: ModalTypes.STAY_UPDATE,
  priority: ModalPriority.MEDIUM,
  targetRoute: [RouteName.MARKET],
}

/** Asks customers who are signed in and have notifications switched off to allow them. */
export function StayUpdateManager({ isVisible }: { isVisible: boolean }) {
  const email = useAppSelector((state) => state.auths.authModel.data.email)
  const { addModal, removeModal } = useModalManagerStore.getState()
  const [lastEmail, setLastEmail] = useState<string>()
  if (email && email !== lastEmail) setLastEmail(email)

  useEffect(() => {
    if (!lastEmail) return
    return timerAction(async () => {
      if (!(await isNudgeDue())) return
      addModal(STAY_UPDATE_ITEM)
      FirebaseAnalytics.logNotificationDialog({ notification_action: 'view' })
    }, ASK_AFTER_MS)
  }, [lastEmail, addModal])

  function dismiss() {
    removeModal(STAY_UPDATE_ITEM)
    plainStore.setItem(STAY_UPDATE_KEY, 'true').catch(() => {})
  }

  function openSettings() {
    dismiss()
    openAppSettings().catch(() => {})
  }

  return (
    <ModalStayUpdate isVisible={isVisible} onClosePress={dismiss} onButtonPress={openSettings} />
  )
}

async function isNudgeDue() {
  try {
    const isOff = (await getNotificationPermission()) === 'denied'
    return isOff && !(await plainStore.getItem(STAY_UPDATE_KEY))
  } catch {
    // If the permission cannot be read, the customer is not asked.
    return false
  }
}

interface ModalStayUpdateProps {
  isVisible: boolean
  onClosePress: () => void
  onButtonPress: () => void
}

export function ModalStayUpdate({ isVisible, onClosePress, onButtonPress }: ModalStayUpdateProps) {
  const strings = useStrings()
  const language = useLanguage()
  const { width, height } = useWindowDimensions()
  const markSize = isTablet() ? 40 : 32
  // Leaves room for the close mark above the picture, which stands in the middle of the screen.
  const size = Math.min(isTablet() ? 528 : 324, width * 0.9, height - 3 * markSize)

  function close() {
    FirebaseAnalytics.logNotificationDialog({ notification_action: 'click_close_dialog' })
    onClosePress()
  }

  function open() {
    FirebaseAnalytics.logNotificationDialog({ notification_action: 'click_open_setting' })
    onButtonPress()
  }

  return (
    <DialogSurface isVisible={useAfterMoment(isVisible)} onDismiss={close}>
      <View>
        <Touchable accessibilityLabel={strings.notificationSetting} onPress={open}>
          <Image
            source={language === 'en' ? images.popup.stayUpdateEN : images.popup.stayUpdateTH}
            style={{ width: size, height: size }}
            resizeMode="contain"
          />
        </Touchable>
        <CloseMark size={markSize} color={palette.white} style={styles.close} onPress={close} />
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  close: { position: 'absolute', right: 0, bottom: '100%', marginBottom: spacing[2] },
})
