import { useEffect, useState } from 'react'
import { LogBox } from 'react-native'

import { fontFiles } from '../components/Shared/text/fontFiles'
import { ENVIRONMENT } from '../core/config'
import { logError } from '../core/log'
import { FirebaseAnalytics } from '../engagement/analytics'
import { initCrashReporting } from '../engagement/crashReporting'
import { MoEngageService } from '../engagement/MoEngageService'
import { fetchFonts } from '../platform/fonts'
import { setBackgroundMessageHandler } from '../platform/messaging'
import { AppRoot } from './AppRoot'
import { handleBackgroundPush, startPushServices } from './backgroundPush'
import { TrackingPermission } from './TrackingPermission'
import { checkPermissionTracking, isTrackingAsked, type TrackingStatus } from './trackingStatus'

LogBox.ignoreAllLogs()
// Start loading the fonts now, while the rest of the code still runs.
fetchFonts(fontFiles).catch((error) => logError('fonts', error))
// Android starts the app without a screen for each push message that the chat or the marketing
// service shows. iOS shows these messages without the app: a background mode would only start it
// for nothing.
setBackgroundMessageHandler(handleBackgroundPush)

function startServices() {
  startPushServices()
  initCrashReporting()
  void FirebaseAnalytics.setEnabled(true)
  MoEngageService.setIsEnable(ENVIRONMENT === 'production')
}

/** Asks iOS customers for permission to track before the app is shown. */
export function Root() {
  // Start the services before the first render: the app reports to them at once who is signed in.
  useState(startServices)
  const [status, setStatus] = useState<TrackingStatus | undefined>(
    isTrackingAsked() ? undefined : 'unavailable',
  )

  useEffect(() => {
    if (!status) checkPermissionTracking().then(setStatus)
  }, [status])

  if (!status) return null
  if (status === 'not-determined') return <TrackingPermission setCanTracking={setStatus} />
  return <AppRoot />
}
