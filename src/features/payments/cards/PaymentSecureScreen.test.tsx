import { fireEvent, render, screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { Provider } from 'react-redux'

import type { ScreenProps } from '../../../core/routes'
import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { en } from '../../../strings/texts'
import { PaymentSecureScreen } from './PaymentSecureScreen'

let mockSystem: 'android' | 'ios'
jest.mock('../../../platform/webView', () => jest.requireActual('../../../platform/webView.tsx'))
jest.mock('react-native-webview', () => ({
  WebView: (page: object) => {
    const { createElement } = jest.requireActual('react')
    const path = `react-native-webview/lib/WebView.${mockSystem}`
    return createElement(jest.requireActual(path).default, { ...page, testID: 'page' })
  },
}))
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({ default: {} }))

const url = 'https://bank.test/check'

it.each(['ios', 'android'] as const)(
  'shows on %s that a page of the bank is loading, but not for a link within the page',
  (system) => {
    mockSystem = system
    jest.replaceProperty(Platform, 'OS', system)
    store.dispatch(updateStrings('en'))
    const props = { navigation: { goBack: jest.fn() }, route: { params: { url } } }
    render(
      <Provider store={store}>
        <PaymentSecureScreen {...(props as unknown as ScreenProps<'PaymentSecure'>)} />
      </Provider>,
    )
    const tell = (event: string, news: object = {}) =>
      fireEvent(screen.getByTestId('page'), event, { nativeEvent: { url, ...news } })
    const canLeave = () => {
      props.navigation.goBack.mockClear()
      fireEvent.press(screen.getByRole('button', { name: en.back }))
      return props.navigation.goBack.mock.calls.length > 0
    }

    tell('loadingProgress', { progress: 0.1 })
    tell('loadingStart')
    expect(canLeave()).toBe(false)
    tell('loadingProgress', { progress: 1 })
    tell('loadingFinish')
    expect(canLeave()).toBe(true)
    // A link within the page reports a start, but never an end.
    tell('loadingStart', { url: `${url}#code` })
    expect(canLeave()).toBe(true)
  },
)
