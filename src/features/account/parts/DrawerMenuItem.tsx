import { StyleSheet } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'

export const DrawerMenuItem = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={title} onPress={onPress} style={styles.row}>
    <Typography variant="body3" style={styles.title}>
      {title}
    </Typography>
    <Icon name="chevron-right" size={20} color={palette.primary} />
  </Touchable>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2.5],
    borderTopWidth: 1,
    borderTopColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  title: { flex: 1, color: palette.gray[800] },
})
