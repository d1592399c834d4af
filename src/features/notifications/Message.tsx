import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { LongList } from '../../components/Shared/lists/LongList'
import { column } from '../../components/Shared/page/column'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { EmptyContent } from '../../components/Shared/page/EmptyContent'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { images } from '../../components/Shared/pictures/images'
import { palette, spacing } from '../../components/Shared/tokens'
import {
  NotificationMessageService,
  type NotificationMessage,
} from '../../core/NotificationMessageService'
import type { ScreenProps } from '../../core/routes'
import { Alert } from '../../platform/alert'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { getTotalAndMessages } from './inbox'
import { MessageRow } from './parts/MessageRow'

const groups = { alerts: 1, offers: 2 }
const PAYMENT = 4

/** The messages from the back end for this device, in two tabs: alerts and offers. */
export function Message({ navigation }: ScreenProps<'Message'>) {
  const strings = useStrings()
  const [group, setGroup] = useState<keyof typeof groups>('alerts')
  const tab = (name: keyof typeof groups, label: string) => (
    <Button
      accessibilityRole="tab"
      accessibilityState={{ selected: group === name }}
      label={label}
      variant={group === name ? 'primary' : 'white'}
      onPress={() => setGroup(name)}
      style={[styles.tab, group !== name && styles.otherTab]}
    />
  )
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader navigation={navigation} centerComponent={{ text: strings.notiheader }} />
      }
      style={styles.screen}
    >
      <View accessibilityRole="tablist" style={styles.tabs}>
        {tab('alerts', strings.notialert)}
        {tab('offers', strings.notioffer)}
      </View>
      <MessageList key={group} group={group} navigation={navigation} />
    </ScreenContainer>
  )
}

interface MessageListProps extends Pick<ScreenProps<'Message'>, 'navigation'> {
  group: keyof typeof groups
}

function MessageList({ group, navigation }: MessageListProps) {
  const strings = useStrings()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const inbox = useAppSelector(({ messages }) => messages.messageListModel?.messages)
  const [page, setPage] = useState(1)
  const { total, messages } = getTotalAndMessages(inbox, userId, groups[group], page)

  function open(message: NotificationMessage) {
    if (Number(message.notification_type_id) !== PAYMENT) {
      return navigation.navigate('Detail', { msgDetail: message, fb_id: null })
    }
    NotificationMessageService.markAsRead(message)
    navigation.navigate('Payment')
  }

  const remove = (message: NotificationMessage) =>
    Alert.alert(
      strings.favAlert,
      strings.alertMsg,
      [
        { text: strings.switchCancel02, style: 'cancel' },
        {
          text: strings.switchOk2,
          onPress: () => NotificationMessageService.deleteMessage(message),
        },
      ],
      { cancelable: true },
    )

  if (total === 0) {
    return (
      <EmptyContent
        picture={group === 'alerts' ? images.icon.emptyNotification : images.general.noPromotion}
        label={group === 'alerts' ? strings.noalert : strings.nooffer}
        style={styles.empty}
      />
    )
  }
  return (
    <LongList
      testID="messages"
      data={messages}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => (
        <MessageRow message={item} onPress={() => open(item)} onDeletePress={() => remove(item)} />
      )}
      onEndReached={() => {
        if (messages.length < total) setPage(page + 1)
      }}
      ListFooterComponent={messages.length < total ? <ContentLoading /> : undefined}
    />
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  tabs: { ...column, flexDirection: 'row', gap: spacing[2], padding: spacing[4] },
  tab: { flex: 1 },
  otherTab: { borderWidth: 1, borderColor: palette.primary },
  empty: { backgroundColor: '#eee' },
})
