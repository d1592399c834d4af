import type { ViewStyle } from 'react-native'

/** A gradient as a background, written as in CSS. */
export const gradient = (image: string): ViewStyle => ({ experimental_backgroundImage: image })
