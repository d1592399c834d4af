import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'

import { BottomSheetWrapper } from '../../components/Shared/dialogs/BottomSheetWrapper'
import { Button } from '../../components/Shared/form/Button'
import { BaseText } from '../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { hasTabletDialogs } from '../../core/device'
import { useRemoteConfig } from '../../core/remoteConfig'
import { getData } from '../../core/serverValues'
import { timerAction } from '../../core/timers'
import { useKeyboard } from '../../platform/keyboard'
import { useStrings } from '../../state/strings'
import { useAlcoholDisclaimerStore } from './disclaimer'

const OPENING_DELAY_MS = 450
const CLOSING_MS = 400

type SheetState = 'closed' | 'open' | 'closing'

/**
 * Asks a restaurant once to accept the legal notice on alcohol. Mounted once, beside the navigator.
 */
export function AlcoholDisclaimerSheet({ style }: { style?: StyleProp<ViewStyle> }) {
  const strings = useStrings()
  const isNoticeDue = useAlcoholDisclaimerStore(
    (store) => store.isValidated && store.isInvalid && !store.alcoholAccepted,
  )
  const { resetValidated, setAlcoholDisclaimerAccepted, forgetWaitingAdd } =
    useAlcoholDisclaimerStore.getState()
  const keyboard = useKeyboard()
  const { width, height } = useWindowDimensions()
  const [state, setState] = useState<SheetState>('closed')

  useAlcoholMatchIds()

  // Each validation opens the sheet once: `resetValidated` then clears `isNoticeDue`.
  if (isNoticeDue && state !== 'open') setState('open')
  useEffect(() => {
    if (isNoticeDue) resetValidated()
  }, [isNoticeDue, resetValidated])

  useEffect(() => {
    if (state !== 'closing') return
    return timerAction(() => setState('closed'), CLOSING_MS)
  }, [state])

  const close = () => setState((current) => (current === 'open' ? 'closing' : current))
  const accept = () => {
    setAlcoholDisclaimerAccepted(true)
    close()
  }
  const decline = () => {
    forgetWaitingAdd()
    close()
  }

  if (state === 'closed' || (keyboard.isShown && state !== 'open')) return null

  const isLarge = hasTabletDialogs()
  const sheet = isLarge ? tabletStyles : styles
  const texts = strings.disclaimer.alcohol
  return (
    <BottomSheetWrapper
      // The add button that opens this sheet may itself be in a dialog.
      isOverApp
      open={state === 'open'}
      openDelay={OPENING_DELAY_MS}
      // In landscape, a tablet needs more of the height for the notice.
      snapPoints={[0, isLarge && height > width ? '60%' : '75%']}
      disableHeader
      onBackdropPress={decline}
      onClose={decline}
      style={style}
      renderBottomAction={() => (
        <View style={sheet.actions}>
          <Button
            isMain
            variant="white"
            label={strings.button.decline}
            onPress={decline}
            style={sheet.button}
          />
          <Button isMain label={strings.button.accept} onPress={accept} style={sheet.button} />
        </View>
      )}
    >
      <View style={sheet.content}>
        <BaseText accessibilityRole="header" style={sheet.title}>
          {texts.title}
        </BaseText>
        <BaseText style={sheet.subtitle}>{texts.subtitle}</BaseText>
        <BaseText style={sheet.highlight}>{texts.highlightText}</BaseText>
        <View style={sheet.box}>
          <BaseText style={sheet.boxTitle}>{texts.confirmingTitle}</BaseText>
          {[texts.confirming1, texts.confirming2, texts.confirming3, texts.confirming4].map(
            (line) => (
              <BaseText key={line} style={sheet.line}>{`• ${line}`}</BaseText>
            ),
          )}
        </View>
      </View>
    </BottomSheetWrapper>
  )
}

/** Reads from the remote configuration which products of the base API are alcohol. */
function useAlcoholMatchIds() {
  const { omsApp } = useRemoteConfig()
  const matchIds = getData<(number | string)[] | undefined>(
    omsApp,
    'disclaimer.alcohol.matchIds',
    undefined,
  )
  useEffect(() => {
    if (matchIds) useAlcoholDisclaimerStore.getState().setAlcoholMatchIds(matchIds)
  }, [matchIds])
}

const stylesFor = (scale: number) =>
  StyleSheet.create({
    actions: { flexDirection: 'row', gap: 16 * scale },
    button: { flex: 1 },
    content: { gap: spacing[3] * scale },
    title: {
      fontFamily: fonts.bold,
      fontSize: 18 * scale,
      color: palette.gray[800],
      textAlign: 'center',
    },
    subtitle: { fontSize: 14 * scale, color: palette.gray[500], textAlign: 'center' },
    highlight: {
      fontFamily: fonts.bold,
      fontSize: 14 * scale,
      color: palette.danger,
      textAlign: 'center',
    },
    box: {
      gap: spacing[1] * scale,
      padding: spacing[3] * scale,
      borderRadius: radii.lg * scale,
      backgroundColor: palette.gray[50],
    },
    boxTitle: { fontFamily: fonts.bold, fontSize: 14 * scale, color: palette.gray[800] },
    line: { fontSize: 14 * scale, color: palette.gray[800] },
  })

const styles = stylesFor(1)
const tabletStyles = stylesFor(1.35)
