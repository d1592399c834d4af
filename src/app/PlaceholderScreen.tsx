import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Button } from '../components/Shared/form/Button'
import { Typography } from '../components/Shared/text/Typography'
import { palette, spacing } from '../components/Shared/tokens'
import { NavigationService } from '../core/NavigationService'

/** Stands in for a screen that is not built yet, and says so. */
export function PlaceholderScreen({ route }: { route: { name: string } }) {
  return (
    <SafeAreaView style={styles.screen} testID="placeholder-screen">
      <Typography variant="title2" align="center">
        {route.name}
      </Typography>
      <Typography align="center" style={styles.notice}>
        This screen is still being built.
      </Typography>
      <Button variant="white" label="Back" onPress={NavigationService.goBack} style={styles.back} />
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[2],
    padding: spacing[4],
    backgroundColor: palette.white,
  },
  notice: { color: palette.gray[500] },
  back: { width: 180, marginTop: spacing[4] },
})
