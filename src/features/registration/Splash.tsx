import { useIsFocused } from '@react-navigation/native'
import { Image, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Button } from '../../components/Shared/form/Button'
import { Touchable } from '../../components/Shared/form/Touchable'
import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { APP_ENV } from '../../core/config'
import { getDeviceInfo } from '../../core/device'
import type { ScreenProps } from '../../core/routes'
import { LANGUAGE_ENG, LANGUAGE_THAI, useStrings } from '../../state/strings'
import { LanguageControl } from './parts/LanguageControl'

/** The start screen for guests: sign in, register, or choose a language. */
export function Splash({ navigation }: ScreenProps<'Splash'>) {
  const strings = useStrings()
  const { version, buildNumber } = getDeviceInfo()
  const build = APP_ENV === 'production' ? '' : `(${buildNumber}):${APP_ENV}`

  if (!useIsFocused()) return null
  return (
    <SafeAreaView style={styles.page}>
      <ScrollView overScrollMode="never" contentContainerStyle={styles.content}>
        <View style={styles.middle}>
          <Image
            source={images.logo.morvellaWhite}
            style={styles.logo}
            resizeMode="contain"
            accessibilityRole="image"
            accessibilityLabel="Morvella"
          />
          <Typography variant="body1" color="contrast">
            {`${strings.mvVersion} ${version} ${build}`}
          </Typography>
          <Typography variant="h2" color="contrast" align="center" style={styles.title}>
            {strings.welcome}
          </Typography>
          <Button
            variant="white"
            label={strings.login}
            isMain
            style={styles.login}
            onPress={() => navigation.navigate('Login')}
          />
          <Touchable
            accessibilityRole="link"
            hitSlop={10}
            onPress={() => navigation.navigate('SignUp')}
            style={styles.register}
          >
            <Typography variant="body3" color="contrast">
              {strings.regToRes}
            </Typography>
          </Touchable>
        </View>
        <LanguageControl style={styles.languages} thai={LANGUAGE_THAI} english={LANGUAGE_ENG} />
      </ScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.primary },
  content: { flexGrow: 1, alignItems: 'center', padding: spacing[4] },
  middle: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center' },
  logo: { width: 203, height: 67 },
  title: { marginTop: spacing[10], marginBottom: spacing[6] },
  login: { width: '100%', maxWidth: 320 },
  register: { minHeight: 44, justifyContent: 'center', marginTop: spacing[2] },
  languages: { width: '100%', maxWidth: 320, marginVertical: spacing[2] },
})
