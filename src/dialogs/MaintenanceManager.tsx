import { useEffect, useState } from 'react'
import { StyleSheet, View, useWindowDimensions } from 'react-native'

import { CloseMark } from '../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../components/Shared/dialogs/DialogSurface'
import { RemoteImage } from '../components/Shared/pictures/RemoteImage'
import { Typography } from '../components/Shared/text/Typography'
import { palette, radii, spacing } from '../components/Shared/tokens'
import { buildImageUrlFromCloudinary, getMaintenanceImage } from '../core/imageAddresses'
import { RouteName, type Navigate } from '../core/routes'
import { isTablet } from '../platform/device'
import { useAppSelector } from '../state/store'
import { useLanguage, useStrings } from '../state/strings'
import { ModalPriority, ModalTypes, useModalManagerStore } from './modalStore'
import { useAfterMoment } from './useAfterMoment'

const LEAVE_MS = 200
const PRESS_AGAIN_MS = 1000
/** Height of the row above the picture. */
const CLOSE_ROW = 40
const WHOLE_APP = [RouteName.ALL]

export interface Maintenance {
  isMaintenance: boolean
  /** The e-mail addresses of customers who can use the app during a maintenance. */
  emailWhitelist: readonly string[]
  /** The routes under maintenance; an empty list means the whole app. */
  targetRoute: readonly string[]
}

interface MaintenanceManagerProps {
  isVisible?: boolean
  navigate: Navigate
  data: Maintenance
}

export function MaintenanceManager({
  isVisible = false,
  navigate,
  data: { isMaintenance, emailWhitelist, targetRoute },
}: MaintenanceManagerProps) {
  const email = useAppSelector((state) => state.auths.authModel.data.email)
  const { addModal, removeModal } = useModalManagerStore.getState()
  const [isLeaving, setIsLeaving] = useState(false)
  const routes = targetRoute.length > 0 ? targetRoute : WHOLE_APP

  useEffect(() => {
    const item = {
      type: ModalTypes.MAINTENANCE,
      priority: ModalPriority.HIGHEST,
      targetRoute: routes,
    }
    const isWhitelisted = Boolean(email && emailWhitelist.includes(email))
    if (isMaintenance && !isWhitelisted) addModal(item)
    else removeModal(item)
  }, [isMaintenance, emailWhitelist, routes, email, addModal, removeModal])

  function leave() {
    setIsLeaving(true)
    setTimeout(() => {
      navigate('Market')
      setTimeout(() => setIsLeaving(false), PRESS_AGAIN_MS)
    }, LEAVE_MS)
  }

  return (
    <ModalMaintenance
      isVisible={isVisible}
      isCloseButton={routes[0] !== RouteName.ALL && routes[0] !== RouteName.MARKET}
      isDisabled={isLeaving}
      onClosePress={leave}
    />
  )
}

interface ModalMaintenanceProps {
  isVisible: boolean
  /** True where the customer can go to another page instead. */
  isCloseButton: boolean
  isDisabled: boolean
  onClosePress: () => void
}

export function ModalMaintenance({
  isVisible,
  isCloseButton,
  isDisabled,
  onClosePress,
}: ModalMaintenanceProps) {
  const language = useLanguage()
  const strings = useStrings()
  const window = useWindowDimensions()
  const [isDrawn, setIsDrawn] = useState(false)
  // The picture is square, so in landscape the height of the window limits its width.
  const width = Math.min(
    window.width * (isTablet() ? 0.52 : 0.96),
    window.height * 0.96 - (isCloseButton ? CLOSE_ROW : 0),
  )
  const picture = buildImageUrlFromCloudinary(getMaintenanceImage(language), {
    width: 400,
    height: 400,
  })

  return (
    <DialogSurface isVisible={useAfterMoment(isVisible)}>
      <View style={[styles.card, { width }]}>
        {isCloseButton && (
          <CloseMark style={styles.close} disabled={isDisabled} onPress={onClosePress} />
        )}
        <View
          accessible
          accessibilityRole="alert"
          accessibilityLabel={strings.underConstruction}
          style={[styles.picture, { width, height: width }]}
        >
          {/* The picture contains the same words, but its server may be under maintenance, too. */}
          {!isDrawn && (
            <Typography variant="h5" align="center" aria-hidden style={styles.words}>
              {strings.underConstruction}
            </Typography>
          )}
          <RemoteImage
            uri={picture}
            onLoad={() => setIsDrawn(true)}
            style={StyleSheet.absoluteFill}
          />
        </View>
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  card: { backgroundColor: palette.white, borderRadius: radii['3xl'], overflow: 'hidden' },
  picture: { justifyContent: 'center', padding: spacing[6] },
  words: { color: palette.gray[800] },
  close: { alignSelf: 'flex-end', marginTop: spacing[4], marginRight: spacing[4] },
})
