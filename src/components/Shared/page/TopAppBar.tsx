import type { ComponentProps, ComponentType } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { NavigationService } from '../../../core/NavigationService'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { Touchable } from '../form/Touchable'
import { MenuIcon } from '../pictures/MenuIcon'
import { palette, spacing } from '../tokens'
import { UserCreditBlock } from './UserCreditBlock'

interface HeaderActions {
  onProfileClick: () => void
  onNotiClick: () => void
}

interface DrawerNavigation {
  dispatch: (action: { type: 'TOGGLE_DRAWER' }) => void
}

/** Gives a header the actions that open the account drawer and the messages. */
export function withHeaderActions<Props extends object>(
  Header: ComponentType<Props & { actions: HeaderActions }>,
) {
  return function HeaderWithActions(props: Props & { navigation: DrawerNavigation }) {
    const isGuest = useAppSelector((state) => !state.auths.authModel.data.token)
    const actions = {
      onProfileClick: () =>
        // A guest has no account for the drawer to show.
        isGuest
          ? NavigationService.navigate('Login')
          : props.navigation.dispatch({ type: 'TOGGLE_DRAWER' }),
      onNotiClick: () => NavigationService.navigate('Message'),
    }
    return <Header {...props} actions={actions} />
  }
}

function AppBar({ actions }: { actions: HeaderActions }) {
  const strings = useStrings()
  return (
    <View style={styles.bar}>
      <Touchable onPress={actions.onProfileClick} style={styles.profile}>
        <View accessibilityRole="image" accessibilityLabel={strings.menu}>
          <MenuIcon />
        </View>
        <UserCreditBlock />
      </Touchable>
    </View>
  )
}

/** The green bar of the four shopping screens; a press on it opens the account drawer. */
export const TopAppBar = withHeaderActions(AppBar)

const LOW_HEIGHT = 600

/**
 * A `TopAppBar` that is left out in a low window, where the list needs the space. The market always
 * has the bar.
 */
export function SpareTopAppBar(props: ComponentProps<typeof TopAppBar>) {
  const { height } = useWindowDimensions()
  return height >= LOW_HEIGHT && <TopAppBar {...props} />
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    zIndex: 1,
    paddingVertical: spacing[1],
    backgroundColor: palette.primary,
  },
  profile: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    paddingRight: spacing[4],
  },
})
