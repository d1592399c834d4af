import { StyleSheet, View } from 'react-native'
import { create } from 'zustand'

import { DropdownAlert, type DropdownNotice } from '../../components/Shared/dialogs/DropdownAlert'
import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { NavigationService } from '../../core/NavigationService'
import { withinLimit } from '../../core/timers'
import { switchAccount } from '../../engagement/accountSwitch'
import { useHardwareBack } from '../../platform/hardwareBack'
import type { SavedAccount } from '../../state/accounts'
import { ask } from '../../state/operation'
import { userAuthAction } from '../../state/users'

const SWITCH_MS = 3100
const REFRESH_LIMIT_MS = 1000

export const useAccountSwitch = create<{ isSwitching: boolean; notice?: DropdownNotice }>(() => ({
  isSwitching: false,
}))

/** Switches to another saved account. The loading overlay stays while the market loads. */
export async function activeRes(account: SavedAccount, notice: DropdownNotice) {
  useAccountSwitch.setState({ isSwitching: true, notice })
  setTimeout(() => useAccountSwitch.setState({ isSwitching: false, notice: undefined }), SWITCH_MS)
  void switchAccount(account)
  // The market depends on the customer's record, and the saved record may be outdated.
  await withinLimit(ask(userAuthAction()), REFRESH_LIMIT_MS)
  NavigationService.navigate('Market')
}

/**
 * The loading overlay that covers all screens during a switch, with a notice that says what is
 * happening.
 */
export function AccountSwitch() {
  const { isSwitching, notice } = useAccountSwitch()
  useHardwareBack(() => true, isSwitching)
  return (
    <>
      <View style={styles.overlay}>
        <LoadingOverlay visible={isSwitching} text="" />
      </View>
      <DropdownAlert notice={notice} />
    </>
  )
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, zIndex: 1, pointerEvents: 'box-none' },
})
