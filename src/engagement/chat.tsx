import { useEffect, useRef, useState, type ComponentType, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AfterFirstScreen } from '../components/Shared/page/AfterFirstScreen'
import { QuietGuard } from '../components/Shared/page/Guard'
import { ENVIRONMENT, FRESHCHAT_APP_ID, FRESHCHAT_APP_KEY, FRESHCHAT_DOMAIN } from '../core/config'
import { logError } from '../core/log'
import { openChat } from '../core/openChat'
import { useRemoteConfig } from '../core/remoteConfig'
import { factsOf } from '../core/routes'
import { hasChatAndInbox } from '../platform/backEnd'
import {
  getUnreadCount,
  onRestoreIdGenerated,
  onUnreadCountChanged,
  startChat,
} from '../platform/chat'
import { deviceOs } from '../platform/device'
import type { UserRecord } from '../state/auths'
import { useAppDispatch, useAppSelector } from '../state/store'
import { saveRestoreIdAction } from '../state/users'
import type { ChatButtonProps } from './ChatButton'
import { adoptRestoreId, identifyCustomer } from './chatCustomer'

export function initFreshChat() {
  startChat({
    appId: FRESHCHAT_APP_ID,
    appKey: FRESHCHAT_APP_KEY,
    domain: ENVIRONMENT === 'production' ? FRESHCHAT_DOMAIN : '',
    stringsBundle: deviceOs() === 'ios' ? 'MVLFCLocalization' : null,
  })
}

interface ChatProps {
  /** Passed in, because its code may be loaded after the first screen. */
  Button: ComponentType<ChatButtonProps>
}

/** Keeps the chat service in step with the customer and floats the chat button over the app. */
export const ChatWrapper = ({ Button, children }: ChatProps & { children?: ReactNode }) => (
  <View style={styles.wrapper}>
    {children}
    {hasChatAndInbox && (
      <QuietGuard>
        <Chat Button={Button} />
      </QuietGuard>
    )}
  </View>
)

function Chat({ Button }: ChatProps) {
  const customer = useChatCustomer()
  const unreadCount = useUnreadCount()
  const routeName = useAppSelector((state) => state.nav.routeName)
  const { omsApp } = useRemoteConfig()
  const isMaintenance = omsApp?.status === 'MAINTENANCE'
  const isMenuOpen = useAppSelector((state) => state.drawer.isOpen === true)
  const { hidesChatButton, isForShopping } = factsOf(routeName)

  return (
    <AfterFirstScreen>
      {() => (
        <Button
          isShown={(isMaintenance || !hidesChatButton) && !isMenuOpen}
          // The checkout lists products, too, each with a button to remove it.
          isBesideProducts={isForShopping || routeName === 'ConfirmOrder'}
          unreadCount={unreadCount}
          onPress={() => openChat(customer?.is_end_user)}
        />
      )}
    </AfterFirstScreen>
  )
}

/** The customer whom the chat service knows. After each sign-in the service must be told again. */
function useChatCustomer() {
  const { is_success, data } = useAppSelector((state) => state.auths.authModel)
  const dispatch = useAppDispatch()
  const [customer, setCustomer] = useState<UserRecord>()
  const savedRestoreId = useRef<string>(undefined)

  const isAnother = data.email !== customer?.email || data.restore_id !== customer?.restore_id
  if (is_success && data.email && isAnother) setCustomer(data)
  if (!is_success && customer) setCustomer(undefined)

  useEffect(() => {
    if (customer) identifyCustomer(customer)
  }, [customer])

  useEffect(
    () =>
      onRestoreIdGenerated(async () => {
        if (!customer || customer.restore_id) return
        try {
          const restoreId = await adoptRestoreId()
          if (!restoreId || restoreId === savedRestoreId.current) return
          savedRestoreId.current = restoreId
          dispatch(saveRestoreIdAction({ restore_id: restoreId }))
        } catch (error) {
          logError('onRestoreIdGenerated', error)
        }
      }),
    [customer, dispatch],
  )

  return customer
}

/** How many chat messages the signed-in customer has not read. Another customer starts at 0. */
function useUnreadCount() {
  const customerId = useAppSelector((state) => state.auths.authModel.data.user_id)
  const [unread, setUnread] = useState({ count: 0, customerId })

  useEffect(
    () =>
      onUnreadCountChanged(async () => {
        const count = await getUnreadCount()
        if (count === null) console.info('getUnreadCountAsync unsuccessful')
        else setUnread({ count, customerId })
      }),
    [customerId],
  )

  return unread.customerId === customerId ? unread.count : 0
}

const styles = StyleSheet.create({ wrapper: { flex: 1 } })
