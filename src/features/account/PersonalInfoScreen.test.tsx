import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { WEBVIEW_ENDPOINT } from '../../core/config'
import type { WebViewMessageEvent, WebViewProps } from '../../platform/webView'
import { updateSetting } from '../../state/settings'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { PersonalInfoScreen } from './PersonalInfoScreen'

let mockPage: WebViewProps
jest.mock('../../platform/webView', () => ({
  WebView: (page: WebViewProps) => {
    mockPage = page
    return null
  },
}))

const goBack = jest.fn()
const page = `${WEBVIEW_ENDPOINT}en/user/account-information`

const post = (status: string, { code = 'SUCCESS', url = page } = {}) => {
  const data = JSON.stringify({ code, data: { action: 'LEAVE_PAGE', status } })
  act(() => mockPage.onMessage?.({ nativeEvent: { url, data } } as WebViewMessageEvent))
}
const leave = () => fireEvent.press(screen.getByRole('button', { name: en.back }))
const question = () => screen.queryByText(en.leaveConfirmation.title)

beforeEach(async () => {
  startApp()
  await signInAs('restaurant')
  goBack.mockClear()
  openScreen('PersonalInfoScreen', PersonalInfoScreen, { navigation: { goBack } })
})

it('opens the page in the language of the app', async () => {
  const address = () => (mockPage.source as { uri: string }).uri
  expect(address()).toBe(`${WEBVIEW_ENDPOINT}en/webview/auth?redirectUrl=${page}`)
  await act(async () => void store.dispatch(updateSetting('langId', 'th')))
  expect(address()).toMatch(/redirectUrl=.*[^n]\/user\/account-information$/)
})

it('asks before it leaves a page with unsaved changes', async () => {
  post('BLOCK', { code: 'WARNING' })
  post('SUCCESS', { url: `https://elsewhere.example/?from=${page}` })
  post('SUCCESS', { code: 'NOT_FOUND' })
  post('')
  leave()
  fireEvent.press(await screen.findByText(en.leaveConfirmation.editButton))
  expect(question()).toBeNull()
  expect(goBack).not.toHaveBeenCalled()

  post('SUCCESS')
  await waitFor(() => {
    leave()
    expect(goBack).toHaveBeenCalledTimes(1)
  })
  expect(question()).toBeNull()
})
