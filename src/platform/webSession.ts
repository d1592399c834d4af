import { Networking } from 'react-native'

/** Forgets the cookies that signed the customer in to pages of the web platform. */
export const endWebSession = (_signInPage: string) =>
  new Promise<void>((resolve) => Networking.clearCookies(() => resolve()))
