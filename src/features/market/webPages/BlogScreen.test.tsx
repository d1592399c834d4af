import { act, fireEvent, screen } from '@testing-library/react-native'

import { BLOG_WEBVIEW } from '../../../core/config'
import { Alert } from '../../../platform/alert'
import * as links from '../../../platform/links'
import type { WebViewProps } from '../../../platform/webView'
import { en } from '../../../strings/texts'
import { openScreen, startApp } from '../../../testing'
import { blogAddress } from './blogAddresses'
import { BlogScreen } from './BlogScreen'

let mockPage: WebViewProps
jest.mock('../../../platform/webView', () => ({
  WebView: (page: WebViewProps) => {
    mockPage = page
    return null
  },
}))

const goBack = jest.fn()
const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue()
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

type Request = Parameters<NonNullable<WebViewProps['onShouldStartLoadWithRequest']>>[0]
const press = (url: string) => mockPage.onShouldStartLoadWithRequest?.({ url } as Request)

it.each([
  ['', ''],
  ['recipes/tom-yum', 'recipes/tom-yum'],
  ['../user/payment', ''],
  ['a/%2e%2E/user', ''],
  ['a\\..\\..\\user', ''],
  ['a%2f..%2f..%2fuser', ''],
  ['a/..?b', ''],
  ['a/.\t./..\n/user', ''],
  ['100%', ''],
])('never leads out of the blog: %j', (path, shown) => {
  expect(blogAddress(path)).toBe(BLOG_WEBVIEW + shown)
})

it('opens articles in the blog, closes it for links to the shop, and opens other links outside the app', async () => {
  startApp()
  openScreen('BlogScreen', BlogScreen, { params: { urlPath: '' }, navigation: { goBack } })
  await act(async () => {})
  const platform = new URL(BLOG_WEBVIEW).origin
  expect(press(`${platform}/blog/kitchen/fresh-herbs`)).toBe(true)
  expect(goBack).not.toHaveBeenCalled()
  expect(press(`${platform}/business/market`)).toBe(false)
  expect(goBack).toHaveBeenCalledTimes(1)

  const outside = `https://evil.test/?${platform}/blog/`
  expect(press(outside)).toBe(false)
  expect(openUrl.mock.calls).toEqual([[outside]])
  openUrl.mockRejectedValueOnce(new Error('No browser'))
  await act(async () => void press(outside))
  expect(alert).toHaveBeenCalledWith(
    en.error,
    en.contactCustomerServiceDescription,
    [{ text: en.ok }],
    { cancelable: false },
  )
})

it('closes only the blog when its back button is pressed twice', () => {
  startApp()
  goBack.mockClear()
  openScreen('BlogScreen', BlogScreen, { navigation: { goBack } })
  const back = screen.getAllByLabelText(en.back).at(-1)!
  fireEvent.press(back)
  fireEvent.press(back)
  expect(goBack).toHaveBeenCalledTimes(1)
})
