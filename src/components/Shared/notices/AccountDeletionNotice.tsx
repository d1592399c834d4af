import { StyleSheet, View } from 'react-native'

import { openChat } from '../../../core/openChat'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { Button } from '../form/Button'
import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

/** Replaces the order button while the customer's request to delete the account is in review. */
export function AccountDeletionNotice() {
  const strings = useStrings()
  const isEndUser = useAppSelector(({ auths }) => auths.authModel.data.is_end_user)
  return (
    <View style={styles.notice}>
      <Typography variant="h6" align="center" style={styles.title}>
        {strings.accountDeletionInReview}
      </Typography>
      <Typography variant="body2" align="center" style={styles.text}>
        {strings.accountDeletionDetail}
      </Typography>
      <Button
        variant="white"
        label={strings.accountDeletionCancel}
        onPress={() => openChat(isEndUser)}
        style={styles.chat}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  notice: { gap: spacing[2], padding: spacing[4], backgroundColor: palette.white },
  title: { color: palette.gray[800] },
  text: { color: palette.gray[500] },
  chat: { paddingHorizontal: spacing[4] },
})
