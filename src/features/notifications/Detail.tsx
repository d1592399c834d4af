import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { column } from '../../components/Shared/page/column'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { LINE_ACCOUNT } from '../../core/config'
import { formatFullDateTime } from '../../core/dates'
import {
  NotificationMessageService,
  type NotificationMessage,
} from '../../core/NotificationMessageService'
import type { ScreenProps } from '../../core/routes'
import { useAppSelector } from '../../state/store'
import { useLanguage, useStrings } from '../../state/strings'
import { fillText } from '../../strings/texts'
import { getMessage, messageText } from './inbox'

/** One message of the device's inbox. If the message is missing, the message list opens. */
export function Detail({ navigation, route }: ScreenProps<'Detail'>) {
  const strings = useStrings()
  const language = useLanguage()
  const inbox = useAppSelector(({ messages }) => messages.messageListModel?.messages)
  const { msgDetail, fb_id } = route.params
  const message: NotificationMessage | null | undefined = fb_id
    ? getMessage(inbox, fb_id)
    : msgDetail
  const id = message?._id

  useEffect(() => {
    if (id) NotificationMessageService.markAsRead({ _id: id })
    else navigation.navigate('Message')
  }, [id, navigation])

  if (!message) return null
  return (
    <ScreenContainer
      headerComponent={
        <ScreenHeader navigation={navigation} centerComponent={{ text: strings.detailTitle }} />
      }
      footerComponent={
        <View style={styles.contact}>
          <Typography variant="body1" align="center" style={styles.grey}>
            {fillText(strings.contactLine, { account: LINE_ACCOUNT })}
          </Typography>
        </View>
      }
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <Typography variant="strong" accessibilityRole="header" style={styles.title}>
        {messageText(message, 'title', language)}
      </Typography>
      <Typography variant="body1" style={styles.grey}>
        {formatFullDateTime(message.created_date, language)}
      </Typography>
      <Typography variant="body2" style={styles.body}>
        {messageText(message, 'body', language)}
      </Typography>
      <Button isMain label={strings.gotomarket} onPress={() => navigation.navigate('Market')} />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  content: { ...column, gap: spacing[4], padding: spacing[4] },
  title: { fontSize: 20, color: palette.gray[800] },
  body: { color: palette.gray[800] },
  grey: { fontSize: 12, color: '#5A5E64' },
  contact: {
    minHeight: 50,
    justifyContent: 'center',
    padding: spacing[2],
    backgroundColor: '#eee',
  },
})
