import { FirebaseAnalytics } from '../../../engagement/analytics'
import {
  getViewPreRegistrationPayload,
  type RegistrationScreenType,
} from '../../../engagement/payloads'
import type { AreaLevel } from '../../address/deliveryAddresses'

/** What the reports call a step. */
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
  /** What reports call the screen when somebody registers with a referral code. */
  content?: RegistrationScreenType
  /** Of eight; the referral code is not counted. */
  number?: number
  /** The back button of the address still belongs to the step before. */
  backStep?: RegistrationStep
}

/** The steps in their order, by their route. */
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

/** The choice of an area, in the reports of both steps that ask for one. */
export const areaActions: Record<AreaLevel, string> = {
  province: 'INPUT_SHIPPING_PROVINCE',
  district: 'INPUT_SHIPPING_DISTRICT',
  subdistrict: 'INPUT_SHIPPING_SUBDISTRICT',
}

const THAILAND_AHEAD_MS = 7 * 3_600_000

export function logRegistrationStep(step: RegistrationStep, action: string) {
  // The reports want the time in Thailand, written as if it were UTC.
  const timestamp = new Date(Date.now() + THAILAND_AHEAD_MS).toISOString()
  FirebaseAnalytics.logRegistrationStep({ step, action, timestamp })
}

export const logViewPreRegistration = (content: RegistrationScreenType) =>
  FirebaseAnalytics.logViewPreRegistration(getViewPreRegistrationPayload(content))
