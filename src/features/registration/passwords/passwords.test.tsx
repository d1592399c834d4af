import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { Alert } from '../../../platform/alert'
import { pressHardwareBack } from '../../../platform/hardwareBack'
import { resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, people, signInAs, startApp } from '../../../testing'
import { ChangePass } from './ChangePass'
import { ChangeUserPassword } from './ChangeUserPassword'
import { ForgotEmail } from './ForgotEmail'
import { ForgotPassword } from './ForgotPassword'
import { proveReset, requestReset } from './passwordReset'
import { VerifyPass } from './VerifyPass'

// These tests press each button once, so they need no protection against double presses.
jest.mock('../../../core/useSettled', () => ({ useSettled: () => true }))

const { email } = people.household
const other = people.restaurant.email
const newPassword = 'Afterwards1'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const navigate = jest.fn()
const popTo = jest.fn()
const goBack = jest.fn()
const navigation = { navigate, popTo, goBack }
let backEnd = startApp()

const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label, { exact: true }), text)
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const idle = () => waitFor(() => expect(screen.queryAllByTestId('loading-overlay').length).toBe(0))
const typeNewPassword = () => {
  type(en.placeholderNewPassword, newPassword)
  type(en.placeholderConfirmNewPassword, newPassword)
}
const loseAnswer = (path: string, effect: 'cut' | 'dropAnswer' = 'cut') =>
  backEnd.world.disturbances.push({ path, effect, times: 1 })

/**
 * Changes the password, but loses the reply and that of the check, so the app cannot know the
 * result. The second try is refused by the server, because the password has changed.
 */
async function findOutLate(path: string) {
  loseAnswer(path, 'dropAnswer')
  loseAnswer('/baseapi/Auths/Auth')
  press(en.confirm)
  await idle()
  press(en.confirm)
}

beforeEach(() => {
  backEnd = startApp()
  jest.clearAllMocks()
})

it('asks for an e-mail, and continues only when the server knows it', async () => {
  openScreen('ForgotPassword', ForgotPassword, { navigation })
  press(en.next)
  expect(screen.getByText(en.requiredFieldIsEmpty1)).toBeOnTheScreen()

  type(en.email, 'nobody@kitchen.example')
  press(en.next)
  expect(await screen.findByText(/No account has this email/)).toBeOnTheScreen()

  loseAnswer('/baseapi/Auths/ResetPassword')
  type(en.email, ` ${email}`)
  press(en.next)
  await idle()
  expect(await screen.findByText(en.error)).toBeOnTheScreen()
  expect(navigate).not.toHaveBeenCalled()

  press(en.next)
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('VerifyPass', { email: ` ${email}` }))
})

it('sends one code, and continues only with the correct code', async () => {
  openScreen('VerifyPass', VerifyPass, { params: { email }, navigation })
  await screen.findByText(/Ref: \w/)
  const code = backEnd.world.oneTimeCodes.get(email) ?? ''

  for (const incomplete of ['123', '    ']) {
    type(en.verifycode, incomplete)
    press(en.next)
    expect(screen.getByText(en.verifyCodeRequired)).toBeOnTheScreen()
  }
  type(en.verifycode, code === '0000' ? '1111' : '0000')
  press(en.next)
  await waitFor(() => expect(alert).toHaveBeenCalledWith('The code is wrong'))
  await idle()

  loseAnswer('/oms/otp/verify')
  type(en.verifycode, code)
  press(en.next)
  await waitFor(() => expect(alert).toHaveBeenLastCalledWith(en.error))
  await idle()
  expect(navigate).not.toHaveBeenCalled()

  press(en.next)
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('ChangePass'))
  expect(backEnd.world.oneTimeCodes.get(email)).toBe(code)
})

it('shows why no code can be sent', async () => {
  openScreen('VerifyPass', VerifyPass, { params: { email: 'nobody@x.example' }, navigation })
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(`${en.error} 404`, 'No account has this email'),
  )
})

it.each([
  ['no reset', async () => {}],
  ['a reset whose code was not entered', () => requestReset(email)],
  [
    'the code of another e-mail address',
    async () => {
      await requestReset(email)
      proveReset(other)
    },
  ],
  [
    'the code of an earlier reset',
    async () => {
      await requestReset(email)
      proveReset(email)
      await requestReset(email)
    },
  ],
])('sets no new password after %s', async (_, prepare) => {
  await prepare()
  openScreen('ChangePass', ChangePass, { navigation })
  expect(popTo).toHaveBeenCalledWith('ForgotPassword')
  expect(screen.queryByRole('button', { name: en.confirm })).toBeNull()
})

it('sets a new password once, and only when it is strong and typed twice', async () => {
  await requestReset(email)
  proveReset(email)
  backEnd.world.acceptedReceivers.add(email)
  backEnd.world.oneTimeCodes.set(email, '4711')
  openScreen('ChangePass', ChangePass, { navigation })
  const isReady = () =>
    !screen.getByRole('button', { name: en.confirm }).props.accessibilityState.disabled

  type(en.placeholderNewPassword, 'weak')
  type(en.placeholderConfirmNewPassword, 'weak')
  expect(isReady()).toBe(false)
  typeNewPassword()
  expect(isReady()).toBe(true)
  type(en.placeholderNewPassword, `${newPassword}x`)
  expect(screen.getByText(en.confirmPassError)).toBeOnTheScreen()
  expect(isReady()).toBe(false)
  typeNewPassword()

  await findOutLate('/baseapi/Auths/ChangePassword')
  expect(await screen.findByText(en.cpbody)).toBeOnTheScreen()
  expect(alert.mock.calls).toEqual([['', en.error]])
  press(en.ok)
  expect(navigate).toHaveBeenCalledWith('Login')
  expect(backEnd.world.customers[1].password).toBe(newPassword)
  screen.unmount()

  openScreen('ChangePass', ChangePass, { navigation })
  expect(popTo).toHaveBeenCalledWith('ForgotPassword')
})

it('changes a known password, and does not show an earlier success again', async () => {
  await signInAs('household')
  for (const [oldPassword, answer] of [
    ['wrong', 'The current password is wrong'],
    [people.household.password, en.messageBodyChangePasswordSuccess],
  ]) {
    openScreen('ChangeUserPassword', ChangeUserPassword, { navigation })
    typeNewPassword()
    press(en.confirm)
    expect(screen.getByText(en.requiredFieldIsEmpty3)).toBeOnTheScreen()
    type(en.user_old_password, oldPassword)
    press(en.confirm)
    expect(await screen.findByText(new RegExp(answer))).toBeOnTheScreen()
    screen.unmount()
  }
  expect(backEnd.world.customers[1].password).toBe(newPassword)
})

it('reports that a known password was changed although the reply was lost', async () => {
  await signInAs('household')
  openScreen('ChangeUserPassword', ChangeUserPassword, { navigation })
  typeNewPassword()
  type(en.user_old_password, people.household.password)
  await findOutLate('/baseapi/Users/UserChangePassword')
  expect(await screen.findByText(new RegExp(en.messageBodyChangePasswordSuccess))).toBeOnTheScreen()
  expect(screen.queryByText(/The current password is wrong/)).toBeNull()
})

it('finds a forgotten e-mail address by the phone number and signs in with it', async () => {
  openScreen('ForgotEmail', ForgotEmail, { navigation })
  press(en.confirm)
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', 'No account has this phone number'))
  await idle()

  type(en.tel, '0898765432')
  press(en.confirm)
  await waitFor(() =>
    expect(alert).toHaveBeenLastCalledWith(
      en.forgotEmailSuccess,
      email,
      expect.anything(),
      expect.anything(),
    ),
  )
  const [cancel, login] = alert.mock.lastCall?.[2] ?? []
  login?.onPress?.()
  expect(navigate).toHaveBeenCalledWith('Login', { email })
  act(() => cancel?.onPress?.())
  expect(screen.getByLabelText(en.tel).props.value).toBe('')
})

it("goes back with the phone's back button, and does not leave the app", () => {
  store.dispatch(resetAuthAction({ reset: true }))
  openScreen('ForgotPassword', ForgotPassword, { navigation })
  act(() => expect(pressHardwareBack()).toBe(true))
  expect(navigate).toHaveBeenCalledWith('Login')
})

it.each([
  ['ForgotPassword', ForgotPassword],
  ['ForgotEmail', ForgotEmail],
] as const)(
  '%s leads a customer back to where they were, not out of the session',
  async (name, Form) => {
    await signInAs('household')
    openScreen(name, Form as never, { navigation })
    press(en.back)
    expect(goBack).toHaveBeenCalled()
    expect(navigate).not.toHaveBeenCalled()
  },
)
