import { Linking, Platform } from 'react-native'

import { isOwnLink } from './ownLinks'

const listeners = new Set<(url: string) => void>()

/**
 * Opens an address in the app that the system has for it. Fails when there is none. The app's own
 * links stay inside the app: on Android, other apps may claim them as well.
 */
export const openUrl = async (url: string): Promise<void> => {
  // Before the app listens to links, the system takes this one and keeps it until then.
  if (isOwnLink(url) && listeners.size > 0) return listeners.forEach((listener) => listener(url))
  await Linking.openURL(url)
}

/** Opens this app's page in the system's store. */
export const openStorePage = (): Promise<void> =>
  openUrl(
    Platform.OS === 'ios'
      ? 'itms-apps://apps.apple.com/app/morvella/id1029384756'
      : 'market://details?id=com.morvella.restaurant.app',
  )

/** The link that started the app, if one did. */
export const getInitialLink = (): Promise<string | null> => Linking.getInitialURL()

/**
 * Calls the listener with each link that is opened while the app runs. Returns a function that
 * stops it.
 */
export function onLink(listener: (url: string) => void): () => void {
  listeners.add(listener)
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => {
    listeners.delete(listener)
    subscription.remove()
  }
}
