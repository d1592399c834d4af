import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Hono } from 'hono'

import type { BackEndEnv } from '../../../backend/app'
import { createBackEnd } from '../../../backend/server'
import { connectApp } from '../../../backend/testing'
import { useModalManagerStore } from '../../dialogs/modalStore'
import { Alert } from '../../platform/alert'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { setAccountList } from '../../state/accounts'
import { resetAuthAction } from '../../state/auths'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { openScreen, people, startApp } from '../../testing'
import { Login } from './Login'

const backEnd = createBackEnd()
const { restaurant } = people
const reset = jest.fn()
const market = { index: 0, routes: [{ name: 'Main' }] }
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

async function openLogin(params: { email?: string } = {}) {
  openScreen('Login', Login, { params, navigation: { reset } })
  await idle()
}

/** No request is under way and the e-mail field takes input. */
const idle = () =>
  waitFor(() => {
    expect(store.getState().loadedApi).toBe(true)
    expect(screen.getByLabelText(en.email).props.editable).toBe(true)
  })

async function signIn({ email, password }: { email: string; password: string }) {
  fireEvent.changeText(screen.getByLabelText(en.email), email)
  fireEvent.changeText(screen.getByLabelText(en.password), password)
  fireEvent.press(screen.getByRole('button', { name: en.login }))
  await act(async () => {})
}

beforeEach(() => {
  startApp(backEnd)
  backEnd.world.disturbances.length = 0
  store.dispatch(resetAuthAction({ reset: true }))
  store.dispatch(setAccountList([]))
  forgetRecordedCalls()
  reset.mockClear()
  alert.mockClear()
})

it('signs a customer in, saves the account once, and opens the market', async () => {
  for (const visit of [1, 2]) {
    await openLogin()
    expect(store.getState().auths.authModel.is_success).toBe(false)
    await signIn(restaurant)
    await waitFor(() => expect(reset).toHaveBeenCalledTimes(visit))
    screen.unmount()
  }
  expect(reset).toHaveBeenLastCalledWith(market)
  const { auths, accountList } = store.getState()
  expect(auths.authModel.data.email).toBe(restaurant.email)
  expect(accountList).toMatchObject([{ is_active: true, data: { email: restaurant.email } }])
})

it('signs in with the return key of the password field', async () => {
  await openLogin()
  fireEvent.changeText(screen.getByLabelText(en.email), restaurant.email)
  const password = screen.getByLabelText(en.password)
  fireEvent.changeText(password, restaurant.password)
  fireEvent(password, 'submitEditing')
  await waitFor(() => expect(reset).toHaveBeenCalledWith(market))
})

it('signs out the present customer when it opens, and reports no new sign-in', async () => {
  const data = { ...store.getState().auths.authModel.data, user_id: 101, token: 'token' }
  store.dispatch(resetAuthAction({ is_success: true, messages: [], data }))
  await openLogin({ email: 'known@customer.co' })

  expect(store.getState().auths.authModel.data.token).toBeUndefined()
  expect(screen.getByLabelText(en.email).props.value).toBe('known@customer.co')
  expect(store.getState().accountList).toEqual([])
  const reported = recordedCalls().map(({ call, args }) => [call, ...args])
  expect(reported).toContainEqual(['resetChatUser'])
  expect(reported).toContainEqual(['setUserId', null])
  expect(reported).not.toContainEqual(expect.arrayContaining(['login']))
  expect(reset).not.toHaveBeenCalled()
  expect(alert).not.toHaveBeenCalled()
})

it.each([
  ['', '', [en.requiredFieldIsEmpty1, en.requiredFieldIsEmpty2]],
  ['krua', 'x', [en.pleaseInserttrueEmail]],
  [`${restaurant.email} `, 'x', [en.pleaseInserttrueEmail]],
  [restaurant.email, '', [en.requiredFieldIsEmpty2]],
])('says what is missing in "%s" and "%s"', async (email, password, errors) => {
  await openLogin()
  await signIn({ email, password })
  const allErrors = [en.requiredFieldIsEmpty1, en.requiredFieldIsEmpty2, en.pleaseInserttrueEmail]
  expect(allErrors.filter((error) => screen.queryByText(error))).toEqual(errors)
  expect(alert).not.toHaveBeenCalled()
})

it('shows why the server refused the sign-in, keeps the typed values and can be used again', async () => {
  await openLogin()
  await signIn({ ...restaurant, password: 'wrong' })
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', 'Wrong email or password'))
  await idle()
  expect(screen.getByLabelText(en.email).props.value).toBe(restaurant.email)
  await waitFor(() => expect(screen.queryAllByTestId('loading-overlay').length).toBe(0))

  await signIn(restaurant)
  await waitFor(() => expect(reset).toHaveBeenCalledWith(market))
  expect(alert).toHaveBeenCalledTimes(1)
})

it.each([
  { is_success: false, messages: [] },
  { is_success: false, messages: null },
  { is_success: false, messages: [{}] },
  { is_success: false },
  { is_success: true },
])('shows a general error when the reply has no message and no customer: %j', async (reply) => {
  await openLogin()
  const wordless = new Hono<BackEndEnv>()
  wordless.all('*', (c) => c.json({ data: null, ...reply }))
  connectApp(wordless)
  await signIn(restaurant)
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', en.error))
  expect(store.getState().auths.authModel.is_success).toBe(false)
  expect(store.getState().accountList).toEqual([])
})

it('shows a general error when the server does not reply, and can be used again', async () => {
  await openLogin()
  backEnd.world.disturbances.push({ path: '/baseapi/Auths/Auth', effect: 'cut', times: 1 })
  await signIn(restaurant)
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', en.error))
  await idle()
  await waitFor(() => expect(screen.queryAllByTestId('loading-overlay').length).toBe(0))
  expect(reset).not.toHaveBeenCalled()

  await signIn(restaurant)
  await waitFor(() => expect(reset).toHaveBeenCalledWith(market))
})

it('shows no error of its own when the connection is lost: the network sheet does that', async () => {
  await openLogin()
  backEnd.world.disturbances.push({ path: '/baseapi/Auths/Auth', effect: 'cut', times: 1 })
  const { addModal, removeModal } = useModalManagerStore.getState()
  const networkSheet = { type: 'NETWORK_STATUS', priority: 1, targetRoute: ['All'] } as const
  addModal(networkSheet)
  await signIn(restaurant)
  await idle()
  await waitFor(() => expect(screen.queryAllByTestId('loading-overlay').length).toBe(0))
  expect(alert).not.toHaveBeenCalled()
  removeModal(networkSheet)
})
