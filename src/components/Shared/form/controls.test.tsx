import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Provider } from 'react-redux'

import { pressHardwareBack } from '../../../platform/hardwareBack'
import { store } from '../../../state/store'
import { BottomSheetWrapper } from '../dialogs/BottomSheetWrapper'
import { Typography } from '../text/Typography'
import { palette } from '../tokens'
import { Button } from './Button'
import { CheckBox } from './CheckBox'

let mockReachStop: (stop: number) => void

jest.mock('@gorhom/bottom-sheet', () => ({
  __esModule: true,
  default: ({ onChange, children }: { onChange: typeof mockReachStop; children: unknown }) => {
    mockReachStop = (stop) => onChange(stop - 1)
    return children
  },
}))

describe('the bottom sheet', () => {
  const calls: string[] = []
  const told = (name: string) => () => void calls.push(name)
  const sheet = (open: boolean, openDelay = 0, snapPoints?: (number | string)[]) => (
    <Provider store={store}>
      <BottomSheetWrapper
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
  const reach = (stop: number) => act(() => mockReachStop(stop))
  const backdrop = () => screen.queryByRole('button', { name: 'Bottom Sheet backdrop' })

  beforeEach(() => {
    calls.length = 0
    jest.useFakeTimers()
  })
  afterEach(() => jest.useRealTimers())

  it('tells a closing by hand in order', () => {
    render(sheet(true))
    act(() => jest.runOnlyPendingTimers())
    reach(1)
    reach(0)
    expect(calls).toEqual(['expanded', 'change', 'close', 'panned', 'change'])
  })

  it('tells a closing that was asked for once, and not again when the sheet is down', () => {
    render(sheet(true))
    act(() => jest.runOnlyPendingTimers())
    reach(1)
    // The platform's sheet does not always have the newest function.
    const reachAsDrawnBefore = mockReachStop
    screen.rerender(sheet(false))
    act(() => reachAsDrawnBefore(0))
    expect(calls).toEqual(['expanded', 'change', 'close', 'change'])
  })

  it('stays open when it is asked to open again while it slides away', () => {
    render(sheet(true))
    act(() => jest.runOnlyPendingTimers())
    reach(1)
    screen.rerender(sheet(false))
    screen.rerender(sheet(true))
    act(() => jest.runOnlyPendingTimers())
    reach(0)
    reach(1)
    expect(calls).toEqual(['expanded', 'change', 'close', 'expanded', 'change'])
  })

  it('closes by the back button, which then belongs to the screen again', () => {
    render(sheet(true))
    act(() => jest.runOnlyPendingTimers())
    reach(1)
    act(() => expect(pressHardwareBack()).toBe(true))
    reach(0)
    expect(calls).toEqual(['expanded', 'change', 'close', 'change'])
    expect(pressHardwareBack()).toBe(false)
  })

  it('never opens when it is closed again within its delay', () => {
    render(sheet(false))
    expect(calls).toEqual([])
    screen.rerender(sheet(true, 450))
    act(() => jest.advanceTimersByTime(400))
    screen.rerender(sheet(false, 450))
    act(() => jest.advanceTimersByTime(1000))
    expect(backdrop()).toBeNull()
    expect(calls).toEqual(['close'])
  })

  it('dims the screen at its last stop only', () => {
    render(sheet(true, 0, [0, '40%', '90%']))
    act(() => jest.runOnlyPendingTimers())
    reach(1)
    expect(backdrop()).toBeNull()
    reach(2)
    fireEvent.press(backdrop()!)
    expect(calls).toEqual(['change', 'expanded', 'change', 'close'])
  })
})

it('shows a pressed check box at once, then what its parent says', () => {
  const onChange = jest.fn()
  const isChecked = () => screen.getByRole('checkbox').props.accessibilityState.checked
  const checkBox = () => <CheckBox checked={false} onChange={onChange} label="Invoice" />
  render(checkBox())
  fireEvent.press(screen.getByText('Invoice'))
  expect(onChange).toHaveBeenCalledWith(true)
  expect(isChecked()).toBe(true)
  screen.rerender(checkBox())
  expect(isChecked()).toBe(false)
})

it('does not press a disabled button, which is grey whatever its style says', () => {
  const onPress = jest.fn()
  render(<Button label="Order" isDisable onPress={onPress} style={{ backgroundColor: 'red' }} />)
  const button = screen.getByRole('button', { name: 'Order' })
  fireEvent.press(button)
  expect(onPress).not.toHaveBeenCalled()
  expect(button).toHaveStyle({ backgroundColor: palette.gray[200] })
})

it.each([
  ['the variant over the colour', { variant: 'caption', color: 'primary' }, '#494F5F'],
  ['the style over both', { variant: 'caption', style: { color: 'red' } }, 'red'],
  ['black for a plain text', {}, '#000000'],
  ['the colour asked for', { color: 'primary' }, palette.primary],
] as const)('colours text: %s', (_, properties, color) => {
  render(<Typography {...properties}>ปู่</Typography>)
  expect(StyleSheet.flatten(screen.getByText('ปู่').props.style).color).toBe(color)
})
