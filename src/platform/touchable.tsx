/**
 * React Native's own component. On phones it supports `accessibilityState` and `hitSlop`; the
 * version for browsers adds them.
 */
export { TouchableOpacity } from 'react-native'

/** Props that let the Enter key follow a link within a text. Only browsers need them. */
export const linkKeys = {}
