import type * as phone from './messaging'

let mockIsAllowed = false
let mockAnswer = false

jest.mock('expo-notifications', () => ({
  requestPermissionsAsync: async () => void (mockIsAllowed = mockAnswer),
}))
// As it is on Android: it says yes without asking anybody.
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => ({}),
  requestPermission: async () => 1,
  hasPermission: async () => (mockIsAllowed ? 1 : 0),
}))

it('asks people with an Android phone, and takes their answer', async () => {
  const messaging: typeof phone = jest.requireActual('./messaging.ts')
  expect(await messaging.requestPermission()).toBe(0)
  mockAnswer = true
  expect(await messaging.requestPermission()).toBe(1)
})
