import { connectDatabase } from './realtimeDatabase'

let mockAttempts = 0
jest.mock('firebase/app', () => ({ getApps: () => [], initializeApp: () => ({}) }))
jest.mock('firebase/database', () => {
  mockAttempts += 1
  if (mockAttempts < 4) throw new Error('No connection')
  return {
    getDatabase: () => ({}),
    ref: (_database: object, path: string) => path,
    onValue: (path: string, listener: (snapshot: object) => void) =>
      listener({ val: () => `news of ${path}` }),
  }
})

it('listens once the SDK is loaded, however often that has failed', async () => {
  jest.useFakeTimers()
  Object.assign(globalThis, { location: { origin: 'https://morvella.example' } })
  const listener = jest.fn()
  connectDatabase({
    apiKey: '',
    authDomain: '',
    databaseURL: 'https://morvella.firebaseio.com',
    projectId: '',
    storageBucket: '',
    messagingSenderId: '',
  }).listen('payments', listener)
  await jest.advanceTimersByTimeAsync(14_000)
  expect(listener).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1000)
  expect(listener.mock.calls).toEqual([['news of payments']])
})
