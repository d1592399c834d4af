import { useEffect, useEffectEvent, type ComponentProps, type ComponentType } from 'react'

import type { ScreenProps } from '../../../core/routes'
import type { SignUpForm } from '../../../core/signUpForm'
import { store } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { FormPage } from '../FormPage'
import {
  logRegistrationStep,
  logViewPreRegistration,
  stepOf,
  type SignUpRoute,
} from './registrationSteps'
import { SignUpStepProgress } from './SignUpStepProgress'

const STEPS = 8

interface SignUpPageProps extends Omit<
  ComponentProps<typeof FormPage>,
  'title' | 'rightComponent' | 'onBackPress' | 'buttonLabel' | 'onButtonPress'
> {
  name: SignUpRoute
  navigation: ScreenProps<SignUpRoute>['navigation']
  /** Reports that the screen was viewed. Only registrations with a referral code do so. */
  isViewReported?: boolean
  /** Without it, the page has no next button. */
  onNext?: () => void
}

/** The frame of every registration step: title, progress, back button and next button. */
export function SignUpPage({
  name,
  navigation,
  isViewReported = false,
  onNext,
  ...page
}: SignUpPageProps) {
  const strings = useStrings()
  const { step, content, number, backStep = step } = stepOf(name)
  // The customer is registered now, so the last step has no way back.
  const isLast = name === 'SignUpSuccess'

  const enter = useEffectEvent(() => {
    logRegistrationStep(step, 'ENTER')
    if (content && isViewReported) logViewPreRegistration(content)
  })
  useEffect(() => enter(), [])

  function leave() {
    logRegistrationStep(backStep, 'BACK')
    const isFirst = name === 'SignUp' || name === 'SignUpInvitation'
    // A signed-in customer can get here by a link.
    if (isFirst && store.getState().auths.authModel.is_success) navigation.navigate('Market')
    else if (name === 'SignUp') navigation.navigate('Welcome')
    else navigation.goBack()
  }

  return (
    <FormPage
      {...page}
      title={strings.signUpTitles[name]}
      rightComponent={
        number && (
          <SignUpStepProgress
            animationValueStart={(number - 1) / STEPS}
            animationValueEnd={number / STEPS}
            text={`${number}/${STEPS}`}
          />
        )
      }
      onBackPress={isLast ? undefined : leave}
      buttonLabel={strings.next}
      onButtonPress={onNext}
    />
  )
}

interface StepProps {
  navigation: { replace: (name: 'SignUp') => void }
  route: { params: { form?: SignUpForm } }
}

/**
 * Wraps a registration step that needs the answers of earlier steps. A link can open any step;
 * without those answers (`form`), the registration starts from the beginning.
 */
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
