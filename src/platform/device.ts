import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { uuid } from 'expo-modules-core'
import { Platform } from 'react-native'
import { createMMKV } from 'react-native-mmkv'

/**
 * The system that the app runs on. Code for phones and browsers asks this and not `Platform.OS`,
 * which is "web" in browsers.
 */
export const deviceOs = (): 'ios' | 'android' => (Platform.OS === 'ios' ? 'ios' : 'android')

export const isTablet = (): boolean => Device.deviceType === Device.DeviceType.TABLET

export const isPad = (): boolean => Platform.OS === 'ios' && Platform.isPad

/**
 * Holds the id of this installation. Neither a sign-out nor an update removes it, and no backup
 * takes it to another phone.
 */
const installation = createMMKV({ id: 'installation' })
let idOfThisRun: string | undefined

function installationId(): string {
  const known = installation.getString('id') ?? idOfThisRun
  if (known) return known
  const id = uuid.v4()
  try {
    installation.set('id', id)
  } catch {
    idOfThisRun = id
    console.warn('No free storage: this installation has its id for one run only')
  }
  return id
}

// When the app was installed and last updated: undefined until the system has answered.
let installTime: string | undefined
let lastUpdateTime: string | undefined
Application.getInstallationTimeAsync().then(
  (time) => (installTime = time.toISOString()),
  () => {},
)
if (Platform.OS === 'android') {
  Application.getLastUpdateTimeAsync().then(
    (time) => (lastUpdateTime = time.toISOString()),
    () => {},
  )
}

/** What the system tells about the device and the installed app. */
export const readDevice = () => ({
  deviceId: Device.modelId ?? Device.designName,
  deviceName: Device.deviceName,
  version: Application.nativeApplicationVersion,
  // On some Android phones, `osName` is the long name of a system build.
  systemName: Platform.OS === 'android' ? 'Android' : Device.osName,
  systemVersion: Device.osVersion,
  installTime,
  uniqueID: installationId(),
  bundleId: Application.applicationId,
  buildNumber: Application.nativeBuildVersion,
  lastUpdateTime,
  apiLevel: Device.platformApiLevel,
  brand: Device.brand,
  model: Device.modelName,
})
