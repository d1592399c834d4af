import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { palette } from '../../components/Shared/tokens'
import { during } from '../../core/pressedCalls'
import type { ScreenProps } from '../../core/routes'
import {
  handleClickedMoEMessage,
  useGetMoENotification,
  type InboxMessage,
} from '../../engagement/engagementInbox'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { messageKey, NotificationList } from './parts/NotificationList'
import { SKELETON_HEIGHT } from './parts/NotificationLoading'

/** The customer's notifications from the marketing service. */
export function NotificationScreen({ navigation }: ScreenProps<'NotificationScreen'>) {
  const { notificationCenter } = useStrings()
  const { height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const userId = useAppSelector(({ auths }) => String(auths.authModel.data.user_id ?? ''))
  const isEnabled = useIsFocused() && userId !== ''
  const inbox = useGetMoENotification({ isEnabled, userId })
  const [isRefreshing, setIsRefreshing] = useState(false)
  const [clicked, setClicked] = useState<ReadonlySet<string>>(new Set())

  const messages = inbox.data?.messages.map((message) =>
    clicked.has(messageKey(message)) ? { ...message, isClicked: true } : message,
  )

  function markClicked(message: InboxMessage) {
    setClicked(new Set([...clicked, messageKey(message)]))
    void handleClickedMoEMessage(message)
  }

  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          navigation={navigation}
          centerComponent={{ text: notificationCenter.header }}
        />
      }
      style={styles.screen}
    >
      <NotificationList
        inboxList={messages}
        isLoading={isRefreshing || (inbox.isLoading && !messages)}
        numberOfSkeletonLoading={Math.ceil((height - top - bottom) / SKELETON_HEIGHT)}
        isFetchError={inbox.error !== undefined}
        onRefresh={() => void during(setIsRefreshing, inbox.revalidate)}
        onClickedMessage={markClicked}
      />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({ screen: { backgroundColor: palette.white } })
