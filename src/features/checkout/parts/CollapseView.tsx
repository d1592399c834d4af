import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { gradient } from '../../../components/Shared/pictures/gradient'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface CollapseViewProps {
  isCollapsed: boolean
  disableCollapse?: boolean
  /** The height of the collapsed content. */
  highestValue?: number
  /** Called at each press, with the state before the press. */
  onCollapsePress: (wasCollapsed: boolean) => void
  children: ReactNode
}

/** Shows the top of long content, and a button that shows the rest. */
export function CollapseView({
  isCollapsed,
  disableCollapse = false,
  highestValue = 160,
  onCollapsePress,
  children,
}: CollapseViewProps) {
  const strings = useStrings()
  if (disableCollapse) return children
  return (
    <View>
      <View style={isCollapsed && [styles.cut, { height: highestValue }]}>
        {children}
        {isCollapsed && <View style={styles.fade} />}
      </View>
      <Touchable
        accessibilityState={{ expanded: !isCollapsed }}
        onPress={() => onCollapsePress(isCollapsed)}
      >
        {!isCollapsed && <View style={styles.divider} />}
        <View style={styles.bar}>
          <Typography variant="h4" color="primary">
            {isCollapsed ? strings.showAllItemList : strings.collapseItemList}
          </Typography>
          <Icon
            name={isCollapsed ? 'chevron-down' : 'chevron-up'}
            size={20}
            color={palette.primary}
          />
        </View>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  cut: { overflow: 'hidden' },
  fade: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 100,
    pointerEvents: 'none',
    ...gradient('linear-gradient(rgba(255, 255, 255, 0) 60%, #FDFDFD)'),
  },
  divider: { height: 1, marginHorizontal: spacing[6], backgroundColor: palette.separatedItem },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[2],
    height: 50,
    backgroundColor: palette.white,
  },
})
