import { act, render, screen } from '@testing-library/react-native'

import { laterPart } from './laterCode'

let mockIsOffline = true
jest.mock('./later', () => {
  if (mockIsOffline) throw new Error('No connection')
  const { Text } = jest.requireActual('react-native')
  return { Companions: () => <Text>Companions</Text> }
})

it('draws a part of the app once its code is loaded, however often that has failed', async () => {
  jest.useFakeTimers()
  const log = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const Companions = laterPart((code) => code.Companions)
  render(<Companions />)
  await jest.advanceTimersByTimeAsync(12_000)
  expect(log).toHaveBeenCalledTimes(3)
  expect(screen.toJSON()).toBeNull()

  mockIsOffline = false
  await act(() => jest.advanceTimersByTimeAsync(5000))
  expect(screen.getByText('Companions')).toBeOnTheScreen()
})
