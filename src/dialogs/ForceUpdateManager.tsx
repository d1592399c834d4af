import { useEffect, useState } from 'react'
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { CloseMark } from '../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../components/Shared/dialogs/DialogSurface'
import { Button } from '../components/Shared/form/Button'
import { RemoteImage } from '../components/Shared/pictures/RemoteImage'
import { Typography } from '../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../components/Shared/tokens'
import { getDeviceInfo } from '../core/device'
import { handleUpdateVersion } from '../core/http'
import { createDialogImageUrlWithCloudinary } from '../core/imageAddresses'
import { entriesOf } from '../core/realtimeDatabase'
import { RouteName } from '../core/routes'
import { deviceOs, isTablet } from '../platform/device'
import { useStrings } from '../state/strings'
import { ModalPriority, ModalTypes, useModalManagerStore } from './modalStore'
import { dueUpdate, type ForceUpdateEntry } from './updateRules'
import { useAfterMoment } from './useAfterMoment'

const UPDATE_ITEM = {
  type: ModalTypes.FORCE_UPDATE,
  priority: ModalPriority.HIGH,
  targetRoute: [RouteName.ALL],
}

export interface ForceUpdate {
  platform?: { ios?: ForceUpdateEntry[]; android?: ForceUpdateEntry[] }
}

interface AskedUpdate {
  isDue: boolean
  /** Kept while the dialog closes, when the update is no longer due. */
  type: ForceUpdateEntry['type']
}

/** The update to ask for. It stays as it was if there are no rules for this operating system. */
function askedUpdate(data: ForceUpdate | null | undefined, last: AskedUpdate): AskedUpdate {
  if (!data) return { ...last, isDue: false }
  const entries = entriesOf(data.platform?.[deviceOs()])
  const { version } = getDeviceInfo()
  if (!version || entries.length === 0) return last
  const update = dueUpdate(entries, version)
  return update ? { isDue: true, type: update.type } : { ...last, isDue: false }
}

/** Asks for an update as long as the back office wants one for the installed version. */
export function ForceUpdateManager({
  isVisible,
  data,
}: {
  isVisible: boolean
  data?: ForceUpdate | null
}) {
  const { addModal, removeModal } = useModalManagerStore.getState()
  const [lastData, setLastData] = useState<ForceUpdate | null>()
  const [asked, setAsked] = useState<AskedUpdate>({ isDue: false, type: 'HARD' })

  if (data !== lastData) {
    setLastData(data)
    setAsked(askedUpdate(data, asked))
  }

  // Every new `data` asks again, even for an update that the customer has put off.
  useEffect(() => {
    if (asked.isDue) addModal(UPDATE_ITEM)
    else removeModal(UPDATE_ITEM)
  }, [data, asked.isDue, addModal, removeModal])

  return (
    <ModalForceUpdate
      isVisible={isVisible}
      isCloseButton={asked.type === 'SOFT'}
      onClosePress={() => removeModal(UPDATE_ITEM)}
      onButtonPress={handleUpdateVersion}
    />
  )
}

interface ModalForceUpdateProps {
  isVisible: boolean
  /**
   * True for a suggested update, which can be put off. A required one fills the screen and cannot.
   */
  isCloseButton: boolean
  onClosePress: () => void
  onButtonPress: () => void
}

export function ModalForceUpdate({
  isVisible,
  isCloseButton,
  onClosePress,
  onButtonPress,
}: ModalForceUpdateProps) {
  const { forceUpdateContent: texts, forceUpdateButton } = useStrings()
  const isShown = useAfterMoment(isVisible)
  const insets = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  // The line breaks in the texts are made for phones of the usual width.
  const flowing = (text: string) => (isTablet() || width < 375 ? text.replace(/\n/g, ' ') : text)

  if (isCloseButton) {
    return (
      <DialogSurface isVisible={isShown} at="bottom" onDismiss={onClosePress}>
        <View
          style={[
            styles.card,
            isTablet() && styles.tabletCard,
            { marginBottom: insets.bottom + spacing[4] },
          ]}
        >
          <CloseMark style={styles.close} onPress={onClosePress} />
          <UpdatePicture size={120} />
          <Typography variant="h5" align="center" style={styles.title}>
            {texts.softType.title}
          </Typography>
          <Typography variant="body3" align="center" style={styles.description}>
            {flowing(texts.softType.description)}
          </Typography>
          <Button
            label={forceUpdateButton}
            labelStyle={styles.boldLabel}
            style={styles.wide}
            onPress={onButtonPress}
          />
        </View>
      </DialogSurface>
    )
  }

  return (
    <DialogSurface isVisible={isShown} at="everywhere">
      <StatusBar barStyle="dark-content" />
      <View
        style={[
          styles.page,
          isTablet() && styles.tabletPage,
          { paddingTop: insets.top + spacing[12], paddingBottom: insets.bottom + spacing[4] },
        ]}
      >
        <View style={[styles.message, !isTablet() && styles.fill]}>
          <UpdatePicture size={240} />
          <Typography variant="h5" align="center" style={styles.title}>
            {flowing(texts.hardType.title)}
          </Typography>
        </View>
        <Button
          label={forceUpdateButton}
          isMain
          style={[styles.wide, styles.tall, isTablet() && styles.tabletButton]}
          onPress={onButtonPress}
        />
      </View>
    </DialogSurface>
  )
}

/** The height that the text and the button need below the picture. */
const BELOW_PICTURE = 260

function UpdatePicture({ size }: { size: number }) {
  const { height } = useWindowDimensions()
  const fittingSize = Math.min(size, height - BELOW_PICTURE)
  return (
    <RemoteImage
      uri={createDialogImageUrlWithCloudinary('new_version_available.png', { width: 240 })}
      style={{ width: fittingSize, height: fittingSize, marginBottom: spacing[4] }}
    />
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginHorizontal: spacing[4],
    padding: spacing[6],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  tabletCard: { alignSelf: 'center', width: 450 },
  close: { position: 'absolute', top: spacing[4], right: spacing[4], zIndex: 1 },
  title: { color: palette.gray[800] },
  description: { marginTop: spacing[2], marginBottom: spacing[6], color: palette.gray[500] },
  page: {
    flex: 1,
    alignItems: 'center',
    paddingHorizontal: spacing[4],
    backgroundColor: palette.white,
  },
  tabletPage: { justifyContent: 'center' },
  message: { alignItems: 'center' },
  fill: { flexGrow: 1 },
  wide: { alignSelf: 'stretch' },
  tall: { minHeight: 56 },
  tabletButton: { alignSelf: 'center', width: 368, marginTop: spacing[8] },
  boldLabel: { fontFamily: fonts.bold },
})
