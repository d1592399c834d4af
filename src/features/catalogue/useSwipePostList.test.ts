import { act, renderHook } from '@testing-library/react-native'

import { useSwipePostList } from './useSwipePostList'

/** Drags a list from one offset to another, and returns the hook's direction after each drag. */
function directionsOf(...drags: [from: number, to: number][]) {
  const { result } = renderHook(() => useSwipePostList())
  return drags.map(([from, to]) => {
    const [, setStart, setEnd] = result.current
    act(() => setEnd({ x: null, y: null }))
    act(() => setStart({ x: from, y: 0 }))
    act(() => setEnd({ x: to, y: 0 }))
    return result.current[0]
  })
}

it('keeps the direction of the first drag', () => {
  expect(directionsOf([0, 168], [168, 0])).toEqual(['right', 'right'])
  expect(directionsOf([168, 0], [0, 168])).toEqual(['left', 'left'])
  expect(directionsOf([10, 10], [10, 168])).toEqual(['', ''])
})
