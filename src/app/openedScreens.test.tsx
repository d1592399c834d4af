import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native'
import { startTransition, useEffect, useState } from 'react'
import { DeviceEventEmitter, StyleSheet, TextInput, View } from 'react-native'
import { Provider } from 'react-redux'

import { NavigationService } from '../core/NavigationService'
import type { RouteName, ScreenNavigation, ScreenProps } from '../core/routes'
import * as device from '../platform/device'
import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import * as restart from '../platform/restart'
import { store } from '../state/store'
import { en } from '../strings/texts'
import { startApp } from '../testing'
import { AppNavigator } from './AppNavigator'
import { loadLaterCode } from './laterCode'

let mockIsOffline = false
const mockDrawn: string[] = []
const mockSpoilt = new Set<string>()
const mockOpened = new Map<string, ScreenNavigation>()

jest.mock('../platform/aboveKeyboard', () => jest.requireActual('../platform/aboveKeyboard.tsx'))
jest.mock('./firstScreens', () => ({ firstScreens: {} }))
jest.mock('./screens', () => {
  if (mockIsOffline) throw new Error('No connection')
  const { Text } = jest.requireActual('react-native')
  function Screen({ navigation, route: { name } }: ScreenProps<RouteName>) {
    mockDrawn.push(name)
    mockOpened.set(name, navigation)
    if (mockSpoilt.has(name)) throw new Error(`No ${name}`)
    return <Text testID="screen">{name}</Text>
  }
  return { screens: new Proxy({}, { get: () => () => Screen }) }
})

function openNavigator() {
  startApp()
  const container = createNavigationContainerRef<ParamListBase>()
  render(
    <Provider store={store}>
      <NavigationContainer
        ref={container}
        onReady={() => NavigationService.setTopLevelNavigator(container)}
      >
        <AppNavigator signedIn />
      </NavigationContainer>
      <DrawnAhead />
    </Provider>,
  )
  return container
}

async function openApp() {
  await loadLaterCode()
  const container = openNavigator()
  expect(await screen.findByTestId('screen')).toBeOnTheScreen()
  return container
}

let drawAhead: () => void

/** A screen that draws many parts in advance, one after the other. */
function DrawnAhead() {
  const [pieces, setPieces] = useState(0)
  useEffect(() => {
    mockDrawn.push('piece')
    drawAhead = () => startTransition(() => setPieces(pieces + 1))
    if (pieces > 0 && pieces < 20) drawAhead()
  }, [pieces])
  return null
}

// This must be the first test, since the code of the screens is loaded only once.
it('draws a screen when its code is loaded, before anything that is drawn in advance', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  mockIsOffline = true
  const loadNewRelease = jest.spyOn(restart, 'loadNewRelease').mockResolvedValue()
  openNavigator()
  const pressTryAgain = async () =>
    fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))
  await pressTryAgain()
  expect(loadNewRelease).not.toHaveBeenCalled()
  await waitFor(() => expect(loadNewRelease).toHaveBeenCalledTimes(1))

  mockIsOffline = false
  await pressTryAgain()
  drawAhead()
  expect(await screen.findByTestId('screen')).toBeOnTheScreen()
  await waitFor(() => expect(mockDrawn.at(-1)).toBe('piece'))
})

it('replaces the screen that asks for it, not one that was opened over it', async () => {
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

it('keeps the rest of the app running when a screen cannot be drawn', async () => {
  // React logs every error that an error boundary catches.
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

it('ends the screen in front above the keyboard on an iPhone', async () => {
  const os = jest.spyOn(device, 'deviceOs').mockReturnValue('ios')
  const focus = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as never)
  jest.mocked(View.prototype.measureInWindow).mockImplementation((tell) => tell(0, 0, 400, 800))
  await openApp()
  act(() => NavigationService.navigateByName('Coin'))
  const endCoordinates = { screenX: 0, screenY: 500, width: 400, height: 300 }
  await act(
    async () => void DeviceEventEmitter.emit('keyboardWillShow', { duration: 0, endCoordinates }),
  )
  const lifted = screen
    .UNSAFE_getAllByType(View)
    .filter(({ props }) => StyleSheet.flatten(props.style)?.paddingBottom === 300)
  expect(lifted.map((view) => within(view).getByTestId('screen').props.children)).toEqual(['Coin'])
  os.mockRestore()
  focus.mockRestore()
})
