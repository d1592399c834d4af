import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { uuid } from 'expo-modules-core'
import * as SecureStore from 'expo-secure-store'
import { Platform } from 'react-native'
import { createMMKV } from 'react-native-mmkv'

/** The system that the app runs on: all behaviour that differs by system asks here. */
export const deviceOs = (): 'ios' | 'android' => (Platform.OS === 'ios' ? 'ios' : 'android')

export const isTablet = (): boolean => Device.deviceType === Device.DeviceType.TABLET

export const isPad = (): boolean => Platform.OS === 'ios' && Platform.isPad

const ID = 'installation'

/**
 * Where the id of this installation lies: outside the stores that a log-out empties, and where no
 * backup takes it to another phone. Only an iPhone's files are in one.
 */
function idRecord() {
  if (Platform.OS === 'ios') {
    const keychainAccessible = SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY
    return {
      read: () => SecureStore.getItem(ID),
      write: (id: string) => SecureStore.setItem(ID, id, { keychainAccessible }),
    }
  }
  const store = createMMKV({ id: ID })
  return {
    read: () => store.getString('id'),
    write: (id: string) => store.set('id', id),
  }
}

let knownId: string | undefined

function installationId(): string {
  if (knownId) return knownId
  const newId = uuid.v4()
  try {
    const record = idRecord()
    knownId = record.read() ?? newId
    if (knownId === newId) record.write(newId)
  } catch {
    knownId ??= newId
    console.warn('No free storage: this installation has its id for one run only')
  }
  return knownId
}

// The system tells these two later; until then they read as unknown.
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
  // Some Android phones name the build that theirs was made from.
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
