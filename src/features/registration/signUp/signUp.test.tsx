import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'

import type { Disturbance } from '../../../../backend/disturbances'
import { customer, IdentitiesTypes, tax_type } from '../../../core/customer'
import type { RouteName, ScreenProps } from '../../../core/routes'
import type { SignUpForm } from '../../../core/signUpForm'
import { dialogFor, useModalManagerStore } from '../../../dialogs/modalStore'
import { Alert } from '../../../platform/alert'
import { pressHardwareBack } from '../../../platform/hardwareBack'
import * as location from '../../../platform/location'
import { forgetRecordedCalls, recordedCalls } from '../../../platform/recorder'
import { resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { ConsentManager } from '../consent/ConsentManager'
import { useUserConsentStore } from '../consent/consentStore'
import { isValidThaiNationalId } from './billingIdentity'
import { internationalNumber, phoneDigits } from './phoneNumber'
import { register } from './registerRequest'
import { RegistrationConsentScreen } from './RegistrationConsentScreen'
import { SignUpFillAddress } from './SignUpFillAddress'
import { SignUpFillEmailAndPassword } from './SignUpFillEmailAndPassword'
import { SignUpFillInformation } from './SignUpFillInformation'
import { SignUpFillInformationEndUser } from './SignUpFillInformationEndUser'
import { SignUpFillOtp } from './SignUpFillOtp'
import { SignUpFillPhoneNumber } from './SignUpFillPhoneNumber'
import { SignUpInvitationScreen } from './SignUpInvitationScreen'
import { SignUpPinLocation } from './SignUpPinLocation'
import { SignUpSelectTypeOfCustomer } from './SignUpSelectTypeOfCustomer'

// These tests press each button once, so they need no protection against double presses.
jest.mock('../../../core/useSettled', () => ({ useSettled: () => true }))

const phone = '+66855555555'
const lumphini = {
  latitude: 13.7378,
  longitude: 100.5432,
  latitudeDelta: 0.0045,
  longitudeDelta: 0.0045,
}
const household: SignUpForm = {
  userLogUuid: 'one-registration',
  type: customer.END_USER,
  email: 'new@customer.example',
  password: 'Newcomer2026',
  phone,
  name: 'Somchai Jaidee',
  taxName: 'Somchai Jaidee',
}

const navigation = {
  navigate: jest.fn(),
  replace: jest.fn(),
  reset: jest.fn(),
  goBack: jest.fn(),
}
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

let backEnd: ReturnType<typeof startApp>
const disturb = (...disturbances: Disturbance[]) => backEnd.world.disturbances.push(...disturbances)

const open = <Name extends RouteName>(
  name: Name,
  Screen: React.ComponentType<ScreenProps<Name>>,
  params: object,
) => openScreen(name, Screen, { params, navigation: navigation as object })

const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text)
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const next = () => press(en.next)
const pass = (ms: number) => act(() => new Promise((resolve) => setTimeout(resolve, ms)))

/** The form that the last step has passed on. */
const handedOn = () => navigation.navigate.mock.lastCall?.[1].form as SignUpForm

async function acceptCode() {
  const send = (path: string, body: object) =>
    backEnd.app.request(`/baseapi/Users/${path}`, { method: 'POST', body: JSON.stringify(body) })
  await send('RequestOtp', { phone })
  await send('CheckOtp', { phone, otp: backEnd.world.oneTimeCodes.get(phone) })
}

beforeEach(() => {
  backEnd = startApp()
  store.dispatch(resetAuthAction({ reset: true }))
  forgetRecordedCalls()
  for (const call of [...Object.values(navigation), alert]) call.mockClear()
})

it.each([
  ['SignUpFillOtp', SignUpFillOtp],
  ['SignUpFillAddress', SignUpFillAddress],
] as const)('%s without a form starts the registration from the beginning', (name, Screen) => {
  open(name, Screen as never, {})
  expect(navigation.replace).toHaveBeenCalledWith('SignUp')
})

it('leads a guest back to the welcome page, and a signed-in customer to the market', async () => {
  open('SignUp', SignUpSelectTypeOfCustomer, {})
  press(en.back)
  screen.unmount()
  await signInAs('household')
  open('SignUp', SignUpSelectTypeOfCustomer, {})
  press(en.back)
  expect(navigation.navigate.mock.calls).toEqual([['Welcome'], ['Market']])
})

it.each([
  ['SignUpFillInformation', SignUpFillInformation, [en.companyName, en.companyAddress]],
  [
    'SignUpFillInformationEndUser',
    SignUpFillInformationEndUser,
    [en.individualFirstName, en.individualLastName, en.individualAddress],
  ],
  ['SignUpFillAddress', SignUpFillAddress, [en.houseNumber, en.street]],
] as const)('%s keeps all that a phone fills in at once', (name, Screen, labels) => {
  open(name, Screen as never, { form: household, region: lumphini })
  act(() => labels.forEach((label) => type(label, `My ${label}`)))
  expect(labels.map((label) => screen.getByLabelText(label).props.value)).toEqual(
    labels.map((label) => `My ${label}`),
  )
})

describe('the e-mail', () => {
  it('continues with the checked e-mail, and not if it has changed during the check', async () => {
    open('SignUpFillEmailAndPassword', SignUpFillEmailAndPassword, { form: { type: 0 } })
    type(en.email, 'first @kitchen.example')
    type(en.password, 'weak')
    next()
    expect(store.getState().users.validateEmailModel).toEqual({})
    type(en.password, 'Newcomer 2026')

    disturb({ path: '*/ValidateEmail', delayMs: 200, times: 1 })
    next()
    type(en.email, 'second@kitchen.example')
    await pass(300)
    expect(navigation.navigate).not.toHaveBeenCalled()

    next()
    await waitFor(() => expect(navigation.navigate).toHaveBeenCalledTimes(1))
    expect(handedOn()).toEqual({
      type: 0,
      email: 'second@kitchen.example',
      password: 'Newcomer2026',
    })
  })

  it('is refused with a message when it belongs to another customer', async () => {
    open('SignUpFillEmailAndPassword', SignUpFillEmailAndPassword, { form: { type: 0 } })
    type(en.email, 'restaurant@morvella.example')
    type(en.password, 'Newcomer2026')
    next()
    expect(await screen.findByText('This email is already in use')).toBeOnTheScreen()
    type(en.email, 'restaurants@morvella.example')
    expect(screen.queryByText('This email is already in use')).toBeNull()
  })
})

it.each([
  ['0855555555', phone],
  ['855555555', phone],
  ['085555555', undefined],
  ['85555555', undefined],
  ['8555555555', undefined],
  ['+66 85 555 5555', phone],
  ['+66 (0)85-555-5555', phone],
  ['๐๘๕-๕๕๕-๕๕๕๕', phone],
])('reads the phone number %s as %s', (typed, read) => {
  expect(internationalNumber(phoneDigits(typed))).toBe(read)
})

it('refuses the phone number of another customer, and continues when the check fails', async () => {
  open('SignUpFillPhoneNumber', SignUpFillPhoneNumber, { form: household })
  type(en.signUpTitles.SignUpFillPhoneNumber, '081-234 5678')
  next()
  expect(await screen.findByText('This phone number is already in use')).toBeOnTheScreen()
  disturb({ path: '*/ValidatePhone', effect: 'fail' })
  next()
  await waitFor(() => expect(handedOn().phone).toBe('+66812345678'))
})

describe('the one-time code', () => {
  const codeField = () => screen.getByLabelText(en.signUpOtp)
  const openStep = () => open('SignUpFillOtp', SignUpFillOtp, { form: household })

  it('can be typed after the keyboard was closed: phones ignore a fully transparent field', () => {
    openStep()
    expect(StyleSheet.flatten(codeField().props.style).opacity).toBeGreaterThan(0.01)
  })

  it('is not sent to a customer who leaves the step at once', async () => {
    openStep()
    await pass(50)
    screen.unmount()
    await pass(400)
    expect(backEnd.world.oneTimeCodes.size).toBe(0)
  })

  it('is checked once, as soon as it is complete, and is never logged', async () => {
    openStep()
    await waitFor(() => expect(backEnd.world.oneTimeCodes.has(phone)).toBe(true))
    const code = backEnd.world.oneTimeCodes.get(phone)!
    fireEvent.changeText(codeField(), code === '0000' ? '1111' : '0000')
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
    expect(alert.mock.lastCall?.slice(0, 2)).toEqual([en.error, 'The code is wrong'])

    fireEvent.changeText(codeField(), code)
    await waitFor(() => expect(handedOn().otp).toBe(code))
    expect(navigation.navigate.mock.lastCall?.[0]).toBe('SignUpFillInformationEndUser')
    const log = backEnd.world.registrationLog
    await waitFor(() => expect(log).toHaveLength(6))
    expect(new Set(log.map(({ uid }) => uid))).toEqual(new Set(['one-registration']))
    expect(JSON.stringify(log)).not.toContain(code)
  })

  it('can be requested again at once when the server did not reply', async () => {
    disturb({ path: '*Otp', effect: 'fail', times: 2 })
    openStep()
    const resend = await screen.findByText(en.resendCode)
    fireEvent.changeText(codeField(), '5678')
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
    fireEvent.press(resend)
    await waitFor(() => expect(backEnd.world.oneTimeCodes.has(phone)).toBe(true))
    fireEvent.changeText(codeField(), '56781')
    expect(codeField().props.value).toBe('1')
  })

  it('can be requested again after a minute, even if the customer spent it in another app', async () => {
    openStep()
    expect(await screen.findByText(`${en.requestNewOtp}60`)).toBeOnTheScreen()
    const aMinuteLater = Date.now() + 60_000
    const clock = jest.spyOn(Date, 'now').mockReturnValue(aMinuteLater)
    expect(await screen.findByText(en.resendCode, {}, { timeout: 4000 })).toBeOnTheScreen()
    clock.mockRestore()
  })

  it('is checked although one digit too many is typed, and starts again after a refusal', async () => {
    openStep()
    await waitFor(() => expect(backEnd.world.oneTimeCodes.has(phone)).toBe(true))
    backEnd.world.oneTimeCodes.set(phone, '1234')
    fireEvent.changeText(codeField(), '5678')
    fireEvent.changeText(codeField(), '56788')
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
    expect(codeField().props.value).toBe('5678')

    // A press on the cells may have put the caret between two digits.
    fireEvent.changeText(codeField(), '56178')
    expect(codeField().props.value).toBe('1')
    fireEvent.changeText(codeField(), '๑๒๓๔')
    await waitFor(() => expect(handedOn()?.otp).toBe('1234'))
  })
})

it('loads a referral code in the language of its link, and passes on what it knows', async () => {
  disturb({ path: '*/leads/*', effect: 'fail', times: 1 })
  open('SignUpInvitation', SignUpInvitationScreen, { inviteCode: 'KRUA7', language: 'th' })
  expect(await screen.findByText(en.error)).toBeOnTheScreen()
  press(en.submit)
  await waitFor(() => expect(handedOn()?.preRegistrationData?.restaurant_name).toBe('ครัวคุณยาย'))
  expect(handedOn()).toMatchObject({ type: customer.RESTAURANT, isPreRegistration: true })
  const answers = backEnd.world.registrationLog.filter(({ log_type }) => log_type === 'RESPONSE')
  expect(answers[0].http_status).toBe('500')

  type(en.invitationCode, ' k-rua8')
  expect(screen.getByLabelText(en.invitationCode).props.value).toBe('KRUA8')
  press(en.submit)
  expect(await screen.findByText('ไม่พบรหัสแนะนำนี้')).toBeOnTheScreen()
})

it.each([
  ['1234567890121', true],
  ['0000000000001', true],
  ['1234567890122', false],
  ['0000000000000', false],
  ['123456789012', false],
  ['123456789012 ', false],
])('checks the digits of the ID number "%s": %s', (number, isValid) => {
  expect(isValidThaiNationalId(number)).toBe(isValid)
})

it('writes the bills of a person in their own name, whatever was typed for a company', async () => {
  const lead = { guid: 'lead', restaurant_name: 'Grandma’s', primary_cuisine_id: 1 }
  const areas = {
    province: 'Bangkok',
    province_id: 10,
    district: 'Bang Rak',
    district_id: 1004,
    sub_district: 'Si Lom',
    sub_district_id: 100402,
  }
  const form = { type: 0, isPreRegistration: true, preRegistrationData: { ...lead, ...areas } }
  open('SignUpFillInformation', SignUpFillInformation, { form })
  type(en.companyName, 'Somebody Else Ltd.')
  fireEvent.press(screen.getByRole('radio', { name: en.individual }))
  type(en.individualFirstName, ' Somchai ')
  type(en.individualLastName, 'Jaidee')
  type(en.individualIdNo, '1-2345 67890122')
  type(en.individualAddress, '1 Silom Road')
  next()
  expect(screen.getByText(en.nationalIdFormatInvalid)).toBeOnTheScreen()
  type(en.individualIdNo, '1234567890121')
  await waitFor(() => {
    next()
    expect(handedOn()?.selectType).toMatchObject({ value: '1', cuisineId: '1' })
  })
  expect(handedOn()).toMatchObject({
    name: 'Grandma’s',
    invitationID: 'lead',
    taxType: tax_type.INDIVIDUAL,
    taxName: 'Somchai Jaidee',
    identitiesType: IdentitiesTypes.THAI_ID_CARD,
    selectBranch: -1,
  })
})

it('refuses the identity number of another customer', async () => {
  open('SignUpFillInformationEndUser', SignUpFillInformationEndUser, { form: household })
  type(en.individualFirstName, 'Nok')
  type(en.individualLastName, 'Srisuk')
  backEnd.world.customers[1].record.tax_info.id = '1234567890121'
  type(en.individualIdNo, '1234567890121')
  next()
  expect(await screen.findByText('This identity number is already in use')).toBeOnTheScreen()
  type(en.individualIdNo, '')
  next()
  expect(handedOn()).toMatchObject({ taxIdentification: '', taxFirstName: 'Nok' })
})

it('searches for a place only once, and at once when the customer submits the search', async () => {
  open('SignUpPinLocation', SignUpPinLocation, { form: household })
  fireEvent.press(screen.getByRole('button', { name: en.deliverTo }))
  const searches: Disturbance = { path: '/maps/*', times: 9, delayMs: 1 }
  disturb(searches)
  const field = screen.getByLabelText(en.deliverTo, { exact: true })
  fireEvent.changeText(field, 'lumphini')
  fireEvent(field, 'submitEditing')
  expect(await screen.findAllByText(/Lumphini/)).not.toHaveLength(0)
  await pass(2100)
  expect(searches.times).toBe(8)
})

it('hands on the place where the map has stopped, not where it was before the drag', async () => {
  open('SignUpPinLocation', SignUpPinLocation, { form: household })
  const map = await screen.findByTestId('location-map')
  fireEvent(map, 'drag')
  next()
  expect(navigation.navigate).not.toHaveBeenCalled()
  fireEvent(map, 'regionChangeComplete', lumphini)
  next()
  expect(navigation.navigate.mock.calls).toMatchObject([[expect.anything(), { region: lumphini }]])
  // Also when the pin has a place already.
  fireEvent(map, 'drag')
  next()
  expect(navigation.navigate).toHaveBeenCalledTimes(1)
})

it.each([
  ['goes on from the position of the device', false],
  ['waits for the customer to place the pin when the device knows only the area', true],
])('%s', async (_, isRough) => {
  jest.spyOn(location, 'askForLocation').mockResolvedValue(true)
  jest.spyOn(location, 'findPosition').mockResolvedValue({ ...lumphini, isRough })
  open('SignUpPinLocation', SignUpPinLocation, { form: household })
  await screen.findByTestId('location-map')
  next()
  expect(navigation.navigate).toHaveBeenCalledTimes(isRough ? 0 : 1)
  expect(alert).toHaveBeenCalledTimes(isRough ? 1 : 0)
})

describe('the address', () => {
  const openStep = () =>
    open('SignUpFillAddress', SignUpFillAddress, { form: household, region: lumphini })
  const area = (name: string) => screen.findByRole('combobox', { name })

  async function fillIn() {
    openStep()
    await area(`${en.zoneSubDistrict}, Lumphini`)
    fireEvent.press(screen.getByRole('checkbox'))
  }

  it('comes from the pin, except for what the customer has filled in', async () => {
    disturb({ path: '/maps/*', delayMs: 300 })
    openStep()
    type(en.houseNumber, '7/1')
    fireEvent.press(await screen.findByRole('combobox', { name: new RegExp(en.zoneProvince) }))
    fireEvent.changeText(await screen.findByLabelText(en.searchNormal), 'nontha')
    fireEvent.press(await screen.findByRole('radio', { name: 'Nonthaburi' }))
    await pass(400)
    expect(screen.getByLabelText(en.houseNumber).props.value).toBe('7/1')
    expect(await area(`${en.zoneProvince}, Nonthaburi`)).toBeOnTheScreen()
  })

  it('can be outside the delivery area, and sends no fields that were not touched', async () => {
    const sent = new Map<string, object>()
    const send = globalThis.fetch
    globalThis.fetch = async (input, init) => {
      const request = new Request(input, init)
      const path = request.url.split('/').at(-1)!
      if (request.method === 'POST') sent.set(path, await request.clone().json())
      return send(request)
    }
    const choose = async (field: string, name: string) => {
      fireEvent.press(await screen.findByRole('combobox', { name: new RegExp(`^${field}, `) }))
      await screen.findAllByRole('radio')
      expect(screen.queryByRole('radio', { name: 'None' })).toBeNull()
      fireEvent.changeText(await screen.findByLabelText(en.searchNormal), name)
      fireEvent.press(await screen.findByRole('radio', { name }))
    }
    await acceptCode()
    await fillIn()
    await choose(en.zoneProvince, 'Chiang Mai')
    await choose(en.zoneDistrict, 'Mueang Chiang Mai')
    await choose(en.zoneSubDistrict, 'Si Phum')
    type(en.street, 'Ratchadamnoen Road')
    next()
    await waitFor(() => expect(navigation.navigate).toHaveBeenCalled())

    expect(sent.get('GetAvailableProvinces')).toEqual({ country_id: 1 })
    expect(sent.get('GetAvailableDistricts')).toEqual({ province_id: 50 })
    expect(sent.get('GetAvailableSubDistricts')).toEqual({ area_id: 5001 })
    const request = sent.get('RegisterTessel')
    expect(request).toMatchObject({ provinceId: 50, street: 'Ratchadamnoen Road' })
    for (const untouched of ['building', 'alley', 'delivery_remark', 'areaCode']) {
      expect(request).not.toHaveProperty(untouched)
    }
  })

  it('continues with the account that was created although the reply was lost', async () => {
    await acceptCode()
    await fillIn()
    disturb(
      { path: '*/RegisterTessel', effect: 'dropAnswer', times: 1 },
      { path: '*/Auths/Auth', effect: 'dropAnswer', times: 1 },
    )
    next()
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error))
    next()
    await waitFor(() => expect(navigation.navigate).toHaveBeenCalledTimes(1))
    const [route, { registerModel }] = navigation.navigate.mock.lastCall!
    expect(route).toBe('SignUpSuccess')
    expect(registerModel.data.autologin.data.email).toBe(household.email)
    expect(backEnd.world.customers).toHaveLength(5)
    const log = JSON.stringify(backEnd.world.registrationLog)
    expect(log).toContain(household.email)
    expect(log).not.toMatch(/Newcomer2026|token/)
  })

  it.each([
    ['no session', null],
    ['a session without a customer', { autologin: { is_success: true, data: null } }],
  ])('leads to the sign-in when the account was created with %s', async (_, data) => {
    const answer = globalThis.fetch
    globalThis.fetch = async (input, init) => {
      const request = new Request(input, init)
      return request.url.endsWith('/RegisterTessel')
        ? Response.json({ is_success: true, data, messages: [] })
        : answer(request)
    }
    await fillIn()
    next()
    await waitFor(() =>
      expect(navigation.navigate).toHaveBeenCalledWith('Login', { email: household.email }),
    )
  })

  it('is shown again after little more than one request when the server is silent', async () => {
    await fillIn()
    disturb({ path: '/baseapi/*', effect: 'silent' })
    jest.useFakeTimers()
    next()
    await act(() => jest.advanceTimersByTimeAsync(36_000))
    jest.useRealTimers()
    expect(alert).toHaveBeenCalledWith(en.error)
  })

  it('shows why the registration was refused, and keeps the form', async () => {
    await fillIn()
    next()
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
    expect(alert.mock.lastCall?.[0]).not.toBe(en.error)
    expect(await screen.findByRole('button', { name: en.next })).toBeOnTheScreen()
  })
})

describe('the consent of a new customer', () => {
  async function openStep() {
    await acceptCode()
    const areas = {
      province: { label: 'Bangkok', value: 10 },
      district: { label: 'Pathum Wan', value: 1007 },
      subdistrict: { label: 'Lumphini', value: 100704 },
    }
    const none = { building: '', alley: '', street: '', deliveryRemark: '' }
    const registerModel = await register(household, lumphini, { houseNumber: '1', areas, ...none })
    const Step = (props: ScreenProps<'SignUpSuccess'>) => (
      <>
        <RegistrationConsentScreen {...props} />
        <ConsentManager />
      </>
    )
    open('SignUpSuccess', Step, { registerModel })
  }

  it('opens the app when it is saved, even if later requests fail', async () => {
    await openStep()
    disturb({ path: '*/UserAuth', effect: 'fail' })
    press(en.button.accept)
    await waitFor(() => expect(navigation.reset).toHaveBeenCalledTimes(1), { timeout: 4000 })
    expect(backEnd.world.customers.at(-1)?.record.consent_policy_status).toBe('ACCEPT')
  })

  it('is not asked again on the market after a refusal', async () => {
    useUserConsentStore.getState().resetUserConsentStore()
    await openStep()
    const asked = () => dialogFor(useModalManagerStore.getState().modalList, 'Market')
    expect(asked()).toBe('CONSENT')
    press(en.button.decline)
    await waitFor(() => expect(navigation.reset).toHaveBeenCalledTimes(1), { timeout: 4000 })
    expect(asked()).toBeUndefined()
  })

  it('has no way back into the registration', async () => {
    await openStep()
    expect(screen.getByRole('button', { name: en.button.decline })).toBeOnTheScreen()
    expect(screen.queryByRole('button', { name: en.back })).not.toBeOnTheScreen()
    act(() => expect(pressHardwareBack()).toBe(true))
    expect(navigation.goBack).not.toHaveBeenCalled()
  })

  it('is asked again on the market when it cannot be saved', async () => {
    useUserConsentStore.getState().resetUserConsentStore()
    disturb({ path: '*/SavePolicy', effect: 'fail' })
    await openStep()
    press(en.button.accept)
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
    expect(navigation.reset).not.toHaveBeenCalled()
    const [title, , [ok] = []] = alert.mock.lastCall!
    expect([title, ok.text]).toEqual([en.error, en.ok])
    act(() => ok.onPress?.())
    expect(navigation.reset).toHaveBeenCalledWith({ index: 0, routes: [{ name: 'Main' }] })
    expect(dialogFor(useModalManagerStore.getState().modalList, 'Market')).toBe('CONSENT')
  })

  it('signs out the former customer first', async () => {
    await signInAs('restaurant')
    forgetRecordedCalls()
    await openStep()
    const { accountList, auths } = store.getState()
    expect(auths.authModel.data.email).toBe(household.email)
    expect(accountList.filter(({ is_active }) => is_active)).toMatchObject([
      { data: { email: household.email } },
    ])
    const calls = recordedCalls('engagement').map(({ call }) => call)
    expect(calls.indexOf('logout')).toBeLessThan(calls.indexOf('identifyUser'))
    expect(calls).toContain('logout')
  })

  it('is not asked without a registration', () => {
    open('SignUpSuccess', RegistrationConsentScreen, {})
    expect(navigation.replace).toHaveBeenCalledWith('Welcome')
  })
})
