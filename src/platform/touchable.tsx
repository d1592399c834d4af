/** React Native's own: it tells phones what is chosen and takes presses beside its edge. */
export { TouchableOpacity } from 'react-native'

/** Only browsers have keys that follow a link within a text. */
export const linkKeys = {}
