import 'react-native'

declare module 'react-native' {
  /** React Native has this, but only its newer types name it. */
  export const Networking: { clearCookies(done: (hadCookies: boolean) => void): void }
}
