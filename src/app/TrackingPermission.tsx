import { useEffect, useEffectEvent } from 'react'
import { AppState, Image, ScrollView, StatusBar, StyleSheet, View } from 'react-native'
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { Button } from '../components/Shared/form/Button'
import { column } from '../components/Shared/page/column'
import { AppLogo } from '../components/Shared/pictures/AppLogo'
import { images } from '../components/Shared/pictures/images'
import { fontFiles } from '../components/Shared/text/fontFiles'
import { Typography } from '../components/Shared/text/Typography'
import { palette, spacing } from '../components/Shared/tokens'
import { BASE_WEB } from '../core/config'
import { handleOpenUrl } from '../core/openUrl'
import { getSettingStorage } from '../core/session'
import { useFontsAreReady } from '../platform/fonts'
import { store } from '../state/store'
import { updateStrings, useStrings } from '../state/strings'
import {
  checkPermissionTracking,
  requestPermissionTracking,
  type TrackingStatus,
} from './trackingStatus'

interface TrackingPermissionProps {
  setCanTracking: (status: TrackingStatus) => void
}

/**
 * Explains why the app asks for permission to track, before the system asks. The app starts
 * afterwards.
 */
export function TrackingPermission(props: TrackingPermissionProps) {
  return (
    <SafeAreaProvider>
      <Provider store={store}>
        <Explainer {...props} />
      </Provider>
    </SafeAreaProvider>
  )
}

const reasons = [
  { icon: images.icon.search, text: 'policyUnit1' },
  { icon: images.icon.truck, text: 'policyUnit2' },
  { icon: images.icon.ticket, text: 'policyUnit3' },
  { icon: images.icon.branch, text: 'policyUnit4' },
] as const

function Explainer({ setCanTracking }: TrackingPermissionProps) {
  const strings = useStrings()
  const areFontsReady = useFontsAreReady(fontFiles)
  useStoredLanguage()
  useReturnFromSettings(() => checkPermissionTracking().then(setCanTracking))

  if (!areFontsReady) return null
  return (
    <SafeAreaView style={styles.screen}>
      <StatusBar hidden={false} barStyle="dark-content" />
      <ScrollView contentContainerStyle={styles.content}>
        <Image
          accessible={false}
          source={images.background.askTracking}
          resizeMode="contain"
          style={styles.picture}
        />
        <AppLogo />
        <Typography variant="title2">{strings.policy}</Typography>
        <Typography>
          {strings.policyContent1}
          {strings.policyMoreDetail !== '' && (
            <Typography accessibilityRole="link" style={styles.link} onPress={openPrivacyPolicy}>
              {strings.policyMoreDetail}
            </Typography>
          )}
          {strings.policyContent2}
        </Typography>
        {reasons.map(({ icon, text }) => (
          <View key={text} style={styles.reason}>
            <Image accessible={false} source={icon} resizeMode="contain" style={styles.icon} />
            <Typography style={styles.reasonText}>{strings[text]}</Typography>
          </View>
        ))}
        <Typography>{strings.policyDescription}</Typography>
      </ScrollView>
      <View style={styles.footer}>
        <Button
          label={strings.continues}
          onPress={() => requestPermissionTracking().then(setCanTracking)}
        />
      </View>
    </SafeAreaView>
  )
}

const openPrivacyPolicy = () => handleOpenUrl(`${BASE_WEB}privacy-policy`)

/** Loads the texts in the stored language, because `startUp` has not run yet. */
function useStoredLanguage() {
  useEffect(() => {
    if (store.getState().strings.policy) return
    getSettingStorage()
      .catch(() => undefined)
      .then((settings) => store.dispatch(updateStrings(settings?.langId || 'th')))
  }, [])
}

function useReturnFromSettings(onReturn: () => void) {
  const returned = useEffectEvent(onReturn)
  useEffect(() => {
    let last = AppState.currentState
    const subscription = AppState.addEventListener('change', (next) => {
      if (next === 'active' && (last === 'inactive' || last === 'background')) returned()
      last = next
    })
    return () => subscription.remove()
  }, [])
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { ...column, padding: spacing[4], gap: spacing[3] },
  picture: { width: '100%', height: 220 },
  link: { color: palette.primary, textDecorationLine: 'underline' },
  reason: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  reasonText: { flex: 1 },
  icon: { width: 24, height: 24 },
  footer: { ...column, padding: spacing[4] },
})
