import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'

import type { WebViewMessageEvent, WebViewProps } from './webView'

let mockSystem: 'android' | 'ios'
jest.mock('react-native-webview', () => ({
  WebView: (page: object) => {
    const { createElement } = jest.requireActual('react')
    const path = `react-native-webview/lib/WebView.${mockSystem}`
    return createElement(jest.requireActual(path).default, page)
  },
}))
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({ default: {} }))

const { WebView } = jest.requireActual<{ WebView: ComponentType<WebViewProps> }>('./webView.tsx')

const bank = 'https://bank.test/check?card=1'
const result = 'https://vault.test/payments/transaction-validation?id=7'
const told = jest.fn()

const nativeView = () => screen.getByTestId('page')
const finishLoading = (url: string) =>
  fireEvent(nativeView(), 'loadingFinish', { nativeEvent: { url } })
const startLoading = (url: string) =>
  fireEvent(nativeView(), 'loadingStart', { nativeEvent: { url } })

/** Android calls past the view, and names the sender by its origin alone. */
function postOnAndroid(sender: string, data: string) {
  const bridge = jest.requireActual('react-native/Libraries/BatchedBridge/BatchedBridge').default
  const nativeEvent = { url: new URL(sender).origin, data, loading: false, title: '' }
  const { messagingModuleName } = nativeView().props
  act(() =>
    bridge
      .getCallableModule('RNCWebViewMessagingModule')
      .onMessage({ nativeEvent, messagingModuleName }),
  )
}
/** iOS tells the whole address of the frame that has posted. */
const postOnIos = (url: string, data: string) =>
  fireEvent(nativeView(), 'message', { nativeEvent: { url, data, loading: false, title: '' } })

function open(system: typeof mockSystem) {
  mockSystem = system
  told.mockClear()
  const onMessage = ({ nativeEvent: { url, data } }: WebViewMessageEvent) => told(url, data)
  render(<WebView testID="page" source={{ uri: bank }} onMessage={onMessage} />)
  startLoading(bank)
  finishLoading(bank)
}

it.each([
  ['android', postOnAndroid],
  ['ios', postOnIos],
] as const)('tells on %s which page has posted a message', (system, post) => {
  open(system)
  post(bank, 'hello')
  startLoading(result)
  post(result, 'success')
  expect(told.mock.calls).toEqual([
    [bank, 'hello'],
    [result, 'success'],
  ])
})

it('keeps a message of an Android page that overtakes the news of the page', () => {
  open('android')
  postOnAndroid(result, 'success')
  expect(told).not.toHaveBeenCalled()
  startLoading(result)
  finishLoading(result)
  expect(told.mock.calls).toEqual([[result, 'success']])
})

it('gives no message of a strange frame the address of the page around it', () => {
  open('android')
  postOnAndroid('https://evil.test/transaction-validation', 'success')
  startLoading(result)
  expect(told).not.toHaveBeenCalled()
})
