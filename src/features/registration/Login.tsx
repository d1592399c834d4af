import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View, type Text } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { CloseMark } from '../../components/Shared/dialogs/CloseMark'
import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../components/Shared/form/Button'
import { Input } from '../../components/Shared/form/Input'
import { Touchable } from '../../components/Shared/form/Touchable'
import { useFocusOrder } from '../../components/Shared/form/useFocusOrder'
import { column } from '../../components/Shared/page/column'
import { AppLogo } from '../../components/Shared/pictures/AppLogo'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../components/Shared/tokens'
import { usePressedCall } from '../../core/pressedCalls'
import type { ScreenProps } from '../../core/routes'
import { useSettled } from '../../core/useSettled'
import { readPushToken } from '../../engagement/push/pushToken'
import { Alert } from '../../platform/alert'
import { useScreenTitle } from '../../platform/focus'
import { useHardwareBack } from '../../platform/hardwareBack'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { validateEmail } from './passwordRules'
import { endSession, signIn } from './signIn'

// Some phones open the keyboard for a field that is editable before the page has settled.
const EDITABLE_AFTER_MS = 100

/** Signs a customer in by e-mail and password. The form is empty each time the screen opens. */
export function Login(props: ScreenProps<'Login'>) {
  return useIsFocused() ? <LoginForm {...props} /> : null
}

function LoginForm({ navigation, route }: ScreenProps<'Login'>) {
  const strings = useStrings()
  const title = useScreenTitle<Text>(strings.login)
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  const [email, setEmail] = useState(route.params.email ?? '')
  const [password, setPassword] = useState('')
  const [errors, setErrors] = useState<{ email?: string; password?: string }>({})
  const signingIn = usePressedCall(async () =>
    signIn({ email: email.trim(), password, fcm_token: await readPushToken() }),
  )
  const isEmailEditable = useSettled(EDITABLE_AFTER_MS)
  const order = useFocusOrder(['email', 'password'], () => void signInWithEmailAndPassword())

  useEffect(endSession, [])

  const leave = () => navigation.navigate('Welcome')
  useHardwareBack((isBrowserBack) => {
    if (!isBrowserBack && !signingIn.isFetching) leave()
    return !isBrowserBack
  })

  function validateEmailAndPassword() {
    const found = {
      email: email ? undefined : strings.requiredFieldIsEmpty1,
      password: password ? undefined : strings.requiredFieldIsEmpty2,
    }
    if (email && password && !validateEmail(email)) found.email = strings.pleaseInserttrueEmail
    setErrors(found)
    order.focusFirst(found)
    return !found.email && !found.password
  }

  async function signInWithEmailAndPassword() {
    if (signingIn.isFetching || !validateEmailAndPassword()) return
    const result = await signingIn.send()
    // `reset` removes this form from the history: going back to it would end the session.
    if (result.status === 'signedIn') navigation.reset({ index: 0, routes: [{ name: 'Main' }] })
    if (result.status === 'refused') Alert.alert('', result.message || strings.error)
  }

  return (
    <SafeAreaView style={styles.page}>
      <CloseMark size={28} color={palette.black} onPress={leave} style={styles.close} />

      <ScrollView
        keyboardShouldPersistTaps="handled"
        overScrollMode="never"
        contentContainerStyle={styles.form}
      >
        <View style={styles.above} />
        <AppLogo style={styles.logo} />
        <Typography ref={title} variant="h2" accessibilityRole="header" style={styles.title}>
          {strings.login}
        </Typography>

        <Input
          {...order.textField('email')}
          label={strings.email}
          error={errors.email}
          value={email}
          onChangeText={setEmail}
          editable={isEmailEditable}
          autoCapitalize="none"
          autoComplete="email"
          keyboardType="email-address"
          textContentType="username"
        />
        <Input
          {...order.textField('password')}
          label={strings.password}
          error={errors.password}
          value={password}
          onChangeText={setPassword}
          secureTextEntry
          autoCapitalize="none"
          autoComplete="current-password"
          textContentType="password"
          style={styles.password}
        />

        <TextLink
          label={strings.forgotPassword}
          style={styles.forgotPassword}
          onPress={() => navigation.navigate('ForgotPassword')}
        />
        <Button
          label={strings.login}
          labelStyle={styles.buttonLabel}
          onPress={signInWithEmailAndPassword}
        />
        <View style={styles.below} />

        <View style={styles.footer}>
          <Typography variant="body2" style={styles.prompt}>
            {strings.noAccountYet}
          </Typography>
          <TextLink
            label={strings.applyNow}
            isUnderlined
            onPress={() => navigation.navigate('SignUp')}
          />
        </View>
      </ScrollView>
      <LoadingOverlay visible={!isIdle || signingIn.isFetching} text="" />
    </SafeAreaView>
  )
}

interface TextLinkProps {
  label: string
  isUnderlined?: boolean
  style?: object
  onPress: () => void
}

const TextLink = ({ label, isUnderlined, style, onPress }: TextLinkProps) => (
  <Touchable accessibilityRole="link" hitSlop={10} onPress={onPress} style={[styles.link, style]}>
    <Typography variant="body2" color="primary" style={isUnderlined && styles.underlined}>
      {label}
    </Typography>
  </Touchable>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  close: { alignSelf: 'flex-start', margin: spacing[4] },
  form: { flexGrow: 1, ...column, paddingHorizontal: spacing[6] },
  above: { flexGrow: 1 },
  below: { flexGrow: 3 },
  // The image file has a narrow empty margin.
  logo: { width: 150, height: 28, marginLeft: -4 },
  title: { marginTop: spacing[4], marginBottom: spacing[4], color: palette.gray[800] },
  password: { marginTop: spacing[3] },
  forgotPassword: { alignSelf: 'flex-end', marginTop: spacing[4], marginBottom: spacing[4] },
  buttonLabel: { fontFamily: fonts.bold },
  footer: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: spacing[1],
    paddingVertical: spacing[6],
  },
  prompt: { color: palette.gray[500] },
  link: { minHeight: 24 },
  underlined: { fontFamily: fonts.bold, textDecorationLine: 'underline' },
})
