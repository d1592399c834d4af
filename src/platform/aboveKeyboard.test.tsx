import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, Text, TextInput, View } from 'react-native'

import type * as phone from './aboveKeyboard'
import * as device from './device'

const { AboveKeyboard } = jest.requireActual<typeof phone>('./aboveKeyboard.tsx')

// The window is 800 high, and a footer of 50 lies below the page.
const measureInWindow = jest.mocked(View.prototype.measureInWindow)
const show = {
  duration: 250,
  endCoordinates: { screenX: 0, screenY: 500, width: 400, height: 300 },
}
const hide = {
  duration: 250,
  endCoordinates: { screenX: 0, screenY: 800, width: 400, height: 300 },
}
const tell = (name: string, event: object) =>
  act(async () => void DeviceEventEmitter.emit(`keyboard${name}`, event))

/** A view as React Native has drawn it. */
const drawn = (bottom: number, more: object = {}) => ({
  getBoundingClientRect: () => ({ bottom }),
  ...more,
})
const rest = () =>
  screen.UNSAFE_getAllByType(View).map(({ props }) => props.style?.[1]?.paddingBottom)[0]

beforeEach(() => {
  measureInWindow.mockImplementation((tellFrame) => tellFrame(0, 100, 400, 650))
  jest.useFakeTimers()
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

it.each([
  ['a field on an iPhone', 'ios', true, true, 250],
  ['a field of something in front', 'ios', true, false, 0],
  ['a field of a web page on an iPhone', 'ios', false, true, 0],
  ['a field of a web page on Android', 'android', false, true, 250],
] as const)(
  'makes room for the keyboard only where nothing else does: %s',
  async (_, os, isOurs, isInFront, covered) => {
    jest.spyOn(device, 'deviceOs').mockReturnValue(os)
    const field = isOurs ? drawn(300, { parentElement: null }) : null
    jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never)
    render(
      <AboveKeyboard isInFront={() => isInFront}>
        <Text>page</Text>
      </AboveKeyboard>,
    )
    if (os === 'ios') await tell('WillShow', show)
    await tell('DidShow', show)
    expect(rest()).toBe(covered)
    if (os === 'ios') await tell('WillHide', hide)
    await tell('DidHide', hide)
    expect(rest()).toBe(0)
  },
)

it('moves along with the keyboard also when its event comes before the focus event', async () => {
  jest.spyOn(device, 'deviceOs').mockReturnValue('ios')
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput')
  focused.mockReturnValue(null as never)
  render(
    <AboveKeyboard>
      <Text>page</Text>
    </AboveKeyboard>,
  )
  await tell('WillShow', show)
  expect(rest()).toBe(0)
  focused.mockReturnValue(drawn(300, { parentElement: null }) as never)
  fireEvent(screen.getByText('page'), 'focus')
  expect(rest()).toBe(250)
})

it('scrolls a list on iPhones until the focused field is above the keyboard', async () => {
  jest.spyOn(device, 'deviceOs').mockReturnValue('ios')
  const scrollTo = jest.fn()
  const list = drawn(500, { scrollTo, scrollTop: 1000, parentElement: null })
  const rail = drawn(620, { scrollTo: jest.fn(), scrollTop: 0, parentElement: list })
  const field = drawn(600, { parentElement: rail })
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never)
  render(<AboveKeyboard>{null}</AboveKeyboard>)
  await tell('WillShow', show)
  // The list gets its new height only with the end of the animation.
  expect(scrollTo).not.toHaveBeenCalled()
  act(() => jest.runAllTimers())
  expect(scrollTo.mock.calls).toEqual([[{ y: 1108 }]])
  expect(rail).toHaveProperty('scrollTo.mock.calls', [])
})
