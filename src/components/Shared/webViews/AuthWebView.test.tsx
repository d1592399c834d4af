import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { pressHardwareBack } from '../../../platform/hardwareBack'
import { type SignInReply, resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { en } from '../../../strings/texts'
import { AuthWebView } from './AuthWebView'

let mockIsFocused = true
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}))

const asked = jest.fn(async (_address: string, _request: RequestInit) => new Response())
const uri = 'https://web.test/webview/auth?redirectUrl=user/payment'

beforeEach(() => {
  asked.mockClear()
  jest.spyOn(globalThis, 'fetch').mockImplementation(asked as typeof fetch)
})

const page = () => (
  <Provider store={store}>
    <AuthWebView source={{ uri }} />
  </Provider>
)

const headersOfPage = async () => {
  render(page())
  await act(async () => {})
  const [address, request] = asked.mock.calls[0] ?? []
  expect(address).toBe(uri)
  return request?.headers
}

it('opens a page with the token of the signed-in customer, and without one for a guest', async () => {
  expect(await headersOfPage()).toEqual({
    client_type: 'webview',
    os: 'android',
    device_id: expect.any(String),
    unique_id: expect.any(String),
    brand: '',
    model: expect.any(String),
    app_version: expect.any(String),
  })
  asked.mockClear()
  const session = { is_success: true, data: { token: 'secret', grading: {} } } as SignInReply
  store.dispatch(resetAuthAction(session))
  expect(await headersOfPage()).toHaveProperty('Authorization', 'Bearer secret')
})

it('replaces the page of a former customer when another one signs in', async () => {
  const signIn = (user_id: number, token: string) =>
    store.dispatch(
      resetAuthAction({ is_success: true, data: { user_id, token, grading: {} } } as SignInReply),
    )
  signIn(7, 'first')
  render(page())
  await act(async () => {})
  await act(async () => void signIn(8, 'second'))
  const tokens = asked.mock.calls.map(([, { headers }]) =>
    new Headers(headers).get('Authorization'),
  )
  expect(tokens).toEqual(['Bearer first', 'Bearer second'])
})

it('handles the back button only while its screen has the focus', async () => {
  mockIsFocused = true
  const view = render(page())
  await act(async () => {})
  expect(pressHardwareBack()).toBe(true)

  mockIsFocused = false
  view.rerender(page())
  expect(pressHardwareBack()).toBe(false)
})

it('offers to try again when the page cannot be reached', async () => {
  store.dispatch(updateStrings('en'))
  asked.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  render(page())

  fireEvent.press(await screen.findByText(en.tryAgain))
  await act(async () => {})
  expect(screen.queryByText(en.error)).toBeNull()
  expect(asked).toHaveBeenCalledTimes(2)
})
