import type * as device from './device'
import type * as stores from './keyValueStore'

const own = Object.getOwnPropertyDescriptors(globalThis)

afterEach(() => {
  const { localStorage, sessionStorage } = own
  Object.defineProperties(globalThis, { localStorage, sessionStorage })
})

it('keeps texts for one run when the browser blocks its storage', async () => {
  const refused = {
    configurable: true,
    get() {
      throw new Error('Access is denied for this document.')
    },
  }
  Object.defineProperties(globalThis, { localStorage: refused, sessionStorage: refused })
  const { plainStore } = require('./keyValueStore') as typeof stores
  const { deviceOs } = require('./device') as typeof device

  await plainStore.setItem('history', '[]')
  expect(await plainStore.getItem('history')).toBe('[]')
  expect(await plainStore.getAllKeys()).toEqual(['history'])
  expect(deviceOs()).toBe('android')
})
