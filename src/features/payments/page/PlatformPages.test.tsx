import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import type { createBackEnd } from '../../../../backend/server'
import { WEBVIEW_ENDPOINT } from '../../../core/config'
import * as links from '../../../platform/links'
import type { WebViewProps } from '../../../platform/webView'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { RefundWebViewScreen, UploadInvoiceScreen } from './PlatformPages'

let mockPage: WebViewProps
jest.mock('../../../platform/webView', () => ({
  WebView: (page: WebViewProps) => {
    mockPage = page
    return null
  },
}))

const goBack = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

type StartLoad = Parameters<NonNullable<WebViewProps['onShouldStartLoadWithRequest']>>[0]
const loads = (url: string) => mockPage.onShouldStartLoadWithRequest?.({ url } as StartLoad)
const leave = () => fireEvent.press(screen.getByRole('button', { name: en.back }))

beforeEach(async () => {
  backEnd = startApp()
  await signInAs('restaurant')
  goBack.mockClear()
})

it('goes back from the payment page to the refund page, and from there closes the screen', async () => {
  openScreen('CreditNote', RefundWebViewScreen, { navigation: { goBack } })
  const arrive = (path: string) => {
    const place = { url: WEBVIEW_ENDPOINT + path, loading: false }
    act(() => mockPage.onNavigationStateChange?.(place as never))
  }
  arrive('en/user/payment')
  expect(screen.getByText(en.payment)).toBeOnTheScreen()
  leave()
  expect(screen.getByText(en.requestARefund)).toBeOnTheScreen()
  expect(goBack).not.toHaveBeenCalled()

  arrive('en/user/refund')
  await waitFor(() => {
    leave()
    expect(goBack).toHaveBeenCalledTimes(1)
  })
})

it('opens documents outside the app', () => {
  const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue()
  openScreen('UploadInvoiceScreen', UploadInvoiceScreen)
  const paper = 'https://files.example/mvl-public-documents/7.pdf'
  expect([loads(paper), loads(`${WEBVIEW_ENDPOINT}user/invoice/amazon/upload`)]).toEqual([
    false,
    true,
  ])
  expect(openUrl.mock.calls).toEqual([[paper]])
})

it('deducts a refunded credit only once from the credit that pays invoices', async () => {
  const { app, world } = backEnd
  const [customer] = world.customers
  const headers = { Cookie: `web_session=${world.sessions.open(customer)}` }
  customer.record.cn_balance = 300
  customer.refundBalance = 240
  for (let request = 0; request < 2; request += 1) {
    await app.request('/user/refund', { method: 'POST', headers, body: new FormData() })
  }
  expect(customer).toMatchObject({ refundBalance: 0, record: { cn_balance: 60 } })
  expect(world.refunds).toEqual([{ buyerId: customer.record.user_id, amount: 240 }])
})
