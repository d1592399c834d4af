import { useEffect, useState } from 'react'
import { Image, Platform, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Sheet } from '../components/Shared/dialogs/Sheet'
import { Spinner } from '../components/Shared/page/Spinner'
import { images } from '../components/Shared/pictures/images'
import { Typography } from '../components/Shared/text/Typography'
import { palette, spacing } from '../components/Shared/tokens'
import { RouteName } from '../core/routes'
import { isTablet } from '../platform/device'
import { onNetworkChange } from '../platform/network'
import { useStrings } from '../state/strings'
import { ModalPriority, ModalTypes, useModalManagerStore } from './modalStore'

const GOOD_NEWS_MS = 1500

const NETWORK_ITEM = {
  type: ModalTypes.NETWORK_STATUS,
  priority: ModalPriority.MEDIUM,
  targetRoute: [RouteName.ALL],
}

/** Shows that the connection is lost, and for a moment that it is back. */
export function NetworkStatus({ isVisible }: { isVisible: boolean }) {
  const { addModal, removeModal } = useModalManagerStore.getState()
  const [isOnline, setIsOnline] = useState(true)

  // A state that is not yet known counts as online.
  useEffect(() => onNetworkChange(({ isConnected }) => setIsOnline(isConnected ?? true)), [])

  useEffect(() => {
    if (!isOnline && !isVisible) addModal(NETWORK_ITEM)
    if (isOnline && isVisible) setTimeout(() => removeModal(NETWORK_ITEM), GOOD_NEWS_MS)
  }, [isOnline, isVisible, addModal, removeModal])

  return (
    <>
      {/* A browser loads the picture now: once it is needed there is no connection. */}
      {Platform.OS === 'web' && (
        <Image source={images.information.offlineStatus} style={styles.loadedEarly} />
      )}
      <ModalNetworkStatus isVisible={isVisible} isOnlineStatus={isOnline} />
    </>
  )
}

/** The dialog cannot be closed by hand: it closes when the connection is back. */
const stay = () => {}

export function ModalNetworkStatus({
  isVisible,
  isOnlineStatus,
}: {
  isVisible: boolean
  isOnlineStatus: boolean
}) {
  const strings = useStrings()
  const { networkStatus } = strings
  const insets = useSafeAreaInsets()
  const size = isTablet() ? 200 : 124

  return (
    <Sheet
      isOverApp
      open={isVisible}
      onDismiss={stay}
      accessibilityLiveRegion="polite"
      style={[styles.sheet, { paddingBottom: insets.bottom + spacing[8] }]}
    >
      {!isOnlineStatus && <Spinner size="large" style={styles.spinner} />}
      <Image
        source={isOnlineStatus ? images.information.onlineStatus : images.information.offlineStatus}
        style={{ width: size, height: size }}
        resizeMode="contain"
        accessible={false}
      />
      <Typography variant="h6" align="center" style={styles.title}>
        {isOnlineStatus ? networkStatus.online.title : networkStatus.offline.title}
      </Typography>
      {!isOnlineStatus && (
        <Typography variant="body2" align="center" style={styles.description}>
          {networkStatus.offline.description}
        </Typography>
      )}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  sheet: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 562,
    alignItems: 'center',
    paddingTop: spacing[8],
    paddingHorizontal: spacing[4],
  },
  spinner: { position: 'absolute', top: spacing[4], right: spacing[4] },
  title: { marginTop: spacing[4], color: palette.gray[800] },
  description: { color: palette.gray[500] },
  loadedEarly: { display: 'none' },
})
