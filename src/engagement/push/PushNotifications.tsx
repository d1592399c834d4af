import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { DropdownAlert, type DropdownNotice } from '../../components/Shared/dialogs/DropdownAlert'
import { isDialogOpen, OnTop } from '../../components/Shared/dialogs/Layer'
import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { logError } from '../../core/log'
import { NavigationService } from '../../core/NavigationService'
import { usePressedCall } from '../../core/pressedCalls'
import { Alert } from '../../platform/alert'
import * as localKit from '../../platform/localNotifications'
import { getInitialNotification } from '../../platform/messaging'
import { wasRestarted } from '../../platform/restart'
import type { SavedAccount } from '../../state/accounts'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { switchAccount } from '../accountSwitch'
import {
  handleRedirectFromNotification,
  isOrderNotice,
  mayBeShown,
  openPaymentOf,
  type PushNotificationData,
} from './backEndPush'
import { openChatPush, receiveChatPush } from './chatPush'
import { openMoEngagePush, receiveMoEngagePush } from './engagementPush'
import { MessagingService } from './MessagingService'
import { isFirstTime, type PushMessage } from './pushMessage'
import {
  handleSubscriptionTopic,
  registerDeviceForRemoteMessages,
  registerForNextCustomer,
  requestUserPermission,
  takeToken,
} from './pushRegistration'

const BANNER_MS = 10_000

const dataOf = ({ data }: PushMessage): PushNotificationData => data ?? {}

export function PushNotifications() {
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const [banner, setBanner] = useState<{
    notice: DropdownNotice
    push: PushMessage
    for?: number
  }>()
  const { askToSwitch, isSwitching } = useSwitchQuestion()
  usePushRegistration(customerId)

  /** Opens the screen that a push is about, once for each push. */
  async function open(push: PushMessage, isColdStart = false) {
    if (!isFirstTime('open', push)) return
    await NavigationService.whenReady()
    openMoEngagePush(push, isColdStart)
    if (await openChatPush(push)) return
    const otherAccount = handleRedirectFromNotification(dataOf(push))
    if (otherAccount) askToSwitch(otherAccount)
  }

  /**
   * Shows a push that arrives while the app is open. True if the system must not show it as well:
   * the app or the chat shows it, or nobody may see it.
   */
  async function receive(push: PushMessage): Promise<boolean> {
    if (receiveMoEngagePush(push)) return false
    if (await receiveChatPush(push, true)) return true
    const data = dataOf(push)
    const { title, body } = data.title ? data : (push.notification ?? {})
    if (!title || !body) return !mayBeShown(data)
    if (!isFirstTime('receive', push)) return true
    if (mayBeShown(data)) {
      setBanner({
        notice: { type: 'success', title: String(title), message: String(body) },
        push,
        for: customerId,
      })
    } else void open(push)
    return true
  }

  function openTapped(push: PushMessage, isColdStart?: boolean) {
    // The banner opens its own screen when it closes, which would replace the one that is opened
    // now.
    setBanner(undefined)
    return open(push, isColdStart)
  }

  usePushes({ open: openTapped, receive })

  function closeBanner() {
    setBanner(undefined)
    if (!banner || isOrderNotice(dataOf(banner.push))) return
    if (!isDialogOpen() && !NavigationService.isWorkOpen()) void open(banner.push)
  }

  return (
    <>
      <View style={styles.overlay}>
        <LoadingOverlay visible={isSwitching} text="" />
      </View>
      <OnTop>
        <DropdownAlert
          notice={banner?.for === customerId ? banner?.notice : undefined}
          closeInterval={BANNER_MS}
          onClose={closeBanner}
          onPress={() => banner && void open(banner.push)}
        />
      </OnTop>
    </>
  )
}

interface PushListeners {
  open: (push: PushMessage, isColdStart?: boolean) => Promise<void>
  receive: (push: PushMessage) => Promise<boolean>
}

/**
 * Listens to the push service, which delivers pushes, and to `localKit`, which shows notifications.
 */
function usePushes({ open, receive }: PushListeners) {
  const onOpened = useEffectEvent(open)
  const onReceived = useEffectEvent(receive)

  useEffect(() => {
    localKit.onNotificationReceived((push) => onReceived(push))
    // After the app has restarted itself, the system still reports the push that was opened before.
    if (!wasRestarted()) {
      for (const ask of [getInitialNotification, localKit.getInitialNotification]) {
        ask().then(
          (push) => push && onOpened(push, true),
          (error) => logError('getInitialNotifiation() failed', error),
        )
      }
    }
    const stops = [
      MessagingService.foregroundStateMessage((push) => void onReceived(push)),
      MessagingService.onNotificationOpenedApp((push) => void onOpened(push)),
      localKit.onNotificationOpened((push) => void onOpened(push)),
    ]
    return () => stops.forEach((stop) => stop())
  }, [])
}

/** Registers this device for pushes, and again when the customer or the language changes. */
function usePushRegistration(customerId?: number) {
  const language = useAppSelector(({ settings }) => settings.langId ?? 'th')
  useChange(customerId, () => attempt(registerForNextCustomer))
  useChange(language, handleSubscriptionTopic)

  useEffect(() => {
    attempt(requestUserPermission)
    attempt(registerDeviceForRemoteMessages)
    return MessagingService.onTokenRefresh((token) => attempt(() => takeToken(token)))
  }, [])
}

const attempt = (task: () => Promise<void>) =>
  void task().catch((error) => logError('push registration', error))

/** Runs after each change of the value, but not for the first one. */
function useChange<Value>(value: Value, onChange: (value: Value) => void) {
  const former = useRef(value)
  const change = useEffectEvent(onChange)
  useEffect(() => {
    if (former.current === value) return
    former.current = value
    change(value)
  }, [value])
}

/**
 * Asks before a notice for another saved account switches to that account and opens its payments.
 */
function useSwitchQuestion() {
  const strings = useStrings()
  const { isFetching: isSwitching, send } = usePressedCall(async (account: SavedAccount) => {
    await switchAccount(account)
    openPaymentOf(account.data.user_id)
  })

  function askToSwitch(account: SavedAccount) {
    const name = account.data.shop_name ?? account.data.email
    Alert.alert(
      strings.confirm,
      strings.confirmSwitchAccount + (name ? `(${name})` : ''),
      [
        { text: strings.cancel, style: 'cancel' },
        { text: strings.ok, onPress: () => void send(account) },
      ],
      { cancelable: true },
    )
  }
  return { askToSwitch, isSwitching }
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, zIndex: 1, pointerEvents: 'box-none' },
})
