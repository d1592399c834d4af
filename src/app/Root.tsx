import { useEffect, useState } from 'react'
import { LogBox } from 'react-native'

import { ENVIRONMENT } from '../core/config'
import { FirebaseAnalytics } from '../engagement/analytics'
import { initFreshChat } from '../engagement/chat'
import { initCrashReporting } from '../engagement/crashReporting'
import { initMoEngage, MoEngageService } from '../engagement/MoEngageService'
import { setBackgroundMessageHandler } from '../platform/messaging'
import { AppRoot } from './AppRoot'
import { handleBackgroundPush } from './backgroundPush'
import { TrackingPermission } from './TrackingPermission'
import { checkPermissionTracking, isTrackingAsked, type TrackingStatus } from './trackingStatus'

LogBox.ignoreAllLogs()
setBackgroundMessageHandler(handleBackgroundPush)

/** The system also starts the app without a screen, to hand it a push. */
export function Root({ isHeadless = false }: { isHeadless?: boolean }) {
  return isHeadless ? null : <TrackingGate />
}

function startServices() {
  initMoEngage()
  initFreshChat()
  initCrashReporting()
  void FirebaseAnalytics.setEnabled(true)
  MoEngageService.setIsEnable(ENVIRONMENT === 'production')
}

/** Asks iOS customers about tracking before anything of the app is seen. */
function TrackingGate() {
  const [status, setStatus] = useState<TrackingStatus | undefined>(
    isTrackingAsked() ? undefined : 'unavailable',
  )

  useEffect(startServices, [])

  useEffect(() => {
    if (!status) checkPermissionTracking().then(setStatus)
  }, [status])

  if (!status) return null
  if (status === 'not-determined') return <TrackingPermission setCanTracking={setStatus} />
  return <AppRoot />
}
