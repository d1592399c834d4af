import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationService } from '../core/NavigationService'
import type { RouteName, ScreenNavigation, ScreenProps } from '../core/routes'
import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import { store } from '../state/store'
import { en } from '../strings/texts'
import { startApp } from '../testing'
import { AppNavigator } from './AppNavigator'
import { loadLaterScreens } from './openedScreens'

const mockSpoilt = new Set<string>()
const mockOpened = new Map<string, ScreenNavigation>()

jest.mock('./firstScreens', () => ({ firstScreens: {} }))
jest.mock('./screens', () => {
  const { Text } = jest.requireActual('react-native')
  function Screen({ navigation, route: { name } }: ScreenProps<RouteName>) {
    mockOpened.set(name, navigation)
    if (mockSpoilt.has(name)) throw new Error(`No ${name}`)
    return <Text testID="screen">{name}</Text>
  }
  return { screens: new Proxy({}, { get: () => () => Screen }) }
})

async function openApp() {
  startApp()
  await loadLaterScreens()
  const container = createNavigationContainerRef<ParamListBase>()
  render(
    <Provider store={store}>
      <NavigationContainer
        ref={container}
        onReady={() => NavigationService.setTopLevelNavigator(container)}
      >
        <AppNavigator signedIn />
      </NavigationContainer>
    </Provider>,
  )
  expect(await screen.findByTestId('screen')).toBeOnTheScreen()
  return container
}

it('puts a screen in the place of the one that asks, not of what lies in front of it', async () => {
  const container = await openApp()
  act(() => NavigationService.navigateByName('SearchProductResult'))
  act(() => NavigationService.navigateByName('Cart'))
  act(() => mockOpened.get('SearchProductResult')?.replace('ProductDetail', { item_id: '1' }))
  expect(container.getCurrentRoute()?.name).toBe('Cart')
  act(() => void NavigationService.goBack())
  expect(container.getCurrentRoute()).toMatchObject({
    name: 'ProductDetail',
    params: { item_id: '1' },
  })
})

it('leaves the rest of the app alone when a screen cannot be drawn', async () => {
  // React tells of every error that a guard catches.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  await openApp()
  forgetRecordedCalls()

  mockSpoilt.add('Cart')
  act(() => NavigationService.navigateByName('Cart'))
  expect(screen.getByText(en.error)).toBeOnTheScreen()
  expect(recordedCalls('crashReporting').map(({ args }) => args)).toEqual([
    [new Error('No Cart'), 'Handled'],
  ])

  fireEvent.press(screen.getByRole('button', { name: en.tryAgain }))
  expect(screen.getByText(en.error)).toBeOnTheScreen()
  mockSpoilt.clear()
  fireEvent.press(screen.getByRole('button', { name: en.tryAgain }))
  expect(screen.getByText('Cart')).toBeOnTheScreen()

  mockSpoilt.add('ProductDetail')
  act(() => NavigationService.navigateByName('ProductDetail'))
  fireEvent.press(screen.getByLabelText(en.back))
  await waitFor(() => expect(screen.getByText('Cart')).toBeOnTheScreen())
})
