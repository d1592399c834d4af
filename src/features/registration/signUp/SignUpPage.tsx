import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import type { ComponentType, ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../../components/Shared/form/Button'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import type { SignUpForm } from '../../../core/signUpForm'
import { deviceOs } from '../../../platform/device'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { store } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { logRegistrationStep, logViewPreRegistration, stepOf } from './registrationSteps'
import type { SignUpRoute } from './registrationSteps'
import { SignUpStepProgress } from './SignUpStepProgress'

const STEPS = 8

interface SignUpPageProps {
  name: SignUpRoute
  navigation: ScreenProps<SignUpRoute>['navigation']
  /** As it is with a referral code. */
  isViewReported?: boolean
  /** Without it there is no next button. */
  onNext?: () => void
  isNextDisabled?: boolean
  /** The server is asked whether it goes on. */
  isWaiting?: boolean
  /** Of the body. */
  contentContainerStyle?: StyleProp<ViewStyle>
  /** For a step whose body fills the page instead of scrolling. */
  disableScrollView?: boolean
  footer?: ReactNode
  children: ReactNode
}

/** The frame of every step: its title, how far it is, and the way back and on. */
export function SignUpPage({
  name,
  navigation,
  isViewReported = false,
  onNext,
  isNextDisabled,
  isWaiting = false,
  contentContainerStyle,
  disableScrollView,
  footer,
  children,
}: SignUpPageProps) {
  const strings = useStrings()
  const isFocused = useIsFocused()
  const { step, content, number, backStep = step } = stepOf(name)
  // Whoever is a customer now does not go back into the registration.
  const isLast = name === 'SignUpSuccess'

  const enter = useEffectEvent(() => {
    logRegistrationStep(step, 'ENTER')
    if (content && isViewReported) logViewPreRegistration(content)
  })
  useEffect(() => enter(), [])

  function leave() {
    logRegistrationStep(backStep, 'BACK')
    const isCustomer = store.getState().auths.authModel.is_success
    if (name === 'SignUp') navigation.navigate('Welcome')
    else if (name === 'SignUpInvitation' && isCustomer) navigation.navigate('Market')
    else navigation.goBack()
  }
  useHardwareBack(() => {
    if (!isLast) leave()
    return true
  }, isFocused)

  return (
    <KeyboardAvoidingView behavior="padding" enabled={deviceOs() === 'ios'} style={styles.page}>
      <ScreenContainer
        disableScrollView={disableScrollView}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, contentContainerStyle]}
        headerComponent={
          <ScreenHeader
            centerComponent={{ text: strings.signUpTitles[name] }}
            isDisableLeftComponent={isLast}
            onLeftComponentPress={leave}
            rightComponent={
              number && (
                <SignUpStepProgress
                  animationValueStart={(number - 1) / STEPS}
                  animationValueEnd={number / STEPS}
                  text={`${number}/${STEPS}`}
                />
              )
            }
          />
        }
        footerComponent={
          <>
            {onNext && (
              <View style={styles.footer}>
                <Button isMain label={strings.next} isDisable={isNextDisabled} onPress={onNext} />
              </View>
            )}
            {footer}
            <LoadingOverlay visible={isWaiting} text="" />
          </>
        }
      >
        {children}
      </ScreenContainer>
    </KeyboardAvoidingView>
  )
}

interface StepProps {
  navigation: { replace: (name: 'SignUp') => void }
  route: { params: { form?: SignUpForm } }
}

/** A link can open any step; without a form there is nothing to go on with, so it begins anew. */
export function withForm<Props extends StepProps>(Step: ComponentType<Props>) {
  return function FormStep(props: Props) {
    const { navigation, route } = props
    const hasForm = route.params.form !== undefined
    const beginAnew = useEffectEvent(() => navigation.replace('SignUp'))
    useEffect(() => {
      if (!hasForm) beginAnew()
    }, [hasForm])
    return hasForm ? <Step {...props} /> : null
  }
}

/** On a tablet the fields keep a width that is easy to read. */
export const column = { width: '100%', maxWidth: 512, alignSelf: 'center' } as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { ...column, gap: spacing[4], padding: spacing[4] },
  footer: { ...column, padding: spacing[4], paddingTop: spacing[2] },
})
