import { logError } from '../../core/log'
import { NavigationService } from '../../core/NavigationService'
import { onSignOut } from '../../core/session'
import { removeEveryKey } from '../../core/storage'
import { pause } from '../../core/timers'
import { STAY_UPDATE_KEY } from '../../dialogs/StayUpdateManager'
import { readPushToken } from '../../engagement/push/pushToken'
import { reportSignOut, signOutOfPages } from '../../engagement/session'
import { restartApp } from '../../platform/restart'
import { setAccountList } from '../../state/accounts'
import { resetAuthAction } from '../../state/auths'
import { unRegisterAction } from '../../state/notification'
import { ask } from '../../state/operation'
import { store } from '../../state/store'

/** What the device has been asked once and for all, whoever is signed in. */
const keptKeys = [STAY_UPDATE_KEY, 'isPopoverEnabled']

const ANSWER_WAIT_MS = 3000

/** Signs out, leaves nothing of the customer on the device and starts the app afresh. */
export async function logOut() {
  const { dispatch } = store
  const token = await readPushToken()
  await onSignOut()
  const forgotten = reportSignOut()
  // Sent before the session goes, and answered before the restart can cut it off.
  const unregistered = ask(unRegisterAction({ token, user_id: 0 }))
  dispatch(resetAuthAction({ reset: true }))
  dispatch(setAccountList([]))
  await Promise.race([
    Promise.all([unregistered, signOutOfPages(), forgotten]),
    pause(ANSWER_WAIT_MS),
  ])
  try {
    await removeEveryKey({ except: keptKeys })
    await restartApp()
  } catch (error) {
    logError('logOut', error)
    NavigationService.navigate('Login')
  }
}
