import { logError } from '../../core/log'
import { NavigationService } from '../../core/NavigationService'
import { onSignOut } from '../../core/session'
import { removeEveryKey } from '../../core/storage'
import { storedKeys, writeRecord } from '../../core/storedRecords'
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

/**
 * The stored values that sign-out keeps, because they belong to the device and not to the customer.
 */
const keptKeys = [STAY_UPDATE_KEY, 'isPopoverEnabled']

const ANSWER_WAIT_MS = 3000

/** Signs out, deletes the customer's data from the device and restarts the app. */
export async function logOut() {
  const { dispatch } = store
  const token = await readPushToken()
  // Delete the language first: the other tabs of a browser start again once the session is deleted,
  // and read the language then.
  await writeRecord(storedKeys.settings, undefined)
  await onSignOut()
  const forgotten = reportSignOut()
  // Send this while the store still has the session, because the request needs its token. Wait for
  // the reply, because the restart would cancel the request.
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
