import { deviceOs, isPad, isTablet, readDevice } from '../platform/device'

/** The device and the installed app; what the system does not tell is the empty text. */
export interface DeviceDescriptor {
  os: 'android' | 'ios'
  /** Identifier of the device's model. */
  deviceId: string
  /** The name that its owner gave it. */
  deviceName: string
  version: string
  systemName: string
  systemVersion: string
  installTime: string
  /** Names this installation; the device's nodes in the realtime database lie under it. */
  uniqueID: string
  isTablet: boolean
  phoneNumber: string
  bundleId: string
  buildNumber: string
  lastUpdateTime: string
  apiLevel: number | ''
  brand: string
  model: string
}

export function getDeviceInfo(): DeviceDescriptor {
  const device = readDevice()
  return {
    os: deviceOs(),
    deviceId: device.deviceId ?? '',
    deviceName: device.deviceName ?? '',
    version: device.version ?? '',
    systemName: device.systemName ?? '',
    systemVersion: device.systemVersion ?? '',
    installTime: device.installTime ?? '',
    uniqueID: device.uniqueID,
    isTablet: isTablet(),
    // Neither system tells an app the phone number without a permission that we don't ask for.
    phoneNumber: '',
    bundleId: device.bundleId ?? '',
    buildNumber: device.buildNumber ?? '',
    lastUpdateTime: device.lastUpdateTime ?? '',
    apiLevel: device.apiLevel ?? '',
    brand: device.brand ?? '',
    model: device.model ?? '',
  }
}

/** Dialogs and sheets have their tablet form; an iPad says by itself how it shows the app. */
export const hasTabletDialogs = () => (deviceOs() === 'ios' ? isPad() : isTablet())
