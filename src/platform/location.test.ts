import {
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  type LocationObject,
} from 'expo-location'

import { askForLocation, findPosition } from './location'
import type * as phone from './location'

jest.mock('expo-location', () => ({
  getCurrentPositionAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
}))

const place = { latitude: 13.72, longitude: 100.53 }

type Geolocation = Pick<typeof navigator.geolocation, 'getCurrentPosition'>

const setBrowser = (geolocation?: Geolocation) =>
  Object.defineProperty(globalThis, 'navigator', { value: { geolocation }, configurable: true })

const refusing = (code: number): Geolocation => ({
  getCurrentPosition: (_, refuse) => refuse?.({ code } as GeolocationPositionError),
})

it.each([
  [
    'knows where it is',
    { getCurrentPosition: (tell) => tell({ coords: place } as GeolocationPosition) },
    [true, { ...place, isRough: false }],
  ],
  ['may not tell', refusing(1), [false, undefined]],
  ['does not know', refusing(2), [true, undefined]],
  ['does not find out in time', refusing(3), [true, undefined]],
  ['has no such service', undefined, [false, undefined]],
] as [string, Geolocation | undefined, unknown[]][])(
  'returns a position only when there is one: a browser that %s',
  async (_, geolocation, answers) => {
    setBrowser(geolocation)
    expect([await askForLocation(), await findPosition()]).toEqual(answers)
  },
)

it('counts a question that the customer ignores as refused', async () => {
  jest.useFakeTimers()
  setBrowser({ getCurrentPosition() {} })
  const answer = askForLocation()
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await answer).toBe(false)
})

it.each([
  ['the last known one', 20, 2000, false],
  ['a new one, if the last known one was only an area', 2000, 20, false],
  ['an area, if the customer lets the phone tell no more', 2000, 2000, true],
])('takes for the position of a phone %s', async (_, known, current, isRough) => {
  const found = (accuracy: number) => ({ coords: { ...place, accuracy } }) as LocationObject
  jest
    .mocked(getLastKnownPositionAsync)
    .mockImplementation(async ({ requiredAccuracy = Infinity } = {}) =>
      known <= requiredAccuracy ? found(known) : null,
    )
  jest.mocked(getCurrentPositionAsync).mockResolvedValue(found(current))
  const { findPosition: findOnPhone } = jest.requireActual<typeof phone>('./location.ts')
  expect(await findOnPhone()).toEqual({ ...place, isRough })
})
