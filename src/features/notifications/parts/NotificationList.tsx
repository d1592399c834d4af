import { useState } from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { LongList } from '../../../components/Shared/lists/LongList'
import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { InboxMessage } from '../../../engagement/engagementInbox'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { NotificationCard } from './NotificationCard'
import { NotificationLoading } from './NotificationLoading'

export const messageKey = ({ campaignId, receivedTime }: InboxMessage) =>
  `${campaignId}${receivedTime}`

interface NotificationListProps {
  inboxList?: InboxMessage[]
  isLoading?: boolean
  numberOfSkeletonLoading?: number
  isFetchError?: boolean
  onRefresh: () => void
  onClickedMessage: (message: InboxMessage) => void
}

export function NotificationList({
  inboxList = [],
  isLoading = false,
  numberOfSkeletonLoading,
  isFetchError = false,
  onRefresh,
  onClickedMessage,
}: NotificationListProps) {
  const pageSize = isTablet() ? 20 : 10
  const [shownCount, setShownCount] = useState(pageSize)

  if (isLoading) return <NotificationLoading numberOfSkeleton={numberOfSkeletonLoading} />
  if (isFetchError) return <NotificationFailList onRefresh={onRefresh} />
  return (
    <LongList
      testID="notifications"
      data={inboxList.slice(0, shownCount)}
      keyExtractor={messageKey}
      renderItem={({ item }) => (
        <NotificationCard inboxData={item} onClickedMessage={onClickedMessage} />
      )}
      ListEmptyComponent={NotificationEmptyList}
      onEndReached={() => {
        if (shownCount < inboxList.length) setShownCount(shownCount + pageSize)
      }}
      refreshControl={
        <RefreshControl refreshing={false} onRefresh={onRefresh} colors={[palette.primary]} />
      }
    />
  )
}

function NotificationEmptyList() {
  const { notificationCenter } = useStrings()
  useSaid(notificationCenter.emptyStateLabel)
  return (
    <View style={styles.state}>
      <Image source={images.icon.emptyNotification} accessible={false} style={styles.picture} />
      <Typography variant="h6" align="center" style={styles.title}>
        {notificationCenter.emptyStateLabel}
      </Typography>
    </View>
  )
}

interface NotificationFailListProps {
  onRefresh: () => void
  style?: StyleProp<ViewStyle>
}

function NotificationFailList({ onRefresh, style }: NotificationFailListProps) {
  const { title, description, buttonLabel } = useStrings().notificationCenter.failStateLabel
  useSaid(title)
  return (
    <View style={[styles.state, style]}>
      <Image source={images.icon.errorIcon} accessible={false} style={styles.picture} />
      <Typography variant="h6" align="center" style={styles.title}>
        {title}
      </Typography>
      <Typography variant="body2" align="center" style={styles.description}>
        {description}
      </Typography>
      <Button isMain label={buttonLabel} onPress={onRefresh} style={styles.button} />
    </View>
  )
}

const styles = StyleSheet.create({
  state: { alignItems: 'center', gap: spacing[2], paddingTop: 56, paddingHorizontal: spacing[4] },
  picture: { width: 120, height: 120 },
  title: { color: palette.gray[800] },
  description: { color: palette.gray[500] },
  button: { width: '100%', maxWidth: 368, marginTop: spacing[4] },
})
