import type { NavigationProp, ParamListBase } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'

import { ScreenHeader } from '../components/Shared/page/ScreenHeader'
import { TryAgain } from '../components/Shared/page/TryAgain'
import { palette } from '../components/Shared/tokens'
import { NavigationService } from '../core/NavigationService'
import { queryClient } from '../core/requests'

interface BrokenScreenProps {
  navigation: NavigationProp<ParamListBase>
  onTryAgain: () => void
}

/** Shown instead of a screen that cannot be drawn. */
export function BrokenScreen({ navigation, onTryAgain }: BrokenScreenProps) {
  function askAnew() {
    // The broken screen is closed, so its replies in the cache are inactive. Remove them: otherwise
    // the screen would be drawn from the same data again.
    queryClient.removeQueries({ type: 'inactive' })
    void queryClient.invalidateQueries()
    onTryAgain()
  }
  // Tabs have their own header, and the tab bar below them leads to other screens.
  const hasBackButton = navigation.getState().type === 'stack' && navigation.canGoBack()
  return (
    <View style={styles.screen} testID="broken-screen">
      {hasBackButton && <ScreenHeader navigation={NavigationService} />}
      <TryAgain onPress={askAnew} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: palette.white } })
