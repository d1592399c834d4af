import { CLOSE_LONG_LOADING } from './config'
import { pause, startPatience } from './timers'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

it.each([
  ['no answer', CLOSE_LONG_LOADING, 5_000],
  ['a failure at once', 0, CLOSE_LONG_LOADING + 5_000],
  ['an app that was closed meanwhile', 10 * 60_000, 5_000],
])('leaves time for a look after %s', async (_, changeMs, lookMs) => {
  const inTime = startPatience()
  const change = pause(changeMs)
  await jest.advanceTimersByTimeAsync(changeMs)
  await change
  const answer = inTime(pause(lookMs - 1).then(() => 'known'))
  const silence = inTime(new Promise<never>(() => {}))
  await jest.advanceTimersByTimeAsync(lookMs)
  expect([await answer, await silence]).toEqual(['known', undefined])
})
