import { deviceOs, isPad, isTablet, readDevice } from '../platform/device'

/** The device and the installed app. A field that the system does not tell is an empty text. */
export interface DeviceDescriptor {
  os: 'android' | 'ios'
  /** Identifier of the device's model. */
  deviceId: string
  /** The name that the owner gave the device. */
  deviceName: string
  version: string
  systemName: string
  systemVersion: string
  installTime: string
  /** The id of this installation. The device's nodes in the realtime database lie under it. */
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

/**
 * Whether dialogs and sheets take their tablet form. On iOS `isPad` decides, since an iPad may run
 * the app in its phone form.
 */
export const hasTabletDialogs = () => (deviceOs() === 'ios' ? isPad() : isTablet())
