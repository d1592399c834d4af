import { StyleSheet, View } from 'react-native'

import { Button } from '../components/Shared/form/Button'
import { Typography } from '../components/Shared/text/Typography'
import { palette, spacing } from '../components/Shared/tokens'
import { logError } from '../core/log'
import { refusalOf } from '../core/requests'
import type { ScreenProps } from '../core/routes'
import { Alert } from '../platform/alert'
import { openStorePage } from '../platform/links'
import { useStrings } from '../state/strings'

const VERSION_NO_LONGER_SERVED = 203

/**
 * Shows the code and message of the server's reply, and a button to update a version that is no
 * longer served.
 */
export function ServerStatusScreen({ route }: ScreenProps<'External'>) {
  const strings = useStrings()
  const { response } = route.params
  const { code = 0 } = response ?? {}

  async function updateVersion() {
    try {
      await openStorePage()
    } catch (error) {
      logError('An error occurred', error)
      Alert.alert(strings.updateApplication)
    }
  }

  return (
    <View style={styles.page}>
      <Typography variant="h2" color="contrast">
        {code}
      </Typography>
      <Typography variant="body3" color="contrast" align="center">
        {refusalOf(response)}
      </Typography>
      {code === VERSION_NO_LONGER_SERVED && (
        <Button
          variant="white"
          label={strings.updateVersion}
          style={styles.button}
          onPress={updateVersion}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[2],
    padding: spacing[4],
    backgroundColor: palette.primary,
  },
  button: { minWidth: 240, marginTop: spacing[4] },
})
