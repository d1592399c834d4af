import {
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react'
import { BackHandler, StyleSheet, View } from 'react-native'

import { Typography } from '../components/Shared/text/Typography'
import { palette, radii, spacing } from '../components/Shared/tokens'
import { logError } from '../core/log'
import { RealtimeDatabaseService } from '../core/realtimeDatabase'
import { factsOf } from '../core/routes'
import { isSameId } from '../core/serverValues'
import { onSignOut } from '../core/session'
import { storedKeys } from '../core/storedRecords'
import { timerAction } from '../core/timers'
import { reportSignOut, signOutOfPages } from '../engagement/session'
import { forgetWaitingAlerts } from '../platform/alert'
import { useHardwareBack } from '../platform/hardwareBack'
import { onSecretChanged } from '../platform/keyValueStore'
import { pressTrap } from '../platform/pressTrap'
import { restartApp } from '../platform/restart'
import { renewedAccounts, setAccountList, withTokensOf } from '../state/accounts'
import { authTokenAction, resetAuthAction, type SignInReply } from '../state/auths'
import { onCustomerChange } from '../state/customerChange'
import { setLoadedApi } from '../state/loadedApi'
import { store, useAppDispatch, useAppSelector } from '../state/store'
import { useStrings } from '../state/strings'
import { resetUserAuthAction } from '../state/users'

/** Encloses the navigators and watches the session as long as the app runs. */
export function LoadingIndicator({ children }: { children?: ReactNode }) {
  useUserListeners()
  useExpiredSession()
  useRefreshedUser(useSessionElsewhere())
  const isExitHintShown = useExitOnSecondBack()

  return (
    <View {...pressTrap} style={styles.root}>
      {children}
      {isExitHintShown && <ExitHint />}
    </View>
  )
}

onCustomerChange((customerId, formerId) => {
  RealtimeDatabaseService.close()
  RealtimeDatabaseService.setUserId(customerId)
  if (formerId) forgetWaitingAlerts()
})

/** Android may start the new screens before it ends the old ones. */
let openRoots = 0

/** Listens for requests of the back office to the signed-in customer's app, such as a restart. */
function useUserListeners() {
  const userId = useAppSelector((state) => state.auths.authModel.data.user_id ?? 0)

  // Before the effects of the screens, whose listeners take the place of these.
  useLayoutEffect(() => {
    if (userId > 0) listenFor(userId)
  }, [userId])

  useEffect(() => {
    openRoots += 1
    return () => {
      openRoots -= 1
      if (openRoots === 0) RealtimeDatabaseService.close()
    }
  }, [])
}

function listenFor(userId: number) {
  const reportScreen = () => RealtimeDatabaseService.updateScreen(store.getState().nav)
  const ignore = () => {}

  RealtimeDatabaseService.setUserId(userId)
  RealtimeDatabaseService.loadMessages(ignore)
  RealtimeDatabaseService.loadTrigger(async (value, takenBack) => {
    if (value !== 1 && value !== true) return
    try {
      // Wait until the request is deleted: otherwise the app would restart again and again.
      await takenBack
      reportScreen()
      await restartApp()
    } catch (error) {
      logError('forceRestart', error)
    }
  })
  RealtimeDatabaseService.loadSlipGlobal(ignore)
  RealtimeDatabaseService.loadPayplus(ignore)
  reportScreen()
}

/** Signs the customer out and restarts the app once the server has refused the session. */
function useExpiredSession() {
  const dispatch = useAppDispatch()
  const isExpired = useAppSelector(
    ({ auths, loadedApi }) => auths.authToken?.code === 401 && !loadedApi,
  )
  const isRestarting = useRef(false)

  useEffect(() => {
    if (!isExpired || isRestarting.current) return
    isRestarting.current = true
    // If the sign-in form has opened in the meantime, it has already reported the sign-out.
    const isReported = !store.getState().auths.authModel.is_success
    const left = Promise.all([signOutOfPages(), isReported || reportSignOut()])
    onSignOut().then(async () => {
      dispatch(resetAuthAction({ reset: true }))
      dispatch(authTokenAction({}))
      dispatch(setAccountList([]))
      dispatch(setLoadedApi(true))
      await left
      restartApp().catch((error) => logError('restartApp', error))
    })
  }, [dispatch, isExpired])
}

/**
 * All tabs of a browser share one stored session. When another tab signs the customer out, or signs
 * in another one, this tab must not write its own session back, so it restarts. Until the page has
 * loaded anew, the returned ref is true.
 */
function useSessionElsewhere() {
  const isSessionOver = useRef(false)
  useEffect(
    () =>
      onSecretChanged(storedKeys.session, (text) => {
        const session: Partial<SignInReply> = JSON.parse(text ?? '{}')
        const { user_id } = store.getState().auths.authModel.data
        if (session.data?.user_id === user_id) return
        isSessionOver.current = true
        restartApp().catch((error) => logError('restartApp', error))
      }),
    [],
  )
  return isSessionOver
}

/**
 * Copies a reloaded customer record into the session, unless another customer has signed in since.
 */
function useRefreshedUser(isSessionOver: RefObject<boolean>) {
  const dispatch = useAppDispatch()
  const refreshed = useAppSelector((state) => state.users.userAuthModel)

  useEffect(() => {
    if (isSessionOver.current || !refreshed?.is_success || !refreshed.data) return
    const { auths, accountList } = store.getState()
    const { is_success, data } = auths.authModel
    if (is_success && isSameId(data.user_id, refreshed.data.user_id)) {
      // Web pages and the next start also use this record, and they need the tokens.
      dispatch(resetAuthAction({ ...refreshed, data: withTokensOf(data, refreshed.data) }))
      // Otherwise switching back to this account later would restore the old record.
      dispatch(setAccountList(renewedAccounts(accountList, refreshed.data)))
    }
    dispatch(resetUserAuthAction({}))
  }, [dispatch, isSessionOver, refreshed])
}

const EXIT_WINDOW_MS = 2000

/** If no screen handles the back button, a second press closes the app. */
function useExitOnSecondBack() {
  const routeName = useAppSelector((state) => state.nav.routeName)
  const [isHintShown, setHintShown] = useState(false)
  const lastPress = useRef(-Infinity)
  const hideHint = useEffectEvent(() => setHintShown(false))

  useHardwareBack((isBrowserBack) => {
    if (isBrowserBack || factsOf(routeName).closesOnBack) return false
    if (Date.now() - lastPress.current <= EXIT_WINDOW_MS) {
      BackHandler.exitApp()
      return true
    }
    lastPress.current = Date.now()
    setHintShown(true)
    return true
  })

  useEffect(() => {
    if (isHintShown) return timerAction(hideHint, EXIT_WINDOW_MS)
  }, [isHintShown])

  return isHintShown
}

function ExitHint() {
  const strings = useStrings()
  return (
    <View pointerEvents="none" style={styles.hintLayer}>
      <Typography accessibilityLiveRegion="polite" color="contrast" style={styles.hint}>
        {strings.press_exit}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  hintLayer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  hint: {
    overflow: 'hidden',
    borderRadius: radii.md,
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    backgroundColor: palette.gray[800],
  },
})
