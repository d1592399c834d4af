import { browserStorage, tabStorage } from './browserStorage'
import type * as phone from './device'

/**
 * A browser stands in for an Android phone, or for a tablet when its window was wide enough at
 * start. Tests that need another device say so: `sessionStorage.setItem('device.os', 'ios')` or
 * `('device.tablet', 'true')`.
 */
const asked = (property: 'os' | 'tablet') => tabStorage.getItem(`device.${property}`)

const isWideWindow = Math.min(globalThis.innerWidth, globalThis.innerHeight) >= 600

export const deviceOs: typeof phone.deviceOs = () => (asked('os') === 'ios' ? 'ios' : 'android')

export const isTablet: typeof phone.isTablet = () =>
  asked('tablet') ? asked('tablet') === 'true' : isWideWindow

export const isPad: typeof phone.isPad = isTablet

let idOfThisRun: string | undefined

/**
 * The id of this installation. Its key has the prefix of neither store, so a sign-out does not
 * remove it.
 */
function installationId(): string {
  const known = browserStorage.getItem('installation.id') ?? idOfThisRun
  if (known) return known
  const id = `browser-${Math.random().toString(36).slice(2)}${Date.now().toString(36)}`
  try {
    browserStorage.setItem('installation.id', id)
  } catch {
    idOfThisRun = id
    console.warn('No free storage: this installation has its id for one run only')
  }
  return id
}

export const readDevice: typeof phone.readDevice = () => ({
  deviceId: 'browser',
  deviceName: 'Browser',
  version: '1.0.0',
  systemName: deviceOs() === 'ios' ? 'iOS' : 'Android',
  systemVersion: deviceOs() === 'ios' ? '17.5' : '14',
  installTime: undefined,
  uniqueID: installationId(),
  bundleId: 'com.morvella.restaurant.app',
  buildNumber: '1',
  lastUpdateTime: undefined,
  apiLevel: null,
  brand: null,
  model: 'Browser',
})
