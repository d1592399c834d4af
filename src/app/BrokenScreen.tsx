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

/** In place of a screen that cannot be drawn. */
export function BrokenScreen({ navigation, onTryAgain }: BrokenScreenProps) {
  function askAnew() {
    // The screen is gone, so that nobody observes its answers: it would be drawn from them again.
    queryClient.removeQueries({ type: 'inactive' })
    void queryClient.invalidateQueries()
    onTryAgain()
  }
  // Tabs have a header of their own, and the way on is below them.
  const hasBackButton = navigation.getState().type === 'stack' && navigation.canGoBack()
  return (
    <View style={styles.screen} testID="broken-screen">
      {hasBackButton && <ScreenHeader navigation={NavigationService} />}
      <TryAgain onPress={askAnew} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: palette.white } })
