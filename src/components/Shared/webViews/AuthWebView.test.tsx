import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { pressHardwareBack } from '../../../platform/hardwareBack'
import { type SignInReply, resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { en } from '../../../strings/texts'
import { AuthWebView } from './AuthWebView'

let mockIsFocused = true
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockIsFocused }))

const asked = jest.fn(async (_address: string, _request: RequestInit) => new Response())
const uri = 'https://web.test/webview/auth?redirectUrl=user/payment'

beforeEach(() => {
  asked.mockClear()
  jest.spyOn(globalThis, 'fetch').mockImplementation(asked as typeof fetch)
})

const headersOfPage = async () => {
  render(<AuthWebView source={{ uri }} />)
  await act(async () => {})
  const [address, request] = asked.mock.calls[0] ?? []
  expect(address).toBe(uri)
  return request?.headers
}

it('opens a page as the signed-in customer, and without a name for a guest', async () => {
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

it('takes the back button only while its screen has the focus', async () => {
  mockIsFocused = true
  const view = render(<AuthWebView source={{ uri }} />)
  await act(async () => {})
  expect(pressHardwareBack()).toBe(true)

  mockIsFocused = false
  view.rerender(<AuthWebView source={{ uri }} style={{}} />)
  expect(pressHardwareBack()).toBe(false)
})

it('offers to try again when the page cannot be reached', async () => {
  store.dispatch(updateStrings('en'))
  asked.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  render(
    <Provider store={store}>
      <AuthWebView source={{ uri }} />
    </Provider>,
  )

  fireEvent.press(await screen.findByText(en.tryAgain))
  await act(async () => {})
  expect(screen.queryByText(en.error)).toBeNull()
  expect(asked).toHaveBeenCalledTimes(2)
})
