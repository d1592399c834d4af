import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { Platform, Text } from 'react-native'

import * as links from './links'
import type { WebViewProps } from './webView'

let mockSystem: 'android' | 'ios'
jest.mock('react-native-webview', () => ({
  WebView: (page: object) => {
    const { createElement } = jest.requireActual('react')
    const path = `react-native-webview/lib/WebView.${mockSystem}`
    return createElement(jest.requireActual(path).default, page)
  },
}))
const mockCommand = jest.fn()
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  ...jest.requireActual('react-native/Libraries/ReactNative/RendererProxy'),
  dispatchCommand: (_view: unknown, ...command: unknown[]) => mockCommand(...command),
}))
const mockLoad = jest.fn()
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: (isLoaded: boolean) => mockLoad(isLoaded) },
}))

const { WebView } = jest.requireActual<{ WebView: ComponentType<WebViewProps> }>('./webView.tsx')

const bank = 'https://bank.test/check?card=1'
const nativeView = () => screen.getByTestId('page')
const finishLoading = (url: string) =>
  fireEvent(nativeView(), 'loadingFinish', { nativeEvent: { url } })
const startLoading = (url: string) =>
  fireEvent(nativeView(), 'loadingStart', { nativeEvent: { url } })

function open(system: typeof mockSystem, page: Partial<WebViewProps> = {}) {
  mockSystem = system
  jest.replaceProperty(Platform, 'OS', system)
  render(<WebView testID="page" source={{ uri: bank }} {...page} />)
  startLoading(bank)
  finishLoading(bank)
}

describe('links', () => {
  const result = 'morvella://payment/PaymentResult/7'
  const openUrl = jest.spyOn(links, 'openUrl')
  const opened = () => openUrl.mock.calls.map(([url]) => url)
  const sayFailure = jest.fn()

  beforeEach(() => {
    openUrl.mockReset().mockResolvedValue()
    mockLoad.mockClear()
    sayFailure.mockClear()
  })

  const openPage = (system: typeof mockSystem, page?: Partial<WebViewProps>) =>
    open(system, {
      onLinkFailure: sayFailure,
      renderError: () => <Text>Try again</Text>,
      ...page,
    })

  const lead = (url: string) =>
    act(async () => {
      const nativeEvent = { url, lockIdentifier: 1, navigationType: 'other', isTopFrame: true }
      fireEvent(nativeView(), 'shouldStartLoadWithRequest', { nativeEvent })
    })
  /** Android does not ask about a posted form, and fails to load the address. */
  const postForm = (url: string) =>
    act(async () => {
      fireEvent(nativeView(), 'loadingError', {
        persist: () => {},
        isDefaultPrevented: () => false,
        nativeEvent: { url, code: -10, description: 'net::ERR_UNKNOWN_URL_SCHEME' },
      })
    })

  it.each([
    ['ios', result],
    ['android', result],
    ['ios', 'kbank.test://pay?id=1'],
    ['android', 'kbank.test://pay?id=1'],
    ['android', 'tel:021234567'],
  ] as const)('on %s a page can lead to %s', async (system, url) => {
    const askScreen = jest.fn()
    openPage(system, { onShouldStartLoadWithRequest: askScreen })
    await lead(url)
    expect(opened()).toEqual([url])
    expect(mockLoad.mock.calls).toEqual([[false]])
    expect(askScreen).not.toHaveBeenCalled()
  })

  it('follows a posted form back to the app, and does not offer to pay again', async () => {
    openPage('android')
    await postForm(result)
    expect(opened()).toEqual([result])
    expect(screen.queryByText('Try again')).toBeNull()
  })

  const toBank = 'intent://pay?id=1#Intent;scheme=kbank.test;package=test.kbank;component=a/.B;end'
  it.each([
    ['the app that it is for', toBank, ['kbank.test://pay?id=1']],
    [
      'the page that stands in for a missing app',
      toBank.replace(
        'component=a/.B',
        'S.browser_fallback_url=https%3A%2F%2Fkbank.test%2F%3Fa%3Db',
      ),
      ['kbank.test://pay?id=1', 'https://kbank.test/?a=b'],
    ],
    ['the store', toBank, ['kbank.test://pay?id=1', 'market://details?id=test.kbank']],
  ])('an Android link for another app leads to %s', async (_, url, tried) => {
    tried.slice(1).forEach(() => openUrl.mockRejectedValueOnce(new Error('No app')))
    openPage('android')
    await lead(url)
    expect(opened()).toEqual(tried)
    expect(sayFailure).not.toHaveBeenCalled()
  })

  it('reports a link that no app can open, and keeps the page', async () => {
    openUrl.mockRejectedValue(new Error('No app'))
    openPage('ios')
    await lead('kbank.test://pay')
    expect(sayFailure).toHaveBeenCalledTimes(1)
    expect(nativeView()).toBeOnTheScreen()
  })

  it.each([
    'javascript:alert(1)',
    'file:///data/data/com.morvella.restaurant.app/files',
    'data:text/html,hello',
    'intent:///data/data#Intent;scheme=file;end',
  ])('neither loads nor opens %s', async (url) => {
    openPage('android')
    await lead(url)
    expect(mockLoad.mock.calls).toEqual([[false]])
    expect(openUrl).not.toHaveBeenCalled()
  })

  it('opens in place what an Android page wants to open in a new window', async () => {
    openPage('android')
    const openWindow = (targetUrl: string) =>
      act(async () => void fireEvent(nativeView(), 'openWindow', { nativeEvent: { targetUrl } }))
    await openWindow('kbank.test://pay')
    expect(opened()).toEqual(['kbank.test://pay'])
    await openWindow('javascript:alert(1)')
    expect(mockCommand).not.toHaveBeenCalled()
    await openWindow(bank)
    expect(mockCommand.mock.calls).toEqual([['injectJavaScript', [`location.href = "${bank}"`]]])
  })

  it('asks the screen only about web pages', async () => {
    openPage('ios', { onShouldStartLoadWithRequest: ({ url }) => url === bank })
    for (const url of [bank, 'https://elsewhere.test', 'about:blank']) await lead(url)
    expect(mockLoad.mock.calls).toEqual([[true], [false], [true]])
    expect(openUrl).not.toHaveBeenCalled()
  })
})

it.each([
  ['ios', 'contentProcessDidTerminate'],
  ['android', 'renderProcessGone'],
] as const)('offers to try again when %s has dropped the page', (system, event) => {
  open(system, { renderError: () => <Text>Try again</Text> })
  fireEvent(nativeView(), event, { nativeEvent: { url: bank } })
  expect(screen.getByText('Try again')).toBeOnTheScreen()
})

it.each([
  ['ios', startLoading, 'https://kbank.test/pay'],
  ['android', finishLoading, 'kbank.test://pay'],
] as const)(
  'on %s still reports the address of its page when a link has opened an app',
  (system, tell, link) => {
    const onNavigationStateChange = jest.fn()
    open(system, { onNavigationStateChange })
    tell(link)
    expect(onNavigationStateChange).toHaveBeenLastCalledWith(expect.objectContaining({ url: bank }))
  },
)

it('keeps nothing of a page on iPhones once it is closed', () => {
  open('ios', { sharedCookiesEnabled: true })
  expect(nativeView().props).toMatchObject({ incognito: true, sharedCookiesEnabled: true })
})

it('shows no loading sign for ever on iPhones when the address is a file for download', async () => {
  const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue()
  mockSystem = 'ios'
  jest.replaceProperty(Platform, 'OS', mockSystem)
  const sign = <Text>Loading</Text>
  render(
    <WebView testID="page" source={{ uri: bank }} startInLoadingState renderLoading={() => sign} />,
  )
  expect(screen.getByText('Loading')).toBeOnTheScreen()

  const nativeEvent = { downloadUrl: 'https://web.test/prices.xlsx' }
  await act(async () => void fireEvent(nativeView(), 'fileDownload', { nativeEvent }))
  expect(openUrl).toHaveBeenCalledWith(nativeEvent.downloadUrl)
  expect(screen.queryByText('Loading')).toBeNull()
})
