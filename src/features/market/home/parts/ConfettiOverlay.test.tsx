import { act, render, screen } from '@testing-library/react-native'

import { remoteConfig } from '../../../../core/remoteConfig'
import { ConfettiOverlay } from './ConfettiOverlay'

it.each([
  ['enabled', true],
  ['disabled', false],
])('with the flag %s there is confetti: %s', async (flag, isShown) => {
  jest.useFakeTimers()
  jest.spyOn(remoteConfig, 'fetchAndActivate').mockResolvedValue(true)
  jest.spyOn(remoteConfig, 'getString').mockReturnValue(flag)
  const { rerender } = render(<ConfettiOverlay isFocused />)
  await act(() => jest.advanceTimersByTimeAsync(1400))
  expect(screen.queryByTestId('confetti', { includeHiddenElements: true })).toBeNull()
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(screen.queryAllByTestId('confetti', { includeHiddenElements: true })).toHaveLength(
    isShown ? 1 : 0,
  )
  rerender(<ConfettiOverlay />)
  expect(screen.queryByTestId('confetti', { includeHiddenElements: true })).toBeNull()
  jest.useRealTimers()
})
