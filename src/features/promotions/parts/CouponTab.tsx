import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'

interface CouponTabProps {
  title: string
  isActive: boolean
  onTabPress: () => void
  style?: StyleProp<ViewStyle>
}

export function CouponTab({ title, isActive, onTabPress, style }: CouponTabProps) {
  return (
    <Touchable
      accessibilityRole="tab"
      aria-selected={isActive}
      onPress={onTabPress}
      style={[styles.tab, isActive && styles.activeTab, style]}
    >
      <Typography
        variant={isActive ? 'strong' : 'body'}
        align="center"
        style={isActive ? styles.activeTitle : styles.title}
      >
        {title}
      </Typography>
    </Touchable>
  )
}

const ACTIVE_COLOR = '#008064'

const styles = StyleSheet.create({
  tab: {
    flex: 1,
    justifyContent: 'center',
    minHeight: 48,
    padding: spacing[2],
    borderBottomWidth: 2,
    borderBottomColor: palette.white,
    backgroundColor: palette.white,
  },
  activeTab: { borderBottomColor: ACTIVE_COLOR },
  title: { color: palette.gray[500] },
  activeTitle: { color: ACTIVE_COLOR },
})
