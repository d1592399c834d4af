import { useRef, useState } from 'react'

import { dateTime } from '../../../core/dates'
import { NavigationService } from '../../../core/NavigationService'
import { permissionImageAndroid, permissionImageIOS } from '../../../core/photoPermission'
import { RouteName } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { isPlatformPage, readPageMessage } from '../../../core/webPlatform'
import { Alert } from '../../../platform/alert'
import { deviceOs } from '../../../platform/device'
import { savePhoto } from '../../../platform/photos'
import type { WebViewMessageEvent } from '../../../platform/webView'
import { store } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { usePaymentStore } from '../paymentStore'

/** The actions that a page of the web platform can ask the app to do. */
export const ActionType = {
  NAVIGATION: 'NAVIGATION',
  CLEAR_SUSPENSE_DATE: 'CLEAR_SUSPENSE_DATE',
  DOWNLOAD_IMAGE: 'DOWNLOAD_IMAGE',
} as const

export interface WebViewBridgeMessage {
  /** "SUCCESS" for an action, "NOT_FOUND" for an error of the page. */
  code?: string
  message?: string
  error?: { message?: string; stack?: string }
  data?: {
    action?: string
    routeName?: string
    /** A PNG as a data URL. */
    image?: string
    reason?: string
  } | null
}

export const PAYMENT_PATH = '/user/payment'

const HANDLING_MS = 1500

/** Handles the messages of the payment page. `isBusy` is true while the app carries one out. */
export function usePaymentBridge() {
  const strings = useStrings()
  const [isBusy, setIsBusy] = useState(false)
  const isHandling = useRef(false)

  /** Runs an action after a short wait. Actions that arrive during the wait are dropped. */
  function soon(action: () => void) {
    if (isHandling.current) return
    isHandling.current = true
    setIsBusy(true)
    timerAction(() => {
      isHandling.current = false
      setIsBusy(false)
      action()
    }, HANDLING_MS)
  }

  function onMessage({ nativeEvent: { url, data: text } }: WebViewMessageEvent) {
    if (!isPlatformPage(url, PAYMENT_PATH)) return
    const { code, error, data } = readPageMessage<WebViewBridgeMessage>(text)
    const { action, routeName, image } = data ?? {}
    if (code === 'NOT_FOUND') {
      const description = error && `${error.message ?? ''}\n${error.stack ?? ''}`
      soon(() => say(strings.ok, strings.error, description))
    }
    if (code !== 'SUCCESS') return
    if (action === ActionType.CLEAR_SUSPENSE_DATE) followClearedSuspension()
    if (action === ActionType.DOWNLOAD_IMAGE && image) {
      void handleEventSaveImageAction(image, {
        saveImageText: strings.saveImage,
        successText: strings.success,
        errorText: strings.error,
        buttonText: strings.ok,
      })
    }
    if (action === ActionType.NAVIGATION && routeName) soon(() => navigateToTargetRoute(routeName))
  }

  return { isBusy, onMessage }
}

const say = (button: string, title: string, text?: string) =>
  Alert.alert(title, text, [{ text: button }], { cancelable: true })

/** Opens a route for a web page. Only the routes listed in `RouteName` are allowed. */
export function navigateToTargetRoute(routeName = '') {
  const known: string[] = Object.values(RouteName)
  if (known.includes(routeName)) NavigationService.navigateByName(routeName)
}

const SETTLED_MS = 2000
const RECHECK_MS = 1000
const MOST_REFRESHES = 3

let refreshes = 0

/**
 * Runs after the customer has paid an overdue account on the page. The customer's record is updated
 * a little later, so it is loaded until the suspension is gone, at most three times.
 */
function followClearedSuspension() {
  timerAction(() => {
    store.dispatch(userAuthAction())
    usePaymentStore.getState().setHaveUpdate(true)
    refreshes += 1
    timerAction(() => {
      const { suspend_date } = store.getState().auths.authModel.data
      if (suspend_date !== null && refreshes < MOST_REFRESHES) followClearedSuspension()
      else refreshes = 0
    }, RECHECK_MS)
  }, SETTLED_MS)
}

const PNG_ADDRESS = 'data:image/png;base64,'

/** Whether the app may save pictures to the photo library; asks the customer when it may not yet. */
export const permission = () =>
  deviceOs() === 'ios' ? permissionImageIOS() : permissionImageAndroid()

interface SaveImageTexts {
  saveImageText: string
  successText: string
  errorText: string
  buttonText: string
}

/** Saves the QR code picture of the page and shows the result. */
export async function handleEventSaveImageAction(
  image = '',
  { saveImageText, successText, errorText, buttonText }: SaveImageTexts,
) {
  if (!(await permission()) || !image) return say(buttonText, errorText)
  try {
    if (!image.startsWith(PNG_ADDRESS)) throw new Error(errorText)
    await savePhoto({
      fileName: `morvella-QR-${dateTime().format('DD-MM-YYYY-HH-mm-ss')}.png`,
      content: image.slice(PNG_ADDRESS.length),
      album: 'Morvella',
    })
    say(buttonText, `${saveImageText} ${successText}`)
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error)
    say(buttonText, `${saveImageText} ${reason}`)
  }
}
