import { StyleSheet, View } from 'react-native'

import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { UserRecord } from '../../../state/auths'
import { MembershipBadge } from './MembershipBadge'

export const DrawerAccountHeader = ({ user }: { user: UserRecord }) => (
  <View style={styles.header}>
    {user.is_membership === true && <MembershipBadge />}
    <Typography variant="h5" numberOfLines={1} style={styles.name}>
      {user.shop_name || user.email}
    </Typography>
    <Typography variant="body1" numberOfLines={1} style={styles.email}>
      {user.email}
    </Typography>
  </View>
)

const styles = StyleSheet.create({
  header: { marginTop: spacing[4] },
  name: { color: palette.gray[800] },
  email: { color: palette.gray[500] },
})
