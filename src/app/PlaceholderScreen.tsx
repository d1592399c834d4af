import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Button } from '../components/Shared/Button'
import { palette, spacing } from '../components/Shared/tokens'
import { TopAppBar } from '../components/Shared/TopAppBar'
import { Typography } from '../components/Shared/Typography'
import { NavigationService } from '../core/NavigationService'

interface PlaceholderScreenProps {
  route: { name: string }
  navigation: ComponentProps<typeof TopAppBar>['navigation']
}

/** Stands in for a screen that is not built yet, and says so. */
export function PlaceholderScreen({ route, navigation }: PlaceholderScreenProps) {
  return (
    <SafeAreaView style={styles.page}>
      {route.name === 'Market' && <TopAppBar navigation={navigation} />}
      <Notice name={route.name} />
    </SafeAreaView>
  )
}

function Notice({ name }: { name: string }) {
  return (
    <View style={styles.screen} testID="placeholder-screen">
      <Typography variant="title2" align="center">
        {name}
      </Typography>
      <Typography align="center" style={styles.notice}>
        This screen is still being built.
      </Typography>
      {name === 'Welcome' ? (
        <Button
          label="Login"
          onPress={() => NavigationService.navigate('Login')}
          style={styles.back}
        />
      ) : (
        <Button
          variant="white"
          label="Back"
          onPress={NavigationService.goBack}
          style={styles.back}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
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
