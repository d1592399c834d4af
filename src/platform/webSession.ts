import { requireNativeModule } from 'expo'
import { Networking, Platform } from 'react-native'

const clearCookies = () => new Promise<void>((resolve) => Networking.clearCookies(() => resolve()))

/**
 * Deletes what web pages have stored besides cookies. On iPhones that disappears with the web view,
 * and so do the cookies of its pages.
 */
const clearStorage = async () => {
  if (Platform.OS !== 'android') return
  await requireNativeModule<{ clear: () => Promise<void> }>('WebStorage').clear()
}

/**
 * Signs the customer out of the pages of the web platform, and deletes what those pages have
 * stored.
 */
export const endWebSession = async (_signInPage: string): Promise<void> => {
  await Promise.all([clearCookies(), clearStorage()])
}
