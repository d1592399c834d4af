import { render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { LINE_LINK } from '../core/config'
import { openChat } from '../core/openChat'
import { ChatWrapper } from '../engagement/chat'
import { ChatButton } from '../engagement/ChatButton'
import { MarketSearchHeader } from '../features/catalogue/MarketSearchHeader'
import { NotificationScreen } from '../features/notifications/NotificationScreen'
import { recordedCalls } from '../platform/recorder'
import { store } from '../state/store'
import { en } from '../strings/texts'
import { openScreen, signInAs, startApp } from '../testing'

jest.mock('../platform/backEnd', () => {
  delete process.env.EXPO_PUBLIC_BACK_END
  process.env.EXPO_PUBLIC_API_ENDPOINT = 'https://api.morvella.example/'
  return jest.requireActual('../platform/backEnd')
})

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
}

it('offers neither a chat nor notifications, and names another contact', async () => {
  startApp()
  await signInAs('household')
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <ChatWrapper Button={ChatButton}>
          <MarketSearchHeader isShowNotification navigation={{ navigate: jest.fn() }} />
        </ChatWrapper>
      </Provider>
    </SafeAreaProvider>,
  )
  expect(await screen.findByRole('button', { name: en.cart })).toBeOnTheScreen()
  expect(screen.getAllByRole('button')).toHaveLength(1)
  screen.unmount()

  openChat()
  expect(recordedCalls('links').at(-1)?.args).toEqual([LINE_LINK])

  openScreen('NotificationScreen', NotificationScreen)
  expect(await screen.findByText(en.notificationCenter.emptyStateLabel)).toBeOnTheScreen()
})
