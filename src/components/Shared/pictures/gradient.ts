import type { ViewStyle } from 'react-native'

/** A ground that runs from colour to colour, written as in CSS. */
export const gradient = (image: string): ViewStyle => ({ experimental_backgroundImage: image })
