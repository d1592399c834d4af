import { Pressable, StyleSheet } from 'react-native'

import { Icon } from '../../../components/Shared/Icon'
import { Typography } from '../../../components/Shared/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'

export const DrawerMenuItem = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={title}
    onPress={onPress}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <Typography variant="body3" style={styles.title}>
      {title}
    </Typography>
    <Icon name="chevron-right" size={20} color={palette.primary} />
  </Pressable>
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
  pressed: { opacity: 0.6 },
  title: { flex: 1, color: palette.gray[800] },
})
