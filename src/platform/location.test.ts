import { askForLocation, findPosition } from './location'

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
    [true, place],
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
