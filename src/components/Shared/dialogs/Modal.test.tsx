import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen, within } from '@testing-library/react-native'
import { DeviceEventEmitter, Modal as PlatformModal, StyleSheet, Text, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'

import * as device from '../../../platform/device'
import { Modal } from './Modal'

jest.mock('../../../platform/aboveKeyboard', () =>
  jest.requireActual('../../../platform/aboveKeyboard.tsx'),
)
jest.mock('../../../platform/motion', () => ({
  GestureHandlerRootView: jest.requireActual('react-native-gesture-handler').GestureHandlerRootView,
}))

function Page({ open }: { open: string[] }) {
  return ['search', 'order placed'].map((name) => (
    <Modal key={name} testID={name} visible={open.includes(name)}>
      <Text>{name}</Text>
    </Modal>
  ))
}

afterEach(() => jest.restoreAllMocks())

it('shows one modal at a time on iOS, the second once the first has left', () => {
  jest.useFakeTimers()
  jest.spyOn(device, 'deviceOs').mockReturnValue('ios')
  render(<Page open={['search', 'order placed']} />)
  expect(screen.getByText('search')).toBeVisible()
  expect(screen.queryByText('order placed')).toBeNull()

  // A modal that opens again while it is closing remains the only one.
  screen.rerender(<Page open={['order placed']} />)
  screen.rerender(<Page open={['search', 'order placed']} />)
  act(() => jest.runAllTimers())
  expect(screen.getByText('search')).toBeVisible()
  expect(screen.queryByText('order placed')).toBeNull()

  screen.rerender(<Page open={['order placed']} />)
  expect(screen.queryByText('order placed')).toBeNull()
  act(() => jest.runAllTimers())
  expect(screen.getByText('order placed')).toBeVisible()
})

it('is hidden with its screen while a link has opened another one', () => {
  const Stack = createNativeStackNavigator<{ form: undefined; other: undefined }>()
  const navigation = createNavigationContainerRef<{ form: undefined; other: undefined }>()
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="form">{() => <Page open={['search']} />}</Stack.Screen>
        <Stack.Screen name="other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  )
  expect(screen.getByText('search')).toBeVisible()

  act(() => navigation.navigate('other'))
  expect(screen.queryByText('search', { includeHiddenElements: true })).toBeNull()

  act(() => navigation.goBack())
  expect(screen.getByText('search')).toBeVisible()
})

it('rotates with the phone, receives gestures and ends above the keyboard, as the app does', async () => {
  jest.mocked(View.prototype.measureInWindow).mockImplementation((tell) => tell(0, 0, 400, 800))
  render(
    <Modal>
      <Text>search</Text>
    </Modal>,
  )
  const modal = screen.UNSAFE_getByType(PlatformModal)
  // On an iPhone, a modal without `supportedOrientations` stays in portrait.
  expect(modal.props.supportedOrientations).toEqual(expect.arrayContaining(['landscape']))
  // Android draws a modal in a window of its own, which needs its own root for gestures.
  const inside = within(modal.findByType(GestureHandlerRootView))
  expect(inside.getByText('search')).toBeVisible()
  const endCoordinates = { screenX: 0, screenY: 500, width: 400, height: 300 }
  await act(async () => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates }))
  const ends = inside.UNSAFE_getAllByType(View).map(({ props }) => StyleSheet.flatten(props.style))
  expect(ends).toContainEqual({ flex: 1, paddingBottom: 300 })
})
