import { FirebaseAnalytics } from '../../../engagement/analytics'
import {
  getViewPreRegistrationPayload,
  type RegistrationScreenType,
} from '../../../engagement/payloads'
import type { AreaLevel } from '../../address/deliveryAddresses'

/** The names of the registration steps in the reports. */
export type RegistrationStep =
  | 'SELECT_RESTAURANT_TYPE'
  | 'SETUP_ACCOUNT'
  | 'SETUP_TEL_NO'
  | 'VERIFY_OTP'
  | 'SETUP_ACCOUNT_INFO'
  | 'SETUP_SHIPPING_ADDRESS'
  | 'CONFIRM_SHIPPING_ADDRESS'
  | 'CONSENT'

interface StepOfRoute {
  step: RegistrationStep
  /** The name of the screen in the reports of registrations with a referral code. */
  content?: RegistrationScreenType
  /** The number of the step, out of eight. The referral code has none. */
  number?: number
  /** The step that the back button reports, where it differs from `step`. */
  backStep?: RegistrationStep
}

/** The registration steps in their order, by route. */
export const registrationSteps = {
  SignUp: { step: 'SELECT_RESTAURANT_TYPE', content: 'select_user_type', number: 1 },
  SignUpInvitation: { step: 'SETUP_ACCOUNT', content: 'reference_code' },
  SignUpFillEmailAndPassword: {
    step: 'SETUP_ACCOUNT',
    content: 'create_user_account',
    number: 2,
  },
  SignUpFillPhoneNumber: { step: 'SETUP_TEL_NO', content: 'phone_number', number: 3 },
  SignUpFillOtp: { step: 'VERIFY_OTP', content: 'otp', number: 4 },
  SignUpFillInformation: { step: 'SETUP_ACCOUNT_INFO', content: 'user_information', number: 5 },
  SignUpFillInformationEndUser: {
    step: 'SETUP_ACCOUNT_INFO',
    content: 'user_information',
    number: 5,
  },
  SignUpPinLocation: { step: 'SETUP_SHIPPING_ADDRESS', content: 'pin_location', number: 6 },
  SignUpFillAddress: {
    step: 'CONFIRM_SHIPPING_ADDRESS',
    content: 'address',
    number: 7,
    backStep: 'SETUP_SHIPPING_ADDRESS',
  },
  SignUpSuccess: { step: 'CONSENT', number: 8 },
} satisfies Record<string, StepOfRoute>

export type SignUpRoute = keyof typeof registrationSteps

export const stepOf = (route: SignUpRoute): StepOfRoute => registrationSteps[route]

/** The names in the reports for choosing an area, in both steps that ask for one. */
export const areaActions: Record<AreaLevel, string> = {
  province: 'INPUT_SHIPPING_PROVINCE',
  district: 'INPUT_SHIPPING_DISTRICT',
  subdistrict: 'INPUT_SHIPPING_SUBDISTRICT',
}

const THAILAND_AHEAD_MS = 7 * 3_600_000

export function logRegistrationStep(step: RegistrationStep, action: string) {
  // The reports need the time in Thailand, written as if it were UTC.
  const timestamp = new Date(Date.now() + THAILAND_AHEAD_MS).toISOString()
  FirebaseAnalytics.logRegistrationStep({ step, action, timestamp })
}

export const logViewPreRegistration = (content: RegistrationScreenType) =>
  FirebaseAnalytics.logViewPreRegistration(getViewPreRegistrationPayload(content))
