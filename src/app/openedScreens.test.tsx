import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationService } from '../core/NavigationService'
import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import { store } from '../state/store'
import { en } from '../strings/texts'
import { startApp } from '../testing'
import { AppNavigator } from './AppNavigator'
import { loadLaterScreens } from './openedScreens'

const mockSpoilt = new Set<string>()

jest.mock('./firstScreens', () => ({ firstScreens: {} }))
jest.mock('./screens', () => {
  const { Text } = jest.requireActual('react-native')
  function Screen({ route: { name } }: { route: { name: string } }) {
    if (mockSpoilt.has(name)) throw new Error(`No ${name}`)
    return <Text testID="screen">{name}</Text>
  }
  return { screens: new Proxy({}, { get: () => () => Screen }) }
})

it('leaves the rest of the app alone when a screen cannot be drawn', async () => {
  startApp()
  await loadLaterScreens()
  // React tells of every error that a guard catches.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  forgetRecordedCalls()
  const container = createNavigationContainerRef()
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
