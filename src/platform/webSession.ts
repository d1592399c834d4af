import { requireNativeModule } from 'expo'
import { Networking, Platform } from 'react-native'

const clearCookies = () => new Promise<void>((resolve) => Networking.clearCookies(() => resolve()))

/** What else pages have kept. On iPhones that goes with the web view, and with it their own cookies. */
const clearStorage = async () => {
  if (Platform.OS !== 'android') return
  await requireNativeModule<{ clear: () => Promise<void> }>('WebStorage').clear()
}

/** Forgets what signed the customer in to pages of the web platform, and what those have kept. */
export const endWebSession = async (_signInPage: string): Promise<void> => {
  await Promise.all([clearCookies(), clearStorage()])
}
