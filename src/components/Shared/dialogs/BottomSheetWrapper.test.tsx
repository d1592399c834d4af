import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useLayoutEffect, useState } from 'react'
import type { PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { Provider } from 'react-redux'

import { pressHardwareBack } from '../../../platform/hardwareBack'
import { store } from '../../../state/store'
import { Button } from '../form/Button'
import { BottomSheetWrapper } from './BottomSheetWrapper'
import type { Stop } from './SlidingPanel'

const calls: string[] = []
const told = (name: string) => () => void calls.push(name)
const sheet = (open: boolean, openDelay = 0, snapPoints?: Stop[]) => (
  <Provider store={store}>
    <BottomSheetWrapper
      title="Address"
      open={open}
      openDelay={openDelay}
      snapPoints={snapPoints}
      onClose={told('close')}
      onCloseWithPanningGesture={told('panned')}
      onExpanded={told('expanded')}
      onChange={told('change')}
    />
  </Provider>
)
const backdrop = () => screen.queryByRole('button', { name: 'Bottom Sheet backdrop' })
const isThere = () => screen.queryByText('Address') !== null
/**
 * Advances the timers in steps of 50 ms, so that React can draw between them as between two frames.
 */
const wait = (ms: number) => {
  for (let left = ms; left > 0; left -= 50) act(() => jest.advanceTimersByTime(50))
}
const drag = (translationY: number) =>
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('sheet-handle'), [
      { translationY: 0 },
      { translationY },
    ]),
  )

beforeEach(() => {
  calls.length = 0
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

it('reports its events in order when the customer drags it closed', () => {
  render(sheet(true))
  wait(1000)
  drag(1000)
  wait(1000)
  expect(calls).toEqual(['expanded', 'change', 'close', 'panned', 'change'])
  expect(isThere()).toBe(false)
})

it('closes while it still slides in, and opens while it slides away', () => {
  render(sheet(true))
  wait(50)
  screen.rerender(sheet(false))
  wait(50)
  expect(isThere()).toBe(true)
  screen.rerender(sheet(true))
  wait(1000)
  expect(calls).toEqual(['close', 'expanded', 'change'])

  screen.rerender(sheet(false))
  wait(1000)
  expect(isThere()).toBe(false)
  expect(calls).toEqual(['close', 'expanded', 'change', 'close', 'change'])
})

it('opens again when its parent reopens it at once, as after a refused save', () => {
  function Form() {
    const [isOpen, setIsOpen] = useState(true)
    useLayoutEffect(() => {
      if (!isOpen) setIsOpen(true)
    }, [isOpen])
    return (
      <>
        <Button label="Send" onPress={() => setIsOpen(false)} />
        <BottomSheetWrapper title="Address" open={isOpen} onClose={() => setIsOpen(false)} />
      </>
    )
  }
  render(<Form />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> })
  wait(1000)
  fireEvent.press(screen.getByText('Send'))
  wait(1000)
  expect(isThere()).toBe(true)
})

it.each([0, 100])(
  'closes with the back button even before it has opened, with a delay of %s ms',
  (delay) => {
    render(sheet(true, delay))
    act(() => expect(pressHardwareBack()).toBe(true))
    expect(pressHardwareBack()).toBe(false)
    wait(1000)
    expect(isThere()).toBe(false)
    // The parent may set `open` to false only later, and then open the sheet again.
    screen.rerender(sheet(false, delay))
    expect(calls.filter((call) => call === 'close')).toHaveLength(1)
    screen.rerender(sheet(true, delay))
    wait(1000)
    expect(isThere()).toBe(true)
  },
)

it('never opens when it is closed again within its delay', () => {
  render(sheet(false))
  expect(calls).toEqual([])
  screen.rerender(sheet(true, 450))
  wait(400)
  screen.rerender(sheet(false, 450))
  wait(1000)
  expect(isThere()).toBe(false)
  expect(calls).toEqual(['close'])
})

it('dims the screen at its last stop only', () => {
  render(sheet(true, 0, [0, '40%', '90%']))
  wait(1000)
  drag(600)
  wait(1000)
  expect(backdrop()).toBeNull()
  drag(-1000)
  wait(1000)
  fireEvent.press(backdrop()!)
  wait(1000)
  expect(calls).toEqual([
    ...['expanded', 'change'],
    'change',
    ...['expanded', 'change'],
    ...['close', 'change'],
  ])
})
