import type * as phone from './messaging'

let mockIsAllowed = false
let mockAnswer = false

jest.mock('expo-notifications', () => ({
  requestPermissionsAsync: async () => void (mockIsAllowed = mockAnswer),
}))
// On Android, Firebase says "granted" without asking anybody.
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
