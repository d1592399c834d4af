import { StyleSheet, View } from 'react-native'

import { palette, spacing } from '../tokens'
import { Icon } from './Icon'

/** The icon for the account drawer: a tab at the left edge of the screen. */
export function MenuIcon() {
  return (
    <View style={styles.tab}>
      <Icon name="menu" size={24} color={palette.white} />
    </View>
  )
}

const styles = StyleSheet.create({
  tab: {
    paddingVertical: spacing[2.5],
    paddingLeft: spacing[3],
    paddingRight: spacing[3],
    borderTopRightRadius: 12,
    borderBottomRightRadius: 12,
    backgroundColor: '#00B28D',
  },
})
