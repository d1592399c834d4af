import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { usePressLock } from '../../../components/Shared/form/usePressLock'
import { images } from '../../../components/Shared/pictures/images'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { logError } from '../../../core/log'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import {
  getMoEDateTimeLabel,
  MoEMediaType,
  type InboxMessage,
} from '../../../engagement/engagementInbox'
import { Alert } from '../../../platform/alert'
import { openUrl } from '../../../platform/links'
import { useLanguage, useStrings } from '../../../state/strings'

interface NotificationCardProps {
  inboxData: InboxMessage
  /** Called at the first press on a message. */
  onClickedMessage: (message: InboxMessage) => void
  style?: StyleProp<ViewStyle>
}

export function NotificationCard({ inboxData, onClickedMessage, style }: NotificationCardProps) {
  const strings = useStrings()
  const language = useLanguage()
  const once = usePressLock()
  const { campaignId, text, media, isClicked, receivedTime, action } = inboxData
  const { title, message } = text ?? {}

  function open() {
    if (!isClicked) onClickedMessage(inboxData)
    void openLink(action?.[0]?.value)
    FirebaseAnalytics.logNotificationCenter({
      screen_name: 'NotificationScreen',
      campaign_title: title ?? '',
      campaign_guid: campaignId ?? '',
      reddot_status: isClicked ? 'false' : 'true',
    })
  }

  async function openLink(link?: string) {
    if (!link) return
    try {
      await openUrl(link)
    } catch (error) {
      logError('NotificationCard', error)
      Alert.alert(strings.error, strings.contactCustomerServiceDescription, [{ text: strings.ok }])
    }
  }

  return (
    <Touchable onPress={() => once(open)} style={[styles.card, !isClicked && styles.unread, style]}>
      <View style={styles.icon}>
        <Image source={images.icon.announce} accessible={false} style={styles.announce} />
        {!isClicked && <View style={styles.dot} />}
      </View>
      <View style={styles.texts}>
        {Boolean(title) && (
          <Typography variant="h4" style={styles.text}>
            {title}
          </Typography>
        )}
        {Boolean(message) && (
          <Typography variant="caption1" style={styles.text}>
            {message}
          </Typography>
        )}
        {media?.mediaType === MoEMediaType.IMAGE && Boolean(media.url) && (
          <RemoteImage uri={media.url} contentFit="cover" style={styles.picture} />
        )}
        <Typography variant="body1" style={styles.date}>
          {getMoEDateTimeLabel(receivedTime, language)}
        </Typography>
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: spacing[3],
    minHeight: 98,
    padding: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  unread: { backgroundColor: palette.primaryBackground },
  icon: { width: 44, height: 44 },
  announce: { width: 44, height: 44 },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.danger,
  },
  texts: { flex: 1, gap: spacing[1] },
  text: { color: palette.gray[800] },
  picture: { width: 287, maxWidth: '100%', height: 144, borderRadius: radii.md },
  date: { color: palette.placeholder },
})
