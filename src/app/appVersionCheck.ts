import { getDeviceInfo } from '../core/device'
import { logError } from '../core/log'
import { MoEngageService } from '../engagement/MoEngageService'
import { plainStore } from '../platform/keyValueStore'

const APP_VERSION = 'app-version'

/**
 * Tells the engagement service about the first run after an installation or an update. `logOut`
 * deletes the stored version, so the next start counts as an installation, too.
 */
export async function appVersionCheck() {
  try {
    const { version } = getDeviceInfo()
    const lastVersion = await plainStore.getItem(APP_VERSION)
    if (lastVersion === null) MoEngageService.setAppInstallStatus()
    else if (lastVersion !== version) MoEngageService.setAppUpdateStatus()
    await plainStore.setItem(APP_VERSION, version)
  } catch (error) {
    logError('appVersionCheck', error)
  }
}
