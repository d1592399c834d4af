import 'react-native'

declare module 'react-native' {
  /**
   * React Native exports this, but only its newer types (`types_generated`) name it. Can go once
   * the app uses those.
   */
  export const Networking: { clearCookies(done: (hadCookies: boolean) => void): void }
}
