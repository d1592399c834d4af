import { renderHook } from '@testing-library/react-native'
import type { GestureResponderEvent } from 'react-native'

import type * as phone from './pressTrap'
import { useOpening } from './secondPress'

const { pressTrap } = jest.requireActual<typeof phone>('./pressTrap.ts')

const isCaught = (pageX: number, pageY: number, timestamp: number) =>
  pressTrap.onStartShouldSetResponderCapture?.({
    nativeEvent: { pageX, pageY, timestamp },
  } as GestureResponderEvent)

it('catches the second half of a double press that has opened or closed something, and no other press', () => {
  expect([isCaught(30, 28, 1000), isCaught(30, 28, 1100)]).toEqual([false, false])

  const { rerender } = renderHook(useOpening, { initialProps: true })
  expect([isCaught(33, 25, 1300), isCaught(200, 28, 1350)]).toEqual([true, false])
  // Quick presses on the same button all count while nothing opens or closes between them.
  expect(isCaught(200, 28, 1400)).toBe(false)

  rerender(false)
  expect([isCaught(200, 28, 1600), isCaught(200, 28, 2000)]).toEqual([true, false])
})
